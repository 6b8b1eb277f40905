/*
 * Finds one overdraft of an account by the creditId in the address, requests the payment schedule
 * of its contract and hands the result to the schedule component. PaymentSchedule joins the two
 * halves: show fills it, and the template both draws it and derives the empty state from it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Observable, of, tap } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import {
  CreditPaymentScheduleMobileComponent,
  CreditSchedule,
  toCreditSchedule,
} from 'corvane/products/credits/components/credit-payment-schedule-mobile.component';
import { CreditService } from 'corvane/products/credits/credit.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { AccountAreaPage } from './account-area.page';

/** When an overdraft of the account is repaid. */
@Component({
  selector: 'account-overdraft-payment-schedule-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreditPaymentScheduleMobileComponent, PageComponent],
  template: `
    <app-page
      title="График платежей"
      failedText="Не удалось загрузить график платежей"
      emptyText="Операций не найдено."
      [of]="reading"
      [empty]="!PaymentSchedule?.payments?.length"
    >
      <credit-payment-schedule [data]="PaymentSchedule" />
    </app-page>
  `,
})
export class AccountOverdraftPaymentSchedulePage extends AccountAreaPage {
  /**
   * Undefined before the first answer and when no overdraft matches. The template treats that like
   * a schedule without payments, as both make the length falsy.
   */
  PaymentSchedule?: CreditSchedule;

  constructor(private readonly _credits: CreditService) {
    super();
  }

  protected override show({ Overdrafts }: AccountModel): Observable<unknown> {
    const overdraft = Overdrafts.find(({ Id }) => Id === this._route.snapshot.params['creditId']);
    // An unknown id clears a schedule left by an earlier call and still emits once, so the
    // subscriber gets its answer without a request.
    if (!overdraft) return of((this.PaymentSchedule = undefined));
    return this._credits
      .getCreditPaymentScheduleCorporate(overdraft.ContractId)
      .pipe(tap((operations) => (this.PaymentSchedule = toCreditSchedule(overdraft, operations))));
  }
}
