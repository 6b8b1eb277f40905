/*
 * Converts the server's data on general agreement requests into models with a formatted date and a
 * ready menu of actions. `prepareData` does this for a list and turns a missing one into an empty
 * array. The menu is worked out once, in the constructor, so it doesn't follow later changes of
 * the status.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

export interface GeneralAgreementRequestDto {
  id?: DocumentId;
  docNumber?: string;
  docDate?: string;
  /**
   * Appears in the model as `DocType`.
   */
  appType?: string;
  docName?: string;
  docText?: string;
  comment?: string;
  status?: DocumentStatuses;
  statusCaption?: string;
  signStatus?: string | number;
}

/** A company's request about its general agreement. */
export class GeneralAgreementRequestModel {
  Id?: DocumentId;
  DocNumber?: string;
  DocDate?: string;
  DocDateFormatted: string;
  DocType?: string;
  DocName?: string;
  DocText?: string;
  Comment?: string;
  Status?: DocumentStatuses;
  StatusCaption?: string;
  /** "0" while there are no signatures. */
  SignStatus: string;
  Actions: ButtonViewModel[];

  constructor(dto: GeneralAgreementRequestDto) {
    this.Id = dto.id;
    this.DocNumber = dto.docNumber;
    this.DocDate = dto.docDate;
    this.DocDateFormatted = formatDateTostring(dto.docDate, true, true);
    this.DocType = dto.appType;
    this.DocName = dto.docName;
    this.DocText = dto.docText;
    this.Comment = dto.comment;
    this.Status = dto.status;
    this.StatusCaption = dto.statusCaption;
    // The number 0 and the string "0" both become "0". A missing value becomes an empty string,
    // which doesn't count as unsigned.
    this.SignStatus = String(dto.signStatus ?? '');
    // Has to follow the assignments of `Status` and `SignStatus`, because `_getActions` reads both
    // from the instance.
    this.Actions = this._getActions();
  }

  static prepareData(list?: GeneralAgreementRequestDto[] | null): GeneralAgreementRequestModel[] {
    return (list ?? []).map((dto) => new GeneralAgreementRequestModel(dto));
  }

  private _getActions(): ButtonViewModel[] {
    const create = (action: string, title: string, order = 0) => new ButtonViewModel(action, title, order, `popupMenu__item_${action}`);
    // A new request can be signed with or without earlier signatures, but deleted only at "0":
    // with a `SignStatus` of "1" it offers printing and signing.
    const isNew = this.Status === DocumentStatuses.new;
    return [
      create(DocumentActions.print, 'Печать'),
      ...(isNew && this.SignStatus === '0' ? [create(DocumentActions.delete, 'Удалить')] : []),
      ...(isNew ? [create(DocumentActions.sign_and_send, 'Подписать и отправить', 10)] : []),
    ];
  }
}
