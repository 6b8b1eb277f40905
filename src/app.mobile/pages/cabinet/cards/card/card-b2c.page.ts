/*
 * Lets the user make the claim that connects B2C payments to a card. The shared form page gets
 * this object as its page, and the fields appear once Model exists. The claim manager is an alias
 * made with useExisting, so the page works with the instance from the card routes and doesn't
 * create a second one.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardB2CFormManagerService } from 'corvane/products/cards/claims/corporate-card-b2c-form-manager.service';
import { CorporateCardB2CFormViewModel } from 'corvane/products/cards/claims/corporate-card-b2c-form.view-model';
import { CardB2cFormComponent } from 'src/app.mobile/custom.module/cards/card-b2c-form.component';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';

/** Allows payments from a company's card to the cards of persons. */
@Component({
  selector: 'card-b2c-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardB2cFormComponent, FormPageComponent, KwFormGroupMobileComponent, TranslatePipe],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardB2CFormManagerService }],
  template: `
    <app-form-page title="Подключение B2C" [page]="this">
      @if (Model) {
        <kw-form-group isFirst>
          <p>{{ 'Выберите, что компания будет выплачивать с бизнес-карты на карты физических лиц' | translate }}</p>
          <app-card-b2c-form [Model]="Model" />
        </kw-form-group>
      }
    </app-form-page>
  `,
})
export class CardB2cPage extends CardFormPage<CorporateCardB2CFormViewModel> {
  /**
   * An obstacle stops any action here and is shown instead, so the base class doesn't hear of the
   * click. Without a Model there is no obstacle to read, and the action goes on to the base class.
   */
  override toAction(action: string): void {
    if (this.Model?.obstacle) this._modals.showError(this.Model.obstacle);
    else super.toAction(action);
  }

  /**
   * Needs no arguments, unlike the form in CardClaimPage, as this page makes one kind of claim.
   */
  protected createForm(): CorporateCardB2CFormViewModel {
    return new CorporateCardB2CFormViewModel();
  }
}
