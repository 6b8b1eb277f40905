import { inject } from '@angular/core';
import { forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { countUnits } from 'corvane/core/utils/count-units';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from '../credit.service';
import { readInterest } from '../interest-until';
import { nameCredit } from './name-credit';

/** The terms of an offer that the bank has made after a claim. */
interface OfferTerms {
  /** The account that pays the fee. The bank doesn't send it for express credits. */
  account?: string;
  fee: number;
  rows: DetailRow[];
}

/** What has to be paid to repay a credit. */
export interface CreditDebt {
  debt?: number;
  /** The overdue interest and penalties. */
  charges: number;
  /** The most interest that can be added until the repayment; `undefined` if it isn't known. */
  interest?: number;
}

/** Finds the present debt of a credit or a tranche. Only a full repayment includes the charges and the interest. */
export function findDebt(names: DocumentId[], isFull: boolean, day?: string): Observable<CreditDebt> {
  const credits = inject(CreditService);
  const products = inject(ProductService);
  return forkJoin([products.getCredits(), products.getCreditLines()]).pipe(
    map(([all, lines]) =>
      [...all, ...(lines ?? []).flatMap(({ Credits }) => Credits)].find((credit) =>
        nameCredit(credit).some((name) => names.map(String).includes(name)),
      ),
    ),
    switchMap((credit) => {
      const { CreditCurrentDebtOnLoan: debt, OverdueCharges = 0 } = credit?.CreditInformation ?? {};
      if (!isFull) return of({ debt, charges: 0, interest: 0 });
      const interest$ = credit ? readInterest(credits, credit) : of(undefined);
      return interest$.pipe(map((until) => ({ debt, charges: OverdueCharges, interest: until?.(parseDate(day) ?? getBankToday()) })));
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
