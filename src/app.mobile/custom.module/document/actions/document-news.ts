import { filter, map, Observable, of } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { watchCompany } from 'corvane/core/storage/company-holder';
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

/** Waits for changes of a document and tells the user. */
export class DocumentNews {
  constructor(
    private readonly _history: HistoryService,
    private readonly _dialog: DocumentDialog,
    private readonly _signing: SigningFormManagerBaseService,
  ) {}

  /** Tells the next status. After a signature (`isSigned` true) or its removal (false), tells the state of the signatures instead. */
  tellNext(document: DocumentReference, isSigned?: boolean): void {
    const until = isSigned === undefined ? undefined : (found: DocumentBaseModel) => this._isUpToDate(found, document, isSigned);
    const changes = this._history.checkStatusChange({ docIdentity: document, checkBalance: true, until });
    changes.pipe(filter(watchCompany())).subscribe((changed) => {
      if (isSigned === undefined) this._tellStatus(changed);
      else this._tellSignatures(changed);
    });
  }

  /**
   * Updates the lists when the status of these documents changes, or with `isSigned` their signatures. Shows no notices, as one notice for
   * all has already been shown.
   */
  watchSeveral(documents: DocumentReference[], isSigned = false): void {
    const until = ({ Status: { SignStatus } }: DocumentBaseModel) => SignStatus === signed || SignStatus === partial_signed;
    this._history.watchSeveral({ documents, until: isSigned ? until : undefined });
  }

  /** The documents may also have signatures of other users, so this checks the user's own one. */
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
