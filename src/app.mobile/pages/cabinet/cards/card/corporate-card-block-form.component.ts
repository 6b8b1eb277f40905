/*
 * Draws the blocking part of a claim from a model that its parent owns, and sends nothing itself.
 * The model decides the content: if it offers a BlockReason control, the reasons and a hint are
 * shown, and if not, the user reads that the card is already blocked. The card in the top row
 * comes from the same model.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { CardOfClaimComponent } from './card-of-claim.component';

/** The reason for blocking a card. The company can lift a temporary block by itself. */
@Component({
  selector: 'corporate-card-block-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardOfClaimComponent, KwFormGroupMobileComponent, RadioButtonFormControlMobileComponent, TranslatePipe],
  template: `
    <kw-form-group isFirst>
      <card-of-claim [card]="Model.card" />
      @if (Model.getControl('BlockReason'); as reason) {
        <radio-button-control useScrollToControl [model]="reason" [form]="Model.Form" />
        <p>
          {{
            'Временную блокировку можно снять в приложении. Взамен утерянной или украденной карты закажите перевыпуск: он останется на странице карты'
              | translate
          }}
        </p>
      } @else {
        <p>{{ 'Карта уже заблокирована' | translate }}</p>
      }
    </kw-form-group>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CorporateCardBlockFormComponent {
  /**
   * Must be set by the parent, as the template reads Model.card and Model.getControl() without a
   * check for undefined.
   */
  @Input({ required: true }) Model!: CorporateCardChangeFormViewModel;
}
