/*
 * Shows the rows of a register and, if it has an address, a link to its page. describe supplies
 * the rows and also keeps the register, from which the template takes the link and its label.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';

/** The details of a register among the claims. For its other actions, such as the payment, it has a page of its own. */
@Component({
  selector: 'salary-register-claim',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent, RouterLink, TranslatePipe],
  template: `
    <claim-rows [rows]="rows" />
    @if (register.Address; as address) {
      <a [routerLink]="address">{{ (register.PaymentInfo ? 'Оплатить реестр' : 'Открыть реестр') | translate }}</a>
    }
  `,
  styles: `
    a {
      display: grid;
      align-items: center;
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class SalaryRegisterClaimComponent extends ClaimView<SalaryProjectRegisterModel> {
  /**
   * Has no initial value. The template reads Address from it, so describe must have run before the
   * first rendering.
   */
  protected register!: SalaryProjectRegisterModel;

  protected describe(register: SalaryProjectRegisterModel): DetailRow[] {
    // Stored on each call, so that the link and the rows belong to the same register.
    this.register = register;
    return register.describe();
  }
}
