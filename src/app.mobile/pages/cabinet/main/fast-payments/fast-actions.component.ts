/*
 * Draws the chosen fast actions in a grid of four columns, under a heading with a link to their
 * settings. The list comes straight from `actions$` through the async pipe, so a choice made in
 * the settings appears here without a reload. Until the first list arrives, four empty places hold
 * the room. An empty array counts as a value in the template's condition, so a user who has chosen
 * nothing sees no places.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { pageAddresses } from '../../page-addresses';
import { FastActionsItemComponent } from './fast-actions-item.component';
import { FastActionsService } from './fast-actions.service';

/** The actions that the user has chosen for the main page. */
@Component({
  selector: 'fast-actions',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, FastActionsItemComponent, RouterLink, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'Быстрые действия' | translate }}</h2>
      <a [routerLink]="settings">{{ 'Настроить' | translate }}</a>
    </header>
    <div class="actions">
      @if (service.actions$ | async; as actions) {
        @for (action of actions; track action.id) {
          <fast-actions-item [action]="action" />
        }
      } @else {
        @for (place of [1, 2, 3, 4]; track place) {
          <span class="place"></span>
        }
      }
    </div>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    header a {
      display: grid;
      align-items: center;
      min-height: var(--touch-target);
      font: var(--font-small);
      text-decoration: none;
    }

    .actions {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--space-2);
      min-height: 96px;
    }

    .place {
      justify-self: center;
      width: 56px;
      height: 56px;
      background: var(--skeleton);
      border-radius: var(--radius-l);
    }
  `,
})
export class FastActionsComponent {
  protected readonly settings = pageAddresses.fastActions;

  /**
   * Protected, not private, since the template subscribes to `service.actions$` itself.
   */
  constructor(protected readonly service: FastActionsService) {}
}
