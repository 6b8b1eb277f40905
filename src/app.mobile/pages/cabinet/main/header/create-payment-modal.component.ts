/*
 * Lists the kinds of payment it is given and opens the form of the one that is tapped. The opener
 * must call `initialize` before showing the modal and must subscribe to `cancel`, because the
 * modal reports that it is done but leaves the closing to its opener.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { PaymentKind } from './payment-kinds';

/** Asks for the kind of the new payment. */
@Component({
  selector: 'create-payment-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    <h2>{{ 'Новый платёж' | translate }}</h2>
    @for (kind of kinds; track kind.routeParams) {
      <button type="button" class="create-payment__item create-payment__item_{{ kind.cssClass }}" (click)="select(kind)">
        <app-custom-icon color="var(--brand)" width="24" height="24" [name]="kind.cssClass" />
        <span>{{ kind.title | translate }}</span>
      </button>
    }
  `,
  styles: `
    .create-payment__item {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      width: 100%;
      min-height: 56px;
      border-radius: var(--radius-s);

      &:active {
        background: var(--surface-pressed);
      }
    }
  `,
})
export class CreatePaymentModalComponent extends ModalBaseComponent {
  /**
   * Empty until `initialize` runs, which would show the heading without buttons. The template
   * tracks the rows by `routeParams`, so each kind needs its own address.
   */
  kinds: PaymentKind[] = [];

  constructor(private readonly _router: Router) {
    super();
  }

  override initialize(kinds: PaymentKind[]): void {
    this.kinds = kinds;
  }

  select({ routeParams }: PaymentKind): void {
    // Navigation starts first and its promise is not awaited, so the modal is told to close
    // without waiting for the form's page.
    void this._router.navigateByUrl(routeParams);
    this.cancel.next(undefined);
  }
}
