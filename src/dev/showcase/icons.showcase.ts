/*
 * Lays out the icon components on one page for comparison by eye. The first frame draws every
 * value of Icons with its name below, and the second repeats the same list at a fixed size and
 * colour, so an icon that ignores either stands out. The other frames are short hand-written
 * samples of the second icon component, of kw-icon with its different sources, and of the flag
 * directive with codes in both letter cases.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CustomIconV2Component } from 'corvane/mobile/custom-icon/custom-icon-v2.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { FlagIconDirective } from 'corvane/shared/components/icon/flag-icon.directive';
import { IconComponent } from 'corvane/shared/components/icon/icon.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'icons-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, CustomIconV2Component, DevStateComponent, FlagIconDirective, IconComponent],
  template: `
    <dev-state name="app-custom-icon">
      <div class="grid">
        @for (name of names; track name) {
          <figure>
            <app-custom-icon [name]="name" />
            <figcaption>{{ name }}</figcaption>
          </figure>
        }
      </div>
    </dev-state>
    <dev-state name="24 × 24, #472682">
      <div class="row">
        @for (name of names; track name) {
          <app-custom-icon color="#472682" width="24" height="24" [name]="name" />
        }
      </div>
    </dev-state>
    <dev-state name="app-custom-icon-v2">
      <div class="row">
        <app-custom-icon-v2 name="documents" />
        <app-custom-icon-v2 name="documents" [withBG]="true" />
        <app-custom-icon-v2 name="calendar" width="32" height="32" [withBG]="true" />
      </div>
    </dev-state>
    <dev-state name="kw-icon, flagIcon">
      <div class="row">
        <kw-icon desktopIcon="status/accepted" />
        <kw-icon desktopIcon="status/accepted" width="16px" height="16px" color="#000" />
        <kw-icon corvaneIcon="save_white" color="#472682" />
        <kw-icon src="corvane/Content/images/svg/arrow/arrow_left_gray.svg" />
        <span flagIcon="ru"></span>
        <span flagIcon="CN"></span>
        <span flagIcon="eu"></span>
      </div>
    </dev-state>
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      gap: var(--space-4) var(--space-2);
      align-items: end;
    }

    figure {
      margin: 0;
      text-align: center;
    }

    figcaption {
      overflow-wrap: anywhere;
      font: var(--font-caption);
      color: var(--text-muted);
    }

    .row {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
      align-items: center;
    }
  `,
})
export class IconsShowcaseComponent {
  /**
   * Taken from the enum itself, so a new icon appears in both frames without a change here. The
   * template tracks by name, which expects the values to be unique.
   */
  protected readonly names = Object.values(Icons);
}
