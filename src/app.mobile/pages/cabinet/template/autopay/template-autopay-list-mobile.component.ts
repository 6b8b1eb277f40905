import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { TemplateListViewModel } from 'corvane/template/list/template-list.view-model';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { TemplateItemMobileComponent } from 'src/app.mobile/custom.module/template/template-item-mobile.component';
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
    SearchFormControlComponent,
    TemplateItemMobileComponent,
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
          <search-control [model]="model.Filter.ControlsMap.Search" [form]="model.Filter.Form" />
          @if (model.TemplateList.length) {
            <app-container-with-shadow>
              @for (template of model.TemplateList; track template.Id) {
                <template-item ofAutopay [model]="template" (onDeleted)="hideTemplate(template)" />
              }
            </app-container-with-shadow>
          } @else {
            <p>{{ model.SearchError | translate }}</p>
          }
          <app-custom-button whenEmpty [routerLink]="newTemplate">{{ 'Создать шаблон' | translate }}</app-custom-button>
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    search-control {
      display: block;
      margin-bottom: var(--space-4);
    }

    p {
      text-align: center;
    }
  `,
})
export class TemplateAutopayListMobileComponent implements OnDestroy {
  protected readonly model = new TemplateListViewModel([], null, 'regular');
  protected readonly newTemplate = pageAddresses.newTemplate;
  protected readonly templates = new Reading(() => this._templates.getList(), { show: (list) => this.model.setList(list) });

  constructor(private readonly _templates: TemplateService) {
    this.model.initFilter();
  }

  protected get hasAny(): boolean {
    return !!this.model.TemplateListFiltered.length;
  }

  protected get emptyText(): string {
    return this.model.TemplateListOriginal.length ? 'У вас пока нет автоплатежей' : 'У вас пока нет шаблонов';
  }

  ionViewWillEnter(): void {
    this.templates.resume();
  }

  ionViewWillLeave(): void {
    this.templates.end();
  }

  ngOnDestroy(): void {
    this.model.Filter.unsubscribeFromChanges();
  }

  /** It is gone before the list has been read again. */
  protected hideTemplate(template: TemplateModel): void {
    this.model.setList(this.model.TemplateListOriginal.filter((other) => other !== template));
  }
}
