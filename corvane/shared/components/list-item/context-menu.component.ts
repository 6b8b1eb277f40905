/*
 * Draws a button for each action that the opener hands over through `initialize`. A click sends
 * the action to `submit` and then ends the menu through `cancel`, so the opener hears both, in
 * this order.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { ListItemComponent } from './list-item.component';

/**
 * Both texts pass through the translation, so they may be keys. The chosen object itself is handed
 * back, and the opener can compare it by identity.
 */
export interface ContextMenuItem {
  Title: string;
  Description?: string;
  /** The CSS class that draws the icon. */
  CssClass?: string;
}

/** Actions to choose from, as the content of a modal. `submit` emits the chosen action, and the menu closes. */
@Component({
  selector: 'context-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ListItemComponent, TranslatePipe],
  template: `
    @for (item of items; track item) {
      <button type="button" (click)="choose(item)">
        <list-item [last]="$last" [cssClassIcon]="item.CssClass">
          <span caption>{{ item.Title | translate }}</span>
          @if (item.Description) {
            <span description>{{ item.Description | translate }}</span>
          }
        </list-item>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: block;
      width: 100%;
      padding: 0 var(--page-padding);
    }

    button:active {
      background: var(--surface-pressed);
    }
  `,
})
export class ContextMenuComponent extends ModalBaseComponent {
  /**
   * Empty until `initialize` is called, and the menu then shows no buttons.
   */
  items: ContextMenuItem[] = [];

  override initialize(items: ContextMenuItem[]): void {
    this.items = items;
  }

  choose(item: ContextMenuItem): void {
    // The choice goes first: a listener that stops at `cancel` would otherwise miss it.
    this.submit.next(item);
    this.cancel.next(undefined);
  }
}
