/**
 * Carries a saved foreign payee from the server's answer into a model with the application's field
 * names. The source document and the actions are part of the answer but aren't copied to the
 * model.
 */
export interface BeneficiaryDto {
  /** A new payee has none. */
  id?: number | string | null;
  fullname?: string;
  country?: string;
  countryCode?: string;
  place?: string;
  address?: string;
  iban?: string;
  bankName?: string;
  bankCountry?: string;
  bankAddress?: string;
  bankSwift?: string;
  /** The document from which the payee was saved. */
  docModule?: string;
  docType?: string;
  actions?: string[];
}

/** A foreign payee that a company has saved. */
export class BeneficiaryModel {
  Id?: number | string;
  Fullname?: string;
  Country?: string;
  CountryCode?: string;
  Place?: string;
  Address?: string;
  Iban?: string;
  BankName?: string;
  BankCountry?: string;
  BankAddress?: string;
  BankSwift?: string;

  constructor(dto?: BeneficiaryDto | null) {
    if (!dto) return;
    // Turns null into undefined, so a payee without an id has one empty value to test for. An id
    // of 0 is kept.
    this.Id = dto.id ?? undefined;
    this.Fullname = dto.fullname;
    this.Country = dto.country;
    this.CountryCode = dto.countryCode;
    this.Place = dto.place;
    this.Address = dto.address;
    this.Iban = dto.iban;
    this.BankName = dto.bankName;
    this.BankCountry = dto.bankCountry;
    this.BankAddress = dto.bankAddress;
    this.BankSwift = dto.bankSwift;
  }

  /**
   * Keeps the order of the answer; a missing list gives an empty array.
   */
  static prepareData(list?: BeneficiaryDto[] | null): BeneficiaryModel[] {
    return (list ?? []).map((dto) => new BeneficiaryModel(dto));
  }
}
