import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentCheckRatingBaseComponent } from './contragent-check-rating-base.component';

/** A traffic light with its caption. */
@Component({
  selector: 'contragent-check-rating-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `<span class="icon" [class]="Loading ? 'loading' : (RatingModel?.Type ?? 'empty')">{{
    (Loading ? 'Загрузка...' : (RatingModel?.CodeCaption ?? 'Нет данных')) | translate
  }}</span>`,
  styleUrl: './rating.scss',
})
export class ContragentCheckRatingIconMobileComponent extends ContragentCheckRatingBaseComponent {}
