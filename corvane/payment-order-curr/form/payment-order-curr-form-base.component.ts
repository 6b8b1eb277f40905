import { Directive, Input } from '@angular/core';

import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { getPayeeLength, payeeRoom } from './payee-length';
import type { PaymentOrderCurrField } from './payment-order-curr-fields';
import { toPlainMarks } from './payment-order-curr-mapping';
import { PaymentOrderCurrViewModel } from './payment-order-curr.view-model';

/** An address needs a street and a number. */
const address = /[a-z].*\d|\d.*[a-z]/i;

/** Base for every look of the form, with its hints about what the user has typed. */
@Directive()
export class PaymentOrderCurrFormBaseComponent {
  @Input({ required: true }) Model!: PaymentOrderCurrViewModel;

  protected readonly room = payeeRoom;

  /** Chinese banks are found by their CNAPS code, which the hint asks for. */
  protected get showCnyHint(): boolean {
    return this.Model.PayCurrency.code === 'CNY';
  }

  /** The amount in the account's currency. */
  protected get debit(): number | undefined {
    return this.Model.PayCurrency.getDebit(this.Model.getFormValue('Amount') ?? 0);
  }

  protected get usedLength(): number {
    return getPayeeLength(this.Model);
  }

  protected get IsAddWarning(): boolean {
    const text = textOf(this.Model.getFormValue('CorrAddress')).trim();
    return !!text && !address.test(text);
  }

  protected get oddInPayee(): string {
    return this._findOdd('CorrFullname', 'CorrPlace', 'CorrAddress');
  }

  protected get oddInPurpose(): string {
    return this._findOdd('Description', 'AdditionalInfo');
  }

  protected toggleSearch(): void {
    const { Model } = this;
    Model.SearchSwiftType = Model.SearchSwiftType === 'swift' ? 'name' : 'swift';
    Model.toggleSwiftType(Model.ControlsMap.CorrBankSwift as AutocompleteInputFormControlViewModel, 'SWIFT-код банка', 'Название банка');
  }
  /** Finds characters that foreign banks don't accept, except Cyrillic ones: the fields refuse those themselves. */
  private _findOdd(...fields: PaymentOrderCurrField[]): string {
    const text = fields.map((name) => toPlainMarks(textOf(this.Model.getFormValue(name)))).join('');
    return [...new Set(text.match(/[^\s\x20-\x7e]/gu)?.filter((letter) => !/[а-яё]/i.test(letter)))].join(' ');
  }
}
