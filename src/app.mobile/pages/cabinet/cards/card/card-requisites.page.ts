/*
 * Lists the number and CVC of a card above a table of its other details. Loading a card runs
 * show(), which builds the view model and the table and then asks for the employee to decide
 * whether copy buttons appear. Pressing one hands the card and the row's key to the shared
 * CardSecrets object, and the template shows whatever that object holds for the row. Leaving the
 * page makes it forget those values.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CardService } from 'corvane/products/cards/card.service';
import { CardSecret, CardSecrets } from 'corvane/products/cards/reveal/card-secrets';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CardAreaPage } from 'src/app.mobile/custom.module/cards/card-area-page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { createDetailsTable } from './card-details-rows';

/** The data of a card, and the requisites for payments to its account. */
@Component({
  selector: 'card-requisites-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomIconComponent, OfferPurchaseDetailMobileComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Реквизиты карты" [onBack]="toCard" [of]="reading" [emptyText]="goneText">
      @if (Model; as card) {
        <app-container-with-shadow>
          @for (row of rows; track row.secret) {
            <div class="row">
              <span>
                <small>{{ row.title | translate }}</small>
                {{ secrets[row.secret] || (row.secret === 'cvc' ? '***' : card.Model.FormattedNumber) }}
              </span>
              @if (canSeeCardInfo) {
                <button
                  type="button"
                  [attr.aria-label]="row.copy | translate"
                  [disabled]="secrets.isRevealing"
                  (click)="secrets.copy(card, row.secret)"
                >
                  <app-custom-icon name="copy" width="24" height="24" color="var(--brand)" />
                </button>
              }
            </div>
          }
          <kw-offer-purchase-detail [model]="DetailsTable" />
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch-target);
      margin-bottom: var(--space-2);
    }

    button {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
    }
  `,
})
export class CardRequisitesPage extends CardAreaPage {
  Model?: CardListItemViewModel;
  /**
   * Stays false until the employee has been read, so the copy buttons are absent at first and
   * appear only for the card's holder.
   */
  canSeeCardInfo = false;
  DetailsTable: OfferPurchaseDetailViewModel[] = [];

  /**
   * Holds the revealed values under the same keys as the rows. While a key has no value, the
   * template falls back to '***' for the CVC and to the model's FormattedNumber for the number.
   */
  protected readonly secrets: CardSecrets;
  /**
   * The secret doubles as the tracking key of the loop and as the property read from the secrets
   * object, so it has to be unique and a valid CardSecret.
   */
  protected readonly rows: { secret: CardSecret; title: string; copy: string }[] = [
    { secret: 'number', title: 'Номер карты', copy: 'Скопировать номер карты' },
    { secret: 'cvc', title: 'CVC/CVV', copy: 'Скопировать CVC/CVV' },
  ];

  constructor(
    cards: CardService,
    private readonly _user: UserCorporateBaseService,
    clipboard: ClipboardService,
    modals: IModalService,
  ) {
    super();
    this.secrets = new CardSecrets(cards, clipboard, modals);
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    // Ionic can keep a page alive in its stack after the user moves on, so the values are dropped
    // on leaving instead of waiting for the component to be destroyed.
    this.secrets.forget();
  }

  protected override show(card: CardModel): void {
    const model = (this.Model = new CardListItemViewModel(card));
    // Without the card's number, which stands above and can be copied there.
    this.DetailsTable = createDetailsTable(card).slice(1);
    // The callback compares the employee with the local model, not with this.Model, so the answer
    // is about the card this call was made for even if show() has run again meanwhile.
    this._add(this._user.getEmployee(), (employee) => (this.canSeeCardInfo = CardSecrets.isHolder(model, employee)));
  }
}
