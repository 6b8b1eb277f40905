/*
 * Defines how the bank checks and carries out the companies' claims about registered contracts.
 * The local register function adds the shared module and file settings to a claim kind and repeats
 * its check on sending. When a claim is sent, its handler changes the contract records, charges a
 * fee where one is due and sets the document's final or working status. The handlers change the
 * records they get from the contract book in place, so they depend on receiving the stored objects
 * and not copies.
 */
import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import type { SpdRequestDto } from 'corvane/currency-control/certificate-request/spd-request-doc.model';
import type { DocumentInqConfDto } from 'corvane/currency-control/certificate/document-inq-conf.model';
import type { DealpassChangeOrderDto } from 'corvane/currency-control/change/dealpass-change-order.model';
import { isSameContract } from 'corvane/currency-control/contract-number';
import type { CloseGroundDto } from 'corvane/currency-control/currency-control.service';
import type { DocumentInqCurrDto } from 'corvane/currency-control/operations/document-inq-curr.model';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentKind } from '../documents/document-kind';
import { registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { checkClaimFee, takeClaimFee } from './claim-fees';
import { Contract, contractsOf, findContract } from './contract-book';

export const currencyControlModule = DocumentModules.rozuvoz_curr;
export const claimSettings = {
  'ATTACH/FILESIZE_UNIT': 'mb',
  'ATTACH/MAX_TOTAL_SIZE': '20',
  'ATTACH/FILE_EXTENSIONS': 'pdf,jpg,png,docx,xlsx',
};

const wrongField = 4002;
/**
 * The code is shared by the list of grounds and the check that asks for the new resident, so the
 * two can't drift apart.
 */
const toResident = '6.1.3';

export const closeGrounds: CloseGroundDto[] = [
  { code: '6.1.1', name: 'Перевод контракта в другой банк' },
  { code: '6.1.2', name: 'Обязательства по контракту исполнены' },
  { code: toResident, name: 'Контракт перешёл к другому резиденту' },
  { code: '6.1.4', name: 'Контракт перешёл к нерезиденту' },
  { code: '6.1.5', name: 'Обязательства прекращены по другим основаниям' },
];

/** The companies' claims about contracts that are registered with currency control. */
export function registerContractClaims(bank: Bank): void {
  const companyOf = (id: string) => bank.company(id)!;
  const common = { module: currencyControlModule, settings: claimSettings };
  /** Checks a claim again when it is sent, as the account may be empty or the contract closed by then. */
  const register = (kind: DocumentKind) =>
    registerDocument(bank, { ...common, ...kind, checkSending: ({ body, companyId }) => kind.check?.(body, companyId) });

  register({
    type: DocumentTypes.dealpass_change_181,
    title: 'Изменение контракта или снятие с учёта',
    check: (body, companyId) => {
      const claim = body as DealpassChangeOrderDto;
      const contract = findContract(bank, companyOf(companyId), claim.dpNum);
      // Type '3' withdraws the contract and type '2' changes it; other values are refused. A
      // change must contain a registry update, a new date or a ground document with both number
      // and date. A new date must be later than the present closing date: the same day is refused,
      // the next day passes.
      if (claim.applicationType === '3') {
        // The end date is written when a withdrawal is carried out, so it also shows that a second
        // one is pointless.
        if (contract.contrEndDate) refuse(409, 4091, 'Контракт уже снят с учёта');
        if (!closeGrounds.some(({ code }) => code === claim.groundCode)) refuse(400, wrongField, 'Выберите основание для снятия с учёта');
        if (claim.groundCode === toResident && !(claim.newResidentName && claim.newResidentInn))
          refuse(400, wrongField, 'Укажите нового резидента');
      } else if (claim.applicationType !== '2') refuse(400, wrongField, 'Неизвестный вид заявления');
      else if (claim.isEgrulUpdate !== 'true' && !claim.newDate && !(claim.groundDocNumber && claim.groundDocDate))
        refuse(400, wrongField, 'Укажите, что изменилось');
      else if (claim.newDate && contract.closeDate && !dayjs(claim.newDate).isAfter(contract.closeDate, 'day'))
        refuse(400, wrongField, 'Новая дата должна быть позже нынешней даты завершения обязательств');
    },
    onSent: (document) => {
      const claim = document.body as DealpassChangeOrderDto;
      const contract = findContract(bank, companyOf(document.companyId), claim.dpNum);
      const today = dayjs().format('YYYY-MM-DD');
      // Withdrawal sets contrEndDate, while a change of date moves closeDate. Mixing them up would
      // make a prolonged contract look withdrawn. A change without a new date leaves the contract
      // as it is.
      if (claim.applicationType === '3') Object.assign(contract, { contrEndDate: today, isOpened: false });
      else if (claim.newDate) contract.closeDate = claim.newDate;
      document.status = DocumentStatuses.end;
      // The body is replaced by a copy with the execution date and a registration number made from
      // the document id, so id 25 gives ВК-25.
      document.body = { ...document.body, bnkExecDate: today, bnkRegNumber: `ВК-${document.id}` };
    },
  });

  register({
    type: DocumentTypes.inq_conf_181,
    title: 'Справка о подтверждающих документах',
    check: (body, companyId) => {
      const { accIdUrgComiss, confDocs, psNumber, urgentRegistration } = body as DocumentInqConfDto;
      findContract(bank, companyOf(companyId), psNumber);
      const lines = assertArray(confDocs);
      // At least one paper is required, and one incomplete paper refuses the whole claim. A sum
      // that is missing or not a number fails the comparison with zero.
      if (
        !lines.length ||
        lines.some(({ amountCurrency1, docDate, docNumber }) => !docNumber || !docDate || !(Number(amountCurrency1) > 0))
      )
        refuse(400, wrongField, 'Заполните подтверждающие документы');
      // The fee is checked last, so mistakes in the content are reported before a lack of money.
      checkClaimFee(bank, companyOf(companyId), accIdUrgComiss, Boolean(urgentRegistration));
    },
    onSent: (document) => {
      const { accIdUrgComiss, confDocs, psNumber, urgentRegistration } = document.body as DocumentInqConfDto;
      const numbers = assertArray(confDocs).map(({ docNumber }) => docNumber);
      const { declarations } = contractsOf(bank, companyOf(document.companyId));
      // Declarations are marked as accepted today if they belong to this contract and their number
      // is among the papers. Papers without a matching declaration change nothing here.
      for (const declaration of declarations)
        if (isSameContract(psNumber, declaration.dpNum) && numbers.includes(declaration.docNumber))
          declaration.acceptDate = dayjs().format('YYYY-MM-DD');
      takeClaimFee(bank, document, accIdUrgComiss, Boolean(urgentRegistration));
      document.status = DocumentStatuses.end;
    },
  });

  register({
    type: DocumentTypes.inq_curr_181,
    title: 'Сведения о валютных операциях',
    check: (body, companyId) => {
      const { accIdUrgComiss, dealOperations, urgentRegistration } = body as DocumentInqCurrDto;
      const lines = assertArray(dealOperations);
      if (!lines.length || lines.some(({ amount, docNumber, operCode }) => !docNumber || !operCode || !(Number(amount) > 0)))
        refuse(400, wrongField, 'Заполните операции');
      // Mode '2' is for operations without a registered contract, so the contract's number and
      // date are required instead of a lookup. Other modes must lead to a contract that can be
      // found.
      for (const { contrDate, contrNumber, dealMode, psNumber } of lines)
        if (dealMode !== '2') findContract(bank, companyOf(companyId), psNumber);
        else if (!contrNumber || !contrDate) refuse(400, wrongField, 'Укажите номер и дату контракта');
      checkClaimFee(bank, companyOf(companyId), accIdUrgComiss, Boolean(urgentRegistration));
    },
    onSent: (document) => {
      const { accIdUrgComiss, dealOperations, urgentRegistration } = document.body as DocumentInqCurrDto;
      const company = companyOf(document.companyId);
      for (const line of assertArray(dealOperations)) {
        // There is no registered contract to add such a payment to, and looking one up could
        // refuse the claim halfway.
        if (line.dealMode === '2') continue;
        const { paymentDealPass } = findContract(bank, company, line.psNumber);
        // The bank may already have this payment on record.
        if (paymentDealPass.some(({ docDate, docNumber }) => docNumber === line.docNumber && docDate === line.operDate)) continue;
        // The payment is added to the same list that was just searched, so a line repeated within
        // one claim is recorded once. Number and date must both match for it to count as known.
        paymentDealPass.push(toPayment(line, document.id));
      }
      takeClaimFee(bank, document, accIdUrgComiss, Boolean(urgentRegistration));
      document.status = DocumentStatuses.end;
    },
  });

  register({
    type: DocumentTypes.request_fill_spd,
    title: 'Заявление на заполнение СПД',
    check: (body, companyId) => {
      const { commissionAccountId, dpnum } = body as SpdRequestDto;
      findContract(bank, companyOf(companyId), dpnum);
      // This service is charged for regardless of urgency, hence the constant true here and on
      // sending.
      checkClaimFee(bank, companyOf(companyId), commissionAccountId, true);
    },
    onSent: (document) => {
      takeClaimFee(bank, document, (document.body as SpdRequestDto).commissionAccountId, true);
      // The claim stays in progress, unlike the kinds above, which end as soon as they are sent.
      document.status = DocumentStatuses.in_progress;
    },
  });

  register({ type: DocumentTypes.inq_statement_181, title: 'Запрос ведомости банковского контроля' });
}

function toPayment(
  {
    amount,
    docNumber,
    operDate,
    payCurrCode,
    payDirection,
    psAmountCurr,
  }: Extract<NonNullable<DocumentInqCurrDto['dealOperations']>, unknown[]>[number],
  documentId: string,
): Contract['paymentDealPass'][number] {
  // The id joins the document's id and the payment's number, so the same number in two claims
  // gives two ids. A direction other than 1, or a missing one, becomes type '2'. The contract
  // amount falls back to the payment amount only when it is absent; a 0 is kept.
  return {
    id: `${documentId}-${docNumber}`,
    paymentType: Number(payDirection) === 1 ? '1' : '2',
    docNumber,
    docDate: operDate,
    paymentAmount: amount,
    contractAmount: psAmountCurr ?? amount,
    payCurrCode,
  };
}
