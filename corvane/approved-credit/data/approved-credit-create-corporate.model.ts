/** An offer of a credit that the bank has approved in advance. */
export interface ApprovedCreditDto {
  id: number | string;
  maxAmount?: number | string;
  maxMonths?: number | string;
  productCodeDbo?: string;
}

export class ApprovedCreditCreateCorporateModel {
  Id: string;
  MaxAmount: number;
  MaxMonths: number;
  ProductCodeDbo?: string;

  constructor({ id, maxAmount, maxMonths, productCodeDbo }: ApprovedCreditDto) {
    this.Id = String(id);
    this.MaxAmount = Number(maxAmount ?? 0);
    this.MaxMonths = Number(maxMonths ?? 0);
    this.ProductCodeDbo = productCodeDbo;
  }

  static prepareData(records: ApprovedCreditDto[]): ApprovedCreditCreateCorporateModel[] {
    return records.map((record) => new ApprovedCreditCreateCorporateModel(record));
  }
}
