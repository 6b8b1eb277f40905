import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

type Claim = Pick<DocumentBaseModel, 'Actions' | 'DocType' | 'Status'>;

const types = DocumentTypes;

const withoutPrintForm: (DocumentTypes | undefined)[] = [
  types.acquiring_request,
  types.card_block_request,
  types.card_close_request,
  types.card_limit_change_request,
  types.card_phone_request,
  types.card_phone_trusted,
  types.card_pin_request,
  types.change_email,
  types.change_number,
  types.change_secret_word,
  types.doc_card_b2c,
  types.doc_push_notify,
  types.electronic_checkbook_request,
  types.enquiry_request,
  types.guarantee_request,
  types.open_card_request,
  types.reopen_card_request,
  types.request_cancel,
  types.salary_package_req,
  types.scheduled_statement_request,
  types.service_sbp_b2b_request,
];

const cashOrders: (DocumentTypes | undefined)[] = [types.cash_order, types.electronic_checkbook_order, types.electronic_contribution_order];
const withoutCash: (DocumentStatuses | undefined)[] = [
  DocumentStatuses.new,
  DocumentStatuses.decline,
  DocumentStatuses.cancel,
  DocumentStatuses.load_error,
];

export function hasPrintForm({ DocType }: Pick<Claim, 'DocType'>): boolean {
  return !withoutPrintForm.includes(DocType);
}

/** The bank is counting out the money, or has done so. */
export function isElectronicCheckbookCancelAvailable({ DocType, Status }: Pick<Claim, 'DocType' | 'Status'>): boolean {
  return cashOrders.includes(DocType) && !withoutCash.includes(Status.Status);
}

/** What can be done with a claim, by what the bank allows. Only some kinds have a form, to change one or to make another like it. */
export function getClaimButtons(claim: Claim, hasForm = false): ButtonViewModel[] {
  const may = (action: string) => claim.Actions.includes(action);
  const isCash = cashOrders.includes(claim.DocType);
  const { delete: remove, print, send, sign_and_send, sign_on_client, update } = DocumentActions;
  const buttons: [action: string, title: string, isShown: boolean][] = [
    [sign_and_send, 'Подписать и отправить', may(sign_and_send)],
    // For who may sign, but not send.
    [sign_on_client, 'Подписать', may(sign_on_client) && !may(sign_and_send)],
    [send, 'Отправить', may(send)],
    [update, 'Изменить', may(update) && hasForm],
    ['repeat', 'Повторить операцию', isCash && hasForm],
    [print, 'Документ', may(print) && hasPrintForm(claim)],
    ['delete_sign', 'Удалить подпись', may('delete_sign')],
    [remove, 'Удалить', may(remove)],
    ['request_cancel', 'Отменить операцию', may('request_cancel') && (!isCash || isElectronicCheckbookCancelAvailable(claim))],
    ['send_mail_cancel', 'Отозвать письмом', may('send_mail_cancel')],
  ];
  return buttons.filter(([, , isShown]) => isShown).map(([action, title], index) => new ButtonViewModel(action, title, index));
}
