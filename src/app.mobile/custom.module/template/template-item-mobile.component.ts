/*
 * Draws one row of a template list: a button with the icon, the name and, if there is one, the
 * balance, and beside it the menu with further actions. The model, the opening of the details and
 * the deletion event are inherited from the base class, which the menu extends as well. The row
 * hands its own model to the menu and passes the menu's deletion event on to the list around it.
 * The menu stands next to the button and not inside it, so a tap on an action doesn't also open
 * the template.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { TemplateStatus } from 'corvane/template/template.model';
import { getTemplateIcon } from './template-icon';
import { TemplateItemBaseComponent } from './template-item-base.component';
import { TemplateMenuComponent } from './template-menu.component';

/** A template in a list: a tap opens it, the menu has the other actions. */
@Component({
  selector: 'template-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, MoneyComponent, TemplateMenuComponent, TranslatePipe],
  template: `
    <button type="button" class="template" (click)="toDetail()">
      <app-custom-icon color="var(--brand)" width="24" height="24" [name]="getIcon(model)" />
      <span class="name">
        {{ model.Info }}
        @if (model.IsPlanned && !ofAutopay) {
          <small>{{ 'Автоплатеж' | translate }}</small>
        }
        @if (hasError) {
          <small class="failure">{{ model.ErrorMessage || 'Больше нельзя оплатить' | translate }}</small>
        }
      </span>
      @if (model.Balance) {
        <kw-money [amount]="model.Balance" [currency]="model.Currency" />
      }
    </button>
    <template-menu [model]="model" (onDeleted)="onDeleted.emit()" />
  `,
  styleUrl: './template-item-mobile.component.scss',
})
export class TemplateItemMobileComponent extends TemplateItemBaseComponent {
  /** The list shows only templates of automatic payments. */
  @Input({ transform: booleanAttribute }) ofAutopay = false;

  /**
   * Angular templates can call only members of the component, so the imported function is held in
   * a field.
   */
  protected readonly getIcon = getTemplateIcon;

  /**
   * Decides whether the failure line appears under the name. An empty or absent ErrorMessage is
   * replaced there by a fixed text, and the pipe translates whichever of the two is chosen.
   */
  protected get hasError(): boolean {
    return this.model.Status === TemplateStatus.error;
  }
}
