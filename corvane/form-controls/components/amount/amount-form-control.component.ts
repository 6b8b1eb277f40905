/*
 * Adds the limit of the available balance to the amount field, while the typing itself is handled
 * by the base class. The getters keep no state and compare the model's CurrentValue and MaxAmount
 * anew at each reading. The only thing written here is the model's ShowAmountOverlimit flag.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { numberSeparator } from 'corvane/core/utils/number.utils';
import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { AmountFormControlBaseComponent } from './amount-form-control-base.component';
import { WrittenTextDirective } from './written-text.directive';

/** An amount of money with its currency and the chosen account's available balance. */
@Component({
  selector: 'amount-control, amount-layer-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ControlFieldDirective,
    ControlLayoutComponent,
    CurrencySignDirective,
    EnterLeavesDirective,
    FieldButtonComponent,
    ReactiveFormsModule,
    TranslatePipe,
    WrittenTextDirective,
  ],
  templateUrl: './amount-form-control.component.html',
  styleUrl: './amount-form-control.component.scss',
})
export class AmountFormControlComponent extends AmountFormControlBaseComponent {
  /**
   * A template reaches only members of its class, so the imported constant is repeated as a field.
   */
  protected readonly numberSeparator = numberSeparator;

  /** Whether to offer the whole balance: an account is chosen, and the page allows it. */
  get hasMaxAmount(): boolean {
    // Compares with undefined and not for truth, so a balance of 0 still counts as known.
    return this.model?.MaxAmount !== undefined && !this.model.Readonly;
  }

  get isOverMaxAmount(): boolean {
    // Without a MaxAmount nothing is over the limit, and an empty amount counts as 0. Spending
    // exactly the balance is allowed: 100 of 100 gives false, 100.01 gives true.
    return (this.model?.CurrentValue ?? 0) > (this.model?.MaxAmount ?? Infinity);
  }

  closeAmountOverLimitError(): void {
    // Only lowers the flag. The amount stays, and isOverMaxAmount remains true until it is
    // reduced.
    if (this.model) this.model.ShowAmountOverlimit = false;
  }
}
