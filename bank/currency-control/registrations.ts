/*
 * Handles the claims by which a company puts a contract or a credit agreement on the bank's books.
 * Both kinds go through the same steps: the claim is checked, checked again with its attachments
 * when it is sent, and then registered at once. Registration adds a contract to the company's
 * book, takes the fee and ends the document with the new number in its body. readTerms evens out
 * the field names of the two kinds, so the other code needs no case for them.
 */
import dayjs from 'dayjs';

import type { DealpassContrOrderDto } from 'corvane/currency-control/registration/dealpass-contr-order.model';
import type { DealpassCredOrderDto } from 'corvane/currency-control/registration/dealpass-cred-order.model';
import type { ContractTermsDto } from 'corvane/currency-control/registration/dealpass-order-base.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import { Constants } from 'corvane/core/utils/constants';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBody } from '../documents/document-kind';
import { BankDocument, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { checkClaimFee, takeClaimFee } from './claim-fees';
import { claimSettings, currencyControlModule } from './claims';
import { contractsOf, createContractNumber, getNextContractId, toParts } from './contract-book';

const wrongField = 4002;

/** From this amount in rubles a contract must be registered. */
export const limits = { [DocumentTypes.dealpass_contr_181]: 3_000_000, [DocumentTypes.dealpass_cred_181]: 3_000_000 };

/**
 * A body is read as both kinds at once; fields of the other kind are simply undefined.
 */
type Registration = DealpassContrOrderDto & DealpassCredOrderDto;

/** The claims to register contracts and credit agreements. */
export function registerRegistrations(bank: Bank): void {
  const companyOf = (id: string) => bank.company(id)!;

  // Takes the kind first and returns the check for it, so that saving and sending share the same
  // rules.
  const check = (type: DocumentTypes) => (body: DocumentBody, companyId: string) => {
    const claim = body as Registration;
    const { amount, currCode, date, isWithoutAmount, isWithoutNumber, number } = readTerms(claim);
    if (!claim.employee?.trim()) refuse(400, wrongField, 'Укажите контактное лицо');
    if (!number && !isWithoutNumber) refuse(400, wrongField, 'Укажите номер контракта');
    // The comparison is by whole days, so a contract dated today passes and one dated tomorrow
    // doesn't.
    if (!date || dayjs(date).isAfter(dayjs(), 'day')) refuse(400, wrongField, 'Проверьте дату контракта');
    // Urgency must be worked out here just as it is for takeClaimFee in register, or the fee that
    // is checked would differ from the one that is taken.
    checkClaimFee(bank, companyOf(companyId), claim.commissionAccountId, Boolean(claim.isUrgent || claim.flagSPD));
    if (claim.flagSPD && !claim.email) refuse(400, wrongField, 'Укажите email');
    // This contract comes with a unique number from another bank. The number must be 18 plain
    // digits and new to the company's book; partner, currency and amount aren't asked for, hence
    // the early return.
    if (claim.dpDocType === 1) {
      if (!/^\d{18}$/.test(claim.psNumber ?? '')) refuse(400, wrongField, 'Проверьте уникальный номер контракта');
      const { contracts } = contractsOf(bank, companyOf(companyId));
      if (contracts.some(({ dpNum }) => dpNum === claim.psNumber)) refuse(400, 4003, 'Этот контракт уже на учёте в банке');
      return;
    }
    const partners = assertArray(claim.nonresidentList);
    // One incomplete entry is enough to refuse the claim, even though register copies only the
    // first partner into the book.
    if (!partners.length || partners.some(({ countryCode, nonresidentName }) => !countryCode || !nonresidentName))
      refuse(400, wrongField, 'Укажите нерезидента и его страну');
    // A code missing from BaseCode still passes if it has three digits; register then stores it
    // unchanged.
    if (!Constants.BaseCode[currCode ?? ''] && !/^\d{3}$/.test(currCode ?? '')) refuse(400, wrongField, 'Выберите валюту');
    // Written as a negation so that a missing or non-numeric amount, which turns into NaN, is
    // refused too.
    if (!isWithoutAmount && !(Number(amount) > 0)) refuse(400, wrongField, 'Укажите сумму');
    if (type === DocumentTypes.dealpass_cred_181 && claim.flagPayReturn === true && !assertArray(claim.paymentReturnList).length)
      refuse(400, wrongField, 'Заполните график погашения');
  };

  for (const type of [DocumentTypes.dealpass_contr_181, DocumentTypes.dealpass_cred_181] as const)
    registerDocument(bank, {
      type,
      module: currencyControlModule,
      title: type === DocumentTypes.dealpass_cred_181 ? 'Постановка кредитного договора на учёт' : 'Постановка контракта на учёт',
      settings: { ...claimSettings, limitAmount: String(limits[type]) },
      check: check(type),
      // The check runs again because the day, the accounts or the book may have changed since the
      // claim was saved.
      checkSending: ({ attachments, body, companyId }) => {
        if (!attachments.length) refuse(400, 4003, 'Приложите контракт: без документов банк не поставит его на учёт');
        check(type)(body, companyId);
      },
      onSent: (document) => register(document, type === DocumentTypes.dealpass_cred_181),
    });

  function register(document: BankDocument, isCredit: boolean): void {
    const claim = document.body as Registration;
    const company = companyOf(document.companyId);
    const book = contractsOf(bank, company);
    const { amount, currCode = '', date, endDate, number } = readTerms(claim);
    const [partner] = assertArray(claim.nonresidentList);
    // '6' is a credit agreement; otherwise the export flag decides between '1' and '2'.
    const type = isCredit ? '6' : isSet(claim.export) ? '1' : '2';
    // A contract from another bank keeps its number. A new one gets a counter one above the size
    // of the book, closed contracts included: after the five sample contracts it is 0006.
    const dpNum = claim.dpDocType === 1 ? claim.psNumber! : createContractNumber(book.contracts.length + 1, type);
    // The id is worked out before the push takes effect, so the new contract isn't counted in it.
    // A claim without a number is entered as 'БН', and a claim without partners gets a general
    // text as the partner's name.
    book.contracts.push({
      id: getNextContractId(book),
      dpNum,
      corrName: partner?.nonresidentName ?? 'Нерезидент по данным прежнего банка',
      corrCountryCode: partner?.countryCode,
      contrNum: number ?? 'БН',
      contrDate: date,
      openDate: dayjs().format('YYYY-MM-DD'),
      closeDate: endDate,
      contrAmount: amount,
      currCode: Constants.BaseCode[currCode] ?? currCode,
      isOpened: true,
      isCredit,
      paymentDealPass: [],
    });
    takeClaimFee(bank, document, claim.commissionAccountId, Boolean(claim.isUrgent || claim.flagSPD));
    document.status = DocumentStatuses.end;
    // The parts of the number go into a new body object, next to all that the company filled in.
    document.body = { ...document.body, ...toParts(dpNum), regNumber: `ВК-${document.id}`, executeRealName: 'Отдел валютного контроля' };
  }
}

/** Both claims have the same data under different names. */
function readTerms(claim: Registration): ContractTermsDto {
  // The second name is used only where the first is null or undefined, so an empty string or a
  // zero under the first name stands. Note the flags: isConNumber and isContrNumber being true
  // means that there is no number.
  return {
    currCode: claim.conCurrenceCode ?? claim.contrCurrCode,
    date: claim.conDate ?? claim.contrDate,
    endDate: claim.conEndDate ?? claim.contrEndDate,
    isWithoutNumber: claim.isConNumber ?? claim.isContrNumber,
    number: claim.conNumber ?? claim.contrNumber,
    isWithoutAmount: claim.isConAmount ?? claim.isContrAmount,
    amount: claim.conAmount ?? claim.contrAmount,
  };
}
