/*
 * Shows the templates with automatic payments below a filter form, or an invitation to create a
 * template. The base class provides the model and the removal of an item, while this class names
 * the type of list and decides when the page counts as empty and what it says then. Three lists of
 * the model take part: the original one picks the wording, the filtered one decides on emptiness,
 * and TemplateList is what gets drawn.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { TemplateListBaseComponent } from 'corvane/template/list/template-list-base.component';
import { TemplateItemMobileComponent } from 'src/app.mobile/custom.module/template/template-item-mobile.component';
import { TemplateListFilterFormMobileComponent } from 'src/app.mobile/custom.module/template/template-list-filter-form-mobile.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The templates with automatic payments. */
@Component({
  selector: 'template-autopay-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    PageComponent,
    RouterLink,
    TemplateItemMobileComponent,
    TemplateListFilterFormMobileComponent,
    TranslatePipe,
  ],
  template: `
    <app-page
      title="Автоплатежи"
      skeleton="historyItem"
      failedText="Не удалось получить список шаблонов"
      [of]="templates"
      [empty]="!hasAny"
      [emptyText]="emptyText"
    >
      <template-list-filter-form [model]="model.Filter" />
      @if (model.TemplateList.length) {
        <app-container-with-shadow>
          @for (template of model.TemplateList; track template.Id) {
            <template-item ofAutopay [model]="template" (onDeleted)="hideTemplate(template)" />
          }
        </app-container-with-shadow>
      } @else {
        <p>{{ 'Шаблоны не найдены' | translate }}</p>
        <app-custom-button [routerLink]="newTemplate">{{ 'Создать шаблон' | translate }}</app-custom-button>
      }
      <app-custom-button whenEmpty [routerLink]="newTemplate">{{ 'Создать шаблон' | translate }}</app-custom-button>
    </app-page>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
      text-align: center;
    }
  `,
})
export class TemplateAutopayListMobileComponent extends TemplateListBaseComponent {
  /**
   * Assigned after the base constructor has finished, so code in that constructor can't rely on
   * this value.
   */
  override readonly type = 'regular';

  protected readonly newTemplate = pageAddresses.newTemplate;

  protected get hasAny(): boolean {
    // Looks at TemplateListFiltered, not at the list that is drawn. With 5 templates there and 0
    // in TemplateList, the page isn't empty: the filter stays visible above the message that
    // nothing was found, so the user can change it.
    return !!this.model.TemplateListFiltered.length;
  }

  protected get emptyText(): string {
    // With 3 original templates and none left in the filtered list, the text says that there are
    // no automatic payments; with 0 original ones, that there are no templates at all.
    return this.model.TemplateListOriginal.length ? 'У вас пока нет автоплатежей' : 'У вас пока нет шаблонов';
  }
}
