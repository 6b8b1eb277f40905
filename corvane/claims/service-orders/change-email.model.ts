import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

interface ChangeEmailDto {
  newEmail?: string;
  oldEmail?: string;
  firstname?: string;
  secondname?: string;
}

/** A claim to change the e-mail address to which the bank writes. */
export class ChangeEmailModel extends ServiceOrderModel implements ChangeEmailDto {
  newEmail?: string;
  oldEmail?: string;
  firstname?: string;
  secondname?: string;

  constructor() {
    super(DocumentTypes.change_email, 'Заявка на изменение Email');
    this.offActions = [DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { firstname, newEmail, oldEmail, secondname } = dto as ChangeEmailDto;
    Object.assign(this, { firstname, newEmail, oldEmail, secondname });
    // No actions, as the claim is signed right when it is created, and can't be changed afterwards.
    this.Actions = [];
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Текущий адрес электронной почты', this.oldEmail],
      ['Новый адрес электронной почты', this.newEmail],
      ['ФИО уполномоченного лица', this.firstname && this.secondname && `${this.firstname} ${this.secondname}`],
    ]);
  }
}
