/*
 * Turns the operations of a credit into a schedule by year and shows it. `toCreditSchedule`
 * prepares the data, with `toSchedulePayments` wrapping each group of operations in a view model.
 * The `data` setter builds the view model of the years from that, and the template goes through
 * its years and their items. An item is either a month with payments or a single payment, and
 * `asMonth` tells which component has to show it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { AccordionItemMobileComponent } from 'corvane/shared/components/expandable/accordion-item-mobile.component';
import { CreditOperation, markNextPaymentGroups } from '../data/group-operations';
import { CreditDetailsCorporateViewModel } from '../details/credit-details-corporate.view-model';
import { CreditProductTypesCorporate } from '../enums/credit-product-types-corporate.enum';
import { CreditPaymentCorporateViewModel } from '../view-models/credit-payment-corporate.view-model';
import { CreditPaymentMonthCorporateViewModel } from '../view-models/credit-payment-month-corporate.view-model';
import { CreditPaymentScheduleCorporateViewModel } from '../view-models/credit-payment-schedule-corporate.view-model';
import { CreditPaymentItemMobileComponent } from './credit-payment-item-mobile.component';
import { CreditPaymentMonthItemMobileComponent } from './credit-payment-month-item-mobile.component';

/** A credit with all its payments. */
export interface CreditSchedule {
  payments: CreditPaymentCorporateViewModel[];
  creditType?: CreditProductTypesCorporate;
  creditId?: string;
}

/** All payments of the contract, including those that have been paid. */
export function toSchedulePayments(operations: CreditOperation[], currency?: string): CreditPaymentCorporateViewModel[] {
  // Each date group becomes one payment, so the length of the result is the number of groups, not
  // of operations. Every payment gets the same currency, as the rows read it from their own model.
  return markNextPaymentGroups(operations, true).map((dateGroup) => new CreditPaymentCorporateViewModel({ dateGroup, currency }, true));
}

export function toCreditSchedule(credit: CreditModel, operations: CreditOperation[]): CreditSchedule {
  // This view model is created only to get the product type from the credit and is then dropped.
  // `CreditInfoBadgeMobileComponent` reads the type from the same class, so both agree.
  const { CreditProductType } = new CreditDetailsCorporateViewModel(credit);
  return {
    payments: toSchedulePayments(operations, credit.Currency),
    creditType: CreditProductType,
    creditId: credit.Id,
  };
}

/** The payments of a credit by year. */
@Component({
  selector: 'credit-payment-schedule',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccordionItemMobileComponent,
    ContainerWithShadowComponent,
    CreditPaymentItemMobileComponent,
    CreditPaymentMonthItemMobileComponent,
    TranslatePipe,
  ],
  template: `
    @for (year of Model?.PaymentYears; track year.Caption) {
      <app-container-with-shadow
        ><accordion-item [Title]="year.Caption" [Show]="year.IsVisible">
          <p class="head">
            <span>{{ Model!.PaymentTableHead.Date | translate }}</span>
            <span>{{ Model!.PaymentTableHead.Amount | translate }}</span>
          </p>
          @for (item of year.PaymentItems; track item) {
            @if (asMonth(item); as month) {
              <credit-payment-month-item [model]="month" />
            } @else {
              <credit-payment-item [model]="$any(item)" />
            }
          }</accordion-item
      ></app-container-with-shadow>
    } @empty {
      @if (Model) {
        <p class="empty">{{ 'Операций не найдено.' | translate }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }

    .head {
      display: flex;
      justify-content: space-between;
      font: var(--font-caption);
      color: var(--text-muted);
    }

    .empty {
      padding: var(--space-12) var(--space-4);
      text-align: center;
    }
  `,
})
export class CreditPaymentScheduleMobileComponent {
  /**
   * Stays `undefined` until the first schedule arrives. The template relies on this: a `Model`
   * without years brings up the message that there are no operations, while no `Model` shows
   * nothing.
   */
  Model?: CreditPaymentScheduleCorporateViewModel;

  /** An empty value keeps the present schedule. */
  @Input() set data(schedule: CreditSchedule | null | undefined) {
    // The `async` pipe gives `null` before its first value, and reading `payments` from that would
    // throw.
    if (!schedule) return;
    // Each schedule gets a new view model instead of updating the old one, so the years don't
    // carry over their `IsVisible`.
    this.Model = new CreditPaymentScheduleCorporateViewModel(schedule.payments, schedule.creditType);
  }

  /**
   * Checks the class of an item, so that one call in the template both chooses the component and
   * gives a typed month. Anything else is shown as a single payment through `$any`, which turns
   * off type checking; a new kind of item would end up there without a compile error.
   */
  protected asMonth(item: unknown): CreditPaymentMonthCorporateViewModel | undefined {
    return item instanceof CreditPaymentMonthCorporateViewModel ? item : undefined;
  }
}
