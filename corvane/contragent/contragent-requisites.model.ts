/** The payee part of a payment's record. The numbers are those of the fields on the paper order. */
export interface ContragentRequisitesDto {
  corrFirstname?: string;
  corrSecondname?: string;
  corrLastname?: string;
  corrFullname?: string;
  corrInn?: string;
  corrKpp?: string;
  /** 101 */
  stat?: string;
  /** 104 */
  kbk?: string;
  /** 105 */
  okato?: string;
  /** 106 */
  ground?: string;
  /** 107; the three parts of a tax period in separate fields. */
  tax1?: string;
  tax2?: string;
  tax3?: string;
  /** 108 */
  taxdocnum?: string;
  /** 109 */
  taxdocdate?: string;
  /** 110 */
  paymentCode?: string;
  cis?: string;
}

/** The payee of a payment, with the fields of a payment to the budget. */
export class ContragentRequisitesModel {
  Firstname?: string;
  Secondname?: string;
  Lastname?: string;
  Fullname?: string;
  Inn?: string;
  Kpp?: string;
  Stat?: string;
  Kbk?: string;
  Okato?: string;
  Ground?: string;
  Tax1?: string;
  Tax2?: string;
  Tax3?: string;
  TaxCodeNum?: string;
  TaxCodeDate?: string;
  TaxType?: string;
  Cis?: string;
  /** "ИП", which is sent before the name of a sole proprietor. */
  IpType?: string;
  /** The date and the number of the order, which some payee forms show. The document sends them itself. */
  DatePay?: Date | null;
  NumberPP?: string;

  constructor(dto?: ContragentRequisitesDto | null) {
    if (dto) this.fromDocumentDto(dto);
  }

  fromDocumentDto(dto: ContragentRequisitesDto): void {
    this.Firstname = dto.corrFirstname;
    this.Secondname = dto.corrSecondname;
    this.Lastname = dto.corrLastname;
    this.Fullname = dto.corrFullname;
    this.Inn = dto.corrInn;
    this.Kpp = dto.corrKpp;
    this.Stat = dto.stat;
    this.Kbk = dto.kbk;
    this.Okato = dto.okato;
    this.Ground = dto.ground;
    this.Tax1 = dto.tax1;
    this.Tax2 = dto.tax2;
    this.Tax3 = dto.tax3;
    this.TaxCodeNum = dto.taxdocnum;
    this.TaxCodeDate = dto.taxdocdate;
    this.TaxType = dto.paymentCode;
    this.Cis = dto.cis;
  }

  /** Adds the fields to the document's own data. */
  toDocumentDto(dto: ContragentRequisitesDto): void {
    dto.corrFirstname = this.withIpType(this.Firstname);
    dto.corrSecondname = this.Secondname;
    dto.corrLastname = this.Lastname;
    dto.corrFullname = this.withIpType(this.Fullname);
    dto.corrInn = this.Inn;
    dto.corrKpp = this.Kpp;
    dto.stat = this.Stat;
    dto.kbk = this.Kbk;
    dto.okato = this.Okato;
    dto.ground = this.Ground;
    dto.tax1 = this.Tax1;
    dto.tax2 = this.Tax2;
    dto.tax3 = this.Tax3;
    dto.taxdocnum = this.TaxCodeNum;
    dto.taxdocdate = this.TaxCodeDate;
    dto.paymentCode = this.TaxType;
    dto.cis = this.Cis;
  }

  private withIpType(name?: string): string | undefined {
    return this.IpType ? `${this.IpType} ${name ?? ''}` : name;
  }
}
