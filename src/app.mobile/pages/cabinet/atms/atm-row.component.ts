import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AtmItemViewModel } from 'corvane/atm/filter/atm-item.view-model';
import { WorktimePipe } from 'corvane/shared/pipes/worktime.pipe';

/** What tells one office from another. */
@Component({
  selector: 'atm-row',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe, WorktimePipe],
  template: `
    <b>{{ item.Objname }}</b>
    <span>{{ item.Addr }}</span>
    <span>
      @if (item.WorkingStatus && item.Worktime) {
        <i [class.is-open]="item.IsWorking">{{ item.WorkingStatus | translate }}</i> ·
      }
      <span class="time">{{ item.Worktime | worktime }}</span>
    </span>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
      font: var(--font-small);
      color: var(--text-muted);
      overflow-wrap: anywhere;
    }

    b {
      font: var(--font-body-strong);
      color: var(--text);
    }

    i {
      font-style: normal;
      font-weight: 600;
    }

    /* Goes to the next line as a whole. */
    .time {
      display: inline-block;
    }

    .is-open {
      color: var(--accent-dark);
    }
  `,
})
export class AtmRowComponent {
  @Input({ required: true }) item!: AtmItemViewModel;
}
