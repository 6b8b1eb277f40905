/*
 * Models the two claims that turn the counterparty check on and off. Each constructor passes its
 * type and title to the base, dates the claim with the bank's current day and fills `offActions`.
 * The connecting claim also carries the paying account through `fromDto`, `toDto` and the details
 * table, while the disconnecting one uses the inherited conversions as they are.
 */
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

/** A claim to connect the service that checks counterparties. */
export class ConturFocusCreateOrderCorporateModel extends ServiceOrderModel {
  /** The account that pays for the service. */
  AccId?: string;
  accNumber?: string;
  AgreeRules = true;
  override Captions = { AccNumber: 'Счет списания комиссии за услугу' };

  constructor() {
    super(DocumentTypes.request_kontur_focus_on, 'Заявление на подключение услуги «Проверка контрагентов»');
    this.DocDate = getBankToday();
    this.offActions = [DocumentActions.cancel, DocumentActions.create, DocumentActions.update, DocumentActions.create_template];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accId, accNumber } = dto as { accId?: string; accNumber?: string };
    // Both fields are overwritten on each call, so a DTO without an account clears one that was
    // set earlier.
    this.AccId = accId;
    this.accNumber = accNumber;
  }

  override toDto(noDocType = false): object {
    // The id decides for both keys. Without `AccId` the spread adds nothing, so a number on its
    // own is not sent.
    return { ...super.toDto(noDocType), ...(this.AccId && { accId: this.AccId, accNumber: this.accNumber }) };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Номер расчетного счета', this.accNumber],
      ['Наименование услуги', 'Проверка контрагентов'],
    ]);
  }
}

/** A claim to disconnect that service. */
export class ConturFocusOffOrderCorporateModel extends ServiceOrderModel {
  AgreeRules = true;

  constructor() {
    super(DocumentTypes.request_kontur_focus_off, 'Заявление на отключение услуги «Проверка контрагентов»');
    this.DocDate = getBankToday();
    // Has `print` in addition to the four actions of the connecting claim.
    this.offActions = [
      DocumentActions.cancel,
      DocumentActions.create,
      DocumentActions.update,
      DocumentActions.create_template,
      DocumentActions.print,
    ];
  }
}
