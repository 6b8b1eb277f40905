/*
 * Decides which buttons a claim offers, from the actions the bank allows, the kind of the claim,
 * its status and whether a form exists for it. The kind is looked up from the document type and
 * settles the questions of cash and of a printed form. The functions keep no state, so the same
 * claim gives the same buttons.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

type Claim = Pick<DocumentBaseModel, 'Actions' | 'DocType' | 'Status'>;

/**
 * Statuses in which a cash claim can't be cancelled. Undefined is part of the type so that a
 * missing status can be looked up too; it isn't listed, so it doesn't block cancelling.
 */
const withoutCash: (DocumentStatuses | undefined)[] = [
  DocumentStatuses.new,
  DocumentStatuses.decline,
  DocumentStatuses.cancel,
  DocumentStatuses.load_error,
];

export function hasPrintForm({ DocType }: Pick<Claim, 'DocType'>): boolean {
  // Only an explicit false hides the document: an unknown kind, or one that says nothing about it,
  // counts as having a printed form.
  return getDocumentKind(DocType)?.hasPrintForm !== false;
}

/** True when the bank is preparing the cash or has paid it out. */
export function isElectronicCheckbookCancelAvailable({ DocType, Status }: Pick<Claim, 'DocType' | 'Status'>): boolean {
  return !!getDocumentKind(DocType)?.isCash && !withoutCash.includes(Status.Status);
}

/** The buttons for the actions that the bank allows. `hasForm` adds those that open a form, as only some kinds of claims have one. */
export function getClaimButtons(claim: Claim, hasForm = false): ButtonViewModel[] {
  const may = (action: string) => claim.Actions.includes(action);
  const isCash = getDocumentKind(claim.DocType)?.isCash;
  const {
    copy,
    delete: remove,
    delete_sign,
    print,
    repeat,
    request_cancel,
    send,
    send_mail_cancel,
    sign_and_send,
    sign_on_client,
    update,
  } = DocumentActions;
  // The order here is the order of the buttons.
  const buttons: [action: string, title: string, isShown: boolean][] = [
    [sign_and_send, 'Подписать и отправить', may(sign_and_send)],
    // For users who may sign, but not send.
    [sign_on_client, 'Подписать', may(sign_on_client) && !may(sign_and_send)],
    [send, 'Отправить', may(send)],
    [update, 'Изменить', may(update) && hasForm],
    [repeat, 'Повторить операцию', !!isCash && hasForm],
    [copy, 'Копировать', may(copy) && !isCash && hasForm],
    [print, 'Документ', may(print) && hasPrintForm(claim)],
    [delete_sign, 'Удалить подпись', may(delete_sign)],
    [remove, 'Удалить', may(remove)],
    [request_cancel, 'Отменить операцию', may(request_cancel) && (!isCash || isElectronicCheckbookCancelAvailable(claim))],
    [send_mail_cancel, 'Отозвать письмом', may(send_mail_cancel)],
  ];
  // The index is taken after filtering, so the shown buttons are numbered without gaps: if just
  // update and delete remain, they get 0 and 1.
  return buttons.filter(([, , isShown]) => isShown).map(([action, title], index) => new ButtonViewModel(action, title, index));
}
