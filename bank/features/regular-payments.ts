/*
 * Manages contracts for regular payments and has them carried out every minute. A claim to connect
 * is checked, and once sent it becomes a contract in the shared contract list; a claim to
 * disconnect removes that contract again. The contract takes over the id of the claim that opened
 * it, and this id links the claim's description, the history and the later disconnection. The
 * timer and the sandbox route both leave the payments themselves to runContracts.
 */
import dayjs from 'dayjs';

import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { Regexps } from 'corvane/core/utils/masks';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { RegularPaymentDto } from 'corvane/regular-payment/regular-payment.dto';
import {
  DayOfWeekDescription,
  hasAmount,
  hasPercent,
  Periodicity,
  PeriodicityDay,
  RegularPaymentTypeDescription,
} from 'corvane/regular-payment/regular-payment.enums';
import { RegularPaymentsEndPoint } from 'corvane/regular-payment/regular-payments.end-points';
import { getCorrAccountFault, ownBics, russianBanks } from '../contragents/bank-directory';
import { documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { toCents } from '../ledger/ledger';
import { contractsOf, getNextRun, runContracts } from '../regular-payments/contract-book';
import { countSignatures } from '../signing/count-signatures';
import { productBook } from './products';

type History = { Querystring: { regPayId?: string; dateFrom?: string; dateTo?: string } };

/** Payments that the bank makes regularly. A contract for them begins and ends with a signed claim. */
export default feature('regular-payments', ({ app, bank, at }) => {
  // Matches the company as well as the id, so another company's contract is reported as not found.
  // It either returns a contract or ends the request, so callers needn't test the result.
  const find = (companyId: string, id: unknown) =>
    contractsOf(bank).find((contract) => contract.companyId === companyId && contract.id === String(id)) ??
    refuse(404, 4041, 'Договор не найден');

  registerDocument(bank, {
    type: DocumentTypes.regular_payment_on,
    title: 'Заявление на подключение регулярного платежа',
    signatures: (document) => countSignatures(bank, document),
    check: (body, companyId) => {
      const accounts = productBook(bank, bank.company(companyId)!).accounts;
      const claim = body as RegularPaymentDto;
      // An account that isn't the company's own leaves payer undefined. Its currency then isn't
      // RUB, so checkClaim refuses it with the same message as a foreign currency account.
      const payer = accounts.find(({ number }) => number === claim.payerAccount);
      checkClaim(claim, payer?.currency);
    },
    onSent: (document) => {
      const claim = document.body as RegularPaymentDto;
      // Worked out once, so that firstRun and nextRun start out equal.
      const firstRun = getNextRun(bank, claim).toISOString();
      contractsOf(bank).push({
        id: document.id,
        companyId: document.companyId,
        number: document.number,
        claim,
        openedAt: new Date().toISOString(),
        firstRun,
        nextRun: firstRun,
        runs: [],
      });
      document.status = DocumentStatuses.end;
    },
    describe: ({ body, id }) => {
      // While no contract with this id is in the list, for example before sending, the date is
      // worked out from the claim itself.
      const contract = contractsOf(bank).find((one) => one.id === id);
      return { firstPayment: contract?.firstRun ?? getNextRun(bank, body as RegularPaymentDto).toISOString() };
    },
  });

  registerDocument(bank, {
    type: DocumentTypes.regular_payment_off,
    title: 'Заявление на отключение регулярного платежа',
    check: (body, companyId) => {
      // Comes first, so that a claim about a contract that has already ended is refused here,
      // whatever older claims exist.
      const { id } = find(companyId, body['contragentId']);
      const claims = documentsOf(bank).of(companyId, DocumentTypes.regular_payment_off);
      // A claim blocks another one only if it carries at least one signature; unsigned drafts for
      // the same contract don't count.
      const isAwaited = claims.some(({ body: other, signatures }) => signatures.length > 0 && String(other['contragentId']) === id);
      if (isAwaited) refuse(409, 4091, 'Заявление на отключение этого договора уже ждёт подписи');
    },
    onSent: (document) => {
      const contracts = contractsOf(bank);
      // find refuses a missing contract, which matters here: indexOf would give -1 and splice
      // would then remove the last contract of the list. The runs disappear with the contract.
      contracts.splice(contracts.indexOf(find(document.companyId, document.body['contragentId'])), 1);
      document.status = DocumentStatuses.end;
    },
  });

  app.get(at(RegularPaymentsEndPoint.regularPaymentContracts), ({ company }) => ({
    contracts: contractsOf(bank)
      .filter(({ companyId }) => companyId === company.id)
      .map(({ claim, id, number, openedAt }) => ({ ...claim, id, regPayId: id, docNumber: number, docDate: openedAt })),
  }));

  app.get<History>(at(RegularPaymentsEndPoint.regularPaymentContractHistory), ({ query, company }) => {
    const { dateFrom = '', dateTo = '', regPayId } = query;
    // Days in the form YYYYMMDD sort as text in calendar order, so plain string comparison works,
    // and both ends are included. An empty dateFrom lets every day through, but an empty dateTo
    // would let none through and therefore needs its own test.
    const isWanted = (date: string) => {
      const day = dayjs(date).format('YYYYMMDD');
      return day >= dateFrom && (!dateTo || day <= dateTo);
    };
    return { payments: find(company.id, regPayId).runs.filter(({ date }) => isWanted(date)) };
  });

  /** Makes the payments that are due at the given time, by default now. */
  app.post<{ Body?: { date?: string } }>('/sandbox/run-regular-payments', ({ body }) => {
    // Without a date, dayjs receives undefined and takes the current time.
    runContracts(bank, dayjs(body?.date));
    return { ok: true };
  });

  // unref keeps the timer from holding the process open, and the hook below stops it when the
  // server closes.
  const everyMinute = setInterval(() => runContracts(bank), 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
});

/**
 * The pattern takes 1 to 31 without a leading zero: 5 and 31 match, 05 and 32 don't.
 */
const isDayOfMonth = (day = '') => Object.values<string>(PeriodicityDay).includes(day) || /^([1-9]|[12]\d|3[01])$/.test(day);

function checkClaim(claim: RegularPaymentDto, payerCurrency?: string): void {
  const { amount, amountType, ground, payPeriod, payTime = '', percent = 0, periodMonth, periodWeek } = claim;
  const { receiver, receiverAccount: account = '', receiverBankBik: bik = '', receiverKpp = '0' } = claim;
  const type = Number(amountType);
  // Payments within the bank may be set half an hour later: 16:45 passes for one of its own BICs
  // and is refused for other banks. Times are compared as text, which works because the pattern
  // demands two digits on each side.
  const end = ownBics.includes(bik) ? '17:00' : '16:30';
  // All rows are evaluated before the first fault is picked, so missing fields need the defaults
  // above. The currency is read from characters six to eight of the account: 40702810 gives 810.
  const faults: [boolean, string][] = [
    [payerCurrency !== 'RUB', 'Выберите рублёвый счёт списания'],
    [!receiver?.trim(), 'Укажите получателя'],
    [!new RegExp(Regexps.kpp).test(receiverKpp), 'Проверьте КПП получателя'],
    [/^(40807|40820)/.test(account), 'Контрагент не может быть нерезидентом'],
    [/^(03|401)/.test(account), 'Регулярный платеж в бюджет не доступен'],
    [!['810', '643'].includes(account.slice(5, 8)), 'Получатель должен иметь рублёвый счёт'],
    [
      !validateRsCheckSum(account, bik, russianBanks.find((bank) => bank.bik === bik)?.typeCode),
      'Счёт получателя не соответствует БИК банка',
    ],
    getCorrAccountFault(account, bik),
    [!(type in RegularPaymentTypeDescription), 'Выберите, сколько платить'],
    [hasAmount(type) && !(toCents(amount ?? 0) > 0), 'Укажите сумму'],
    [hasPercent(type) && !(percent >= 1 && percent <= 100), 'Укажите процент от 1 до 100'],
    [!ground?.trim(), 'Укажите назначение платежа'],
    [!Object.values<unknown>(Periodicity).includes(payPeriod), 'Выберите периодичность'],
    [payPeriod === Periodicity.WEEKLY && !(Number(periodWeek) in DayOfWeekDescription), 'Выберите день недели'],
    [payPeriod === Periodicity.MONTHLY && !isDayOfMonth(periodMonth), 'Выберите день месяца'],
    [!/^\d\d:\d\d$/.test(payTime) || payTime < '09:00' || payTime > end, `Банк переводит деньги с 09:00 до ${end}`],
  ];
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, 4002, fault[1]);
}
