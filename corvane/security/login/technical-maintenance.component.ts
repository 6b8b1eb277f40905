/*
 * Shows a notice while the present moment lies between the start of the announcement and the end
 * of the maintenance. This is computed anew from the options whenever the template is checked; the
 * component sets no timer of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TechnicalWorkModuleOptions } from 'corvane/app/technical-work-module.options';

const day = 24 * 60 * 60 * 1000;

/** Announces technical maintenance, from some days before it begins until it ends. */
@Component({
  selector: 'app-technical-maintenance',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (isAnnounced) {
      <section role="status">
        @if (options.Title) {
          <b>{{ options.Title | translate }}</b>
        }
        <p>{{ options.Text | translate }}</p>
      </section>
    }
  `,
  styles: `
    section {
      padding: var(--space-3) var(--space-4);
      font: var(--font-small);
      color: var(--amber-dark);
      background: var(--amber-soft);
      border-radius: var(--radius-m);
    }
  `,
})
export class TechnicalMaintenanceComponent {
  protected readonly options = TechnicalWorkModuleOptions.Instance;

  get isAnnounced(): boolean {
    const { Enable, ShowBeforeDays = 0, Text, TimeFrom, TimeTo } = this.options;
    // Without a text there is nothing to show, even when maintenance is enabled.
    if (!Enable || !Text) return false;
    // Without a start the notice is due at once. A start of 27.12.2026 01:00 and one day give
    // 26.12.2026 01:00.
    const announcedAt = TimeFrom ? toTime(TimeFrom) - ShowBeforeDays * day : 0;
    // Without an end the notice stays. A moment that can't be parsed is NaN, which fails the
    // comparison and hides the notice.
    return announcedAt <= Date.now() && (!TimeTo || Date.now() < toTime(TimeTo));
  }
}

/** A bank writes the moments like "27.12.2026 01:00" or like "2026-12-27T01:00", in the time of Moscow unless they name another. */
function toTime(text: string): number {
  // '27.12.2026 01:00' becomes '2026-12-27 01:00' and is split at the space; a date alone means
  // midnight.
  const [date, time = '00:00'] = text.replace(/^(\d\d)\.(\d\d)\.(\d{4})/, '$3-$2-$1').split(/[ T]/);
  // The zone is sought in the time alone, since the date has hyphens of its own.
  return new Date(`${date}T${time}${/Z|[+-]/.test(time) ? '' : '+03:00'}`).getTime();
}
