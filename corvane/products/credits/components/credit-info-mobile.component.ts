/*
 * Turns a credit or a credit line, with optional data of the company, into captioned rows. `rows`
 * lists every caption with its value, and the template drops the empty ones, so the getter needs
 * no conditions.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { AccountUserInfoViewModel } from 'corvane/products/accounts/view-models/account-user-info.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CreditDetailsCorporateViewModel } from '../details/credit-details-corporate.view-model';
import { CreditLineDetailsCorporateViewModel } from '../details/credit-line-details-corporate.view-model';

/** The requisites of a credit or a credit line: those of the bank and of the company. Unknown values have no row. */
@Component({
  selector: 'credit-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `
    @for (row of rows; track row[0]) {
      @if (row[1]) {
        <app-key-value [key]="row[0]" [value]="row[1]" />
      }
    }
  `,
})
export class CreditInfoMobileComponent {
  @Input({ required: true }) model!: CreditDetailsCorporateViewModel | CreditLineDetailsCorporateViewModel;
  /**
   * Without it, the last three rows have no value and are skipped, while those of the bank still
   * appear.
   */
  @Input() user?: AccountUserInfoViewModel;

  /**
   * Returns new arrays at each read. The template therefore tracks the rows by caption, which
   * keeps their elements in place and requires the captions to be unique.
   */
  protected get rows(): [caption: string, value?: string][] {
    const { BankBik, BankCorrAcc, BankName, CreditDocNumber, Number: accountNumber } = this.model;
    return [
      ['Название банка', BankName],
      ['БИК банка', BankBik],
      ['Корр. счет', BankCorrAcc],
      ['Номер счёта', accountNumber],
      ['Номер кредитного договора', CreditDocNumber],
      ['Наименование', this.user?.Name],
      ['ИНН', this.user?.Inn],
      ['Юридический адрес компании', this.user?.LegalAddress],
    ];
  }
}
