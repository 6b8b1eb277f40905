/*
 * Renders one office as a row with its name, address, opening hours and, if asked for, the
 * distance. Address and distance are getters, worked out anew at each check from the item, so they
 * follow changes in the item and the language without any stored copy.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AtmItemViewModel } from 'corvane/atm/filter/atm-item.view-model';
import { getDateLanguage } from 'corvane/core/utils/date-names';
import { WorktimePipe } from 'corvane/shared/pipes/worktime.pipe';

/** An office in the list, with the data that distinguish it from others. */
@Component({
  selector: 'atm-row',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe, WorktimePipe],
  template: `
    <b>{{ item.Objname }}</b>
    <span>{{ address }}</span>
    @if (distance) {
      <span>{{ distance }}</span>
    }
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

    /* Moves to the next line as a whole instead of breaking. */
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
  /** Whether to show the distance from the user. */
  @Input() showDistance = false;

  constructor(private readonly _translate: TranslateService) {}

  /** Keeps the number of a house on the same line as the word before it. */
  protected get address(): string {
    // In "ул. Мира, д. 5" the space after "д." becomes a no-break space, while the one after "ул."
    // stays, as no digit follows it. "№ 7" is joined likewise.
    return (this.item.Addr ?? '').replace(/(\p{L}\.|№) (?=\d)/gu, '$1\u00a0');
  }

  protected get distance(): string {
    const { Distance } = this.item;
    // Only undefined counts as unknown; a distance of 0 is shown.
    if (!this.showDistance || Distance === undefined) return '';
    // Metres are rounded to tens and never fall below 10: 346 gives 350 and 3 gives 10 rather than
    // 0. From 1000 on the value is in kilometres.
    const [length, unit] = Distance < 1000 ? [Math.max(10, Math.round(Distance / 10) * 10), 'м'] : [Distance / 1000, 'км'];
    // One decimal is kept below ten kilometres: 2345 becomes 2.3 and 12345 becomes 12. Metres are
    // at least 10, so they get none.
    const digits = length < 10 ? 1 : 0;
    return `${length.toLocaleString(getDateLanguage(), { maximumFractionDigits: digits })}\u00a0${this._translate.instant(unit)}`;
  }
}
