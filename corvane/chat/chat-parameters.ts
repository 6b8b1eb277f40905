import { EndPoints } from 'corvane/app/app.end-points';

export type VisitorField = 'displayName' | 'phone' | 'email' | 'profileUrl' | 'avatarUrl' | 'login' | 'comment' | 'info';

/** The chat's visitor, signed by the bank so that nobody can pose as another client. */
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
