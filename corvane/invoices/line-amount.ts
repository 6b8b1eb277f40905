import { round } from 'corvane/core/utils/number.utils';
import { getVatSum } from 'corvane/core/utils/vat.utils';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import type { ProductModel } from './product.model';

/** The part of a kind of VAT that the calculation needs. */
interface VatKind {
  UniqueCode?: string;
  NdsRate?: string;
  NdsTemplate?: string;
  NdsInAmount?: boolean;
}

export interface LineAmount {
  /** What the customer pays for the line. */
  total: number;
  vat: number;
}

export function isIndividualVat(kind?: VatKind): boolean {
  return kind?.UniqueCode === NdsTypesUniqueCodes.INDIVIDUAL_NDS;
}

/** Rounds to the kopeck, as the bank does: the form and the local bank both use this function. */
export function getLineAmount({ Count = 0, IndividualBid, Price = 0 }: Partial<ProductModel>, kind?: VatKind): LineAmount {
  const amount = round(Price * Count, 2);
  const isIndividual = isIndividualVat(kind);
  if (!kind?.NdsTemplate && !isIndividual) return { total: amount, vat: 0 };
  const percent = isIndividual ? (IndividualBid ?? 0) : parseInt(kind?.NdsRate ?? '', 10) || 0;
  const vat = getVatSum(amount, percent, Boolean(kind?.NdsInAmount));
  return { total: kind?.NdsInAmount ? amount : round(amount + vat, 2), vat };
}
