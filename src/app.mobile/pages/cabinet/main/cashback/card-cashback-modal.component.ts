/*
 * Lists the lines that explain the cashback, in a modal window. The opener passes the data through
 * `initialize` and listens to `cancel`; the button only emits there, and closing the window is up
 * to the opener.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CashbackInfo } from 'corvane/products/cards/cashback.model';

/** The purchases for which the company's cards earn cashback. */
@Component({
  selector: 'card-cashback-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    <h2>{{ 'Кешбэк' | translate }}</h2>
    @for (line of cashbackInfo?.information; track line) {
      <p>— {{ line }}</p>
    }
    <app-custom-button (click)="cancel.next(undefined)">{{ 'Понятно' | translate }}</app-custom-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    app-custom-button {
      margin-top: var(--space-3);
    }
  `,
})
export class CardCashbackModalComponent extends ModalBaseComponent {
  /**
   * Undefined until `initialize` is called. The template then draws the heading and the button
   * without lines.
   */
  cashbackInfo?: CashbackInfo;

  /**
   * Called by `MainCashbackComponent` before the window opens, so the lines are there from the
   * start.
   */
  override initialize(cashbackInfo: CashbackInfo): void {
    this.cashbackInfo = cashbackInfo;
  }
}
