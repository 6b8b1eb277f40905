import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ReadingState } from 'corvane/core/http-requests/reading';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';

/** Stands in the place of an entry while nobody knows whether the bank offers it: a tap asks again. */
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
  /** The entry's own words. */
  @Input({ required: true }) title = '';
  /** The switch that opens the entry. */
  @Input({ required: true }) of!: ReadingState;
}
