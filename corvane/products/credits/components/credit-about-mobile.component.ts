/*
 * Lists the terms of a credit as captions with values, read straight from the view model. Each row
 * has its own condition, so an unknown term leaves no caption behind.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CreditDetailsCorporateViewModel } from '../details/credit-details-corporate.view-model';

/** The terms of a credit. */
@Component({
  selector: 'credit-about',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, KeyValueComponent],
  template: `
    @let terms = model.CreditInformation;
    @if (terms?.ContractNum) {
      <app-key-value key="Номер кредитного договора" [value]="terms!.ContractNum" />
    }
    @if (terms?.Amount !== undefined) {
      <app-key-value key="Сумма кредита" [value]="terms!.Amount" [currency]="model.Balance.Currency" />
    }
    @if (model.InterestRate) {
      <app-key-value key="Процентная ставка" [value]="model.FormattedInterestRate" />
    }
    @if (terms?.OpenDateRaw; as date) {
      <app-key-value key="Действует с" [value]="date | dateFormat: 'dd MMMM yyyy'" />
    }
    @if (terms?.EndDateRaw; as date) {
      <app-key-value key="Действует до" [value]="date | dateFormat: 'dd MMMM yyyy'" />
    }
  `,
})
export class CreditAboutMobileComponent {
  /**
   * The sum is compared with `undefined`, so an amount of 0 still has a row, while a numeric
   * `InterestRate` of 0 has none. `InterestRate` only decides about the row; its text comes from
   * `FormattedInterestRate`.
   */
  @Input({ required: true }) model!: CreditDetailsCorporateViewModel;
}
