export interface BiCurrencyDepositProgramDto {
  bvdInfo1?: string;
  bvdInfo2?: string;
  uslBvd1?: string;
  uslBvd2?: string;
  uslBvd3?: string;
  uslBvd4?: string;
  uslBvd5?: string;
  uslBvd6?: string;
  uslBvd7?: string;
  uslBvd8?: string;
  info1?: string;
  info2?: string;
  infoMail?: string;
  imageData?: string;
}

/** The bank's texts about a deposit in two currencies. */
export class BiCurrencyDepositProgram {
  readonly BvdInfo1?: string;
  readonly BvdInfo2?: string;
  /** The conditions, one per field. */
  readonly UslBvd1?: string;
  readonly UslBvd2?: string;
  readonly UslBvd3?: string;
  readonly UslBvd4?: string;
  readonly UslBvd5?: string;
  readonly UslBvd6?: string;
  readonly UslBvd7?: string;
  readonly UslBvd8?: string;
  readonly Info1?: string;
  readonly Info2?: string;
  readonly InfoMail?: string;
  readonly ImageData?: string;

  constructor(dto: BiCurrencyDepositProgramDto = {}) {
    this.BvdInfo1 = dto.bvdInfo1;
    this.BvdInfo2 = dto.bvdInfo2;
    this.UslBvd1 = dto.uslBvd1;
    this.UslBvd2 = dto.uslBvd2;
    this.UslBvd3 = dto.uslBvd3;
    this.UslBvd4 = dto.uslBvd4;
    this.UslBvd5 = dto.uslBvd5;
    this.UslBvd6 = dto.uslBvd6;
    this.UslBvd7 = dto.uslBvd7;
    this.UslBvd8 = dto.uslBvd8;
    this.Info1 = dto.info1;
    this.Info2 = dto.info2;
    this.InfoMail = dto.infoMail;
    this.ImageData = dto.imageData;
  }
}
