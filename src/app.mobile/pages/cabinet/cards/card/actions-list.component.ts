/*
 * Draws a list of links inside one container, from actions that the parent has already chosen and
 * ordered. The container is rendered even when the list is empty.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

export interface InfoAction {
  title: string;
  /**
   * Pieces of the address; numbers are allowed, as in the ending 'limits', 0.
   */
  routerLink: (string | number)[];
}

/** Links to the pages with more about a card. */
@Component({
  selector: 'actions-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, RouterLink, TranslatePipe],
  template: `
    <app-container-with-shadow>
      @for (action of infoActions; track action.title) {
        <app-container-with-arrow [routerLink]="action.routerLink">{{ action.title | translate }}</app-container-with-arrow>
      }
    </app-container-with-shadow>
  `,
  styles: `
    :host {
      display: block;
      margin: var(--space-3) 0;
    }
  `,
})
export class ActionsListComponent {
  @Input({ required: true }) infoActions: InfoAction[] = [];
}
