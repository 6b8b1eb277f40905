/*
 * Offers deposit programmes, opens deposits on signed claims and lists what has happened on them.
 * A claim passes through three hooks: check fills in the derived fields, checkSending tests it
 * again with the stored term, and onSent opens the deposit and moves the money. The later hooks
 * read the fields that check has written into the body, so they depend on it having run. The
 * switch in hours is shared by the form's time check, the sending check and the sandbox route. A
 * timer lets the deposit book end deposits every minute.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DepositEndPoints, depositProgramsService } from 'corvane/products/deposits/deposit.end-points';
import type { CreateTimeDto } from 'corvane/products/deposits/deposit.service';
import { DepositOperationDto, DepositOperationTypes } from 'corvane/products/deposits/models/deposit-operation.dto';
import type { DepositRequestDto } from 'corvane/products/deposits/opening/deposit-request.dto';
import { findAccount } from '../accounts/find-account';
import { endDeposits, getTermRates, getToday, openDeposit, recallDeposits, returnsOf } from '../deposits/deposit-book';
import { registerDepositClaims } from '../deposits/deposit-claims';
import { checkOpening, findDeposit, findProgram, findReturn, getTerm, listOffers } from '../deposits/deposit-rules';
import { agreementDescriptions, registerGeneralAgreements } from '../deposits/general-agreements';
import { programs } from '../deposits/programs';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { income } from '../payments/income';
import { toText } from '../products/books';
import { publicService } from './dictionaries';

const { gen_agreements_dep, request_open_contr } = DocumentTypes;

/** Deposits: the programmes for companies, the claims, and the payments to and from deposits. */
export default feature('deposits', ({ app, bank, at }) => {
  /** Closed when the bank accepts no new deposits at the end of its day. */
  const hours = bank.keep('deposit-hours', () => ({ isOpen: true }));
  bank.keep('past-deposits', () => recallDeposits(bank));

  publicService(bank, depositProgramsService, () => programs);
  app.get(at(DepositEndPoints.GetPersonalDeposits), ({ company }) => listOffers(bank, company));
  app.get(at(DepositEndPoints.GetDepositCurrencies), () => ({
    depositCurrency: [
      { code: '810', isoCode: 'RUB', caption: 'Российский рубль' },
      { code: '156', isoCode: 'CNY', caption: 'Китайский юань' },
    ],
  }));

  app.get<{ Querystring: { acc_num?: string } }>(at(DepositEndPoints.GetDepositTermRates), ({ company, query }) =>
    getTermRates(findDeposit(bank, company, query.acc_num)),
  );

  app.get<{ Querystring: { acc_num?: string } }>(at(DepositEndPoints.GetDepositOperations), ({ company, query }): DepositOperationDto[] => {
    const { ENROLLMENT, REPAYMENT, WITHDRAWAL } = DepositOperationTypes;
    // The account number for the ledger comes from the deposit that was found for this company,
    // not straight from the query.
    const { number } = findDeposit(bank, company, query.acc_num);
    // The type follows from the posting: a negative sum is a withdrawal, a positive one from the
    // income account is a repayment, and any other positive one is an enrolment. The amount loses
    // its sign because the type already tells the direction: -50000 becomes a withdrawal of
    // toText(50000).
    return ledgerOf(bank)
      .postings({ account: number })
      .map(({ bookedAt, cents, counterparty }) => ({
        date: bookedAt,
        type: cents < 0 ? WITHDRAWAL : counterparty.account === income.account ? REPAYMENT : ENROLLMENT,
        amount: toText(Math.abs(cents)),
      }));
  });

  // One text for both places, so the form and a refused sending give the same reason.
  const tooLate = 'Сегодня банк больше не открывает депозиты. Попробуйте завтра';
  app.get<{ Querystring: { acc_num?: string } }>(at(DepositEndPoints.CheckCreateTime), (): CreateTimeDto => {
    const { isOpen } = hours.value;
    return { isAllowed: isOpen, errMsg: isOpen ? '' : tooLate };
  });

  const companyOf = ({ companyId }: BankDocument) => bank.company(companyId)!;
  // A return account is either a plain number or a party with its details. The claim stores just
  // the number.
  const getNumber = (account: string | Party) => (typeof account === 'string' ? account : account.account);

  app.post<{ Body?: DepositRequestDto }>(at(DepositEndPoints.CreateDepositRequest), ({ body, company, user }) => {
    const books = documentsOf(bank);
    // The body is copied before it is saved, and the answer holds only what identifies the new
    // document.
    return books.toIdentity(books.save(company.id, user.login, request_open_contr, { ...body }));
  });

  registerDocument(bank, {
    type: request_open_contr,
    title: 'Заявление на открытие депозита',
    check: (body, companyId) => {
      const company = bank.company(companyId)!;
      const claim = body as unknown as DepositRequestDto;
      // The claim is checked before anything is derived from it, so a refused claim isn't filled
      // in.
      checkOpening(bank, company, claim);
      const { caption, currIsoCode } = findProgram(bank, company, claim);
      // The body is changed in place. Later steps read progValidDay and accNumber from it, so
      // renaming either here breaks sending. Without a source account, accNumber just takes over
      // the unset accId.
      Object.assign(body, {
        progCaption: caption,
        progCurrency: currIsoCode,
        progValidDay: getTerm(claim),
        accNumber: claim.accId && findAccount(bank, company, claim.accId).number,
        endAccNumber: getNumber(findReturn(bank, company, claim, currIsoCode)),
      });
    },
    checkSending: (document) => {
      const claim = document.body as unknown as DepositRequestDto;
      // The hour is tested at sending, not at saving, so a claim can still be prepared while the
      // bank is closed for new deposits.
      if (!hours.value.isOpen) refuse(400, 4005, tooLate);
      checkOpening(bank, companyOf(document), claim, Number(document.body['progValidDay']));
      // Without a source account nothing is debited at sending, so there is no balance to check.
      if (claim.accId) ledgerOf(bank).check({ from: String(document.body['accNumber']), cents: toCents(claim.amount) });
    },
    onSent: (document) => {
      const company = companyOf(document);
      const claim = document.body as unknown as DepositRequestDto;
      // The last signature may come days after the first one: the end date moves, and the term keeps its length.
      claim.endDate = getToday().add(Number(document.body['progValidDay']), 'day').format('YYYY-MM-DD');
      // The claim is the document's own body, so the new end date is stored with the document as
      // well as given to the deposit. A term of 90 days sent on 1 March ends on 30 May, even if
      // the claim was written a week earlier.
      const deposit = openDeposit(bank, company, findProgram(bank, company, claim), Number(claim.amount), claim.endDate);
      // The return account is looked up again for the currency of the opened deposit and kept
      // under the deposit's id, apart from the deposit itself.
      returnsOf(bank).set(deposit.id, findReturn(bank, company, claim, deposit.currency));
      // The transfer needs the number of the new deposit, so it can only follow openDeposit. Its
      // key comes from the document's id and is therefore the same for the same claim.
      if (claim.accId)
        ledgerOf(bank).transfer({
          key: `deposit-${document.id}`,
          from: String(document.body['accNumber']),
          to: deposit.number,
          cents: toCents(claim.amount),
          purpose: `Размещение депозита ${deposit.number}`,
          documentNumber: document.number,
          documentId: document.id,
          kind: '17',
        });
      document.status = DocumentStatuses.end;
    },
  });

  registerDepositClaims(bank);
  registerGeneralAgreements(bank);

  app.get(at(DepositEndPoints.GetGeneralAgreementDescription), () => agreementDescriptions);
  app.get<{ Querystring: { filter?: string } }>(at(DepositEndPoints.GetDepositGeneralAgreements), ({ company, query, user }) => {
    // The filter must match exactly: company 7 has to send clientRef=C7. A missing filter is
    // refused too, not read as a request for everything.
    if (query.filter !== `clientRef=C${company.id}`) refuse(403, 4031, 'Это соглашения другой компании');
    const books = documentsOf(bank);
    const agreements = books.of(company.id, gen_agreements_dep).map((document) => books.toDto(document, user.login));
    // When there are no agreements the property is left out altogether, so a client must not
    // expect an empty array.
    return agreements.length ? { genAgreementsDepDocument: agreements } : {};
  });

  /** With `{ "isOpen": false }` the bank accepts no new deposits until the next reset. */
  app.post<{ Body: { isOpen: boolean } }>('/sandbox/deposits', ({ body }) => Object.assign(hours.value, { isOpen: body.isOpen }));

  // The timer is cleared when the app closes, and unref keeps it from holding the process open
  // until then.
  const everyMinute = setInterval(() => endDeposits(bank), 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
});
