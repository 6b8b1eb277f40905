/*
 * Fills the product books that companies start with. A writer chosen by the company's id calls a
 * BookKeeper step by step, and the keeper builds each product, numbers it and in most cases puts
 * it into its book. All products of a company draw on one counter, so the order of the calls
 * determines their ids and account numbers. Dates are counted from the current day, so the data
 * doesn't grow old. A second way in fills a book with any number of generated products.
 */
import dayjs from 'dayjs';

import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { CreditProductCodesCorporate } from 'corvane/products/core/models/credit-product-codes-corporate';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto, CardDto, CreditDto, DepositDto } from 'corvane/products/core/models/product.dto';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { DepositCode } from 'corvane/products/deposits/enums/deposit-code.enum';
import { cardFileDocuments, markCardFile } from '../accounts/card-file';
import { createStays } from '../accounts/stays';
import { branchOf } from '../atms/office-directory';
import type { Company } from '../frame/people';
import { addCard, createProduct, Entry, ProductBook, toText } from './books';
import { correspondents } from './own-bank';

const day = (offset: number) => dayjs().add(offset, 'day').format('YYYY-MM-DD');
const month = (offset: number) => dayjs().add(offset, 'month').format('YYYY-MM-DD');

/** Creates the products of one company. Ids and account numbers are consecutive. */
class BookKeeper {
  readonly book: ProductBook = { accounts: [], cards: [], credits: [], deposits: [], creditLines: [], pans: {} };

  /**
   * The number of ids given so far. It is shared by accounts, cards, credits, deposits and credit
   * lines.
   */
  private _last = 0;

  constructor(private readonly _company: Company) {}

  /**
   * `more` is spread last and can replace any default, such as the status of a closed account or
   * the type of a transit one. Companies with a KPP get numbers on 40702, those without it on
   * 40802.
   */
  account(title: string, currency: string, cents: number, more: Partial<Entry<AccountDto>> = {}): Entry<AccountDto> {
    const account: Entry<AccountDto> = {
      ...this._product(title, currency, cents, this._company.kpp ? '40702' : '40802'),
      type: AccountTypes.PAYMENT,
      subType: '0',
      openDate: month(-30),
      beginDate: month(-30),
      operDepCode: branchOf(this._company),
      officeCode: branchOf(this._company),
      swiftBankingInformation: correspondents[currency],
      ...more,
    };
    this.book.accounts.push(account);
    // The same object as in the book, so what a caller sets on it later is also seen there.
    return account;
  }

  /** Opens a currency account with its transit account. */
  currencyAccount(currency: string, cents: number, transitCents = 0): void {
    // Created first, because the transit account refers to its number. The two accounts get
    // consecutive ids.
    const account = this.account(`Валютный счёт ${currency}`, currency, cents);
    this.account(`Транзитный счёт ${currency}`, currency, transitCents, {
      type: AccountTypes.TRANSIT_CURRENCY,
      subType: '101',
      contractId: account.number,
    });
  }

  card(account: Entry<AccountDto>, pan: string, more: Partial<Entry<CardDto>>): void {
    const embossCompany = this._company.id === '1001' ? 'SEVERNY VETER' : undefined;
    // The card takes its id from the common counter. The rest is copied from the account by
    // addCard, which also stores the full number and adds the card to the book.
    addCard(this.book, account, pan, { id: this._id(), embossCompany, ...more });
  }

  /**
   * Unlike the other methods, it only returns the credit and doesn't add it to the book. The
   * caller decides whether it stands on its own among the credits or belongs to a credit line as a
   * tranche. Its id is used up in both cases.
   */
  credit(title: string, debt: number, productCode: CreditProductCodesCorporate, more: Partial<Entry<CreditDto>>): Entry<CreditDto> {
    return {
      ...this._product(title, 'RUB', debt, '45205'),
      productCode,
      openDate: month(-8),
      beginDate: month(-8),
      endDate: month(28),
      ...more,
    };
  }

  /**
   * `months` is the whole term and `past` the part of it that has gone by. With 12 and 7, the
   * deposit was opened seven months ago and ends in five.
   */
  deposit(
    name: string,
    currency: string,
    cents: number,
    months: number,
    past: number,
    rate: number,
    more: Partial<Entry<DepositDto>> = {},
  ): void {
    const begin = dayjs().subtract(past, 'month');
    const end = begin.add(months, 'month');
    const dates = { begin: begin.format('YYYY-MM-DD'), end: end.format('YYYY-MM-DD') };
    // The interest is simple: a yearly percentage for the past months, hence the division by 12
    // and by 100. For 150 000.00 at 3.1 after 5 months it is 15 000 000 × 3.1 × 5 / 1200 = 193 750
    // hundredths, or 1937.50. It is counted from the present balance, even if `more` sets another
    // original amount.
    this.book.deposits.push({
      ...this._product(name, currency, cents, '42104'),
      depositName: name,
      productCode: DepositCode.Replenishable,
      interestRate: rate,
      depositAccPercentActual: rate,
      openDate: dates.begin,
      closeDate: dates.end,
      depositBeginDate: dates.begin,
      depositEndDate: dates.end,
      originalAmount: toText(cents),
      interestAmountFact: toText(Math.round((cents * rate * past) / 1200)),
      depositIsMove: true,
      replenishmentDaysCount: 30,
      ...more,
    });
  }

  creditLine(title: string, sum: number, tranches: number[]): void {
    const debt = tranches.reduce((total, cents) => total + cents, 0);
    // The balance of a line is what can still be drawn. With a sum of 10 000 000.00 and tranches
    // of 2 000 000.00 and 1 500 000.00, the debt is 3 500 000.00 and 6 500 000.00 is left. The
    // line takes its id before its tranches do.
    this.book.creditLines.push({
      ...this._product(title, 'RUB', sum - debt, '91317'),
      creditDocNumber: `КЛ-${this._company.id}/24`,
      percent: '17,5%',
      creditSum: toText(sum),
      unusedLimit: toText(sum - debt),
      debtSum: toText(debt),
      beginDate: month(-14),
      endDate: month(10),
      credits: tranches.map((cents, index) => {
        // The hundredths are taken out and put back as a text balance, because toDto converts only
        // the product it is given and passes nested tranches on as they are.
        const { cents: left, ...tranche } = this.credit(`Транш № ${index + 1}`, cents, CreditProductCodesCorporate.Tranche, {
          creditInformation: { amount: toText(cents), creditCurrentDebtOnLoan: toText(cents), creditPercent: 17.5, creditStatus: 'opened' },
        });
        return { ...tranche, balance: toText(left) };
      }),
    });
  }

  private _product(title: string, currency: string, cents: number, kind: string) {
    return createProduct(this._company, this._id(), title, currency, cents, kind);
  }

  private _id(): string {
    // The company's id and three digits: the first product of company 1001 is 1001001. These seven
    // digits also end its account number, so a number can be traced back to its product.
    return `${this._company.id}${String(++this._last).padStart(3, '0')}`;
  }
}

/**
 * A new product belongs at the end of a writer. One inserted earlier shifts the ids and account
 * numbers of all that follow it. Cards and credits need an account created before them.
 */
const writers: Partial<Record<string, (keeper: BookKeeper) => void>> = {
  '1001': (keeper) => {
    // Sums are in hundredths, and the last group of digits is the kopecks: 4_128_350_47 is 4 128
    // 350.47.
    const main = keeper.account('Расчётный счёт', 'RUB', 4_128_350_47, { alias: 'Основной', hasElectronicCheckbook: 'true' });
    const taxes = keeper.account('Расчётный счёт', 'RUB', 612_904_18, {
      alias: 'Налоги и взносы',
      arrests: true,
      ...markCardFile(cardFileDocuments),
    });
    // Set afterwards, because the stays are made from the account's number, which exists only once
    // the account has been created.
    taxes.stays = createStays(taxes.number);
    keeper.account('Зарплатный счёт', 'RUB', 1_250_000_00, { subType: '1' });
    // The cards below are tied to this account by its id, and toCardDto shows its balance as
    // theirs.
    const ofCards = keeper.account('Карточный счёт', 'RUB', 184_226_35, { type: AccountTypes.SPECIAL_CARD, subType: '7', isCorp: true });
    // The second sum is the balance of the transit account, which is zero for the two currencies
    // after this one.
    keeper.currencyAccount('USD', 48_215_90, 12_000_00);
    keeper.currencyAccount('EUR', 9_340_05);
    keeper.currencyAccount('CNY', 310_500_77);
    keeper.account('Конверсионный счёт', 'RUB', 0, { type: AccountTypes.CONVERSION });
    keeper.account('Расчётный счёт', 'RUB', 0, { alias: 'Старый офис', status: ProductStatusType.CLOSE, closeDate: month(-5) });

    // The holder's fields, shared by several cards.
    const anna = { cardHolder: 'Кравцова Анна Сергеевна', cardHolderName: 'Кравцова Анна', embossingName: 'ANNA KRAVTSOVA' };
    keeper.card(ofCards, '2204120100014455', anna);
    // The empty procStatus replaces the value active that addCard sets by default.
    keeper.card(ofCards, '2204120200027781', { ...anna, cardMode: ViewCard.VIRTUAL, procStatus: '', stateB2C: 'false' });
    // This card replaces the defaults of addCard for the payment system and the phone, which would
    // otherwise be the same as on the other cards.
    keeper.card(ofCards, '5211780300039042', {
      cardHolder: 'Лебедев Игорь Павлович',
      cardHolderName: 'Лебедев Игорь',
      cardCategoryCaption: 'Preferred',
      cardTypeCaption: 'Mastercard',
      paymentSystem: 'MasterCard',
      stateB2C: 'false',
      embossingName: 'IGOR LEBEDEV',
      phoneSmsInform: '79160020733',
      cardHolderPhoneMask: '+7 (916) ***-**-33',
      cardHolderPhoneStatus: 'Не подтвержден',
      status: ProductStatusType.SOFTBLOCK,
    });
    keeper.card(ofCards, '2204120100046610', {
      cardHolder: 'Сомова Вера Ильинична',
      cardHolderName: 'Сомова Вера',
      status: ProductStatusType.BLOCK,
    });
    // The card is still being made, so no list shows it.
    keeper.card(ofCards, '2204120100058827', { ...anna, procStatus: '', stateB2C: 'false' });

    // Pushed by hand, since the keeper's credit method leaves the book alone. The limit of the
    // overdraft adds up: 185 000.00 used and 815 000.00 free make 1 000 000.00.
    keeper.book.credits.push(
      keeper.credit('Кредит на развитие', 3_412_500_00, CreditProductCodesCorporate.Loan, {
        interestRate: 16.9,
        nextPaymentAmount: '142180.55',
        nextPayDate: day(18),
        creditInformation: {
          contractNum: 'КР-118/25',
          amount: '5000000.00',
          originalAmount: '5000000.00',
          creditCurrentDebtOnLoan: '3412500.00',
          creditPercent: 16.9,
          creditStatus: 'opened',
          creditStatusLocale: 'Действует',
          openDate: month(-8),
          endDate: month(28),
          repaymentAccount: main.number,
        },
      }),
      keeper.credit('Овердрафт', 185_000_00, CreditProductCodesCorporate.OverdraftV2, {
        interestRate: 18.4,
        creditInformation: {
          contractNum: 'ОВ-27/25',
          amount: '1000000.00',
          creditCurrentDebtOnLoan: '185000.00',
          creditCurrentLimit: '815000.00',
          creditPercent: 18.4,
          creditStatus: 'opened',
          creditStatusLocale: 'Действует',
          openDate: month(-8),
          endDate: month(4),
          repaymentAccount: main.number,
        },
      }),
    );
    // The original amount is lower than the balance, as on a deposit that has been added to since
    // its opening.
    keeper.deposit('Накопительный', 'RUB', 2_000_000_00, 12, 7, 15.2, {
      originalAmount: '1200000.00',
      maxAmountAfterReplenishment: '3600000.00',
      depositIsRemove: true,
      isEarlyTermination: true,
      rateEarlyTermination: 9.12,
      terminationDaysCount: 30,
    });
    keeper.deposit('Срочный в юанях', 'CNY', 150_000_00, 6, 5, 3.1, {
      replenishmentDaysCount: 10,
      minimumAmount: '1000.00',
      maxAmountAfterReplenishment: '200000.00',
    });
    keeper.creditLine('Кредитная линия', 10_000_000_00, [2_000_000_00, 1_500_000_00]);
  },
  '2001': (keeper) => {
    const main = keeper.account('Расчётный счёт', 'RUB', 18_940_117_63);
    keeper.account('Расчётный счёт', 'RUB', 2_305_600_00, { alias: 'Аренда и услуги' });
    const ofCards = keeper.account('Карточный счёт', 'RUB', 96_418_09, { type: AccountTypes.SPECIAL_CARD, subType: '7', isCorp: true });
    keeper.currencyAccount('USD', 215_003_11, 64_900_50);
    keeper.currencyAccount('CNY', 1_804_220_40, 95_000_00);
    keeper.card(ofCards, '2204120100071130', {
      cardHolder: 'Орлов Михаил Андреевич',
      cardHolderName: 'Орлов Михаил',
      embossingName: 'MIKHAIL ORLOV',
    });
    // The payment date is four days ago, in keeping with the overdue status and the overdue sums
    // below.
    keeper.book.credits.push(
      keeper.credit('Кредит на оборудование', 7_250_000_00, CreditProductCodesCorporate.Loan, {
        interestRate: 17.3,
        nextPaymentAmount: '318400.00',
        nextPayDate: day(-4),
        creditInformation: {
          contractNum: 'КР-64/24',
          amount: '12000000.00',
          originalAmount: '12000000.00',
          creditCurrentDebtOnLoan: '7250000.00',
          overduePrincipal: '210000.00',
          outstandingPercent: '108400.00',
          fine: '1592.00',
          creditPercent: 17.3,
          creditStatus: 'outstanding',
          creditStatusLocale: 'Просрочен',
          openDate: month(-20),
          endDate: month(16),
          repaymentAccount: main.number,
        },
      }),
    );
    keeper.deposit('Максимальный процент', 'RUB', 15_000_000_00, 6, 1, 16.1);
  },
  '2002': (keeper) => {
    keeper.account('Расчётный счёт', 'RUB', 388_712_90);
    keeper.account('Расчётный счёт', 'RUB', 54_000_00, { alias: 'На отпуск' });
  },
  '2003': (keeper) => {
    keeper.account('Расчётный счёт', 'RUB', 1_730_255_08);
    keeper.account('Расчётный счёт', 'RUB', 92_318_40);
  },
};

export function writeBook(company: Company): ProductBook {
  const keeper = new BookKeeper(company);
  // A company without a writer gets an empty book, not an error.
  writers[company.id]?.(keeper);
  return keeper.book;
}

/** A company with a large number of products, to test the app with it. */
export function writeBulkBook(company: Company, count: number): ProductBook {
  const keeper = new BookKeeper(company);
  const kinds = ['RUB', 'RUB', 'USD', 'RUB', 'EUR', 'CNY'];
  for (let index = 0; index < count; index++) {
    // The sums are spread out but the same on each run: index 0 has nothing, index 1 has 7919.37
    // and index 2 has 15 838.74. The remainder keeps them below 90 000 000.00.
    const cents = (index * 7_919_37) % 90_000_000_00;
    // Every tenth product is a deposit. The remainder of 12 keeps the past months below the term
    // of 12, so no deposit is beyond its end. Accounts in foreign currency get no transit account
    // here.
    if (index % 10 === 9) keeper.deposit(`Вклад № ${index + 1}`, 'RUB', cents, 12, index % 12, 14);
    else keeper.account('Расчётный счёт', kinds[index % kinds.length], cents, { alias: `Магазин № ${index + 1}` });
  }
  return keeper.book;
}
