import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardB2CFormManagerService } from 'corvane/products/cards/claims/corporate-card-b2c-form-manager.service';
import { CorporateCardB2CFormViewModel } from 'corvane/products/cards/claims/corporate-card-b2c-form.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CardB2cFormComponent } from 'src/app.mobile/custom.module/cards/card-b2c-form.component';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';

/** Lets a card pay to the cards of persons. */
@Component({
  selector: 'card-b2c-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardB2cFormComponent, DocumentFormFrameComponent, KwFormGroupMobileComponent, KwNavigateBarModule, TranslatePipe],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardB2CFormManagerService }],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Подключение B2C" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          <kw-form-group isFirst>
            <p>{{ 'Выберите, что компания будет выплачивать с бизнес-карты на карты физических лиц' | translate }}</p>
            <app-card-b2c-form [Model]="Model" />
          </kw-form-group>
        }
      </document-form-frame>
    </kw-content>
  `,
})
export class CardB2cPage extends CardFormPage<CorporateCardB2CFormViewModel> {
  override toAction(action: string): void {
    if (this.Model?.IsValid) super.toAction(action);
    else this._modals.showError('Выберите хотя бы один вид выплат');
  }

  protected createForm(): CorporateCardB2CFormViewModel {
    return new CorporateCardB2CFormViewModel();
  }
}
