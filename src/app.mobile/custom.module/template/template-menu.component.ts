import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { TemplateItemBaseComponent } from './template-item-base.component';

/** The menu of a template, in lists and on its page. */
@Component({
  selector: 'template-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, TranslatePipe],
  template: `
    <kw-content-menu [inversion]="true">
      @for (action of model.ActionsCorporate; track action.Action) {
        @if (!action.Disabled) {
          <button type="button" class="content-menu__item" (click)="toAction(action.Action)">{{ action.Title | translate }}</button>
        }
      }
    </kw-content-menu>
  `,
})
export class TemplateMenuComponent extends TemplateItemBaseComponent {}
