/*
 * Translates the server's answer during log-in into the model on which the second-factor form
 * works. The HTTP status decides whether a factor is named at all, and the code in the body
 * decides which one. The class of the model matters as much as its type, because the form checks
 * for PayControlSecurityModel and RuTokenModel when it uses a certificate.
 */
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { OtpTokenModel } from 'corvane/security/core/otp-token.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { RuTokenModel } from 'corvane/security/core/ru-token.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { AdditionalAuthDto } from './additional-auth.dto';
import { AdditionalAuthModel } from './additional-auth.model';

/** The factor that the server requires next; `undefined` for any other answer. */
export function additionalAuthResponseToSecurityModel({ StatusCode, Data }: ResponseModel | ErrorModel): AdditionalAuthModel | undefined {
  if (StatusCode === 200) return new AdditionalAuthModel(new SecurityModel(SecurityTypes.NONE));
  // Both statuses can carry the next factor in the body, so a 409 is not treated as a failure
  // here. For others, such as 401, the caller gets undefined.
  if (StatusCode !== 201 && StatusCode !== 409) return undefined;
  return new AdditionalAuthModel(getSecurityModel((Data ?? {}) as AdditionalAuthDto));
}

function getSecurityModel(dto: AdditionalAuthDto): SecurityModel {
  switch (dto.code) {
    case 'notification':
      return new SecurityModel(SecurityTypes.NOTIFY);
    case 'otp': {
      const model = new OtpSecurityModel();
      model.Remote = isSet(dto.remote);
      model.OtpTokens = assertArray(dto.tokens).map((token) => new OtpTokenModel(token));
      return model;
    }
    case 'crypto':
      return new CryptoSecurityModel(SecurityTypes.AKTIV_RUTOKEN);
    case 'paycontrol':
      return new PayControlSecurityModel();
    case 'sign':
      // Brings the data to be signed along. A "crypto" answer has none, so the form requests it
      // separately before signing.
      return new RuTokenModel({ code: dto.code, data: dto.data });
    default:
      return new SecurityModel(SecurityTypes.NONE);
  }
}
