/*
 * Reads a template, finds the form for its document type and shows that form below the template's
 * head. Entering the page decides whether to read: the first time, or after some template has
 * changed. The reading passes the template through the shared container, then asks the form
 * factories for a component, and yields both together, so the head and the form appear at the same
 * time. A failure in either step ends in the same failed state.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Inject, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { from, map, Observable, switchMap } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentFormFactoryService } from 'corvane/document/document-form-factory.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { TemplateContainerService } from './template-container.service';
import { TemplateEditFullMobileComponent } from './template-edit-full.component';

/**
 * Kinds without an entry, FL among them, fall back to the general title.
 */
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
      <page-content [class.head]="page.value">
        <kw-load-state failedText="Не удалось открыть шаблон" [of]="page">
          @if (page.value; as shown) {
            <template-edit-full [Template]="shown.template" (deleteTemplateNavigate)="toList()" />
          }
        </kw-load-state>
      </page-content>
      <!-- A template that has changed gets a new form. -->
      @for (shown of page.value ? [page.value] : []; track shown.template) {
        <ng-container *ngComponentOutlet="shown.form" />
      }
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
export class TemplateDetailPage {
  /** The payment is kept while the user is elsewhere, as long as the template stays what it was. */
  readonly page = new Reading(() => this._read(), { isFixed: true });

  /**
   * Set by the change notice and used up on the next entry, so a change made while the page is
   * open doesn't replace the form under the user's hands.
   */
  private _hasChanged = false;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _container: TemplateContainerService,
    private readonly _ending: DocumentEndingService,
    @Inject(DocumentFormFactoryService) private readonly _forms: DocumentFormFactoryService[],
    templates: TemplateService,
  ) {
    // The notice isn't compared with the id of this template: a change of another one also causes
    // a new reading.
    templates
      .onTemplateChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this._hasChanged = true));
  }

  get title(): string {
    // The route's data decides first, so the title for editing doesn't wait for the template.
    if (this._route.snapshot.data['editTemplate']) return 'Редактирование';
    return titles[this.page.value?.template.CorrType ?? ContragentTypes.FL] ?? 'Создать платёж';
  }

  /**
   * Ionic calls this on every entry, also when it shows a page again that it has kept, which is
   * why the reading isn't started in the constructor.
   */
  ionViewWillEnter(): void {
    // A change comes first: an existing value would otherwise count as good enough and the old
    // template would stay.
    if (this._hasChanged) this.page.readAnew();
    else if (!this.page.value) this.page.read();
    // Without this reset, each later entry would read again and discard the entered payment.
    this._hasChanged = false;
  }

  /** The template is gone: "back" finds nothing here. */
  toList(): void {
    this._ending.goOn([pageAddresses.templates]);
  }

  private _read(): Observable<{ template: TemplateModel; form: Type<unknown> }> {
    // The id is taken at the moment of reading. The form is looked up only after init has
    // delivered a template.
    return this._container
      .init(this._route.snapshot.params['id'])
      .pipe(switchMap((template) => from(this._findForm(template)).pipe(map((form) => ({ template, form })))));
  }

  /** The form reads the payment itself: what the template says of it is enough to find the form. */
  private async _findForm({ CorrType, DocModule, DocType }: TemplateModel): Promise<Type<unknown>> {
    // The first factory that lists the document type wins, so the order of the factories matters
    // if two list the same type.
    const forms = this._forms.find(({ Types }) => Types.some((type) => type === DocType));
    // In an async method this rejects the promise, which from turns into an error of the reading.
    if (!forms) throw ErrorModel.create('Для этого документа нет формы');
    // A bare document with module, type and CorrType is enough for the choice; no payment data is
    // passed on.
    return forms.getFormForDocument(Object.assign(new DocumentBaseModel(DocModule, DocType), { CorrType }));
  }
}
