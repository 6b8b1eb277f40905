import { EndPoints } from 'corvane/app/app.end-points';
import type { ChatVisitor } from './webim-plugin';

/** Whom the chat has before it: the bank signs it, so that nobody can be somebody else. */
export interface ChatParametersDto {
  /** The bank's account with the vendor. */
  chatUrl: string;
  expires: number | string;
  hash: string;
  clientsInfo: { id: string } & Partial<Record<keyof typeof visitorFields, string>>;
}

/** What the vendor calls the fields. */
const visitorFields = {
  displayName: 'display_name',
  phone: 'phone',
  email: 'email',
  profileUrl: 'profile_url',
  avatarUrl: 'avatar_url',
  login: 'login',
  comment: 'comment',
  info: 'info',
};

export function toVisitor({ clientsInfo, expires, hash }: ChatParametersDto): ChatVisitor {
  const fields: ChatVisitor['fields'] = { id: clientsInfo.id };
  for (const name of Object.keys(visitorFields) as (keyof typeof visitorFields)[]) {
    const value = clientsInfo[name];
    if (value) fields[visitorFields[name]] = value;
  }
  return { fields, expires: Number(expires), hash };
}

export function getChatParametersPath(): string {
  return `${EndPoints.BasePath}rest/corp/velmora/chat_webim/property`;
}
