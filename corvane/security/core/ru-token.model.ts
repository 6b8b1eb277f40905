import { SecurityModel } from './security.model';
import { SecurityTypes } from './security-types.enum';

export interface RuTokenDto {
  code: string;
  /** The data that the user's token signs at the log-in. */
  data?: string;
}

/** The second factor of a log-in for which a token must sign the bank's data. */
export class RuTokenModel extends SecurityModel {
  Code: string;
  Data?: string;

  constructor({ code, data }: RuTokenDto) {
    super(SecurityTypes.AKTIV_RUTOKEN);
    this.Code = code;
    this.Data = data;
  }
}
