import { FastifyInstance } from 'fastify';

import { Bank, Session } from './bank';
import { Company, User } from './people';

declare module 'fastify' {
  interface FastifyRequest {
    session?: Session;
    /** There on every route that wants a session. */
    user: User;
    /** The company for which the request acts: its `clientId`, else the session's. */
    company: Company;
    /** All that it names: a statement may be of the accounts of several. */
    companies: Company[];
  }
  interface FastifyContextConfig {
    /** Strangers may call it. */
    open?: boolean;
    /** A session that still waits for its second factor may call it. */
    halfOpen?: boolean;
  }
}

export interface FeatureContext {
  app: FastifyInstance;
  bank: Bank;
  /** The route of an end point of the app: an absolute path without a query. */
  at(endPoint: string): string;
}

export interface Feature {
  name: string;
  register(context: FeatureContext): void | Promise<void>;
}

export function feature(name: string, register: Feature['register']): Feature {
  return { name, register };
}

/** A refusal as the bank's server words it. */
export class Refusal extends Error {
  constructor(
    readonly statusCode: number,
    readonly errorCode: number | undefined,
    readonly errorText: string,
    readonly headers: Record<string, string> = {},
    readonly more: object = {},
  ) {
    super(errorText);
  }
}

export function refuse(status: number, errorCode: number | undefined, errorText: string, headers?: Record<string, string>, more?: object): never {
  throw new Refusal(status, errorCode, errorText, headers, more);
}
