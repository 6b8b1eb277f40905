/*
 * Draws the exchange request in two steps, with all input kept in the Model that the page passes
 * in.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ExchangeViewModel } from 'corvane/claims/cash-order/form/exchange.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CashNominalsComponent } from 'src/app.mobile/custom.module/cash-order/cash-nominals.component';
import { CashOrderFormBaseComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-form-base.component';
import { CashPlaceComponent } from 'src/app.mobile/custom.module/cash-order/cash-place.component';

@Component({
  selector: 'exchange-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashNominalsComponent, CashPlaceComponent, KwFormGroupMobileComponent, SelectProductFormControlComponent],
  template: `
    @if (currentStep === 1) {
      <cash-nominals [model]="Model.Nominals" />
    } @else {
      <kw-form-group isFirst>
        <select-product-control useScrollToControl [model]="Model.ControlsMap.AccId" [form]="Model.Form" />
      </kw-form-group>
      <cash-place [form]="Model" />
    }
  `,
})
export class ExchangeFormComponent extends CashOrderFormBaseComponent<ExchangeViewModel> {}
