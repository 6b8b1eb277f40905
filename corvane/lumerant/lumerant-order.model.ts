/*
 * Holds the claim that connects the check of people and names the account to be charged. The base
 * class handles the common fields, and each override adds the account to what the base reads,
 * sends or shows.
 */
import { ServiceOrderModel } from 'corvane/claims/service-orders/service-order.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** The claim for the check of people. */
export class LumerantOrderModel extends ServiceOrderModel {
  /** The account that pays for the service. */
  AccId?: string;
  AccNumber?: string;

  constructor() {
    super(DocumentTypes.lumerant_emp_on, 'Заявление на подключение услуги «Люмерант»');
    // A new claim is dated by the bank's day.
    this.DocDate = getBankToday();
    // The actions that this claim doesn't offer.
    this.offActions = [
      DocumentActions.cancel,
      DocumentActions.create,
      DocumentActions.update,
      DocumentActions.repeat,
      DocumentActions.create_template,
      DocumentActions.copy,
    ];
  }

  /**
   * A DTO without an account clears the one that was set before.
   */
  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accId, accNumber } = dto as { accId?: string; accNumber?: string };
    this.AccId = accId;
    this.AccNumber = accNumber;
  }

  override toDto(): object {
    return { ...super.toDto(), accId: this.AccId, accNumber: this.AccNumber };
  }

  /**
   * The account's row relies on AccNumber, since AccId is never shown here.
   */
  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Счет списания комиссии за услугу', this.AccNumber],
      ['Наименование услуги', 'Проверка физических лиц'],
    ]);
  }
}
