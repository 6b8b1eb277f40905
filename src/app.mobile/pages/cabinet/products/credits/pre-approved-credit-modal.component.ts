/*
 * Shows the offer held by the shared service in a modal sheet for as long as there is one. Opening
 * and closing go through that service rather than through state of the component: presenting an
 * offer draws the sheet, and presenting nothing removes it. Applying closes the sheet first and
 * then goes to the page for the claim.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { ApprovedCreditService, PreApprovedCredit } from './approved-credit.service';

/** The details of a pre-approved credit, with a button to open the claim. */
@Component({
  selector: 'pre-approved-credit-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, BalanceFormatDirective, CustomButtonComponent, CustomIconComponent, CustomModalComponent, TranslatePipe],
  template: `
    @if (service.presented | async; as offer) {
      <app-custom-modal [showTabsOnClose]="true" (close)="close()">
        <h2>{{ 'Вам одобрен кредит' | translate }}</h2>
        <p class="amount">{{ 'до::rate' | translate }} <span [balanceFormat]="offer.MaxAmount" [cutValue]="true"></span>&nbsp;₽</p>
        <ul>
          @for (advantage of advantages; track advantage.text) {
            <li>
              <app-custom-icon width="24" height="24" color="var(--brand)" [name]="advantage.icon" />
              {{ advantage.text | translate: { months: offer.MaxMonths } }}
            </li>
          }
        </ul>
        <app-custom-button (click)="apply(offer)">{{ 'Оформить заявку' | translate }}</app-custom-button>
      </app-custom-modal>
    }
  `,
  styles: `
    .amount {
      margin: var(--space-2) 0 var(--space-4);
      font: var(--font-display);
    }

    ul {
      display: grid;
      gap: var(--space-3);
      padding: 0;
      margin-bottom: var(--space-5);
      list-style: none;
    }

    li {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }
  `,
})
export class PreApprovedCreditModalComponent implements OnDestroy {
  /**
   * The texts serve as translation keys, and each is given months as a parameter. With MaxMonths
   * 36 the untranslated second text reads 'Срок до 36 мес.'; the others have no placeholder and
   * ignore it.
   */
  protected readonly advantages = [
    { icon: 'accepted', text: 'Решение банка уже есть' },
    { icon: 'waiting', text: 'Срок до {{months}} мес.' },
    { icon: 'documents', text: 'Заявка уже заполнена тем, что знает банк' },
    { icon: 'rub', text: 'Деньги придут на счёт, который вы выберете' },
  ];

  constructor(
    protected readonly service: ApprovedCreditService,
    private readonly _router: Router,
  ) {}

  /**
   * The service is provided in root and outlives this component, so an offer left there could open
   * the sheet again when the component is next created.
   */
  ngOnDestroy(): void {
    this.close();
  }

  protected close(): void {
    this.service.present();
  }

  /**
   * The offer comes as an argument, so its Id remains at hand after close has emptied the service.
   * It is passed as an element of its own, and the router adds it to the address as a segment.
   */
  protected apply({ Id }: PreApprovedCredit): void {
    this.close();
    void this._router.navigate([pageAddresses.approvedCredit, Id]);
  }
}
