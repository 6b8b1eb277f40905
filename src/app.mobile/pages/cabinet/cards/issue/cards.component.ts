/*
 * Lists the kinds of cards that the company may order and leads from each to the page with its
 * terms. Two requests run side by side, one for the descriptions and one for whether the company
 * is an old client, and _readKinds filters the first answer by the second. The template draws the
 * list that the reading holds. The reading is resumed when the page comes into view and ended when
 * it is left.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { forkJoin, map, Observable } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { CardService } from 'corvane/products/cards/card.service';
import { CardImgComponent } from 'corvane/products/cards/components/card-img.component';
import { CardDescriptionModel } from 'corvane/products/cards/models/card-description.model';
import { findCardKindByCode } from 'corvane/products/cards/issue/card-kinds';
import { IssueTermsService } from 'corvane/products/cards/issue/issue-terms.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** Cards of this kind are open to every company; the others only to long-standing clients. */
const forAll = 2;
/**
 * These come in addition to forAll. A code found in neither constant is shown to nobody, even if
 * the bank describes it, so a new kind has to be entered here or above.
 */
const forOldClients = [1, 3];

/** The kinds of cards that the company may order. */
@Component({
  selector: 'cards-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardImgComponent, ContainerWithShadowComponent, PageComponent],
  template: `
    <app-page
      title="Новая карта"
      failedText="Не удалось загрузить виды карт"
      emptyText="Сейчас банк не выпускает новые карты"
      [of]="reading"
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
    </app-page>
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
  isOldClient = false;

  protected readonly reading = new Reading(() => this._readKinds());

  constructor(
    private readonly _router: Router,
    private readonly _cards: CardService,
    private readonly _terms: IssueTermsService,
  ) {}

  get cards(): CardDescriptionModel[] | undefined {
    // Undefined until the first answer arrives; the loop in the template then draws no cards.
    return this.reading.value;
  }

  ionViewWillEnter(): void {
    // Ionic may keep the page alive beneath the next one, so coming back is noticed by this hook
    // and not by ngOnInit.
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  toggleCardDetails(code: number): void {
    // The address carries the kind's Description instead of its number, because the page about the
    // card looks the kind up by that word.
    void this._router.navigate(['/cabinet/cards/card-info'], { queryParams: { type: findCardKindByCode(code).Description } });
  }

  private _readKinds(): Observable<CardDescriptionModel[]> {
    // The filter needs both answers, so nothing is shown before the slower one is there, and an
    // error in either fails the whole list.
    return forkJoin([this._cards.cardsDescription(), this._terms.isOldClient()]).pipe(
      map(([cards, isOldClient]) => {
        this.isOldClient = isOldClient;
        // Given the codes 1, 2, 3 and 4, an old client sees 1, 2 and 3, and another company only
        // 2. The order of the descriptions is kept.
        return cards.filter(({ Code }) => Code === forAll || (isOldClient && forOldClients.includes(Code)));
      }),
    );
  }
}
