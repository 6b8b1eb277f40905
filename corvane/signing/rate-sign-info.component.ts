import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { SignInfoComponent } from 'corvane/signing/sign-info.component';

export interface SignedRate {
  label: string;
  /** As the form shows it: "18,5%". */
  rate: string;
}

/** At which rate money is lent or kept: the claim that is being signed doesn't say it itself. */
@Component({
  selector: 'rate-sign-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `<app-key-value [key]="label" [value]="rate" />`,
})
export class RateSignInfoComponent extends SignInfoComponent {
  protected label = '';
  protected rate = '';

  init({ label, rate }: SignedRate): void {
    this.label = label;
    this.rate = rate;
  }
}
