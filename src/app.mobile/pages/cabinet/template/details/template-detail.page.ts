import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Inject, OnDestroy, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { from, map, Subscription, switchMap } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { DocumentFormFactoryService } from 'corvane/document/document-form-factory.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { TemplateModel } from 'corvane/template/template.model';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { TemplateContainerService } from './template-container.service';
import { TemplateEditFullMobileComponent } from './template-edit-full.component';

const titles: Partial<Record<ContragentTypes, string>> = {
  [ContragentTypes.UL]: 'Рублёвый платеж',
  [ContragentTypes.TAMOZH]: 'Таможенный платеж',
  [ContragentTypes.NALOG]: 'Налоговый платеж',
};

/** A template above its form: the payment that it makes, or the template itself when that changes. */
@Component({
  selector: 'template-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, LoadStateComponent, NgComponentOutlet, TemplateEditFullMobileComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" [isForm]="true" />
      <page-content [class.head]="form">
        <kw-load-state failedText="Не удалось открыть шаблон" [loading]="!template" [failed]="hasFailed" (retry)="load()">
          @if (template) {
            <template-edit-full [Template]="template" (deleteTemplateNavigate)="toList()" />
          }
        </kw-load-state>
      </page-content>
      <ng-container *ngComponentOutlet="form" />
    </kw-content>
  `,
  styles: `
    /* The form below scrolls by itself: a long name must not hide under it. */
    .head {
      flex: none;
      padding-bottom: var(--space-2);
    }
  `,
})
export class TemplateDetailPage implements OnDestroy {
  template?: TemplateModel;
  /** Each type of payments has a form of its own. */
  form: Type<unknown> | null = null;
  hasFailed = false;

  private _loading?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _container: TemplateContainerService,
    private readonly _routing: RoutingState,
    private readonly _back: GoBackService,
    @Inject(DocumentFormFactoryService) private readonly _forms: DocumentFormFactoryService[],
  ) {
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => {
      this._loading?.unsubscribe();
      this.template = undefined;
      this.form = null;
    });
  }

  get title(): string {
    if (this._route.snapshot.data['editTemplate']) return 'Редактирование';
    return titles[this.template?.CorrType ?? ContragentTypes.FL] ?? 'Создать платёж';
  }

  /** The payment is kept while the user is elsewhere, but not for another company. */
  ionViewWillEnter(): void {
    if (!this.template) this.load();
  }

  ngOnDestroy(): void {
    this._loading?.unsubscribe();
  }

  load(): void {
    this.hasFailed = false;
    this._loading?.unsubscribe();
    this._loading = this._container
      .init(this._route.snapshot.params['id'])
      .pipe(switchMap((template) => from(this._findForm(template)).pipe(map((form) => ({ template, form })))))
      .subscribe({ next: (found) => Object.assign(this, found), error: () => (this.hasFailed = true) });
  }

  /** The template is gone: "back" finds nothing here. */
  toList(): void {
    this._routing.clearNowUrl();
    this._back.forgetCurrentRoute();
    void this._router.navigateByUrl(pageAddresses.templates, { replaceUrl: true });
  }

  /** The form reads the payment itself: what the template says of it is enough to find the form. */
  private async _findForm({ CorrType, DocModule, DocType }: TemplateModel): Promise<Type<unknown>> {
    const forms = this._forms.find(({ Types }) => Types.some((type) => type === DocType));
    if (!forms) throw ErrorModel.create('Для этого документа нет формы');
    return forms.getFormForDocument(Object.assign(new DocumentBaseModel(DocModule, DocType), { CorrType }));
  }
}
