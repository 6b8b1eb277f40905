/*
 * Serves the products of companies to the client and hands the same data to other features through
 * productBook. Each company has one book, written when it is first needed and then kept in a map
 * under the company id. The read routes convert its entries to DTOs, while the routes for aliases
 * and visibility change the entries in place, so later reads show the change. Most lookups are
 * confined to the company of the request; the search for a payee by account number goes through
 * all companies of the bank. The sandbox routes read a book's raw balances or replace a whole
 * book.
 */
import { bankDetailsList } from 'corvane/contragent/bank-details.dto';
import { isSet } from 'corvane/core/utils/flag.utils';
import type { AccountCardIndexDto } from 'corvane/products/core/models/account-card-index.model';
import type { AccountUserInfoDto } from 'corvane/products/core/models/account-user-info.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { velmoraProductOptions } from 'src/app.mobile/options/velmora-products.options';
import { cardFileDocuments } from '../accounts/card-file';
import { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { Company } from '../frame/people';
import { cardBins } from '../payments/card-directory';
import { ProductBook, toAccountDto, toCardDto, toDto } from '../products/books';
import { writeBook, writeBulkBook } from '../products/first-books';
import { cashSymbols } from '../products/cash-symbols';
import { ownBankAbroad } from '../products/own-bank';
import { publicService } from './dictionaries';

const booksOf = (bank: Bank) => bank.keep('products', () => new Map<string, ProductBook>()).value;

/** The products of a company, for features that move money or need their data. */
export function productBook(bank: Bank, company: Company): ProductBook {
  // Callers get the stored book itself and not a copy, so whatever they change in it is seen by
  // every other feature that uses the company.
  const books = booksOf(bank);
  const book = books.get(company.id) ?? writeBook(company);
  books.set(company.id, book);
  return book;
}

const aliasLength = 255;

/** Accounts, cards, credits, deposits and credit lines, and requests about single products. */
export default feature('products', ({ app, bank, at }) => {
  ProductModuleOptions.setOptions(velmoraProductOptions);
  const endPoints = ProductModuleOptions.Instance.ProductEndPoints;
  const bookOf = (company: Company) => productBook(bank, company);
  publicService(bank, bankDetailsList, () => ownBankAbroad);

  app.get(at(endPoints.GetProducts), ({ company, query }) => {
    const { accounts, cards, credits, deposits } = bookOf(company);
    // Filters first and converts afterwards, because select needs the status of the original
    // entry.
    const list = <T extends { cents: number; status?: string }>(entries: T[]) => select(entries, query).map(toDto);
    return {
      accounts: select(accounts, query).map(toAccountDto),
      cards: select(cards, query).map((card) => toCardDto(card, accounts)),
      credits: list(credits),
      deposits: list(deposits),
    };
  });
  app.get(at(endPoints.GetAccounts), ({ company, query }) => ({ account: select(bookOf(company).accounts, query).map(toAccountDto) }));
  app.get(at(endPoints.GetCards), ({ company, query }) => {
    // The cards are filtered, but toCardDto gets the full list of accounts, so a card can still be
    // matched with an account that select would leave out.
    const { accounts, cards } = bookOf(company);
    return { card: select(cards, query).map((card) => toCardDto(card, accounts)) };
  });
  // Takes no account of with_blocked: blocked credits are returned here too, while the combined
  // product list filters them.
  app.get(at(endPoints.GetCredits), ({ company }) => ({ credit: bookOf(company).credits.map(toDto) }));
  app.get(at(endPoints.GetDeposits), ({ company, query }) => ({ deposit: select(bookOf(company).deposits, query).map(toDto) }));
  app.get(at(endPoints.GetCreditLines), ({ company }) => ({ creditLine: bookOf(company).creditLines.map(toDto) }));

  // Both paths share one handler; the flag decides whether the id is looked up among the credit
  // lines or among the other products.
  for (const [path, isLine] of [
    [endPoints.PutProductAlias, false],
    [endPoints.PutCreditLinesAlias, true],
  ] as const) {
    app.put<{ Body: { id?: unknown; alias?: unknown } }>(at(path), ({ body, company }) => {
      const { id, alias } = body ?? {};
      // The length is measured before trimming, so 255 letters followed by a space are refused. An
      // empty alias is accepted and replaces the former one.
      if (typeof alias !== 'string' || alias.length > aliasLength) refuse(400, 4000, `Имя продукта не длиннее ${aliasLength} символов`);
      // The product is looked up before the right to change it is checked, so an unknown id
      // answers 404 even for a company whose documents the user merely approves. Both checks must
      // stay ahead of the assignment.
      const product = findProduct(bookOf(company), isLine, (entry) => entry.id === String(id));
      checkMayChange(company);
      product.alias = alias.trim();
      return { id: product.id };
    });
  }

  // Each path sets its own flag on the product; the handler is otherwise the same.
  for (const [path, flag] of [
    [endPoints.PutProductVisibility, 'hiddenByClient'],
    [endPoints.PutBalanceVisibility, 'amountHiddenByClient'],
  ] as const) {
    app.put<{ Body: { number?: unknown; hidden?: unknown } }>(at(path), ({ body, company }) => {
      const { number, hidden } = body ?? {};
      if (typeof hidden !== 'boolean') refuse(400, 4000, 'Неверный формат запроса');
      const book = bookOf(company);
      // The request doesn't tell the kind of product. A number that equals the formatted number of
      // a credit line selects the lines, and anything else is searched by plain number among the
      // other products.
      const isLine = book.creditLines.some(({ formattedNumber }) => formattedNumber === number);
      const product = findProduct(book, isLine, (entry) => (isLine ? entry.formattedNumber : entry.number) === number);
      checkMayChange(company);
      // The flag is stored as text, so false must be written as 'false' and can't be tested for
      // truth directly.
      product[flag] = hidden ? 'true' : 'false';
      return { number };
    });
  }

  app.get<{ Querystring: { accountId?: string } }>(at(endPoints.GetAccountCardIndex), ({ company, query }): AccountCardIndexDto => {
    // Looks only among the accounts of the requesting company, so an id from another company gives
    // the same 404 as an unknown one.
    const account = findAccount(company, ({ id }) => id === query.accountId);
    return {
      id: `CI${account.id}`,
      accountId: account.id,
      accountNumber: account.number,
      clientId: company.id,
      cardIndexDocument: account.card1 || account.card2 ? cardFileDocuments : [],
    };
  });

  app.get<{ Querystring: { account_number?: string } }>(at(endPoints.GetAccountStays), ({ company, query }) => ({
    stay: findAccount(company, ({ number }) => number === query.account_number).stays ?? [],
  }));

  app.get<{ Querystring: { account_number?: string } }>(at(endPoints.GetAccountUserInfo), ({ query }): AccountUserInfoDto => {
    // Goes through the companies until one owns the number. Books that don't exist yet are written
    // on the way, so the first search may create several.
    const owner = bank.companies.find((company) => bookOf(company).accounts.some(({ number }) => number === query.account_number));
    if (!owner) refuse(404, 4040, 'Получатель не найден');
    // A company with a KPP is reported as 'ul' and one without as 'ip'.
    return { corrAccType: 'account', corrType: owner.kpp ? 'ul' : 'ip', corrFullname: owner.fullName, corrInn: owner.inn };
  });
  // Companies only: the bank has no private clients.
  for (const path of [endPoints.GetCardUserInfo, endPoints.GetPhoneUserInfo])
    app.get(at(path), () => refuse(404, 4040, 'Получатель не найден'));

  // The known BIN must be the beginning of the requested digits and not the reverse: a known
  // 123456 matches a request for 12345678, but not one for 1234.
  app.get<{ Querystring: { bin?: string } }>(at(endPoints.GetCardBinInfo), ({ query: { bin = '' } }) =>
    cardBins.filter((known) => bin.startsWith(known.bin!)),
  );

  // Several symbols may be given, separated by commas without spaces; without the parameter the
  // whole list is returned.
  app.get<{ Querystring: { symbol?: string } }>(at(endPoints.GetCashSymbol), ({ query: { symbol } }) =>
    cashSymbols.filter((item) => !symbol || symbol.split(',').includes(item.symbol)),
  );

  app.get<{ Querystring: { acc_number?: string } }>(at(endPoints.GetTransferDetail), ({ company, query }) => {
    const { number, payee, bankingInformation } = findAccount(company, (account) => account.number === query.acc_number);
    // The banking information is spread first, so the account number, payee, INN and KPP named
    // after it win over fields of the same name.
    return { ...bankingInformation, accNumber: number, payee, inn: company.inn, kpp: company.kpp };
  });

  // Services that no company of this bank uses, so their lists are empty.
  for (const path of [
    endPoints.GetSwiftTimeOptions,
    endPoints.GetSwiftConnectedService,
    endPoints.GetAccountAutoRefillTransactions,
    endPoints.DeveloperEscrowBuildings,
    endPoints.DeveloperSettlementAccountContracts,
    endPoints.InvoicesOperatorsList,
  ])
    app.get(at(path), () => []);

  /** The balances in hundredths, so that journeys can compare them with the screen. */
  app.get<{ Params: { company: string } }>('/sandbox/products/:company', ({ params }) => {
    const { accounts, deposits } = bookOf(findCompany(params.company));
    return [...accounts, ...deposits].map(({ number, currency, cents, type, status }) => ({ number, currency, cents, type, status }));
  });

  /** `{ "company": "1001", "count": 300 }` gives a company this number of products until the next reset. */
  app.post<{ Body: { company: string; count?: number } }>('/sandbox/products', ({ body: { company: id, count = 300 } }) => {
    const company = findCompany(id);
    bookOf(company);
    // Replaces the whole book, so aliases and visibility flags set earlier for this company are
    // lost.
    booksOf(bank).set(company.id, writeBulkBook(company, count));
    return { count };
  });

  function findCompany(id: string): Company {
    return bank.company(id) ?? refuse(404, 4040, `Компания ${id} не найдена`);
  }

  function findAccount(company: Company, isWanted: (account: ProductBook['accounts'][number]) => boolean) {
    return bookOf(company).accounts.find(isWanted) ?? refuse(404, 4040, 'Счёт не найден');
  }
});

/**
 * An entry of any list in the book; pans is left out because it isn't a list of products.
 */
type AnyEntry = ProductBook[Exclude<keyof ProductBook, 'pans'>][number];

function findProduct(book: ProductBook, isLine: boolean, isWanted: (entry: AnyEntry) => boolean): AnyEntry {
  // Spreading copies the lists but not their entries, so the caller receives the stored product
  // and can change it. If several entries match, the first wins, in the order accounts, cards,
  // credits, deposits.
  const entries: AnyEntry[] = isLine ? book.creditLines : [...book.accounts, ...book.cards, ...book.credits, ...book.deposits];
  return entries.find(isWanted) ?? refuse(404, 4040, 'Продукт не найден');
}

function checkMayChange({ awaitingApproval }: Company): void {
  if (awaitingApproval) refuse(403, 4032, 'Вы только согласуете документы этой компании');
}

/**
 * Typed as plain strings so that includes accepts any status text.
 */
const blocked: string[] = [ProductStatusType.BLOCK, ProductStatusType.SOFTBLOCK];

/** Blocked products are only returned if the request asks for them. */
function select<T extends { status?: string }>(entries: T[], query: unknown): T[] {
  const { with_blocked } = query as { with_blocked?: string };
  // With the flag set, the original array itself is returned, so callers must not sort or change
  // the result in place.
  return isSet(with_blocked) ? entries : entries.filter(({ status }) => !blocked.includes(status ?? ''));
}
