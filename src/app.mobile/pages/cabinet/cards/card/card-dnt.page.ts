/*
 * Shows the trusted phone number of a card with a notice that depends on whether it is confirmed,
 * and lets the user enter a new one. The form's IsActive flag switches the lower part: a click on
 * the link sets it and opens the entry, which then sends through submit() or is dropped through
 * cancel(). createForm() supplies an empty form and getConfig() the card's present number and its
 * status. The claim manager is the instance from the card routes, reached through useExisting.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardDntFormManagerService } from 'corvane/products/cards/claims/corporate-card-dnt-form-manager.service';
import { CardDntConfig, CorporateCardDntFormViewModel } from 'corvane/products/cards/claims/corporate-card-dnt-form.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CardClaimEntryComponent } from 'src/app.mobile/custom.module/cards/card-claim-entry.component';
import { CardServicePage } from 'src/app.mobile/custom.module/cards/card-service-page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The trusted phone number of a card. */
@Component({
  selector: 'card-dnt-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardClaimEntryComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    KeyValueComponent,
    NotificationAlertComponent,
    PageComponent,
    RequiredComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Доверенный номер телефона" [onBack]="toCard" [of]="reading" [emptyText]="goneText">
      @if (model; as form) {
        <app-container-with-shadow>
          @if (form.CardHolderPhone) {
            <app-key-value key="Номер телефона" [value]="form.CardHolderPhone">
              @if (!form.CardHolderPhoneVerified) {
                <small>{{ 'Номер не подтвержден' | translate }}</small>
              }
            </app-key-value>
          }
          <kw-notification-alert [type]="form.CardHolderPhoneVerified ? 'default' : 'attention'">
            {{ (form.CardHolderPhoneVerified ? NotificationTextVerifed : NotificationTextNotVerifed) | translate }}
          </kw-notification-alert>
        </app-container-with-shadow>
        @if (form.IsActive) {
          <card-claim-entry [valid]="form.Valid" [sending]="sending" (send)="submit()" (cancel)="cancel()">
            <app-required
              ><h2>{{ 'Новый номер телефона' | translate }}</h2></app-required
            >
            <text-control [model]="form.ControlsMap.Phone" [form]="form.Form" />
          </card-claim-entry>
        } @else {
          <app-container-with-shadow>
            <app-container-with-arrow (click)="form.IsActive = true">{{ 'Изменить номер' | translate }}</app-container-with-arrow>
          </app-container-with-shadow>
        }
      }
    </app-page>
  `,
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardDntFormManagerService }],
  styles: `
    small {
      color: var(--danger);
    }
  `,
})
export class CardDntPage extends CardServicePage<CorporateCardDntFormViewModel> {
  /**
   * Shown for a confirmed number. The text is also the key for the translate pipe, so changing its
   * wording here means changing the key in the translations too.
   */
  protected readonly NotificationTextVerifed = 'На этот номер банк отправляет коды для покупок и переводов по карте';
  /**
   * Used when CardHolderPhoneVerified is false, also when there is no number at all. The same flag
   * picks the 'attention' look of the notice, so text and look change together.
   */
  protected readonly NotificationTextNotVerifed =
    'Банк не отправляет коды на неподтверждённый номер. Укажите номер держателя карты, чтобы платить в интернете';

  /**
   * Leaves the restart to the base class. This class holds no state of its own beyond the constant
   * texts, so nothing else has to be reset here.
   */
  cancel(): void {
    this._startAgain();
  }

  /**
   * Gives a new form on each call and passes it nothing about the card; that part comes from
   * getConfig().
   */
  protected createForm(): CorporateCardDntFormViewModel {
    return new CorporateCardDntFormViewModel();
  }

  /**
   * Translates the card's field names into those of the form. The present number is handed over as
   * the card has it in CardHolderPhoneMask, together with its status, so the config carries the
   * old number and not the one the user types.
   */
  protected override getConfig({ CardHolderPhoneMask, CardHolderPhoneStatus, Id }: CardModel): CardDntConfig {
    return { cardId: Id, cardHolderPhone: CardHolderPhoneMask, cardHolderPhoneStatus: CardHolderPhoneStatus };
  }
}
