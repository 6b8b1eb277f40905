/*
 * Shows a claim for a regular statement as read-only rows of a label and a value. The component
 * keeps no state of its own: the parent hands over the claim and the template reads it directly.
 * The unload type and the period are translated only when they have a title, and a claim without
 * options to show gets one line that says so.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import type { HistoryRegularStatementModel } from './history-regular-statement.model';

/** The details of a claim for a regular statement. */
@Component({
  selector: 'app-scheduled-statement-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    <app-key-value key="Счет" [value]="claim.AccNumber" />
    <app-key-value key="Формат" [value]="claim.FormatTitle" />
    <app-key-value key="Выгрузить">{{ claim.UnloadTypeTitle && (claim.UnloadTypeTitle | translate) }}</app-key-value>
    <app-key-value key="Показать">
      @for (option of claim.getRegularSatementRequestDetials(); track option) {
        <div>{{ option | translate }}</div>
      } @empty {
        {{ 'Без оборотов и остатков' | translate }}
      }
    </app-key-value>
    <app-key-value key="Присылать выписку без операций">{{ (claim.GenerateWhenEmpty ? 'Да' : 'Нет') | translate }}</app-key-value>
    <app-key-value key="Период">{{ claim.PeriodTypeTitle && (claim.PeriodTypeTitle | translate) }}</app-key-value>
    <app-key-value key="Время" [value]="claim.TimeInterval" />
    <app-key-value key="Email" [value]="claim.Emails" />
  `,
})
export class ScheduledStatementRequestComponent {
  /**
   * Angular demands that the parent binds this input, so the template reads the claim without a
   * null check. The value itself must not be null either.
   */
  @Input({ required: true }) claim!: HistoryRegularStatementModel;
}
