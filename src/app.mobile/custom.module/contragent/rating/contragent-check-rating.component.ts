/*
 * Puts the state of the inherited check into words under the INN field. A finished check without
 * an error also gets the colour class of its rating.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentCheckRatingBaseComponent } from './contragent-check-rating-base.component';

/** A line under an INN field that tells how reliable the company is. The form can be sent without it. */
@Component({
  selector: 'contragent-check-rating, kw-contragent-check-rating',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <p role="status" class="caption" [class]="RatingModel && !RatingModel.IsError ? 'checked ' + (RatingModel.CodeCss ?? '') : ''">
      {{ text | translate }}
    </p>
  `,
  styleUrl: './rating.scss',
})
export class ContragentCheckRatingMobileComponent extends ContragentCheckRatingBaseComponent {
  /**
   * The order matters: the base class clears the model while it loads, so without the first check
   * the user would be asked for an INN that is already typed.
   */
  protected get text(): string {
    if (this.Loading) return 'Проверка контрагента...';
    if (!this.RatingModel) return 'Для проверки контрагента введите ИНН';
    if (this.RatingModel.IsError) return 'Надежность контрагента не проверена, но отправить платеж можно';
    return this.RatingModel.CodeCaption ?? '';
  }
}
