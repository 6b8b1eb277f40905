import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { TemplateListBaseComponent } from 'corvane/template/list/template-list-base.component';
import { TemplateItemMobileComponent } from 'src/app.mobile/custom.module/template/template-item-mobile.component';
import { TemplateListFilterFormMobileComponent } from 'src/app.mobile/custom.module/template/template-list-filter-form-mobile.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';

/** The templates that pay themselves. */
@Component({
  selector: 'template-autopay-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    RouterLink,
    TemplateItemMobileComponent,
    TemplateListFilterFormMobileComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Автоплатежи" />
      <page-content>
        <kw-load-state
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
          }
          <app-custom-button whenEmpty [routerLink]="newTemplate">{{ 'Создать шаблон' | translate }}</app-custom-button>
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    p {
      text-align: center;
    }
  `,
})
export class TemplateAutopayListMobileComponent extends TemplateListBaseComponent {
  override readonly type = 'regular';

  protected readonly newTemplate = pageAddresses.newTemplate;

  protected get hasAny(): boolean {
    return !!this.model.TemplateListFiltered.length;
  }

  protected get emptyText(): string {
    return this.model.TemplateListOriginal.length ? 'У вас пока нет автоплатежей' : 'У вас пока нет шаблонов';
  }
}
