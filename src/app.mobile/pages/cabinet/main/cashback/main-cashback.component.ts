/*
 * Loads the cashback once and shows it as a block of the main page. The terms and the sum are
 * requested together and stored in one step, so the block never appears with only one of them
 * loaded. `CashbackInfo` drives the display: the host is hidden while it is undefined or null, and
 * has the class `awaited` only while it is undefined. The hint mark opens the modal window with
 * the same terms.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, Input, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { CardService } from 'corvane/products/cards/card.service';
import { Cashback, CashbackInfo } from 'corvane/products/cards/cashback.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CardCashbackModalComponent } from './card-cashback-modal.component';

/** What the company's cards have earned this month. The main page is complete without it. */
@Component({
  selector: 'main-cashback',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, HintMarkComponent, MoneyComponent, TranslatePipe],
  template: `
    @if (CashbackInfo; as info) {
      <app-container-with-shadow>
        <div>
          <h2>{{ 'Кешбэк' | translate }}</h2>
          <hint-mark (toggle)="openCashbackModal()" />
          @if (isSumHidden) {
            <strong>··········</strong>
          } @else {
            <strong><kw-money currency="RUB" [amount]="Cashback?.SummCashback ?? 0" /></strong>
          }
        </div>
        <p>{{ (Cashback?.SummCashback ?? 0) > 0 ? info.cashbackTrue : info.cashbackFalse }}</p>
      </app-container-with-shadow>
    }
  `,
  host: { '[class.awaited]': 'CashbackInfo === undefined', '[hidden]': '!CashbackInfo' },
  styles: `
    :host {
      display: block;
    }

    :host([hidden]) {
      display: none;
    }

    div {
      display: flex;
      align-items: center;
    }

    hint-mark {
      margin-left: var(--space-1);
    }

    strong {
      margin-left: auto;
      font: var(--font-subtitle);
    }

    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class MainCashbackComponent implements OnInit {
  /**
   * Replaces the sum with dots. The data are loaded regardless, so the sum can be shown without a
   * new request.
   */
  @Input() isSumHidden = false;

  /**
   * Until this is set the template counts the sum as 0. A sum of 0 selects the text
   * `cashbackFalse`, and a sum of 150 selects `cashbackTrue`.
   */
  Cashback?: Cashback;
  /** `undefined` until the bank has answered, `null` when it can't. */
  CashbackInfo?: CashbackInfo | null;

  constructor(
    private readonly _cards: CardService,
    private readonly _modals: IModalService,
    private readonly _destroy: DestroyRef,
  ) {}

  ngOnInit(): void {
    // `forkJoin` emits once, after both requests have completed, and fails as soon as one of them
    // fails.
    forkJoin([this._cards.getCashbackInfo(), this._cards.getCashback()])
      .pipe(takeUntilDestroyed(this._destroy))
      .subscribe({
        next: ([info, cashback]) => {
          this.CashbackInfo = info;
          this.Cashback = cashback;
        },
        // One failed request is enough to get here. `null` keeps the block hidden but removes
        // `awaited`, so the page can tell a failure from an answer still to come.
        error: () => (this.CashbackInfo = null),
      });
  }

  openCashbackModal(): void {
    const container = this._modals.showModal(CardCashbackModalComponent);
    const { instance } = container.InnerComponent;
    // The content is set before `open`, so that the window doesn't appear empty.
    if (this.CashbackInfo) instance.initialize(this.CashbackInfo);
    // The window doesn't close itself: its button emits `cancel`, and the container is closed
    // here.
    instance.cancel.subscribe(() => container.close());
    void container.open();
  }
}
