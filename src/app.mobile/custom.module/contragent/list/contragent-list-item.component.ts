/*
 * Shows one counterparty as a link to its page, with a menu built from the actions that came with
 * it. Setting the input turns those actions into menu items, and the template then keeps only the
 * ones that the action service offers. A chosen item goes back to the same service after a short
 * wait.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentActionService } from 'corvane/contragent/contragent-action.service';
import { ContragentActionTypes } from 'corvane/contragent/contragent-action-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentContextMenuItemViewModel } from 'corvane/contragent/list/contragent-context-menu-item.view-model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';

/** In milliseconds: the menu closes before its action shows anything. */
const closingTime = 300;

/** One counterparty of the list: a tap opens it, its menu acts on it. */
@Component({
  selector: 'contragent-list-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContentMenuComponent, ContragentNameFormatDirective, RouterLink, TranslatePipe],
  template: `
    @if (contragent) {
      <app-container-with-arrow [routerLink]="['/cabinet/contragents', contragent.Id]">
        <div class="two-lines" [contragentNameFormat]="contragent.Name"></div>
        @if (contragent.Inn && contragent.Inn !== '0') {
          <small>{{ 'ИНН' | translate }} {{ contragent.Inn }}</small>
        }
      </app-container-with-arrow>
      @if (menu.length) {
        <kw-content-menu [inversion]="true">
          @for (item of menu; track item.Action) {
            @if (actions.isOffered(item.Action, contragent)) {
              <button type="button" class="content-menu__item" (click)="selectMenu(contragent, item.Action)">
                {{ item.Title | translate }}
              </button>
            }
          }
        </kw-content-menu>
      }
    }
  `,
  styleUrl: './contragent-list-item.component.scss',
})
export class ContragentListItemComponent {
  contragent?: ContragentModel;
  /**
   * Derived from the shown counterparty and replaced together with it. It is empty when there is
   * no counterparty or it has no Actions, and then no menu is drawn.
   */
  protected menu: ContragentContextMenuItemViewModel[] = [];

  constructor(protected readonly actions: ContragentActionService) {}

  /**
   * A setter, because the menu has to be rebuilt with each new counterparty. Angular calls it when
   * the reference changes, so actions changed inside the same object do not reach the menu.
   */
  @Input('contragent') set shown(contragent: ContragentModel | undefined) {
    this.contragent = contragent;
    // The function is handed to map without its class, so it must not rely on this.
    this.menu = (contragent?.Actions ?? []).map(ContragentContextMenuItemViewModel.createModel);
  }

  /**
   * The counterparty comes as an argument and is kept by the timer's callback. The action
   * therefore concerns the one that was tapped, even if this item shows another one 300 ms later.
   */
  selectMenu(contragent: ContragentModel, action: ContragentActionTypes): void {
    setTimeout(() => this.actions.handleContragentAction(action, contragent), closingTime);
  }
}
