import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ReadingState } from 'corvane/core/http-requests/reading';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';

/** Shown instead of a menu entry when the app couldn't find out whether the bank offers it: a tap asks again. */
@Component({
  selector: 'unread-entry',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, TranslatePipe],
  template: `
    @if (of.error) {
      <app-container-with-arrow (click)="of.read()">
        {{ title | translate }}
        <small>{{ 'Не удалось узнать, доступно ли это сейчас. Нажмите, чтобы повторить' | translate }}</small>
      </app-container-with-arrow>
    }
  `,
})
export class UnreadEntryComponent {
  /** The caption of the entry. */
  @Input({ required: true }) title = '';
  /** The reading of the bank's switch that decides on the entry. */
  @Input({ required: true }) of!: ReadingState;
}
