import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { SignInfoComponent } from 'corvane/signing/sign-info.component';

/** At which rate a deposit that is being closed early earns its interest: the claim itself doesn't say it. */
@Component({
  selector: 'deposit-close-sign-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `<app-key-value key="Ставка при досрочном расторжении" [value]="rate" />`,
})
export class DepositCloseSignInfoComponent extends SignInfoComponent {
  protected rate = '';

  init(rate: string): void {
    this.rate = rate;
  }
}
