import { ChangeDetectionStrategy, Component } from '@angular/core';
import { take } from 'rxjs';

import { PaymentOrderCurrFormBaseComponent } from 'corvane/payment-order-curr/form/payment-order-curr-form-base.component';
import { PaymentOrderCurrViewModel } from 'corvane/payment-order-curr/form/payment-order-curr.view-model';
import { PaymentOrderCurrFormManagerService } from 'corvane/payment-order-curr/payment-order-curr-form-manager.service';

/** Holds the payment for whoever draws it: there is nothing to see here. */
@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
export class TemplateOrderLayoutComponent extends PaymentOrderCurrFormBaseComponent {
  constructor(private readonly _formManager: PaymentOrderCurrFormManagerService) {
    super();
  }

  /** Begins a new form with what this one says. */
  changeFormType(): void {
    const former = this.Model;
    this._formManager
      .initialize(new PaymentOrderCurrViewModel(), { doc: former.toModel() })
      .pipe(take(1))
      .subscribe((form) => {
        former.unsubscribeFromChanges();
        this.Model = form;
      });
  }
}
