/*
 * Checks claims for tranches of a credit line and, once a claim is sent, opens the tranche as a
 * credit of its own. The check runs both on filling in and on sending, and stores the account and
 * contract details in the claim. Sending then relies on that stored account number, adds the new
 * credit to the line and settles the line again.
 */
import dayjs from 'dayjs';

import { numberSeparator, parseNumber, round } from 'corvane/core/utils/number.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditProductCodesCorporate } from 'corvane/products/core/models/credit-product-codes-corporate';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { CreditInterestRateTypes, type CreditTrancheDto } from 'corvane/products/credits/tranche/credit-tranche-order.model';
import { findAccount } from '../accounts/find-account';
import { isSettlement, refuseFirst } from '../deposits/deposit-rules';
import { registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { toCents } from '../ledger/ledger';
import { checkFiles } from './claim-files';
import { findLine, getTranches, settleLine, today } from './credit-book';
import { openCredit } from './open-credit';

/** The key rate in percent per year, on which some credits' rates depend. */
const keyRate = 14.5;

/** The claims for tranches of a credit line, which the bank pays out at once. */
export function registerTranches(bank: Bank): void {
  registerDocument(bank, {
    type: DocumentTypes.credit_tranche,
    title: 'Заявка на получение транша',
    check: (body, companyId) => {
      const { account, line } = check(bank, bank.company(companyId)!, body as CreditTrancheDto);
      Object.assign(body, { accountNumber: account.number, creditDocNumber: line.creditDocNumber, creditDocDate: line.beginDate });
    },
    // The limit, the line's status and its overdue debt may have changed since the claim was
    // filled in, so the check is repeated before the files are looked at.
    checkSending: (document) => {
      check(bank, bank.company(document.companyId)!, document.body);
      checkFiles(document);
    },
    onSent: (document) => {
      const claim = document.body as CreditTrancheDto;
      const company = bank.company(document.companyId)!;
      const line = findLine(bank, company, claim.creditLinesId);
      // The number follows from how many tranches the line already has: after two, the next is
      // number 3 and its contract number ends in -3. It must be taken before the new tranche joins
      // the line.
      const number = getTranches(line).length + 1;
      const isFloating = claim.interestRateType === CreditInterestRateTypes.floating;
      // A floating rate is the key rate plus the margin, so a margin of 2 gives 16.5 percent. The
      // term is counted in days from today.
      const tranche = openCredit(bank, company, {
        title: `Транш № ${number}`,
        contractNum: `${line.creditDocNumber}-${number}`,
        cents: toCents(claim.amount),
        rate: isFloating ? keyRate + parseNumber(claim.margin) : parseNumber(claim.interestRate),
        endDate: dayjs(today()).add(Number(claim.term), 'day').format('YYYY-MM-DD'),
        account: claim.accountNumber!,
        productCode: CreditProductCodesCorporate.Tranche,
        documentId: document.id,
        documentNumber: document.number,
      });
      // The tranche has to be in the line before settleLine runs, or the line would be settled
      // without it.
      line.credits = [...getTranches(line), tranche];
      settleLine(line);
      document.status = DocumentStatuses.end;
    },
  });
}

function check(bank: Bank, company: Company, claim: CreditTrancheDto) {
  const line = findLine(bank, company, claim.creditLinesId);
  const account = findAccount(bank, company, claim.accountId);
  const cents = toCents(claim.amount);
  const longestTerm = dayjs(line.endDate).diff(today(), 'day');
  const isFloating = claim.interestRateType === CreditInterestRateTypes.floating;
  // For a floating rate this is only the margin, not the full rate, which is why it is compared
  // with leastMargin and not with lowest.
  const rate = parseNumber(isFloating ? claim.margin : claim.interestRate);
  const lowest = parseNumber(line.percent);
  // A line at 16 percent needs a margin of at least 1.5. If the line's rate is below the key rate
  // this is 0, but the margin must still be above zero.
  const leastMargin = round(Math.max(0, lowest - keyRate), 2);
  // The ranges are written as negated conditions so that a sum, term or rate that isn't a number
  // is refused too.
  refuseFirst([
    [line.status === ProductStatusType.CLOSE, 'Договор кредитной линии закрыт'],
    [toCents(line.outstandingCredit) + toCents(line.outstandingPercent) > 0, 'Сначала погасите просроченную задолженность'],
    [!(cents > 0 && cents <= toCents(line.unusedLimit)), 'Сумма больше свободного лимита'],
    [!(Number(claim.term) >= 1 && Number(claim.term) <= longestTerm), 'Срок выходит за срок кредитной линии'],
    [!(rate > 0 && rate <= 100), 'Укажите ставку'],
    [!isFloating && rate < lowest, 'Ставка не может быть ниже ставки кредитной линии'],
    [
      isFloating && rate < leastMargin,
      `Вместе с ключевой ставкой ${numberSeparator(keyRate)}% выходит меньше ставки кредитной линии. Надбавка — от ${numberSeparator(leastMargin)}%`,
    ],
    [!isSettlement(account), 'На этот счёт получить транш нельзя'],
  ]);
  return { account, line };
}
