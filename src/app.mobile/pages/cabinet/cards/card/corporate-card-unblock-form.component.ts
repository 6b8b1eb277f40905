/*
 * Draws the unblocking part of a claim: the card concerned and a choice of reasons. It only binds
 * controls to the model it is given, so the values the user picks end up in the parent's form.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { CardOfClaimComponent } from './card-of-claim.component';

/** The reason for lifting a temporary block. */
@Component({
  selector: 'corporate-card-unblock-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardOfClaimComponent, KwFormGroupMobileComponent, RadioButtonFormControlMobileComponent, TranslatePipe],
  template: `
    <kw-form-group isFirst>
      <card-of-claim [card]="Model.card" />
      <h2>{{ 'Причина блокировки' | translate }}</h2>
      <radio-button-control useScrollToControl [model]="Model.ControlsMap['UnblockReason']" [form]="Model.Form" />
    </kw-form-group>
  `,
})
export class CorporateCardUnblockFormComponent {
  /**
   * Unlike the blocking form, this one has no branch for a missing control, so the model has to
   * come with UnblockReason in its ControlsMap.
   */
  @Input({ required: true }) Model!: CorporateCardChangeFormViewModel;
}
