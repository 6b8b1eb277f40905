/*
 * Registers two kinds of claim that name a credit programme, and exports the rules for an express
 * claim as a separate check. The checks find the programme by the id in the claim and compare the
 * claim's figures with its limits. They return nothing: a claim passes when nothing refuses it.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { CreditExpressDto } from 'corvane/products/credits/express/credit-express-create-order.model';
import type { GuaranteeDto } from 'corvane/products/credits/guarantee/bank-express-guarantee.model';
import { refuseFirst } from '../deposits/deposit-rules';
import { registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { findProgram } from './programs';

const { credit_req_lite, guarantee_request } = DocumentTypes;

/** Claims after which a manager of the bank calls the company. */
export function registerProgramClaims(bank: Bank): void {
  registerDocument(bank, { type: credit_req_lite, title: 'Заявка на кредит', check: checkAmount });
  registerDocument(bank, { type: guarantee_request, title: 'Заявка на банковскую гарантию', check: checkGuarantee });
}

export function checkExpressClaim(claim: CreditExpressDto): void {
  const { maxTerm, minTerm } = findProgram(claim.creditProductId);
  // The amount goes first, so a claim wrong in both is refused for its amount. In programme 501 a
  // term of 36 passes and 37 doesn't.
  checkAmount(claim);
  refuseFirst([
    [!isWithin(claim.term, minTerm, maxTerm), 'Срок не соответствует условиям программы'],
    [!claim.contactPersonFio || !claim.contactPersonPhone, 'Не указано контактное лицо'],
  ]);
}

function checkAmount({ amount, creditProductId }: CreditExpressDto): void {
  const { maxSum, minSum } = findProgram(creditProductId);
  refuseFirst([[!isWithin(amount, minSum, maxSum), 'Сумма не соответствует условиям программы']]);
}

function checkGuarantee({ contactPersonFio, contactPersonPhone, creditProductId, docDateEnd, lotNumber, sumReq, tenderteh }: GuaranteeDto) {
  const { maxSum } = findProgram(creditProductId);
  // The purchase details matter only when tenderteh is set, and then the sum, lot number and end
  // date are needed together.
  refuseFirst([
    [!contactPersonFio || !contactPersonPhone, 'Не указано контактное лицо'],
    [Boolean(tenderteh) && !(isWithin(sumReq, 0.01, maxSum) && lotNumber && docDateEnd), 'Сведения о закупке заполнены не до конца'],
  ]);
}

function isWithin(value: unknown, min: unknown = 0, max: unknown = Infinity): boolean {
  // Both bounds are included. A value that isn't a number is refused, as comparisons with NaN are
  // false.
  return Number(value) >= Number(min) && Number(value) <= Number(max);
}
