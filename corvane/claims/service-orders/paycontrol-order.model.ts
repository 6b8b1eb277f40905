/*
 * Models the connection, disconnection and certificate renewal claims for PayControl with one
 * class. The type given to the constructor selects the title, and nothing beyond the base fields
 * is read or sent. The details table adds just the date of the claim.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

const titles: Partial<Record<DocumentTypes, string>> = {
  [DocumentTypes.request_paycontrol_on]: 'Заявление на подключение PayControl',
  [DocumentTypes.request_paycontrol_off]: 'Заявление на отключение PayControl',
  [DocumentTypes.cert_renew_paycontrol]: 'Заявление на перевыпуск PayControl',
};

/** A claim to connect or disconnect the confirmation application, or to get a new certificate for it. */
export class PaycontrolOrderModel extends ServiceOrderModel {
  constructor(type: DocumentTypes) {
    // For a type outside `titles` the lookup gives undefined, and the base constructor then falls
    // back to an empty title.
    super(type, titles[type]);
    this.offActions = [DocumentActions.create, DocumentActions.update, DocumentActions.cancel];
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([['Дата заявления', formatDateTostring(this.DocDate)]]);
  }
}
