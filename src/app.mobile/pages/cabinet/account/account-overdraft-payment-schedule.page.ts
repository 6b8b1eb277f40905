import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, of, tap } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import {
  CreditPaymentScheduleMobileComponent,
  CreditSchedule,
  toCreditSchedule,
} from 'corvane/products/credits/components/credit-payment-schedule-mobile.component';
import { CreditService } from 'corvane/products/credits/credit.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { AccountAreaPage } from './account-area.page';

/** When an overdraft of the account is repaid. */
@Component({
  selector: 'account-overdraft-payment-schedule-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreditPaymentScheduleMobileComponent, KwNavigateBarModule, LoadStateComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="График платежей" />
      <page-content>
        <kw-load-state
          failedText="Не удалось загрузить график платежей"
          emptyText="Операций не найдено."
          [of]="reading"
          [empty]="!PaymentSchedule?.payments?.length"
        >
          <credit-payment-schedule [data]="PaymentSchedule" />
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
})
export class AccountOverdraftPaymentSchedulePage extends AccountAreaPage {
  PaymentSchedule?: CreditSchedule;

  constructor(
    accounts: AccountService,
    route: ActivatedRoute,
    router: Router,
    private readonly _credits: CreditService,
  ) {
    super(accounts, route, router);
  }

  protected override show({ Overdrafts }: AccountModel): Observable<unknown> {
    const overdraft = Overdrafts.find(({ Id }) => Id === this._route.snapshot.params['creditId']);
    if (!overdraft) return of((this.PaymentSchedule = undefined));
    return this._credits
      .getCreditPaymentScheduleCorporate(overdraft.ContractId)
      .pipe(tap((operations) => (this.PaymentSchedule = toCreditSchedule(overdraft, operations))));
  }
}
