/*
 * Lists the details of one restriction as rows of keys and values. Without a positive amount, a
 * notice that the whole balance is held takes the place of the amount. The row for the authority
 * disappears when it is empty, while an empty reason is replaced by a text.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { parseNumber } from 'corvane/core/utils/number.utils';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { StaySummary } from './stay-summary.component';

/** All details of a restriction. */
@Component({
  selector: 'account-stay-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, KeyValueComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    @if (hasAmount) {
      <app-key-value key="Сумма" [value]="model.Amount" [currency]="model.Currency" />
    } @else {
      <kw-notification-alert type="attention">{{ 'На всю сумму остатка' | translate }}</kw-notification-alert>
    }
    @if (model.StayOrganization) {
      <app-key-value key="Кем наложено" [value]="model.StayOrganization" />
    }
    <app-key-value key="Дата" [value]="model.BeginDate | date: 'dd.MM.yyyy'" />
    <app-key-value key="Основание" [value]="model.Reason || ('Нет информации' | translate)" />
  `,
})
export class AccountStayInfoComponent {
  @Input({ required: true }) model!: StaySummary;

  protected get hasAmount(): boolean {
    // The amount may be a number or a text, so it is parsed before the comparison. 1500 gives the
    // row with the amount; 0 gives the notice, and so would NaN, because it fails any comparison.
    return parseNumber(this.model.Amount) > 0;
  }
}
