/*
 * Lists the cards of an account, with a menu of claims beside each card that can be opened. The
 * account brings the cards, so show fills the list first; the claims already awaited are asked for
 * separately and narrow the menus when they arrive. Two flags, set by requests that the
 * constructor starts, decide whether cards can be opened and whether a new one can be ordered. A
 * chosen menu item is handed to ProductActionService.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { AwaitedClaim, AwaitedClaimsService, isAbout } from 'corvane/document/awaited-claims.service';
import { AccountDetailsViewModel } from 'corvane/products/accounts/view-models/account-details.view-model';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { cardClaimTypes, getCardThings } from 'corvane/products/cards/claims/card-claim-types';
import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductContextMenuMobileComponent } from 'corvane/products/products-list/components/product-context-menu-mobile.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { PossibleStartsService } from '../payments/possible-starts.service';
import { AccountAreaPage } from './account-area.page';
import { AccountCardTileComponent } from './account-card-tile.component';
import { sortCards } from './sort-cards';

/** The cards of an account. */
@Component({
  selector: 'account-cards-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCardTileComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContentMenuComponent,
    IconButtonComponent,
    MoreRowsComponent,
    PageComponent,
    ProductContextMenuMobileComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Карты" emptyText="К этому счёту карт нет" [of]="reading" [empty]="!cards.length">
      @if (canOrder) {
        <button inBar type="button" icon-button="plus" [attr.aria-label]="'Добавить карту' | translate" (click)="order()"></button>
      }

      <app-container-with-shadow>
        @for (card of cards.slice(0, more.shown); track card.Id) {
          @let menu = card.getMenu(getActions(card));
          @if (canOpen) {
            <div class="card">
              <app-container-with-arrow (click)="open('card', card.Id)"><account-card-tile [card]="card" /></app-container-with-arrow>
              @if (menu.length) {
                <kw-content-menu [inversion]="true">
                  <product-context-menu [items]="menu" (select)="act(card, $event)" />
                </kw-content-menu>
              }
            </div>
          } @else {
            <account-card-tile [card]="card" />
          }
        }
      </app-container-with-shadow>
      <app-more-rows #more [total]="cards.length" />
    </app-page>
  `,
  styles: `
    .card {
      display: flex;
      align-items: center;
    }

    app-container-with-arrow {
      flex: 1;
      min-width: 0;
    }

    kw-content-menu {
      margin-right: calc(-1 * var(--space-3));
    }
  `,
})
export class AccountCardsPage extends AccountAreaPage {
  /**
   * The full sorted list; the template cuts it to the number of rows that app-more-rows shows at
   * the moment.
   */
  cards: CardListItemViewModel[] = [];

  /**
   * False until the constructor's request answers, so the cards first appear as plain tiles,
   * without arrow or menu.
   */
  protected canOpen = false;
  protected canOrder = false;
  /** The claims that can be made from this page, for example to block a lost card. */
  protected readonly claims = [ProductAction.UnblockCard, ProductAction.BlockCard, ProductAction.SetLimitsCard, ProductAction.CloseCard];
  /** The claims that each card allows and that haven't been made yet, by the card's id. */
  private _actions = new Map<string, string[]>();

  /**
   * Both checks run beside the reading of the account and may answer before or after it. The
   * address with the words id in it is a pattern for the page, not the address of a card.
   */
  constructor(
    pages: ExistingPagesService,
    private readonly _productAction: ProductActionService,
    private readonly _awaited: AwaitedClaimsService,
    starts: PossibleStartsService,
  ) {
    super();
    void pages.has('/cabinet/account/id/card/id').then((has) => (this.canOpen = has));
    void firstValueFrom(starts.has(pageAddresses.newCard)).then((has) => (this.canOrder = has));
  }

  protected getActions({ Id }: CardListItemViewModel): string[] {
    // Until the awaited claims are known, the whole list of claims is offered. An empty list in
    // the map is kept by ??, so a card whose claims are all awaited doesn't fall back to the whole
    // list.
    return this._actions.get(Id) ?? this.claims;
  }

  /**
   * The service gets the card's model, not the view model that the tile shows.
   */
  protected act({ Model }: CardListItemViewModel, action: string): void {
    this._productAction.handleProductAction(Model, action);
  }

  protected order(): void {
    void this._router.navigate([pageAddresses.newCard]);
  }

  protected override show(account: AccountModel): void {
    // The account can arrive while its cards failed. Throwing here leaves the earlier list
    // untouched, where going on would treat the failure as an ordinary list of cards.
    if (account.cardsFailure) throw account.cardsFailure;
    // Must come before the request below, whose callback goes through this.cards to build the
    // menus.
    this.cards = sortCards(AccountDetailsViewModel.formatAccCards(account));
    // The map is replaced as a whole, so entries of cards that are gone from the list don't stay
    // behind. The key is the view model's Id, the same one that getActions looks up.
    this._add(
      this._awaited.findAbout(cardClaimTypes),
      (claims) => (this._actions = new Map(this.cards.map(({ Id, Model }) => [Id, this._leaveOutAwaited(claims, Model)]))),
    );
  }

  private _leaveOutAwaited(claims: AwaitedClaim[], card: CardModel): string[] {
    // Worked out once for the card, since the comparison below repeats for every pair of claim
    // type and awaited claim.
    const things = getCardThings(card);
    // A claim type drops out as soon as one awaited document of that type is about this card. If
    // only a BlockCard claim is awaited, UnblockCard, SetLimitsCard and CloseCard remain, in the
    // order of this.claims.
    return this.claims.filter((act) => !claims.some(({ document }) => isAbout(document, { of: things, act })));
  }
}
