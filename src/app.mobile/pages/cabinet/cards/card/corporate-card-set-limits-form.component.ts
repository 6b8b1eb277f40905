/*
 * Draws the limits part of a claim on a model passed in by the parent. The RemoveLimit switch
 * comes first and rules the rest: while it is on, the limit controls are taken out of the view,
 * and switching it off draws them again.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { LimitControlMobileComponent } from '../limits/limit-control-mobile.component';

/** New limits for a card. The user switches on those that are needed, or none. */
@Component({
  selector: 'corporate-card-set-limits-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormGroupMobileComponent, LimitControlMobileComponent, SwitchToggleFormControlMobileComponent],
  template: `
    <kw-form-group isFirst>
      <switch-toggle-control [model]="Model.ControlsMap['RemoveLimit']" [form]="Model.Form" />
    </kw-form-group>
    @if (!Model.getFormValue('RemoveLimit')) {
      <kw-form-group>
        @for (name of Model.limitControls; track name) {
          <limit-control [model]="Model.ControlsMap[name]" [form]="Model.Form" />
        }
      </kw-form-group>
    }
  `,
})
export class CorporateCardSetLimitsFormComponent {
  /**
   * Every name in its limitControls must also be a key of ControlsMap, since the loop uses the
   * names for the lookup and for tracking.
   */
  @Input({ required: true }) Model!: CorporateCardChangeFormViewModel;
}
