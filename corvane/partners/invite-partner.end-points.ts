/*
 * Builds the two request URLs under one common path, reading `EndPoints.BasePath` at each access.
 */
import { EndPoints } from 'corvane/app/app.end-points';

const path = 'rest/corp/velmora/referent/selvanto';

export class InviteParnterEndPoints {
  static get GetInviteCodeAPIUrl(): string {
    return `${EndPoints.BasePath}${path}`;
  }

  static get GetSendPartnerConactsAPIUrl(): string {
    return `${EndPoints.BasePath}${path}/send-partner-phone`;
  }
}
