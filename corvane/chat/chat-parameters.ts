import { EndPoints } from 'corvane/app/app.end-points';
import type { VisitorField } from './webim-visitor.model';

/** Whom the chat has before it: the bank signs it, so that nobody can be somebody else. */
export interface ChatParametersDto {
  /** The bank's account with the vendor. */
  chatUrl: string;
  expires: number | string;
  hash: string;
  clientsInfo: { id: string } & Partial<Record<VisitorField, string>>;
}

export function getChatParametersPath(): string {
  return `${EndPoints.BasePath}rest/corp/velmora/chat_webim/property`;
}
