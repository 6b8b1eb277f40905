import { inject } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { countUnits } from 'corvane/core/utils/count-units';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import type { CreditInformationModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from '../credit.service';
import { nameCredit } from './name-credit';

/** The terms of an offer that the bank has made after a claim. */
interface OfferTerms {
  /** The account that pays the fee. The bank doesn't send it for express credits. */
  account?: string;
  fee: number;
  rows: DetailRow[];
}

/** Finds the present debt of a credit or a tranche. */
export function findDebt(names: DocumentId[]): Observable<CreditInformationModel | undefined> {
  const products = inject(ProductService);
  return forkJoin([products.getCredits(), products.getCreditLines()]).pipe(
    map(([credits, lines]) => {
      const all = [...credits, ...(lines ?? []).flatMap(({ Credits }) => Credits)];
      return all.find((credit) => nameCredit(credit).some((name) => names.map(String).includes(name)))?.CreditInformation;
    }),
  );
}

/** Finds the terms of an offer. They are part of the claim, not of the offer's own document. */
export function findOffer({ Id }: DocumentBaseModel): Observable<OfferTerms | undefined> {
  const credits = inject(CreditService);
  const isOwn = (id?: DocumentId) => id !== undefined && String(id) === String(Id);
  return forkJoin([credits.getApprovedCredits(), credits.getExpressCreditsNKK()]).pipe(
    map(([approved, express]) => {
      const { accNumber, interestRate, loanAccOpeningComm, loanTerm, requestedAmount } =
        approved.find(({ offer }) => isOwn(offer?.id))?.orderInfo ?? {};
      if (requestedAmount) return describe(requestedAmount, loanTerm, interestRate, loanAccOpeningComm, accNumber);
      const claim = express.find(({ formId, offerId }) => isOwn(formId) || isOwn(offerId));
      return claim && describe(claim.amount, claim.term, claim.interestRate, claim.loanAccOpeningComm);
    }),
  );
}

type Value = number | string | undefined;

function describe(sum: Value, months: Value, rate: Value, fee: Value, account?: string): OfferTerms {
  const money = (amount: Value) => (amount ? { amount: parseNumber(amount), currencyISO: 'RUB' } : undefined);
  return {
    account,
    fee: parseNumber(fee),
    rows: [
      ['Сумма кредита', money(sum)],
      ['Срок', months && countUnits(parseNumber(months), 'month')],
      ['Ставка, % годовых', rate && String(rate).replace('.', ',')],
      ['Комиссия', money(fee)],
      ['Счёт', account],
    ],
  };
}
