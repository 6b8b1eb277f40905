/*
 * Builds the lists of choices for the filters of a history, each choice pairing a value with its
 * label. Most lists open with a choice whose value is undefined, which stands for no restriction.
 * Status choices depend on the tab and the document type, and type choices on the types passed in;
 * the others are fixed, apart from titles looked up by document kind. The functions build new
 * items at each call, so callers don't share them.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { HistoryDocumentsGroups } from 'corvane/history/options/history-documents-groups.enum';
import { DealRates } from 'corvane/history/view-models/deal-rates.enum';
import type { HistoryTab } from 'corvane/history/view-models/history-tabs';

const item = (value: unknown, name: string) => new SelectItemModel(value, name);

/**
 * The keys are the values of the choices, and `StatusCode` is derived from them, so a list below
 * can't name a status that has no label here.
 */
const statusNames = {
  new_not_signed: 'На подпись',
  new_signed: 'К отправке',
  send: 'Отправлен',
  deffered: 'Отложен',
  in_progress: 'В обработке',
  awaiting_payment: 'Ожидает оплаты',
  to_accept: 'На акцепт',
  end: 'Исполнен',
  decline: 'Отклонен банком',
  revoked: 'Отозван',
};

type StatusCode = keyof typeof statusNames;

/**
 * The order in these lists is the order of the choices, as `getStatusChoices` maps them one by
 * one.
 */
const ofPayments: StatusCode[] = ['new_not_signed', 'new_signed', 'send', 'in_progress', 'end', 'decline', 'revoked'];
const ofTransfers: StatusCode[] = ['new_not_signed', 'send', 'in_progress', 'end', 'decline'];
const ofRequests: StatusCode[] = ['new_not_signed', 'new_signed', 'send', 'awaiting_payment', 'to_accept', 'end', 'decline'];
const ofRegistries: StatusCode[] = ['new_not_signed', 'new_signed', 'send', 'in_progress', 'end', 'decline'];

/** The statuses by which outgoing documents of a type can be filtered. */
const outgoing: Partial<Record<string, StatusCode[]>> = {
  [DocumentTypes.doc_platpor]: [...ofPayments, 'deffered'],
  [DocumentTypes.doc_platpor_curr]: ofPayments,
  [DocumentTypes.doc_payment_request_outgoing]: ofRequests,
  [DocumentTypes.card_b2c_transfer]: ofTransfers,
  [DocumentTypes.card_b2b_transfer]: ofTransfers,
  [DocumentTypes.outgoing_sbp_transfers_b2b]: ofTransfers,
  [DocumentTypes.online_statement_lines]: [],
};

/** The statuses to choose from in a tab. */
export function getStatusChoices(tab?: HistoryTab, type?: string): SelectItemModel[] {
  const isRequest = type === DocumentTypes.doc_payment_request_outgoing;
  // This tab ignores the table above and offers just the unfinished statuses. Payment requests
  // have their own, since they wait for payment or acceptance instead of being processed or
  // postponed.
  const inProgress: StatusCode[] = isRequest ? ['send', 'awaiting_payment', 'to_accept'] : ['send', 'in_progress', 'deffered'];
  // A type that isn't in the table, or no type, gets the statuses of payments.
  // `online_statement_lines` has an empty list there, which `??` keeps, so it offers no statuses
  // at all. The same goes for tabs other than these three, and for no tab.
  const codes = tab === 'in_progress' ? inProgress : tab === 'all' || tab === 'outgoing' ? (outgoing[type ?? ''] ?? ofPayments) : [];
  return codes.map((code) => item(code, statusNames[code]));
}

/** Choices for all operations, for groups of types, and for each type. */
export function getTypeChoices(types: DocumentTypes[]): SelectItemModel[] {
  // Types without a known title are kept under a general label, unlike in
  // `getCurrencyControlChoices`, which drops them.
  const named = types.map((type) => item(type, getDocumentKind(type)?.title ?? 'Операции по счёту'));
  // The group of faster payments is offered only if its type is among those given, while the group
  // of all payments is always there.
  const hasFasterPayments = types.includes(DocumentTypes.outgoing_sbp_transfers_b2b);
  return [
    item(undefined, 'Все операции'),
    item(HistoryDocumentsGroups.Payments, 'Все платежи'),
    ...(hasFasterPayments ? [item(HistoryDocumentsGroups.SbpB2b, 'Переводы через СБП')] : []),
    ...named,
  ];
}

export const getClaimChoices = () => [item(undefined, 'Все заявки')];
export const getDocumentStatusChoices = () => [item(undefined, 'Все статусы')];
export const getCurrencyChoices = () => [item(undefined, 'Все валюты')];

/**
 * The value has three states: undefined for both directions, true for incoming and false for
 * outgoing money. A check for a chosen direction must therefore compare with undefined, as false
 * is a choice too.
 */
export const getDirectionChoices = () => [item(undefined, 'Все операции'), item(true, 'Поступления'), item(false, 'Списания')];

/**
 * These codes are a set of their own: "process", "cancel" and "new" don't occur in `statusNames`,
 * and "decline" has a shorter label here. The two sets can't replace each other.
 */
export const getOperationStatusChoices = () => [
  item(undefined, 'Все статусы'),
  item('end', 'Исполнен'),
  item('process', 'В обработке'),
  item('decline', 'Отклонен'),
  item('cancel', 'Отменен'),
  item('new', 'На подпись'),
];

export const getDealChoices = () => [
  item(undefined, 'Все курсы'),
  item(DealRates.orderRate, 'По курсу заявки'),
  item(DealRates.bankRate, 'По курсу банка'),
  item(DealRates.dealRate, 'По курсу сделки'),
  item(DealRates.fromOnline, 'По онлайн-курсу'),
];

/** Documents that go to the bank's currency control. */
export const currencyControlTypes: readonly (DocumentTypes | undefined)[] = [
  DocumentTypes.dealpass_contr_181,
  DocumentTypes.dealpass_cred_181,
  DocumentTypes.dealpass_change_181,
  DocumentTypes.dealpass_renew_181,
  DocumentTypes.dealpass_close_181,
  DocumentTypes.inq_curr_181,
  DocumentTypes.inq_conf_181,
  DocumentTypes.inq_statement_181,
  DocumentTypes.request_fill_spd,
];

/** Only types whose title the app knows. */
export const getCurrencyControlChoices = () => [
  item(undefined, 'Все документы'),
  ...currencyControlTypes.flatMap((type) => {
    // An empty array makes `flatMap` leave the type out, so no choice appears without a label.
    const title = getDocumentKind(type)?.title;
    return title ? item(type, title) : [];
  }),
];

export const getSalaryRegistryChoices = () => [
  item(undefined, 'Все реестры'),
  item(DocumentTypes.salary_reg_trans_money, 'Зачисление зарплаты'),
  item(DocumentTypes.salary_reg_trans_money_order, 'Зачисление по платёжному поручению'),
  item(DocumentTypes.salary_employee_card_req, 'Выпуск зарплатных карт'),
  item(DocumentTypes.salary_reg_dismissal, 'Увольнение сотрудников'),
];

/** The sources of a registry, by the codes of the salary project. */
export const getSalarySourceChoices = () => [
  item(undefined, 'Все источники'),
  item('xml', 'Файл 1С'),
  item('dos', 'Текстовый файл'),
  item('direct', 'Создан в приложении'),
];

/**
 * Registries share codes and labels with the other documents, so a label changed in `statusNames`
 * changes here too.
 */
export const getSalaryStatusChoices = () => [item(undefined, 'Все статусы'), ...ofRegistries.map((code) => item(code, statusNames[code]))];
