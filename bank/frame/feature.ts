import { FastifyInstance } from 'fastify';

import { Bank, Session } from './bank';
import { Company, User } from './people';

declare module 'fastify' {
  interface FastifyRequest {
    session?: Session;
    /** Set on every route that needs a session. */
    user: User;
    /** The company of the request: that of its `clientId`, or else the session's. */
    company: Company;
    /** All companies of the request, as a statement may contain accounts of several. */
    companies: Company[];
  }
  interface FastifyContextConfig {
    /** The route needs no session. */
    open?: boolean;
    /** The route can be used before the second factor has been passed. */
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

/** A refusal in the form of the bank's server. */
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

export function refuse(
  status: number,
  errorCode: number | undefined,
  errorText: string,
  headers?: Record<string, string>,
  more?: object,
): never {
  throw new Refusal(status, errorCode, errorText, headers, more);
}
