import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { AccountCorrection } from 'corvane/contragent/account-correction';

/** Stands below the account of a payee. When the directory has corrected it meanwhile, the user decides which one is right. */
@Component({
  selector: 'account-correction',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (of.isNeeded) {
      <button type="button" (click)="of.take()">{{ 'Взять новый счёт' | translate }}</button>
      <button type="button" (click)="of.keep()">{{ 'Оставить прежний' | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      justify-self: start;
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }
  `,
})
export class AccountCorrectionComponent {
  @Input({ required: true }) of!: Pick<AccountCorrection<never>, 'isNeeded' | 'keep' | 'take'>;
}
