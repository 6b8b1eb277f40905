import { map, Observable, of } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { DocumentDialog } from './document-dialog';

const { not_signed, partial_signed, signed } = DocumentSignStatuses;

/** Waits for what becomes of a document and tells the user. */
export class DocumentNews {
  constructor(
    private readonly _history: HistoryService,
    private readonly _dialog: DocumentDialog,
    private readonly _signing: SigningFormManagerBaseService,
  ) {}

  /** Of the next status, or after a signature (`true`) or its removal (`false`) of the signatures. */
  tellNext(document: DocumentReference, isSigned?: boolean): void {
    const until = isSigned === undefined ? undefined : (found: DocumentBaseModel) => this._isUpToDate(found, document, isSigned);
    this._history.checkStatusChange({ docIdentity: document, checkBalance: true, until }).subscribe((changed) => {
      if (isSigned === undefined) this._tellStatus(changed);
      else this._tellSignatures(changed);
    });
  }

  /** The lists follow the status of these, or the signatures that they have just got. One notice has told of all of them. */
  watchSeveral(documents: DocumentReference[], isSigned = false): void {
    const until = ({ Status: { SignStatus } }: DocumentBaseModel) => SignStatus === signed || SignStatus === partial_signed;
    this._history.watchSeveral({ documents, until: isSigned ? until : undefined });
  }

  /** Others may have signed before the user, and their signatures remain when the user's own is gone. */
  private _isUpToDate({ Status: { SignStatus } }: DocumentBaseModel, document: DocumentReference, isSigned: boolean): Observable<boolean> {
    if (SignStatus === not_signed) return of(!isSigned);
    if (SignStatus === signed && isSigned) return of(true);
    return this._signing.isSigned(document).pipe(map((isOn) => isOn === isSigned));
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
