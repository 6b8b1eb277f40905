import { ContragentTypes } from './contragent-types.enum';

export interface ContragentDto {
  id?: string | number;
  fullname?: string;
  inn?: string;
  corrType?: string | number;
}

/** A payee that the company keeps in its directory. */
export class ContragentModel {
  Id: string;
  Fullname: string;
  Inn: string;
  CorrType: ContragentTypes;

  constructor({ id, fullname, inn, corrType }: ContragentDto = {}) {
    this.Id = String(id ?? '');
    this.Fullname = fullname ?? '';
    this.Inn = inn ?? '';
    this.CorrType = Number(corrType) || ContragentTypes.UL;
  }
}
