import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardChangeFormManagerService } from 'corvane/products/cards/claims/corporate-card-change-form-manager.service';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { CorporateCardBlockFormComponent } from './corporate-card-block-form.component';
import { CorporateCardSetLimitsFormComponent } from './corporate-card-set-limits-form.component';

/** Blocks a card, or sets its spending limits: the address says which. */
@Component({
  selector: 'card-claim-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CorporateCardBlockFormComponent, CorporateCardSetLimitsFormComponent, DocumentFormFrameComponent, KwNavigateBarModule],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardChangeFormManagerService }],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="isLimits ? 'Лимиты расходов' : 'Блокировка карты'" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          @if (isLimits) {
            <corporate-card-set-limits-form [Model]="Model" />
          } @else {
            <corporate-card-block-form [Model]="Model" />
          }
        }
      </document-form-frame>
    </kw-content>
  `,
})
export class CardClaimPage extends CardFormPage<CorporateCardChangeFormViewModel> {
  protected get isLimits(): boolean {
    return this._route.snapshot.params['action'] === ProductAction.SetLimitsCard;
  }

  protected createForm(): CorporateCardChangeFormViewModel {
    return this.isLimits
      ? new CorporateCardChangeFormViewModel(DocumentTypes.card_expense_limit)
      : new CorporateCardChangeFormViewModel(DocumentTypes.card_block_request, ProductAction.BlockCard);
  }
}
