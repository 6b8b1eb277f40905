import { Directive, Inject, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { from, map, Observable, switchMap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentFormFactoryService } from 'corvane/document/document-form-factory.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { TemplateContainerService } from './template-container.service';

/** The base of a template's pages with the form that pays from it or changes it. */
@Directive()
export abstract class TemplateDetailsFormBaseComponent {
  readonly isChanging: boolean = false;
  /** Fixed: the entered payment is kept while the user is on another page, unless the template changes. */
  readonly reading = new Reading(() => this._read(), { isFixed: true });

  private readonly _page = new OpenPage();
  private _hasChanged = false;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _container: TemplateContainerService,
    private readonly _ending: DocumentEndingService,
    @Inject(DocumentFormFactoryService) private readonly _forms: DocumentFormFactoryService[],
    templates: TemplateService,
  ) {
    templates
      .onTemplateChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this._hasChanged = true));
  }

  ionViewWillEnter(): void {
    if (this._hasChanged) this.reading.readAnew();
    else if (!this.reading.value) this.reading.read();
    this._hasChanged = false;
  }

  /** Leaves the page of a deleted template, so that "back" doesn't lead here. */
  toList(): void {
    this._ending.goOn(this._page, [pageAddresses.templates]);
  }

  private _read(): Observable<{ template: TemplateModel; form: Type<unknown> }> {
    return this._container
      .init(this._route.snapshot.params['id'])
      .pipe(switchMap((template) => from(this._findForm(template)).pipe(map((form) => ({ template, form })))));
  }

  /** The template has enough data to choose the form; the form then reads the payment itself. */
  private async _findForm({ CorrType, DocModule, DocType }: TemplateModel): Promise<Type<unknown>> {
    const forms = this._forms.find(({ Types }) => Types.some((type) => type === DocType));
    if (!forms) throw ErrorModel.create('Для этого документа нет формы');
    return forms.getFormForDocument(Object.assign(new DocumentBaseModel(DocModule, DocType), { CorrType }));
  }
}
