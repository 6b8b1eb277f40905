import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { forkJoin, Subscription } from 'rxjs';

import { CardService } from 'corvane/products/cards/card.service';
import { CardImgComponent } from 'corvane/products/cards/components/card-img.component';
import { CardDescriptionModel } from 'corvane/products/cards/models/card-description.model';
import { findCardKindByCode } from 'corvane/products/cards/issue/card-kinds';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** The kind that every company may have; the others are for those that the bank knows a while. */
const forAll = 2;
const forOldClients = [1, 3];

/** The kinds of cards that the company may order. */
@Component({
  selector: 'cards-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardImgComponent, ContainerWithShadowComponent, KwNavigateBarModule, LoadStateComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Новая карта" />
      <page-content>
        <kw-load-state
          failedText="Не удалось загрузить виды карт"
          emptyText="Сейчас банк не выпускает новые карты"
          emptyIcon="cards"
          [loading]="!cards"
          [failed]="failed"
          [empty]="!cards?.length"
          (retry)="read()"
        >
          @for (card of cards; track card.Code) {
            <app-container-with-shadow>
              <button type="button" (click)="toggleCardDetails(card.Code)">
                <card-img [model]="card" />
                <span>
                  <b>{{ card.Caption }}</b>
                  {{ card.ShortDescription }}
                </span>
              </button>
            </app-container-with-shadow>
          }
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      width: 100%;
      font: var(--font-small);
      color: var(--text-muted);
      text-align: start;
    }

    card-img {
      width: 64px;
    }

    b {
      display: block;
      font: var(--font-subtitle);
      color: var(--text);
    }
  `,
})
export class CardsComponent {
  cards?: CardDescriptionModel[];
  isOldClient = false;
  failed = false;

  private _reading?: Subscription;

  constructor(
    private readonly _router: Router,
    private readonly _cards: CardService,
  ) {}

  ionViewWillEnter(): void {
    this.read();
  }

  ionViewWillLeave(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    this.failed = false;
    this._reading = forkJoin([this._cards.cardsDescription(), this._cards.getIssueTerms()]).subscribe({
      next: ([cards, { isOldClient }]) => {
        this.isOldClient = isOldClient;
        this.cards = cards.filter(({ Code }) => Code === forAll || (isOldClient && forOldClients.includes(Code)));
      },
      error: () => (this.failed = true),
    });
  }

  toggleCardDetails(code: number): void {
    void this._router.navigate(['/cabinet/cards/card-info'], { queryParams: { type: findCardKindByCode(code).Description } });
  }
}
