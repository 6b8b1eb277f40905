import { ChatParametersDto, VisitorField } from './chat-parameters';

/** The vendor's names for the fields. */
const visitorFields: Record<VisitorField, string> = {
  displayName: 'display_name',
  phone: 'phone',
  email: 'email',
  profileUrl: 'profile_url',
  avatarUrl: 'avatar_url',
  login: 'login',
  comment: 'comment',
  info: 'info',
};

/** The user's data for the vendor. The bank has signed it, so nothing in it may be changed. */
export class WebimVisitorModel {
  readonly fields: { id: string; display_name?: string } & Record<string, string>;
  readonly expires: number;
  readonly hash: string;

  constructor({ clientsInfo, expires, hash }: ChatParametersDto) {
    this.fields = { id: clientsInfo.id };
    for (const name of Object.keys(visitorFields) as VisitorField[]) {
      const value = clientsInfo[name];
      if (value) this.fields[visitorFields[name]] = value;
    }
    this.expires = Number(expires);
    this.hash = hash;
  }
}
