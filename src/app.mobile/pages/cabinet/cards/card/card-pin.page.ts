/*
 * Shows two text controls, the PIN and its repetition, inside the common form page. The inherited
 * Model drives the template: until it is set, the title falls back to a fixed text and no controls
 * are drawn. The provider makes CardClaimFormManagerService an alias of
 * CorporateCardPinFormManagerService, so code that asks for the general manager in this component
 * gets the PIN one, as the same instance.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardPinFormManagerService } from 'corvane/products/cards/claims/corporate-card-pin-form-manager.service';
import { CorporateCardPinFormViewModel } from 'corvane/products/cards/claims/corporate-card-pin-form.view-model';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';

/** Sets the first PIN of a card, or changes it. */
@Component({
  selector: 'pin-change-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, KwFormGroupMobileComponent, TextFormMobileControlComponent, TranslatePipe],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardPinFormManagerService }],
  template: `
    <app-form-page [title]="Model?.FormTitle ?? 'ПИН-код'" [page]="this">
      @if (Model; as form) {
        <kw-form-group isFirst>
          <text-control useScrollToControl [model]="form.ControlsMap.Pin" [form]="form.Form" />
          <text-control useScrollToControl [model]="form.ControlsMap.PinRepeat" [form]="form.Form" />
          <p>{{ 'Не сообщайте ПИН-код никому, даже сотрудникам банка' | translate }}</p>
        </kw-form-group>
      }
    </app-form-page>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class PinChangePage extends CardFormPage<CorporateCardPinFormViewModel> {
  /**
   * Nothing in this class calls it: it is the hook through which the base page gets its form. Each
   * call gives a new view model, so no PIN typed into an earlier form is carried over.
   */
  protected createForm(): CorporateCardPinFormViewModel {
    return new CorporateCardPinFormViewModel();
  }
}
