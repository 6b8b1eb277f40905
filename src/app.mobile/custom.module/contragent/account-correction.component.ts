/*
 * Shows the new account and two buttons, one to take it and one to keep the former account. The
 * component holds no state: it reads the correction object and calls its methods, and it draws
 * nothing unless that object reports that a decision is needed. If no new account is given, the
 * buttons appear without a number above them.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { AccountCorrection } from 'corvane/contragent/account-correction';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';

/** Stands below the account of a payee. When the directory has corrected it meanwhile, the user decides which one is right. */
@Component({
  selector: 'account-correction',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormatAccountNumberPipe, TranslatePipe],
  template: `
    @if (of.isNeeded) {
      @if (of.newAccount; as account) {
        <p>{{ account | formatAccountNumber }}</p>
      }
      <div>
        <button type="button" (click)="of.take()">{{ 'Взять новый счёт' | translate }}</button>
        <button type="button" (click)="of.keep()">{{ 'Оставить прежний' | translate }}</button>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-4);
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }
  `,
})
export class AccountCorrectionComponent {
  /**
   * Pick narrows the type to the four members the template uses, so a caller may pass any object
   * that has them.
   */
  @Input({ required: true }) of!: Pick<AccountCorrection<never>, 'isNeeded' | 'keep' | 'newAccount' | 'take'>;
}
