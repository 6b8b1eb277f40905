/*
 * Holds a claim to change a phone number, as read from the server, and presents it to the user.
 * The same stored fields feed the details table, while the subtitle of the success message depends
 * only on the claim's status.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

interface ChangeNumberDto {
  employeeName?: string;
  newPhoneMasked?: string;
  oldPhoneMasked?: string;
}

/** A claim to change the phone number for the bank's codes. */
export class ChangeNumberOrderModel extends ServiceOrderModel {
  EmployeeName?: string;
  /**
   * Holds the masked number that the server sends, despite the name, and so does `OldPhone`.
   */
  NewPhone?: string;
  OldPhone?: string;

  /**
   * Another document type can reuse this model by passing its own type; the title stays the same.
   */
  constructor(type = DocumentTypes.change_number) {
    super(type, 'Заявление на изменение номера телефона');
    this.offActions = [DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { employeeName, newPhoneMasked, oldPhoneMasked } = dto as ChangeNumberDto;
    this.EmployeeName = employeeName;
    this.NewPhone = newPhoneMasked;
    this.OldPhone = oldPhoneMasked;
  }

  override getSuccessSubTitle(): string | undefined {
    const { Status } = this.Status;
    // The author's statuses are ruled out first and give no subtitle. Of the others, `end` reports
    // a finished change, and the rest get the text about a change still to come.
    if (isWithAuthor(Status)) return undefined;
    return Status === DocumentStatuses.end
      ? 'Номер телефона успешно изменён. Изменения вступят в силу после следующего входа в систему.'
      : 'Когда банк исполнит заявку, новый номер начнёт действовать со следующего входа в систему';
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Новый номер телефона', this.NewPhone],
      ['Старый номер телефона', this.OldPhone],
      ['ФИО уполномоченного лица', this.EmployeeName],
    ]);
  }
}
