/*
 * Draws one shortcut as a link with its icon above the translated caption. A tap is handled by
 * `routerLink`, so the component needs no click handler.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { FastAction } from './fast-action';

/**
 * Holds no state besides its input: what is shown and where it leads both come from the
 * `FastAction`.
 */
@Component({
  selector: 'fast-actions-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, RouterLink, TranslatePipe],
  template: `
    <a [routerLink]="action.link">
      <span class="icon"><app-custom-icon color="var(--brand)" width="24" height="24" [name]="action.icon" /></span>
      {{ action.title | translate }}
    </a>
  `,
  styles: `
    a {
      display: grid;
      gap: var(--space-2);
      justify-items: center;
      font: var(--font-caption);
      color: var(--text);
      text-align: center;
      text-decoration: none;
      hyphens: auto;
    }

    .icon {
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      background: var(--surface);
      border-radius: var(--radius-l);
      box-shadow: var(--shadow-1);
    }
  `,
})
export class FastActionsItemComponent {
  /**
   * Required, as the template reads `link`, `icon` and `title` without a check for a missing
   * action.
   */
  @Input({ required: true }) action!: FastAction;
}
