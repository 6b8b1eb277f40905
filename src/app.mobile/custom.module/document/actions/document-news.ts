import { Observable } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentDialog } from './document-dialog';

/** Waits for what becomes of a document and tells the user. */
export class DocumentNews {
  constructor(
    private readonly _history: HistoryService,
    private readonly _dialog: DocumentDialog,
  ) {}

  /** Of the next status, or after a signature (`true`) or its removal (`false`) of the signatures. */
  tellNext(document: DocumentReference, isSigned?: boolean): void {
    this._watch(document, isSigned).subscribe((changed) => {
      if (isSigned === undefined) this._tellStatus(changed);
      else this._tellSignatures(changed);
    });
  }

  /** The lists follow the status of these, or their signatures. One notice has told of all of them. */
  watchSeveral(documents: DocumentReference[], isSigned?: boolean): void {
    this._history.watchSeveral({ documents, until: getEnd(isSigned) });
  }

  private _watch(docIdentity: DocumentReference, isSigned?: boolean): Observable<DocumentBaseModel> {
    return this._history.checkStatusChange({ docIdentity, checkBalance: true, until: getEnd(isSigned, docIdentity.Model?.Status) });
  }

  private _tellSignatures({ Status }: DocumentBaseModel): void {
    const caption = this._dialog.text(Status.SignStatusCaption || ' ').trim();
    NotificationsService.showSuccess(`${this._dialog.text('Статус подписи обновлен: документ')} ${escapeHtml(caption.toLowerCase())}`);
  }

  private _tellStatus({ DocType, Status, DeclineInfo }: DocumentBaseModel): void {
    const isPhone = DocType === DocumentTypes.change_number;
    if (isPhone && Status.Status === DocumentStatuses.end) {
      NotificationsService.showSuccess('Номер телефона успешно изменён. Изменения вступят в силу после следующего входа в систему.');
    } else if (isPhone && Status.Status === DocumentStatuses.decline && DeclineInfo) {
      NotificationsService.showError(escapeHtml(DeclineInfo));
    } else {
      const caption = this._dialog.text(Status.StatusCaption || ' ').trim();
      NotificationsService.showSuccess(`${this._dialog.text('Документ')} ${escapeHtml(caption)}`);
    }
  }
}

/** Others may have signed before the user, and their signatures remain when the user's own is gone. */
function getEnd(isSigned?: boolean, before?: DocumentBaseModel['Status']): ((document: DocumentBaseModel) => boolean) | undefined {
  const { partial_signed, signed } = DocumentSignStatuses;
  const isFirst = before?.SignStatus !== partial_signed;
  if (isSigned === undefined) return undefined;
  if (!isSigned) return ({ Actions }) => !Actions.includes('delete_sign');
  return ({ Actions, Status: { SignStatus } }) =>
    SignStatus === signed || (SignStatus === partial_signed && (isFirst || Actions.includes('delete_sign')));
}
