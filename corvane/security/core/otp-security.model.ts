import { OtpTokenModel } from './otp-token.model';
import { SecurityModel } from './security.model';
import { SecurityTypes } from './security-types.enum';

/** A confirmation with a code from one of the user's tokens. */
export class OtpSecurityModel extends SecurityModel {
  OtpTokens: OtpTokenModel[] = [];
  SelectedToken?: OtpTokenModel | null;
  Remote?: boolean;

  constructor() {
    super(SecurityTypes.OTP_TOKEN);
  }
}
