/*
 * Presents the conditions of one group of deposit programs and leads on to its application or
 * details. The inherited page finds the group by the address, and the getters here sum up its
 * programs on each check of the template. A group can hold programs with different terms, so a
 * feature counts as available when at least one program has it. Until the group is there, the
 * yes-or-no getters answer false.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DepositCode } from 'corvane/products/deposits/enums/deposit-code.enum';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DepositGroupPage } from './deposit-group.page';
import { DepositGroupNamePipe, DepositPercentPaymentTypesPipe, DepositRatePipe } from './deposit.pipes';

/** The limits for topping up some deposits, by the deposit's code. */
const topUpLimits: Partial<Record<string, string>> = {
  [DepositCode.Replenishable]: 'Не более чем в три раза от суммы первоначального размещения',
  [DepositCode.ManagedBalance]:
    'Общая сумма всех пополнений не должна превышать первоначально размещенную сумму Депозита более чем в четыре раза',
};

/** The terms of a deposit. */
@Component({
  selector: 'deposit-conditions',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DepositGroupNamePipe,
    DepositPercentPaymentTypesPipe,
    DepositRatePipe,
    KeyValueComponent,
    MoneyComponent,
    NgTemplateOutlet,
    NotificationAlertComponent,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './conditions.component.html',
  styles: `
    h2 {
      margin-bottom: var(--space-2);
      overflow-wrap: anywhere;
    }

    .apply {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class ConditionsComponent extends DepositGroupPage {
  protected readonly openingType = DocumentTypes.request_open_contr;

  constructor(private readonly _router: Router) {
    super();
  }

  /**
   * Joins the terms of all programs into one range in days. Programs for 91 to 180 and 181 to 365
   * days give "91 – 365", though a gap between programs wouldn't show; a single program for
   * exactly 90 days gives "90".
   */
  protected get term(): string {
    const items = this.group?.items ?? [];
    const [min, max] = [Math.min(...items.map((item) => item.validDayFrom)), Math.max(...items.map((item) => item.validDayTo))];
    return min === max ? String(min) : `${min} – ${max}`;
  }

  /**
   * True if some program allows it, which doesn't mean that each one does; the same goes for the
   * two getters below.
   */
  protected get canMove(): boolean {
    return this.group?.items.some(({ move }) => move) ?? false;
  }

  protected get canRemove(): boolean {
    return this.group?.items.some(({ remove }) => remove) ?? false;
  }

  protected get canTerminate(): boolean {
    return this.group?.items.some(({ opportEarlyTerminate }) => opportEarlyTerminate) ?? false;
  }

  /**
   * Gives undefined for a deposit whose code has no entry in topUpLimits, so a new limit needs
   * nothing but an entry there.
   */
  protected get topUpLimit(): string | undefined {
    return topUpLimits[this.group?.code ?? ''];
  }

  /**
   * The page is resolved against the current route, so "application" leads from "open/ABC" to
   * "open/ABC/application". Preserving the query keeps the group parameter, which tells apart
   * groups that share a code.
   */
  protected open(page: 'application' | 'info'): void {
    void this._router.navigate([page], { relativeTo: this._route, queryParamsHandling: 'preserve' });
  }
}
