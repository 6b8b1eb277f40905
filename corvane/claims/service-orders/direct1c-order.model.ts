/*
 * Models the claims that connect or disconnect the link with the accounting program. One class
 * serves both: the type given to the constructor selects the title. `fromDto` turns the server's
 * code into a readable service name, and `createDetailsTable` shows that name with the date.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

const titles: Partial<Record<DocumentTypes, string>> = {
  [DocumentTypes.direct1c_connect_request]: 'Заявка на подключение Велмора Коннект',
  [DocumentTypes.direct1c_disconnect_request]: 'Заявка на отключение Велмора Коннект',
};

/** The names of the services by the server's codes. */
const serviceTypes: Partial<Record<string, string>> = {
  '0': 'Без возможности подписания документов в 1С',
  '1': 'С возможностью подписания документов в 1С или Saby',
};

/** The claim to connect the company's accounting to the bank, or to disconnect it. */
export class Direct1cOrderModel extends ServiceOrderModel {
  /**
   * Holds the text to display, not the server's code, and this class doesn't write it back to a
   * DTO.
   */
  ServiceType?: string;

  constructor(type: DocumentTypes) {
    // A type that isn't in `titles` gives undefined, which makes the base constructor use its
    // default, an empty title.
    super(type, titles[type]);
    this.offActions = [DocumentActions.create, DocumentActions.update, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { signingAbility } = dto as { signingAbility?: unknown };
    // Only texts are looked up: '1' finds the name with signing, while the number 1 or an unknown
    // code such as '7' leaves the field undefined.
    this.ServiceType = typeof signingAbility === 'string' ? serviceTypes[signingAbility] : undefined;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Дата составления документа', formatDateTostring(this.DocDate)],
      ['Вид сервиса', this.ServiceType],
    ]);
  }
}
