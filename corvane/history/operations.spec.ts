/*
 * Checks how the documents and statement lines of a period become one list of operations: a
 * document and a line that belong together count once, and what finds no partner stays as an item
 * of its own. Some tests read through `HistoryService` with prepared answers; others give models
 * straight to `TransactionItemModel.mergeItemsUseId`, to choose products and currencies freely.
 * Results are mostly compared as pairs of ids, in which the missing half is undefined or empty.
 * The last two tests read twice, to see what the first reading leaves in the cache.
 */
import { firstValueFrom, of, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DataService } from 'corvane/core/storage/data.service';
import { CurrencyExchangeDocumentBaseModel } from 'corvane/currency-exchange/orders/currency-exchange-document-base.model';
import type { ExchangeOrderDto } from 'corvane/currency-exchange/orders/exchange-order.dto';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import type { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import type { CardTransferDto } from 'corvane/payment-order/card/card-transfer.dto';
import { DocumentCorporateCardB2CTransferModel } from 'corvane/payment-order/card/document-corporate-card-b2c-transfer.model';
import { DocumentPaymentOrderCurrModel } from 'corvane/payment-order-curr/document-payment-order-curr.model';
import type { PaymentOrderCurrDto } from 'corvane/payment-order-curr/payment-order-curr.dto';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import type { StatementDto } from './data/statement.dto';
import type { StatementLineDto } from './data/transaction.dto';
import { TransactionModel } from './data/transaction.model';
import { HistoryService } from './history.service';
import { HistoryModuleOptions } from './options/history-module.options';
import { TransactionItemModel } from './view-models/transaction-item.model';

/**
 * One table mixes payments abroad, exchanges and card transfers, so a row may use the fields of
 * all three.
 */
type TransferFields = PaymentOrderCurrDto & ExchangeOrderDto & CardTransferDto;

describe('the operations of a period', () => {
  // `payment` and `line` build or name the same numbers, such as `40702-own`; a change of the
  // pattern here has to be made there too.
  const accounts = ['own', 'second'].map((id) => Object.assign(new AccountModel(), { Id: id, Number: `40702-${id}`, Currency: 'RUB' }));
  const identity = (type: DocumentTypes) => new DocumentIdentity(DocumentModules.rozuvoz, type);
  const payments = identity(DocumentTypes.doc_platpor);
  const transfers = identity(DocumentTypes.doc_platpor_curr);
  // Months count from 0, so this is 1 January to 20 March: three parts when the period is split by
  // month.
  const year = new DateRangeModel({ from: new Date(2026, 0, 1), to: new Date(2026, 2, 20) });

  const payment = (id: string, docNumber: string, amount: number): DocumentBaseDto & { amount: number; accNumber: string } => ({
    id,
    docModule: 'rozuvoz',
    docType: 'doc_platpor',
    docNumber,
    amount,
    accNumber: '40702-own',
  });
  // By default an outgoing line of 100 to a payee outside the company; `more` comes last and
  // overrides this.
  const line = (id: string, account: string, more: Partial<StatementLineDto>): StatementLineDto => ({
    id,
    amount: 100,
    line_is_debet: 1,
    acc_number: `40702-${account}`,
    corr_acc_number: '40702-other',
    ...more,
  });
  // The turnovers are strings, so joining parts has to turn them into numbers: three times '10'
  // must give 30.
  const statement = (account: string, lines: StatementLineDto[], more: Partial<StatementDto> = {}) =>
    ({ id: account, acc_id: account, head_credit_turnover: '10', head_debet_turnover: '5', lines, ...more }) as StatementDto;

  /** Answers requests for documents by type, and those for statements by the first day. */
  const createHistory = (answer: (params: Record<string, string>) => unknown) => {
    const asked = vi.fn();
    // The address is ignored, so a test tells the requests apart by their parameters:
    // `acc_id_list` or `begin_date` marks one for statements.
    const getLocked = (_url: string, { params }: { params: Record<string, string> }) => {
      asked(params);
      const data = answer(params);
      // A test returns an `ErrorModel` to let a request fail; it arrives as an error of the
      // stream, not as data.
      return data instanceof ErrorModel ? throwError(() => data) : of({ Data: data });
    };
    // Makes a payment order whatever `docType` says, which is enough as the answers here contain
    // just `doc_platpor`.
    const createDocumentFromDto = (dto: DocumentBaseDto) => {
      const document = new DocumentPaymentOrderModel();
      document.fromDto(dto);
      return document;
    };
    const history = new HistoryService(
      { getLocked } as never,
      { createDocumentFromDto } as never,
      new DataService(new GlobalEventService()),
      {} as never,
      {} as never,
    );
    return { history, asked };
  };

  // The options are shared by the whole module, so the split that one test turns on would last
  // into the tests after it.
  afterEach(() => HistoryModuleOptions.setOptions({ basic: { periodSplit: false } }));

  it('combines each document with its statement line, and loses neither documents nor lines', async () => {
    // Number and sum equal those of the two payments after it; its status 'new' has to keep the
    // lines away.
    const draft = { ...payment('0', '7', 100), status: 'new' };
    const documents = [draft, payment('1', '7', 100), payment('2', '7', 100), payment('3', '8', 50)];
    const lines = [
      line('a', 'own', { doc_number: '7' }),
      // Another system's id of the document.
      line('b', 'own', { doc_number: '7', ext_doc_id: 'ABS2' }),
      line('c', 'own', { doc_number: '9', ext_doc_id: '3', amount: 50 }),
      // The incoming side of the same transfer, and another payment with the same number.
      line('d', 'second', { doc_number: '9', ext_doc_id: '3', amount: 50, line_is_debet: 0 }),
      line('e', 'own', { doc_number: '7', line_is_debet: 0 }),
    ];
    const { history } = createHistory((params) =>
      'acc_id_list' in params
        ? { statement: [statement('own', lines.slice(0, 3)), statement('second', lines.slice(3))] }
        : { document: documents },
    );
    const options = { account: accounts, docIdentity: payments, dateRange: year, productAll: accounts };
    const { Items } = await firstValueFrom(history.getDocumentWithStatements(options));

    // Both ids are written together: '3c' is a pair, '0' a document alone and 'd' a line alone.
    // Document 3 gets line c by `ext_doc_id`, although their numbers are 8 and 9.
    const pairs = Items.map(({ Document, Transaction }) => `${Document?.Id ?? ''}${Transaction?.Id ?? ''}`);
    expect(pairs.sort()).toEqual(['0', '1a', '2b', '3c', 'd', 'e']);
  });

  // The last two columns override the fields of the document and of its line. The line's
  // `ext_doc_id` is 'ABS1' and the document's id '1', so the pair has to be found by other fields.
  // In the second row even the sums differ, 100 and 14.2, because the payment is in CNY and the
  // account in USD.
  it.each<[string, DocumentTransferBaseModel, TransferFields, Partial<StatementLineDto>]>([
    ['a payment abroad', new DocumentPaymentOrderCurrModel(), { accId: 'usd', currCodeIso: 'USD' }, {}],
    ['a payment in another currency', new DocumentPaymentOrderCurrModel(), { accId: 'usd', currCodeIso: 'CNY' }, { amount: 14.2 }],
    [
      'an exchange at a later rate',
      new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currsell),
      { accId: 'usd', creditAccId: 'card', amountCredit: 100 },
      { corr_acc_number: '40702-card' },
    ],
    [
      'a transfer from a card',
      new DocumentCorporateCardB2CTransferModel(),
      { cardId: '7' },
      { acc_number: '40702-card', corr_acc_number: '' },
    ],
  ])('shows %s once, though its line has another id', (_, document, fields, own) => {
    // `IsCorp` marks the account of the corporate card. No `Cards` are given, so the id '7' of the
    // transfer's card leads to no product.
    const products = ['usd', 'card'].map((id) => {
      const more = { Id: id, Number: `40702-${id}`, Currency: id === 'usd' ? 'USD' : 'RUB', IsCorp: id === 'card' };
      return Object.assign(new AccountModel(), more);
    });
    document.fromDto({
      id: '1',
      docNumber: '7',
      status: 'end',
      amount: 100,
      amountDebit: undefined,
      corrAccNumber: '40702-other',
      ...fields,
    });
    // Inherits number, sum and payee from the document through the prototype and has its own id
    // and status. It goes first into the merge, so a choice by order alone would give it the line.
    const draft: DocumentTransferBaseModel = Object.assign(Object.create(document) as DocumentTransferBaseModel, {
      Id: '0',
      Status: { Status: 'new' },
    });
    // The wrong lines come before the right one: 'fee' has the document's number and differs by
    // its operation kind, 'other' has the number 8.
    const lines = [{ id: 'fee', line_operation_kind: '17' }, { id: 'other', doc_number: '8' }, { id: 'line' }].map((more) => {
      const dto = line('', 'usd', { doc_number: '7', ext_doc_id: 'ABS1', ...own, ...more });
      // The account is looked up after the overrides, so the card's line gets the card account and
      // not the one in USD.
      const model = new TransactionModel(products.find(({ Number: number }) => number === dto.acc_number));
      model.fromLine(dto);
      return model;
    });

    const items = TransactionItemModel.mergeItemsUseId([draft, document], lines, products);
    // Documents come first in their given order, with or without a line, and then the lines that
    // are left.
    expect(items.map(({ Document, Transaction }) => [Document?.Id, Transaction?.Id])).toEqual([
      ['0', undefined],
      ['1', 'line'],
      [undefined, 'fee'],
      [undefined, 'other'],
    ]);
  });

  it('tells a payment from an exchange of the same number and sum by its payee', () => {
    const products = ['usd', 'own'].map((id) => Object.assign(new AccountModel(), { Id: id, Number: `40702-${id}`, Currency: 'USD' }));
    const payment = new DocumentPaymentOrderCurrModel();
    const exchange = new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currsell);
    const common = { accId: 'usd', docNumber: '1', status: 'end' };
    payment.fromDto({ ...common, id: 'payment', amount: 100, currCodeIso: 'USD', corrAccNumber: 'DE89' });
    // The exchange names its payee by the id of an own account, so `products` is needed to get
    // from 'own' to the number `40702-own` in the line.
    exchange.fromDto({ ...common, id: 'exchange', amountDebit: 100, debitAccCurrIso: 'USD', creditAccId: 'own' });
    // The lines come in the opposite order to the documents, so pairing them by position would
    // swap them.
    const lines = ['40702-own', 'DE89'].map((payee) => {
      const model = new TransactionModel(products[0]);
      model.fromLine(line('', 'usd', { id: payee, doc_number: '1', ext_doc_id: 'ABS1', corr_acc_number: payee }));
      return model;
    });

    const items = TransactionItemModel.mergeItemsUseId([payment, exchange], lines, products);
    expect(items.map(({ Document, Transaction }) => [Document?.Id, Transaction?.Id])).toEqual([
      ['payment', 'DE89'],
      ['exchange', '40702-own'],
    ]);
  });

  it.each([
    ['of each year', ['2027-01-11', '2026-01-12']],
    ['that the company has paid by this app', ['2027-01-11']],
  ])('gives the first rent %s its own line, although number, sum and payee are the same', async (_, days) => {
    // The newest document comes first while the lines begin with the oldest, so taking the first
    // line that fits would join 2027 with 2026. The date serves as id, to make a wrong pair
    // visible.
    const documents = days.map((docDate) => ({ ...payment(docDate, '1', 100), docDate, status: 'end' }));
    const lines = ['2026-01-12', '2027-01-11'].map((doc_date) => line(`line of ${doc_date}`, 'own', { doc_number: '1', doc_date }));
    const { history } = createHistory((params) =>
      'acc_id_list' in params ? { statement: [statement('own', lines)] } : { document: documents },
    );
    const options = { account: accounts, docIdentity: payments, dateRange: year, productAll: accounts };
    const { Items } = await firstValueFrom(history.getDocumentWithStatements(options));
    // In the second row the line of 2026 has no document and stays alone; the filter leaves it out
    // of the comparison.
    const pairs = Items.filter(({ Document }) => Document).map(({ Document, Transaction }) => [Document?.Id, Transaction?.Id]);
    expect(pairs).toEqual(days.map((day) => [day, `line of ${day}`]));
  });

  // The last column counts the operations: 1 when document and line are joined, 2 when they stay
  // apart. The document is of 5 March with the status 'send', so a line of 4 March still fits and
  // one of 3 March doesn't. With the status 'end' a line ten days older fits too, but not one of
  // the year before.
  it.each<[string, TransferFields, Partial<StatementLineDto>, number]>([
    ['of the day before, as in another time zone', {}, { doc_date: '2026-03-04' }, 1],
    ['of a later day', {}, { doc_date: '2026-03-12' }, 1],
    ['with a payee, when it names none itself', { corrAccNumber: undefined }, {}, 1],
    ['of an earlier day, when it was dated ahead and carried out at once', { status: 'end' }, { doc_date: '2026-02-23' }, 1],
    ['of the year before, when it was carried out', { status: 'end' }, { doc_date: '2025-03-05' }, 2],
    ['that is days older', {}, { doc_date: '2026-03-03' }, 2],
    ['that is days older, when it names no payee', { corrAccNumber: undefined }, { doc_date: '2026-03-03' }, 2],
    ['that is days older, in another currency', { currCodeIso: 'CNY' }, { doc_date: '2026-03-03', amount: 14.2 }, 2],
    ['to another payee', {}, { corr_acc_number: '40702-third' }, 2],
  ])('counts a payment and a line of its number %s', (_, fields, ofLine, operations) => {
    const document = new DocumentPaymentOrderCurrModel();
    document.fromDto({ ...payment('1', '7', 100), docDate: '2026-03-05', status: 'send', corrAccNumber: '40702-other', ...fields });
    const model = new TransactionModel(accounts[0]);
    // Without an `ext_doc_id`, the line can be joined just by what it says about number, day, sum
    // and payee.
    model.fromLine(line('a', 'own', { doc_number: '7', doc_date: '2026-03-05', ...ofLine }));
    expect(TransactionItemModel.mergeItemsUseId([document], [model], accounts)).toHaveLength(operations);
  });

  // Each row changes one property, in the same way for the document 'company' and the line 'b2b';
  // the rest is equal to the other pair.
  it.each<[string, CardTransferDto, Partial<StatementLineDto>]>([
    ['day', { docDate: '2026-03-05' }, { doc_date: '2026-03-05T12:00:00' }],
    ['card', { cardId: '8' }, { acc_number: '40702-8' }],
    ['purpose', { description: 'Для склада' }, { line_description: 'Для склада' }],
  ])('tells two transfers from cards with the same number and sum by their %s', (_, other, ofOther) => {
    // The ids of account and card differ, 'acc8' and '8', so the way from a transfer to its
    // account leads through `Cards`.
    const products = ['7', '8'].map((id) =>
      Object.assign(new AccountModel(), { Id: `acc${id}`, Number: `40702-${id}`, Currency: 'RUB', IsCorp: true, Cards: [{ Id: id }] }),
    );
    const common = { cardId: '7', docNumber: '3', docDate: '2026-03-02', status: 'end', amount: 100, description: 'Премия' };
    const documents = [
      { id: 'company', type: DocumentTypes.card_b2b_transfer, fields: other },
      { id: 'person', type: DocumentTypes.card_b2c_transfer, fields: {} },
    ].map(({ fields, id, type }) => {
      const document = new DocumentCorporateCardB2CTransferModel(type);
      document.fromDto({ ...common, id, docType: type, ...fields });
      return document;
    });
    // The lines carry a time and the documents a bare date, so the two have to be compared by day.
    const own = { acc_number: '40702-7', doc_date: '2026-03-02T12:00:00', line_description: 'Премия', corr_acc_number: '' };
    // 'b2c' comes first here, but its document 'person' is the second one, so the order gives no
    // help.
    const lines = [{ id: 'b2c' }, { id: 'b2b', ...ofOther }].map((more) => {
      const dto = line('', '', { doc_number: '3', ext_doc_id: 'ABS1', ...own, ...more });
      const model = new TransactionModel(products.find(({ Number: number }) => number === dto.acc_number));
      model.fromLine(dto);
      return model;
    });

    const items = TransactionItemModel.mergeItemsUseId(documents, lines, products);
    expect(items.map(({ Document, Transaction }) => [Document?.Id, Transaction?.Id])).toEqual([
      ['company', 'b2b'],
      ['person', 'b2c'],
    ]);
  });

  it('joins the parts of a long period without changing the cached lists', async () => {
    HistoryModuleOptions.setOptions({ basic: { periodSplit: true } });
    const { history } = createHistory((params) => {
      const { begin_date: day, date_from: from } = params;
      // 'border' is in the answer for each part and may count once: three parts give 3 + 1 = 4
      // documents.
      if (!day) return { document: [payment(`document ${from}`, '1', 1), payment('border', '2', 2)] };
      // Lines without an id can't be recognised as repeated, so each stays: 3 of their own, 3
      // without an id and 'border' once make 7.
      const lines = [line(`line ${day}`, 'own', {}), line('border', 'own', {}), { ...line('', 'own', {}), id: undefined as never }];
      // Characters 5 and 6 of a day such as 2026-01-01 are its month, so the balances tell which
      // part they come from: the joined statement opens with 1 and closes with 3.
      return { statement: [statement('own', lines, { head_opening_balance: day.slice(5, 7), head_closing_balance: day.slice(5, 7) })] };
    });
    const options = { account: accounts[0], docIdentity: payments, dateRange: year, productAll: accounts };
    const read = () => firstValueFrom(history.getDocumentWithStatements(options));
    // Fills the cache for the second reading. If joining added to the cached statements, the
    // turnovers would then exceed 30 and 15.
    await read();
    const { HistoryLists, Statements } = await read();

    expect(Statements).toHaveLength(1);
    const [{ ClosingBalance, CreditTurnover, DateRange, DebetTurnover, OpeningBalance, Transactions }] = Statements;
    expect([OpeningBalance, ClosingBalance, CreditTurnover, DebetTurnover]).toEqual([1, 3, 30, 15]);
    // `toBe` asks for the very object of the request: the joined statement covers the whole
    // period, not the month of one part.
    expect(DateRange).toBe(year);
    // Each part has a document of its own and one without an id; the one on the border comes with both.
    expect([Transactions.length, HistoryLists[0].Documents.length]).toEqual([7, 4]);
  });

  it.each([
    ['one type fails', [transfers.DocType], 1],
    ['all types fail', [payments.DocType, transfers.DocType], 'failed'],
  ])('when %s', async (_, failing, expected) => {
    // Read at each request, so emptying it later repairs the same service, together with what it
    // has cached.
    let broken: unknown[] = failing;
    const { history, asked } = createHistory((params) => {
      const { doc_type: type } = params;
      return broken.includes(type) ? new ErrorModel() : { document: type === 'doc_platpor' ? [payment('1', '1', 1)] : [] };
    });
    const read = () => firstValueFrom(history.getDocumentListForIdenties([payments, transfers], year));
    // Both outcomes become a plain value, so one `expect` covers the number of documents and the
    // failure.
    const count = await read().then(
      (lists) => lists.flatMap(({ Documents }) => Documents).length,
      () => 'failed',
    );
    expect(count).toBe(expected);

    // The failure isn't cached as an empty list.
    broken = [];
    // Forgets the calls of the first reading, so that just the repeated one is counted.
    asked.mockClear();
    await read();
    // A type that was answered isn't asked for again: after the failure of `transfers` alone there
    // is one request, after that of both types two.
    expect(asked).toHaveBeenCalledTimes(failing.length);
  });
});
