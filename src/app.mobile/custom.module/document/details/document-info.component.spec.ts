/*
 * Runs the details page against stubbed services and checks the text it renders and the requests
 * it makes. `create` builds a document, a product list and the providers from a `Setup`, and
 * returns the page together with `read`, which waits for pending work and gives back the rendered
 * text. A test enters the page itself through `ionViewWillEnter`, so whatever the page should find
 * has to be in place before that call. The mocks, the `answers` subject and the last `question`
 * are shared by the whole suite.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY, NEVER, Observable, of, Subject, take, throwError } from 'rxjs';

import { goElsewhere } from 'corvane/core/application/back/open-page.testing';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Question } from 'corvane/core/modals/question';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { PaymentFields } from 'corvane/history/view-models/history-item.view-model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ListProductModel } from 'corvane/products/core/models/list-product.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { SigningService } from 'corvane/signing/signing.service';
import { DocumentActionService } from './document-action.service';
import { DocumentInfoComponent } from './document-info.component';
import { DocumentsContainerService, statementLine } from './documents-container.service';
import { HistoryDetailsActionsService } from './history-details-actions.service';

/**
 * What a test changes about the default, which is a sent rouble payment order with an account, no
 * files and no signature status of its own.
 */
interface Setup {
  type?: DocumentTypes;
  /**
   * Assigned last to the document, so these also win over the default Id and Actions.
   */
  fields?: PaymentFields;
  /**
   * Merged over the default status: `{ SignStatus }` alone leaves the document sent, while `{
   * Status }` replaces that.
   */
  status?: object;
  /**
   * Has an effect only if the page asks for the signatures, which it does for a signed or
   * partially signed document.
   */
  signValid?: boolean;
  /**
   * An observable and not a plain list, so that a case can let the request fail.
   */
  files?: Observable<object[]>;
  /**
   * Leaves `docType` out of the route parameters, which is how the page recognises a statement
   * line.
   */
  isLine?: boolean;
  queryParams?: object;
}

describe('the details of a document', () => {
  // `run` returns the work untouched, so the page's own subscription starts the request, and
  // `isRunning` lets a deletion begin at any time.
  const actions = {
    toAction: vi.fn(),
    isRunning: () => false,
    run: (_: unknown, work: Observable<unknown>) => work,
  };
  // Both parameters are typed so that a test can read from `mock.calls` whether the cache was
  // allowed.
  const getDocument = vi.fn<(identity: object, useCache: boolean) => Observable<DocumentBaseModel>>();
  const deleteDocument = vi.fn<() => Observable<undefined>>();
  const getStatementLineById = vi.fn<(id: string) => Observable<TransactionModel>>();
  const goBack = vi.fn();
  // A subject lets a test check what has happened while the question is still open, and answer it
  // afterwards.
  const answers = new Subject<boolean>();
  let question: string | undefined;

  function create({
    type = DocumentTypes.doc_platpor,
    fields = {},
    status = {},
    signValid = true,
    files = of([]),
    isLine = false,
    queryParams = {},
  }: Setup = {}) {
    // The mocks outlive a test, so calls counted earlier would spoil checks such as
    // `not.toHaveBeenCalled`. This clears the calls but not the return values, and therefore
    // `getDocument` gets its answer anew below.
    vi.clearAllMocks();
    const document = Object.assign(new DocumentBaseModel(DocumentModules.rozuvoz, type), { Id: '7', Actions: ['delete', 'print'] }, fields);
    Object.assign(document.Status, { Status: DocumentStatuses.send, ...status });
    getDocument.mockReturnValue(of(document));
    const products = new ListProductModel();
    // The account's last four digits are the `*1234` that the tests look for, and the credit's
    // number is what `CreditContractNum` refers to.
    Object.assign(products, {
      Accounts: [{ Id: '1', Number: '40702810000000001234', ProductType: ProductTypes.Account }],
      Credits: [{ Number: 'К-5' }],
    });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        DocumentsContainerService,
        {
          provide: ActivatedRoute,
          useValue: { snapshot: { params: isLine ? { docId: '7' } : { docModule: 'rozuvoz', docType: type, docId: '7' }, queryParams } },
        },
        { provide: DictionaryService, useValue: { getDictionary: () => of([{ Code: '276', IntName: 'Germany' }]) } },
        { provide: DocumentActionService, useValue: actions },
        { provide: DocumentService, useValue: { getAttachFiles: () => files } },
        { provide: FileShareService, useValue: {} },
        { provide: RoutingState, useValue: { toBack: goBack } },
        { provide: HistoryDetailsActionsService, useValue: { filterActions: async () => undefined } },
        { provide: HistoryCorporateService, useValue: { getDocument, deleteDocument, getStatementLineById } },
        {
          provide: IModalService,
          useValue: {
            // `take(1)` ends the question with its first answer, as one subject serves the whole
            // suite.
            ask: ({ text }: Question) => {
              question = text;
              return answers.pipe(take(1));
            },
          },
        },
        { provide: ProductService, useValue: { getProductListSeparately: () => of(products) } },
        { provide: Router, useValue: { url: '', events: NEVER, navigateByUrl: vi.fn() } },
        {
          provide: SigningService,
          useValue: { checkPartialSigns: () => EMPTY, getSigns: () => of([{ SubjectName: 'Анна', SignValid: signValid }]) },
        },
      ],
    });
    const fixture = TestBed.createComponent(DocumentInfoComponent);
    const read = async () => {
      // `filterActions` is asynchronous even when stubbed, so the item arrives some microtasks
      // after the page is entered. A timer runs after all of these, and only then is there
      // something to render.
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
      // Line breaks and indents of the template become single spaces, without which a caption and
      // its value, as in `БИК Банка 044525000`, wouldn't match as one string.
      return (fixture.nativeElement as HTMLElement).textContent?.replace(/\s+/g, ' ') ?? '';
    };
    return { page: fixture.componentInstance, read };
  }

  // Sets no signatures, only the status, so `loadSigns` has to ask the stubbed signing service for
  // them.
  const signed = { SignStatus: DocumentSignStatuses.signed };
  // Each row holds a title, the setup, the texts that must appear and those that must not. In the
  // currency row there is no BIC, so the SWIFT captions are chosen, and code 276 is looked up in
  // the dictionary stub to give Germany. The two rows with failing files differ in the error
  // alone: an empty `ErrorModel` counts as no answer and shows a message, one created with a text
  // counts as a refusal and shows nothing.
  it.each<[string, Setup, string[], string[]]>([
    [
      'a rouble payment',
      { fields: { CorrBankBik: '044525000', CorrAccNumber: '408' } },
      ['БИК Банка 044525000', 'Расчетный счет 408'],
      ['Страна', 'Причина'],
    ],
    [
      'a currency payment to a bank without a BIC',
      { type: DocumentTypes.doc_platpor_curr, fields: { CorrBankSwift: 'COBADEFF', CorrAccNumber: 'DE89', CorrCountryCode: '276' } },
      ['Код SWIFT COBADEFF', 'Номер счёта или IBAN DE89', 'Страна Germany'],
      ['БИК'],
    ],
    [
      'a card transfer',
      {
        type: DocumentTypes.card_b2c_transfer,
        fields: { CardNumber: '4000000000001234', CardReceiverMask: '5100 **** 9876', FeeAmount: 60 },
      },
      ['Карта отправителя *1234', 'Карта получателя 5100 **** 9876', '60,00 ₽'],
      ['БИК'],
    ],
    ['a faster payment', { type: DocumentTypes.incoming_sbp_transfers_b2b }, ['Перевод через СБП'], []],
    ['a refusal with its reason', { status: { Status: DocumentStatuses.decline, DeclineInfo: 'Нет денег' } }, ['Причина: Нет денег'], []],
    ['a refusal without one', { status: { Status: DocumentStatuses.decline } }, [], ['Причина']],
    ['a valid signature', { status: signed }, ['Электронная подпись верна'], []],
    ['a signature that is not valid', { status: signed, signValid: false }, ['подпись не подтверждена'], ['Электронная подпись верна']],
    ['no signature where there is none', {}, [], ['Электронная подпись верна']],
    ['the account', { fields: { AccId: 1 } }, ['Со счёта *1234'], []],
    ['that the files are unknown', { files: throwError(() => new ErrorModel()) }, ['Не удалось загрузить файлы'], []],
    ['nothing of files that the bank refuses', { files: throwError(() => ErrorModel.create('Нельзя')) }, [], ['файлы']],
  ])('show %s', async (_, setup, shown, hidden) => {
    const { page, read } = create(setup);
    page.ionViewWillEnter();
    const text = await read();
    for (const part of shown) expect(text).toContain(part);
    for (const part of hidden) expect(text).not.toContain(part);
  });

  it('show the credit that pays instead of the account', async () => {
    // Both references lead to a product in the list, so the result shows which of them wins.
    const { page, read } = create({ fields: { AccId: 1, CreditContractNum: 'К-5' } });
    page.ionViewWillEnter();
    await read();
    expect(page.Model?.Product?.Number).toBe('К-5');
  });

  // Counts three readings: the one that fails, the retry, and the second visit. Each must pass
  // `false` for the cache.
  it('are read again at every visit, and after a failure when the user tries again', async () => {
    const { page, read } = create();
    // Used up by the first reading. The retry then gets the document that `create` has set.
    getDocument.mockReturnValueOnce(throwError(() => new ErrorModel()));
    page.ionViewWillEnter();
    expect(await read()).toContain('Банк не ответил');
    // Reads again without leaving the page, as a retry does.
    page.initialize();
    expect(await read()).toContain('Платёжное поручение');
    page.ionViewWillLeave();
    page.ionViewWillEnter();
    expect(getDocument.mock.calls.map(([, useCache]) => useCache)).toEqual([false, false, false]);
  });

  // A line without an Id, as the page sets that from the address when the bank returns one. The
  // account number equals that of the account in the product list, so the page can find the
  // product.
  const createLine = (Details: string) =>
    Object.assign(new TransactionModel(), { Details, Amount: 90, CharType: CharTypes.Debet, OwnerAccountNumber: '40702810000000001234' });

  it('of a statement line are taken from the list', async () => {
    const { page, read } = create({ isLine: true });
    const line = Object.assign(createLine('Комиссия банка'), { Id: '7' });
    // The page gets this same container instance and looks into it on entering, so the line has to
    // be stored first. Its Id 7 matches the `docId` of the address.
    TestBed.inject(DocumentsContainerService).setModel(
      statementLine,
      new TransactionListItemViewModel(new TransactionItemModel(null, line)),
    );
    page.ionViewWillEnter();
    expect(await read()).toContain('Комиссия банка');
    // Neither the document nor the line may be requested when the list has already passed the
    // line.
    expect([getDocument.mock.calls, getStatementLineById.mock.calls]).toEqual([[], []]);
  });

  it('of a statement line are read from the bank if the list has passed another one', async () => {
    const { page, read } = create({ isLine: true });
    // Id 6 differs from the 7 in the address, so the page must not show this line.
    const other = Object.assign(createLine('Аренда'), { Id: '6' });
    TestBed.inject(DocumentsContainerService).setModel(
      statementLine,
      new TransactionListItemViewModel(new TransactionItemModel(null, other)),
    );
    getStatementLineById.mockReturnValue(of(createLine('Комиссия банка')));
    page.ionViewWillEnter();
    // The product comes before the description. `.*` can reach from one to the other because
    // `read` has removed the line breaks.
    expect(await read()).toMatch(/Со счёта \*1234.*Комиссия банка/);
    expect(getStatementLineById).toHaveBeenCalledWith('7');
  });

  it('delete a document only when the user agrees', async () => {
    const { page, read } = create({ fields: { Description: 'Аренда <b>' } });
    page.ionViewWillEnter();
    await read();
    // Actions other than deletion go straight to the service, without a question.
    page.confirmAction(page.Model!, 'print');
    expect(actions.toAction).toHaveBeenCalledWith(page.Model, 'print');
    page.confirmAction(page.Model!, 'delete');
    // The description is part of the question, and its tags must arrive there escaped.
    expect(question).toBe('Вы действительно хотите удалить документ Аренда &lt;b&gt;?');
    expect(deleteDocument).not.toHaveBeenCalled();
    // Stays open, so the test decides when the bank confirms and where the user is at that moment.
    const deletion = new Subject<undefined>();
    deleteDocument.mockReturnValue(deletion);
    answers.next(true);
    expect(deleteDocument).toHaveBeenCalledWith('7');
    // A user who has gone to another page stays there.
    const comeBack = goElsewhere();
    deletion.next(undefined);
    expect(goBack).not.toHaveBeenCalled();
    comeBack();
    // `next` doesn't complete the subject, so the same subscription receives a second
    // confirmation, now with the user back on the page.
    deletion.next(undefined);
    // The address has no `showSuccess`, so the page returns by `toBack` and not to the history.
    expect(goBack).toHaveBeenCalledOnce();
  });
});
