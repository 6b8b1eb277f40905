/*
 * Draws the offer to continue on another form, with the buttons depending on the `DirectType` that
 * `initialize` has stored. Each click goes through `toRedirect`, which first sends the chosen
 * value to `submit` and then signals `cancel`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ModalRedirectBaseComponent } from './modal-redirect-base.component';

/** Shows a button for each form that can make the payment. */
@Component({
  selector: 'modal-redirect',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    <p>{{ message | translate }}</p>
    @if (isBudget) {
      <app-custom-button (click)="toRedirect('nalog')">{{ 'Бюджетный/налоговый платеж' | translate }}</app-custom-button>
      <app-custom-button type="secondary" (click)="toRedirect('tamozh')">{{ 'Таможенный платеж' | translate }}</app-custom-button>
    } @else {
      <app-custom-button (click)="toRedirect()">{{ 'Перейти' | translate }}</app-custom-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    /* Beside the sheet's own button. */
    p {
      padding-inline-end: var(--space-8);
      margin-bottom: var(--space-2);
    }
  `,
})
export class ModalRedirectComponent extends ModalRedirectBaseComponent {
  /**
   * Any type other than `UL` counts as budget. The base class starts with `UL`, so a caller that
   * passes no type gets the single button, which submits undefined.
   */
  protected get isBudget(): boolean {
    return this.DirectType !== ContragentTypes.UL;
  }
}
