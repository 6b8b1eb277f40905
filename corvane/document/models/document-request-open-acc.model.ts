/*
 * Adds a currency code to the claim and carries it both ways, next to the fields that the base
 * classes read and write.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from './document-order.model';

/** The claim for a new account. */
export class DocumentRequestOpenAccModel extends DocumentOrderModel {
  CurrencyCode?: string;

  constructor() {
    super(DocumentTypes.request_open_acc);
    this.Title = 'Заявка на открытие счета';
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    this.CurrencyCode = (dto as { currencyCode?: string }).currencyCode;
  }

  override toDto(noDocType = false): object {
    // The inherited fields are spread first, so a currencyCode among them would be overwritten by
    // this one.
    return { ...super.toDto(noDocType), currencyCode: this.CurrencyCode };
  }
}
