/*
 * Shows the details of a changed card limit for signing. The base directive holds the data without
 * a template, and the component below adds the rows. Until init has copied the details into the
 * fields, the rows have no values.
 */
import { ChangeDetectionStrategy, Component, Directive } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { SignInfoComponent } from 'corvane/signing/sign-info.component';

export interface CardLimitSignInfo {
  holder?: string;
  cardNumber?: string;
  limitName?: string;
  /**
   * Undefined leaves out the row of this period, while 0 is still shown.
   */
  dayLimit?: number;
  monthLimit?: number;
  currency?: string;
}

/** What is being signed when a card's limit changes. */
@Directive()
export class CardLimitSignInfoComponent extends SignInfoComponent {
  CardHolder = '';
  CardNumber?: string;
  DayLimit?: number;
  MonthLimit?: number;
  LimitName?: string;
  Currency?: string;

  init({ cardNumber, currency, dayLimit, holder, limitName, monthLimit }: CardLimitSignInfo): void {
    this.CardHolder = (holder ?? '').split(' ').map(capitalize).join(' ');
    this.CardNumber = cardNumber;
    this.LimitName = limitName;
    this.DayLimit = dayLimit;
    this.MonthLimit = monthLimit;
    this.Currency = currency;
  }
}

/**
 * init sets plain fields, not inputs or signals, so with OnPush a later call alone wouldn't
 * refresh the rows.
 */
@Component({
  selector: 'card-limit-sign-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `
    <app-key-value key="Держатель" [value]="CardHolder" />
    <app-key-value key="Карта" [value]="CardNumber" />
    <app-key-value key="Лимит" [value]="LimitName" />
    @if (DayLimit !== undefined) {
      <app-key-value key="В день" [value]="DayLimit" [currency]="Currency" />
    }
    @if (MonthLimit !== undefined) {
      <app-key-value key="В месяц" [value]="MonthLimit" [currency]="Currency" />
    }
  `,
})
export class CardLimitSignInfoMobileComponent extends CardLimitSignInfoComponent {}

/** The bank keeps names in capitals. */
function capitalize(word: string): string {
  // For an empty word charAt returns an empty string, so a missing holder or a double space passes
  // through without an error.
  return word.charAt(0).toLocaleUpperCase() + word.slice(1).toLocaleLowerCase();
}
