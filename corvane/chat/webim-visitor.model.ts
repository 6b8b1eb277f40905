import { ChatParametersDto, VisitorField } from './chat-parameters';

/** What the vendor calls the fields. */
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

/** Who the user is for the vendor. The bank has signed it: nothing of it may change on the way. */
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
