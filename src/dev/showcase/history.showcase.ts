/*
 * Shows the history screens, filters and small history widgets side by side, each in a named
 * dev-state frame, fed with invented documents. Documents come from make, are wrapped by show into
 * list view models, and reach the item factories through the component's fields. The larger lists
 * take no inputs in the template; the stub services in the component's providers stand in for the
 * bank's answers and hand out the same payments and claims. All fixtures share one account, one
 * statement line and one date, created when the module loads. What needs a live child or a filled
 * filter is connected last, in ngOnInit.
 */
import { ChangeDetectionStrategy, Component, OnInit, ViewChild } from '@angular/core';
import { EMPTY, NEVER, of } from 'rxjs';

import { AccessControlService } from 'corvane/access-control/access-control.service';
import { AtmService } from 'corvane/atm/atm.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { StatementModel } from 'corvane/history/data/statement.model';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryFilterBarComponent } from 'corvane/history/filter/history-filter-bar.component';
import { HistoryFilterFormViewModel } from 'corvane/history/filter/history-filter-form.view-model';
import { HistoryFilterFullFormComponent } from 'corvane/history/filter/history-filter-full-form.component';
import { HistoryListFilterBarViewModel } from 'corvane/history/filter/history-list-filter-bar.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryItemDocumentFactoryComponent } from 'corvane/history/items/history-item-document-factory.component';
import { HistoryItemOrderFactoryComponent } from 'corvane/history/items/history-item-order-factory.component';
import { HistoryClaimsComponent } from 'corvane/history/lists/history-claims.component';
import { SimpleCorporateHistoryListComponent } from 'corvane/history/lists/simple-corporate-history-list.component';
import { SimpleHistoryListComponent } from 'corvane/history/lists/simple-history-list.component';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import type { PaymentFields } from 'corvane/history/view-models/history-item.view-model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CancelDocumentReceiptComponent } from 'corvane/history/widgets/cancel-document-receipt.component';
import { DeclineSignDocumentFormViewModel } from 'corvane/history/widgets/decline-sign-document-form.view-model';
import { HistoryLayoutComponent } from 'corvane/history/widgets/history-layout.component';
import { HistoryNotificationComponent, HistoryNotificationViewModel } from 'corvane/history/widgets/history-notification.component';
import { LastTransactionComponent } from 'corvane/history/widgets/last-transaction.component';
import { ProductStatementViewModel } from 'corvane/history/widgets/product-statement.view-model';
import {
  SendToEmailStatementFormViewModel,
  SendToEmailStatementMobileComponent,
} from 'corvane/history/widgets/send-to-email-statement.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { RkoService } from 'corvane/rko/rko.service';
import { SigningService } from 'corvane/signing/signing.service';
import { allKinds } from 'src/app.mobile/document-kinds';
import { DevStateComponent } from '../dev-state.component';

// Runs while the module loads, ahead of the documents built below and of any component instance,
// so the kinds are already registered when those come to use them. Keep it above the fixtures.
registerDocumentKinds(allKinds);

/**
 * The id '1' ties the fixtures together: payments refer to it through AccId, and one detail row
 * through accNumberById. The cast to never lets this partial object pass the constructor's type
 * check, so the compiler will not report a field that goes missing here.
 */
const account = new AccountModel({ id: '1', number: '40702810500000001234', currency: 'RUB', balance: '98300.00' } as never);
/**
 * Taken once at load, so the documents, the statement line and the decline stamp carry the same
 * moment. The documents hold this very Date object, not copies; changing it in place would change
 * all of them.
 */
const today = new Date();

/**
 * Limits what make accepts. Object.assign would take any property, so this type is what turns a
 * misspelt field in a fixture into a compile error; a new fixture field has to be added here
 * first.
 */
interface Made extends PaymentFields {
  Outlet?: object[];
  AmountDebit?: number;
  DebitAccCurrIso?: string;
  OfficeCode?: string;
  Title?: string;
}

/**
 * Builds a document by layering: the model's own defaults, then the common fields, then the
 * caller's fields, so a later layer wins. The status is layered the same way but separately, onto
 * the Status object that the new model already has.
 */
function make(type: DocumentTypes, fields: Made, status: object = {}): DocumentBaseModel {
  // Id is the document type, not a counter, so documents of one list stay distinct only while each
  // type occurs once in it, as in payments and claims. DocNumber is the same for all of them.
  const common = { Id: type, DocNumber: '17', DocDate: today, Actions: ['copy', 'print', 'request_cancel'] };
  // Assigning onto a real model instance, instead of spreading into a new object, keeps the
  // methods and accessors of DocumentBaseModel that the view models may call.
  const document = Object.assign(new DocumentBaseModel(DocumentModules.rozuvoz, type), common, fields);
  // Merges into the existing Status instead of replacing it, so its other members survive. With
  // declined passed in, Status goes from send to decline, the caption is replaced and SignStatus
  // is added; with nothing passed, the document stays in the send state.
  Object.assign(document.Status, { Status: DocumentStatuses.send, StatusCaption: 'Отправлен' }, status);
  return document;
}

/**
 * Passed as the third argument of make, where it overrides the default sent status.
 */
const declined = { Status: DocumentStatuses.decline, StatusCaption: 'Отклонен банком', SignStatus: DocumentSignStatuses.signed };
/**
 * Four different shapes of payment: one tied to an account with no currency code, a declined one
 * in euros, a currency purchase that has a title and a credit amount in place of Amount, and a
 * request with neither account nor currency.
 */
const payments = [
  make(DocumentTypes.doc_platpor, { AccId: '1', Amount: 18_400, Description: 'Оплата по договору № 17 за поставку и монтаж оборудования' }),
  make(
    DocumentTypes.doc_platpor_curr,
    { AccId: '1', Amount: 900, CurrCodeIso: 'EUR', Description: 'Payment under contract No. 17' },
    declined,
  ),
  make(DocumentTypes.doc_currbuy, { Title: 'Покупка валюты', AmountCredit: 900, CreditAccCurrIso: 'EUR' }),
  make(DocumentTypes.doc_payment_request_outgoing, { Amount: 5_000, Description: 'Требование по договору № 3' }),
];
/**
 * Claims carry a Title, while amount, office code and outlets appear just on the types that need
 * them. The last one has a title alone, which shows an entry with next to no data.
 */
const claims = [
  make(DocumentTypes.cash_order, { Title: 'Заявка на наличные', Amount: 120_000, CurrCodeIso: 'RUB', OfficeCode: '000111' }),
  make(DocumentTypes.acquiring_request, {
    Title: 'Заявка на эквайринг',
    Outlet: [{ Name: 'Кофейня', Address: 'Садовая, 5' }],
  }),
  make(DocumentTypes.client_request, { Title: 'Запрос в банк' }),
];

/**
 * A single transaction used in three places: inside the statement built by read, as the item
 * without a document, and as the source of the last operation.
 */
const line = new TransactionModel(account);
// Fills the model from a raw line, in which the amount and the date are text and the debit mark is
// a number. It has to run before the component is created, because the last field copies Details
// and Amount from the model.
line.fromLine({
  id: '5',
  amount: '36123.08',
  line_is_debet: 0,
  doc_date: today.toISOString(),
  line_description: 'Оплата по счёту № 457',
  line_operation_kind: '01',
});

/**
 * Wraps a document, a transaction or both, always with the shared account. Null for the document
 * gives a bare statement line, such as an operation that has no payment document behind it.
 */
const show = (document: DocumentBaseModel | null, transaction?: TransactionModel) =>
  new TransactionListItemViewModel(new TransactionItemModel(document, transaction, account));

/** The answer of the bank for a month. */
function read(documents: DocumentBaseModel[]): OperationListModel {
  // Each call builds a new statement and a new operation list, but the documents and the
  // transaction inside are the shared ones. A change made to a document by one list is therefore
  // visible in the others.
  const statement = new StatementModel(DateRangeModel.getLastMonth(), account);
  statement.Transactions = [line];
  const operations = new OperationListModel(statement.DateRange);
  // For payments the result holds four documents and one statement with a single line. The cast
  // lets an object with nothing but Documents stand in for a full document list.
  operations.setItems([{ Documents: documents } as never], documents === claims ? [] : [statement], [], [account]);
  return operations;
}

/**
 * Shortens the many constructor calls in rows; it is the class itself, not an instance.
 */
const row = HistoryItemDetailRowViewModel;

/**
 * Providers given here apply to this component and its children, so they replace the real services
 * without touching the rest of the application. A stub has just the methods listed: calling
 * another one on it throws a TypeError, so a child that starts using a new service method needs an
 * entry here. Streams made with of emit once and complete, while EMPTY completes with no value.
 */
@Component({
  selector: 'history-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CancelDocumentReceiptComponent,
    DevStateComponent,
    HistoryClaimsComponent,
    HistoryFilterBarComponent,
    HistoryFilterFullFormComponent,
    HistoryItemDetailTableComponent,
    HistoryItemDocumentFactoryComponent,
    HistoryItemOrderFactoryComponent,
    HistoryLayoutComponent,
    HistoryNotificationComponent,
    LastTransactionComponent,
    SearchFormControlComponent,
    SendToEmailStatementMobileComponent,
    SimpleCorporateHistoryListComponent,
    SimpleHistoryListComponent,
    TextFormMobileControlComponent,
  ],
  providers: [
    { provide: AccessControlService, useValue: {} },
    { provide: AtmService, useValue: { getBranchByAbsCode: () => of({ Objname: 'Офис «Тульский»' }) } },
    { provide: DictionaryService, useValue: { getDictionary: () => of([]) } },
    {
      provide: HistoryService,
      useValue: {
        // NEVER neither emits nor completes: subscribers stay subscribed and no change notice
        // arrives to make a list reload.
        onDocumentListChange: () => NEVER,
        getStatementSetup: () => of([]),
        // The list is built inside the arrow function, so each call returns its own
        // OperationListModel. Arguments are ignored, which means that choosing another period or
        // filter still yields the same operations.
        getDocumentWithStatements: () => of(read(payments)),
        // Offers the claims in two ways, directly as Documents and through getListForProducts,
        // whatever products are asked for.
        getDocumentListForIdenties: () => of([{ Documents: claims, getListForProducts: () => ({ Documents: claims }) }]),
      },
    },
    { provide: ITemplateRouteResolver, useValue: { toDetailDocument: () => undefined } },
    {
      provide: ProductService,
      useValue: { onProductChange: () => NEVER, getAccounts: () => of([account]), getList: () => of({ AllProducts: [account] }) },
    },
    { provide: RkoService, useValue: {} },
    { provide: SigningService, useValue: { getSigns: () => EMPTY, getAvailableCertificates: () => of([]) } },
  ],
  template: `
    <dev-state name="История с заголовком"><history-layout /></dev-state>
    <dev-state name="Заявки"><history-claims /></dev-state>
    <dev-state name="Таблица заявок и документов"><simple-corporate-history-list /></dev-state>
    <dev-state name="Простой список"><simple-history-list /></dev-state>
    @for (item of items; track item) {
      <dev-state [name]="item.Title"><history-item-document-factory showDetails [model]="item" /></dev-state>
    }
    @for (item of orders; track item) {
      <dev-state [name]="item.Title"><history-item-order-factory [model]="item" /></dev-state>
    }
    <dev-state name="Строки деталей"><history-item-detail-table [model]="rows" /></dev-state>
    <dev-state name="Полный фильтр"><history-filter-full-form [model]="filter" /></dev-state>
    <dev-state name="Что сейчас отобрано"><history-filter-bar [model]="bar" /></dev-state>
    <dev-state name="Счётчики"><history-notification [Model]="notification" /></dev-state>
    <dev-state name="Последняя операция"><kw-last-transaction [model]="last" /></dev-state>
    <dev-state name="Выписка на почту"><send-to-email-statement [Model]="email" /></dev-state>
    <dev-state name="Отказ от подписи"><text-control [model]="refusal.ControlsMap.reason" [form]="refusal.Form" /></dev-state>
    <dev-state name="Строки выписки с поиском">
      <search-control [model]="statement.Filter.getControl('Search')" />
      @for (day of statement.List; track day.Date) {
        <h3>{{ day.Date }}</h3>
        @for (line of day.List; track line) {
          <p>{{ line.Details }}</p>
        }
      }
    </dev-state>
    <dev-state name="Отзыв документа"><cancel-document-receipt /></dev-state>
  `,
})
export class HistoryShowcaseComponent implements OnInit {
  @ViewChild(CancelDocumentReceiptComponent, { static: true }) receipt!: CancelDocumentReceiptComponent;

  /**
   * Gives five items: the four payments, then the bare transaction. The arrow around show matters,
   * since map also passes the index, which would otherwise land in the transaction parameter.
   */
  protected readonly items = [...payments.map((document) => show(document)), show(null, line)];
  protected readonly orders = claims.map((document) => show(document));
  /**
   * Covers different kinds of row: an amount with its currency, raw phone digits, a loader with no
   * body, an account given by id instead of text, and a table whose body is again a list of rows.
   * The id '1' is that of the account which the ProductService stub returns.
   */
  protected readonly rows = [
    new row({ title: 'Сумма', type: HistoryItemDetailTypes.Money, body: { amount: 1500, currencyISO: 'RUR' } }),
    new row({ title: 'Телефон', type: HistoryItemDetailTypes.Phone, body: '79001234567' }),
    new row({ title: 'Ожидается', type: HistoryItemDetailTypes.Loader }),
    new row({ title: 'Счёт', loadExtraOptions: { accNumberById: '1' } }),
    new row({ title: 'Реквизиты', type: HistoryItemDetailTypes.Table, body: [new row({ title: 'ИНН', body: '7701234567' })] }),
  ];
  /**
   * One instance serves two frames: the full form edits it, and ngOnInit hands the same object to
   * the filter bar.
   */
  protected readonly filter = createFilter();
  protected readonly bar = new HistoryListFilterBarViewModel();
  protected readonly notification = new HistoryNotificationViewModel();
  /**
   * Details and Amount are read from the shared line when the component is created. The number is
   * written by hand to agree with the one in that line's description.
   */
  protected readonly last = { Details: line.Details, DocNumber: '457', Amount: line.Amount, Currency: 'RUB' };
  /**
   * The two operations fall on different days, so the template's outer loop over days has more
   * than one group to go through.
   */
  protected readonly statement = new ProductStatementViewModel([
    { TimeStamp: '2026-03-02', Details: 'Оплата по счёту № 457' },
    { TimeStamp: '2026-03-01', Details: 'Комиссия за ведение счёта' },
  ]);
  protected readonly refusal = new DeclineSignDocumentFormViewModel({ Id: '17' });
  protected readonly email = new SendToEmailStatementFormViewModel({ Email: '' });

  /**
   * Completes the models that could not be finished in field initialisers. The receipt exists only
   * from this point on, as it is a child found by the static query.
   */
  ngOnInit(): void {
    // The decline reason belongs to the status, so it goes through make's third argument, and the
    // sent status stays because nothing overrides it. DeclineStamp sits on the document itself and
    // is not part of Made, hence the second Object.assign.
    this.receipt.initialize(Object.assign(make(DocumentTypes.doc_platpor, {}, { DeclineInfo: 'Ошибка в сумме' }), { DeclineStamp: today }));
    this.bar.initialize(this.filter);
    // Gives the counters one document that waits for a signature and one that was declined.
    this.notification.checkSigned([{ ForSign: true }, { ForSign: false, Status: DocumentStatuses.decline }]);
  }
}

/**
 * Prepares a filter with two conditions already chosen, so that the bar has something to display.
 * The values are set after initialize, so its setup cannot overwrite them.
 */
function createFilter(): HistoryFilterFormViewModel {
  const filter = new HistoryFilterFormViewModel();
  filter.initialize();
  filter.setFormValue('AmountFrom', 1000);
  filter.setFormValue('Search', 'Ромашка');
  return filter;
}
