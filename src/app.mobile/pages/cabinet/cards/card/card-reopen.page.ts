/*
 * Collects the data for replacing a card: the reason, whether the PIN and the expiry date should
 * be new, the two embossed names and a phone. The template draws these from the control map of the
 * inherited Model and stays empty inside the form page until that model exists. When the model
 * reports the card as lost, an extra paragraph tells the user what the replacement leads to. The
 * provider aliases CardClaimFormManagerService to CorporateCardChangeFormManagerService, so both
 * tokens lead to one instance.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardChangeFormManagerService } from 'corvane/products/cards/claims/corporate-card-change-form-manager.service';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { CardNameControlComponent } from 'src/app.mobile/custom.module/cards/card-name-control.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';

/** Orders a replacement for a card. */
@Component({
  selector: 'card-reopen-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardNameControlComponent,
    FormPageComponent,
    KwFormGroupMobileComponent,
    RadioButtonFormControlMobileComponent,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardChangeFormManagerService }],
  template: `
    <app-form-page title="Перевыпуск карты" [page]="this">
      @if (Model; as form) {
        @let fields = form.ControlsMap;
        <kw-form-group isFirst>
          <h2>{{ 'Причина перевыпуска' | translate }}</h2>
          <radio-button-control useScrollToControl [model]="fields['Reason']" [form]="form.Form" />
          @if (form.IsLost) {
            <p>{{ 'Банк выпустит карту с другим номером и снимет блокировку. Прежней картой больше никто не заплатит' | translate }}</p>
          }
          <switch-toggle-control [model]="fields['IsNewPin']" [form]="form.Form" />
          <switch-toggle-control [model]="fields['IsNewDate']" [form]="form.Form" />
        </kw-form-group>
        <kw-form-group>
          <card-name-control [model]="fields['OwnerEmbosName']" [form]="form.Form" />
          <card-name-control [model]="fields['CompanyEmbosName']" [form]="form.Form" />
        </kw-form-group>
        <kw-form-group>
          <text-control useScrollToControl [model]="fields['TrustedSmsPhone']" [form]="form.Form" />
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
export class CardReopenPage extends CardFormPage<CorporateCardChangeFormViewModel> {
  /**
   * The template looks controls up by string keys such as 'Reason' and 'OwnerEmbosName'. The view
   * model built here must therefore hold controls under exactly these names, or the matching input
   * gets undefined as its model.
   */
  protected createForm(): CorporateCardChangeFormViewModel {
    // The document type tells this claim apart from others built on the same class: the SMS page
    // passes card_phone_request to the same constructor. Another value here would make a form for
    // a different claim.
    return new CorporateCardChangeFormViewModel(DocumentTypes.reopen_card_request);
  }
}
