/*
 * Draws the closing part of a claim: the card, a date picker and a warning that closing is final.
 * The chosen date goes into the parent's model, and the component has no logic of its own.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { CardOfClaimComponent } from './card-of-claim.component';

/** The day on which a card is closed for good. */
@Component({
  selector: 'corporate-close-card-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardOfClaimComponent, DatePickerFormControlComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    <kw-form-group isFirst>
      <card-of-claim [card]="Model.card" />
      <date-picker-control useScrollToControl [model]="$any(Model.ControlsMap['CloseDate'])" [form]="Model.Form" />
      <p>{{ 'Закрытую карту нельзя вернуть. Деньги останутся на счёте' | translate }}</p>
    </kw-form-group>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CorporateCloseCardFormComponent {
  /**
   * Has to hold a CloseDate control that suits the date picker. The template passes it through
   * $any, so the compiler won't report a control of the wrong type.
   */
  @Input({ required: true }) Model!: CorporateCardChangeFormViewModel;
}
