/*
 * Draws a check's result that the parent has already obtained; it requests nothing itself. An
 * error gets a fixed text and no colour class, so it cannot be taken for a rating.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentRatingModel } from 'corvane/contragent/rating/contragent-rating.model';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';

/** The result of one check. */
@Component({
  selector: 'contragent-check-rating-badge',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoaderComponent, TranslatePipe],
  template: `
    @if (Loading) {
      <loader [loading]="true" />
    } @else {
      <span class="contragent-rating-badge__title" [class]="RatingModel?.IsError ? '' : RatingModel?.CodeCss">{{
        (RatingModel?.IsError ? 'Произошла ошибка' : (RatingModel?.CodeCaption ?? '')) | translate
      }}</span>
    }
  `,
  styleUrl: './rating.scss',
})
export class ContragentCheckRatingBadgeComponent {
  /**
   * Without a model the caption is empty, not an error.
   */
  @Input() RatingModel?: ContragentRatingModel;
  /**
   * Takes precedence over the model: a result that is already there stays hidden until this is
   * false.
   */
  @Input() Loading = false;
}
