/*
 * Loads the rates for early closing and shows them in the termination table. `show` returns the
 * request and fills the view model as the rates pass through. The text for an empty page has two
 * cases: the deposit is gone, or it exists but has no such terms.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import { DepositTerminationViewModel } from 'corvane/products/deposits/view-models/deposit-termination.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { TerminationTableComponent } from '../opening/termination-table.component';
import { DepositProductPage } from './deposit-product.page';

/** The interest on a deposit that is closed early, by period. */
@Component({
  selector: 'deposit-terminate-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, PageComponent, TerminationTableComponent],
  template: `
    <app-page
      title="Условия досрочного расторжения"
      [emptyText]="isGone ? goneText : 'Для этого депозита условий досрочного расторжения нет'"
      failedText="Не удалось загрузить условия"
      [of]="reading"
      [empty]="!TerminationTerms?.Rows?.length"
    >
      @if (TerminationTerms) {
        <app-container-with-shadow><app-termination-table [model]="TerminationTerms" /></app-container-with-shadow>
      }
    </app-page>
  `,
})
export class TerminateComponent extends DepositProductPage {
  /**
   * Undefined before the rates arrive. The template treats this and a model without rows alike as
   * empty.
   */
  TerminationTerms?: DepositTerminationViewModel;

  constructor(private readonly _deposits: DepositService) {
    super();
  }

  /**
   * The terms are set inside `map`, so nothing happens until the returned observable is subscribed
   * to, and its value carries no data.
   */
  protected override show({ Currency, Number: accountNumber }: DepositModel): Observable<void> {
    return this._deposits.getDepositTermRates(accountNumber).pipe(
      map((rates) => {
        // The model is filled in a local variable first, so the template never gets one without
        // its rates.
        const terms = new DepositTerminationViewModel(Currency, 'table');
        terms.fromModel(rates);
        this.TerminationTerms = terms;
      }),
    );
  }
}
