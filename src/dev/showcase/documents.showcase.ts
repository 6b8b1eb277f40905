/*
 * Shows a details page for each sample document and a set of form buttons in three states, with
 * constants and stubs in place of the services. The documents array and the route snapshot are
 * shared at module level. Once the views exist, the component goes through the pages in order,
 * writes the matching document's identifiers into the snapshot and starts that page by hand.
 * HistoryCorporateService then finds the document by the Id it is asked for.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, QueryList, ViewChildren } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, NEVER, of } from 'rxjs';

import { RoutingState } from 'corvane/core/application/back/routing-state';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { PaymentFields } from 'corvane/history/view-models/history-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ListProductModel } from 'corvane/products/core/models/list-product.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { SigningService } from 'corvane/signing/signing.service';
import { DocumentActionService } from 'src/app.mobile/custom.module/document/details/document-action.service';
import { DocumentInfoComponent } from 'src/app.mobile/custom.module/document/details/document-info.component';
import { DocumentsContainerService } from 'src/app.mobile/custom.module/document/details/documents-container.service';
import { HistoryDetailsActionsService } from 'src/app.mobile/custom.module/document/details/history-details-actions.service';
import { DevStateComponent } from '../dev-state.component';

/**
 * The type doubles as the Id. Both the template's track expression and the getDocument stub rely
 * on Id alone, so two samples of one type would collide: find() would return the first for both
 * pages.
 */
function make(type: DocumentTypes, fields: PaymentFields, status: object, actions: string[]): DocumentBaseModel {
  // Months count from zero in Date, so 4 is May and the document is dated 12 May 2026.
  const common = { Id: type, DocNumber: '17', DocDate: new Date(2026, 4, 12), Actions: actions };
  const document = Object.assign(new DocumentBaseModel(DocumentModules.rozuvoz, type), common, fields);
  // Merges into the Status object that the new model already has, so its class and the properties
  // not listed in the sample stay. Assigning the plain object instead would lose them.
  Object.assign(document.Status, status);
  return document;
}

/**
 * The order here is the order of the pages on screen and of the indexes used in ngAfterViewInit.
 * The samples cover opposite cases: a signed document that was declined with a reason, and a new
 * unsigned one with a longer list of actions.
 */
const documents = [
  make(
    DocumentTypes.doc_platpor_curr,
    {
      AccId: '1',
      Amount: 12_500.5,
      CorrAccNumber: 'DE89370400440532013000',
      CorrBankSwift: 'COBADEFFXXX',
      CorrCountryCode: '276',
      CurrCodeIso: 'EUR',
      Description: 'Payment under contract No. 17 dated 12.03.2026 for equipment',
    },
    { Status: DocumentStatuses.decline, SignStatus: DocumentSignStatuses.signed, DeclineInfo: 'Не совпадает номер контракта' },
    ['copy', 'print'],
  ),
  make(
    DocumentTypes.outgoing_sbp_transfers_b2b,
    { AccId: '1', Amount: 3_000, CorrBankBik: '044525000', CorrInn: '7701234567', CurrCodeIso: 'RUB', Description: 'За аренду зала' },
    { Status: DocumentStatuses.new, SignStatus: DocumentSignStatuses.not_signed },
    ['sign_and_send', 'sign_on_client', 'copy', 'print', 'update', 'delete'],
  ),
];
const files = [
  { id: 1, fileName: 'Contract 17.pdf' },
  { id: 2, fileName: 'Invoice 204.pdf' },
];
const signature = { SubjectName: 'Кравцова Анна Сергеевна', CreateStamp: '12.05.2026', SignValid: true };
const products = new ListProductModel();
// Id '1' is the AccId of both samples, so they refer to this account. A sample with another AccId
// needs its own entry here.
products.Accounts = [Object.assign(new AccountModel(), { Id: '1', Number: '40702978500000001234', Currency: 'EUR' })];
/**
 * One object serves as the route snapshot of every page. Its params property is replaced later,
 * and the ActivatedRoute stub sees that because it holds a reference to this same object.
 */
const snapshot = { params: {}, queryParams: {} };

@Component({
  selector: 'documents-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DetailsActionMobileComponent, DevStateComponent, DocumentInfoComponent],
  providers: [
    DocumentsContainerService,
    { provide: ActivatedRoute, useValue: { snapshot } },
    { provide: DictionaryService, useValue: { getDictionary: () => of([{ Code: '276', IntName: 'Germany' }]) } },
    { provide: DocumentActionService, useValue: { ActionCallback: NEVER, isRunning: () => false, toAction: () => undefined } },
    { provide: DocumentService, useValue: { getAttachFiles: () => of(files) } },
    { provide: RoutingState, useValue: { toBack: () => undefined } },
    { provide: HistoryDetailsActionsService, useValue: { filterActions: async () => undefined } },
    {
      provide: HistoryCorporateService,
      useValue: { getDocument: ({ Id }: DocumentReference) => of(documents.find((one) => one.Id === Id)) },
    },
    { provide: ProductService, useValue: { getProductListSeparately: () => of(products) } },
    { provide: SigningService, useValue: { checkPartialSigns: () => EMPTY, getSigns: () => of([signature]) } },
  ],
  template: `
    @for (document of documents; track document.Id) {
      <dev-state [name]="document.DocType!"><document-info class="page" /></dev-state>
    }
    <dev-state name="Кнопки формы"><details-action [model]="buttons" /></dev-state>
    <dev-state name="Действие выполняется"><details-action loading [model]="buttons" /></dev-state>
    <dev-state name="Форма не заполнена"><details-action class="is-disabled" [model]="buttons" /></dev-state>
  `,
  styles: `
    .page {
      height: 980px;
    }
  `,
})
export class DocumentsShowcaseComponent implements AfterViewInit {
  /**
   * Filled by Angular only when the view has been created, in template order. The details-action
   * blocks are of another type, so they do not shift the indexes.
   */
  @ViewChildren(DocumentInfoComponent) protected pages!: QueryList<DocumentInfoComponent>;

  protected readonly documents = documents;
  /**
   * The same three view models are bound to all three button blocks, so a change made to one of
   * them would show in each block. The blocks differ only in the loading attribute and the
   * is-disabled class.
   */
  protected readonly buttons = [
    new ButtonViewModel('save_and_sign', 'Подписать и отправить', 1, undefined, false, 3),
    new ButtonViewModel('only_save', 'Сохранить', 2),
    new ButtonViewModel('create_template', 'Создать шаблон', 3, undefined, true),
  ];

  /**
   * ionViewWillEnter is normally called by Ionic's router outlet. These pages are placed directly
   * in a template, so the call has to be made here, and not earlier, as the pages query is still
   * empty in the constructor.
   */
  ngAfterViewInit(): void {
    this.pages.forEach((page, index) => {
      const { DocModule, DocType, Id } = documents[index];
      // Must be set before the page is entered. The next turn of the loop replaces params, so they
      // belong to this page only during the synchronous part of ionViewWillEnter; read later, they
      // would be those of the last document.
      snapshot.params = { docModule: DocModule, docType: DocType, docId: Id };
      page.ionViewWillEnter();
    });
  }
}
