import { assertArray } from 'corvane/core/utils/array.utils';

export interface PaymentPurposeDto {
  id?: number | string;
  purpose?: string;
}

/** The company's two lists of saved texts: for ruble payments and for currency payments. */
export type PaymentPurposeKind = 'purpose' | 'purpose_fc';

/** A payment purpose that the user has saved for later payments. */
export class PaymentPurposeModel {
  Id?: number | string;
  Purpose?: string;
  /** The list from which the text was read and in which changes are saved. */
  Kind?: PaymentPurposeKind;

  constructor(dto?: PaymentPurposeDto | null, kind?: PaymentPurposeKind) {
    if (kind) this.Kind = kind;
    if (!dto) return;
    this.Id = dto.id;
    this.Purpose = dto.purpose;
  }

  /** The newest text first. */
  static prepareData(list?: PaymentPurposeDto[] | PaymentPurposeDto | null, kind?: PaymentPurposeKind): PaymentPurposeModel[] | undefined {
    if (!list) return undefined;
    return assertArray(list)
      .map((dto) => new PaymentPurposeModel(dto, kind))
      .sort((a, b) => Number(b.Id) - Number(a.Id));
  }
}
