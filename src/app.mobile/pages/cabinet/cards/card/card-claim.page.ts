import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardChangeFormManagerService } from 'corvane/products/cards/claims/corporate-card-change-form-manager.service';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { CorporateCardBlockFormComponent } from './corporate-card-block-form.component';
import { CorporateCardSetLimitsFormComponent } from './corporate-card-set-limits-form.component';
import { CorporateCardUnblockFormComponent } from './corporate-card-unblock-form.component';
import { CorporateCloseCardFormComponent } from './corporate-close-card-form.component';

interface CardClaim {
  type: DocumentTypes;
  title: string;
}

const { BlockCard, CloseCard, SetLimitsCard, UnblockCard } = ProductAction;

/**
 * Partial makes a lookup possibly undefined, so the compiler demands the fallback. Lifting a block
 * has the same document type as blocking; only the action tells them apart.
 */
const claims: Partial<Record<string, CardClaim>> = {
  [CloseCard]: { type: DocumentTypes.card_close_request, title: 'Заявка на закрытие карты' },
  [SetLimitsCard]: { type: DocumentTypes.card_expense_limit, title: 'Лимиты расходов' },
  [UnblockCard]: { type: DocumentTypes.card_block_request, title: 'Снятие блокировки' },
};
/**
 * Used for every action that the table lacks. It is kept outside the table because createForm
 * recognises it by identity.
 */
const block: CardClaim = { type: DocumentTypes.card_block_request, title: 'Блокировка карты' };

/** Blocks a card or lifts its block, closes it, or sets its spending limits: the address says which. */
@Component({
  selector: 'card-claim-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CorporateCardBlockFormComponent,
    CorporateCardSetLimitsFormComponent,
    CorporateCardUnblockFormComponent,
    CorporateCloseCardFormComponent,
    FormPageComponent,
  ],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardChangeFormManagerService }],
  template: `
    <app-form-page [title]="claim.title" [page]="this">
      @if (Model) {
        @switch (action) {
          @case (actions.SetLimitsCard) {
            <corporate-card-set-limits-form [Model]="Model" />
          }
          @case (actions.UnblockCard) {
            <corporate-card-unblock-form [Model]="Model" />
          }
          @case (actions.CloseCard) {
            <corporate-close-card-form [Model]="Model" />
          }
          @default {
            <corporate-card-block-form [Model]="Model" />
          }
        }
      }
    </app-form-page>
  `,
})
export class CardClaimPage extends CardFormPage<CorporateCardChangeFormViewModel> {
  protected readonly actions = ProductAction;

  /**
   * Typed as a string, not as ProductAction, because the address can hold any word.
   */
  protected get action(): string {
    return this._route.snapshot.params['action'];
  }

  /**
   * Returns the same constant object on each call for an action, never a copy, which the
   * comparison in createForm relies on.
   */
  protected get claim(): CardClaim {
    return claims[this.action] ?? block;
  }

  /** Shows the reason at once when the claim can't be made and no field can tell why. */
  protected override canApply(form: CorporateCardChangeFormViewModel): boolean {
    if (form.obstacle) this._modals.showError(form.obstacle);
    // The base class is asked only when there is no obstacle, so its own checks don't follow the
    // message above.
    return !form.obstacle && super.canApply(form);
  }

  protected createForm(): CorporateCardChangeFormViewModel {
    return new CorporateCardChangeFormViewModel(this.claim.type, this.claim === block ? BlockCard : this.action);
  }
}
