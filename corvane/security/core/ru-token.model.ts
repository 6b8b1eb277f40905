import { SecurityModel } from './security.model';
import { SecurityTypes } from './security-types.enum';

export interface RuTokenDto {
  code: string;
  /** What the user's token signs at the log-in. */
  data?: string;
}

/** The factor of a log-in that wants data of the bank's signed. */
export class RuTokenModel extends SecurityModel {
  Code: string;
  Data?: string;

  constructor({ code, data }: RuTokenDto) {
    super(SecurityTypes.AKTIV_RUTOKEN);
    this.Code = code;
    this.Data = data;
  }
}
