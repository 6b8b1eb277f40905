/*
 * Checks how the product models turn server data into what pages show: card titles, links between
 * accounts, cards and overdrafts, the filter for hidden products, sums of unpaid documents and
 * transfer requisites. Models are built straight from partial dtos, and their results are compared
 * with literal values. The expiry test replaces the clock and the binding test changes module
 * options, so each sets them back before it ends.
 */
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { AccountCardIndexModel } from './account-card-index.model';
import { AccountModel } from './account.model';
import { CardModel } from './card.model';
import { CreditLineModel } from './credit-line.model';
import { CreditModel } from './credit.model';
import { DepositModel } from './deposit.model';
import { ListProductModel } from './list-product.model';
import { ProductDetailsViewModel } from './product-details.view-model';
import { ProductListVisibilityOptions } from './product-list-visibility.options';
import { ProductListDto } from './product.dto';

describe('a card', () => {
  // The mode decides before the caption: mode 2 gives a virtual card even with the caption
  // "Business". "Supreme Business" must not be taken for plain "Business", and an unknown caption
  // gives neither title nor code.
  it.each([
    ['a virtual card', { cardMode: '2', cardCategoryCaption: 'Business' }, 'Виртуальная карта', ViewCard.VIRTUAL],
    ['a premium card', { cardMode: '0', cardCategoryCaption: 'Supreme Business' }, 'Премиальная карта', ViewCard.BUSINESS],
    ['a business card', { cardMode: '0', cardCategoryCaption: 'Business' }, 'Бизнес-карта', ViewCard.PLASTIC],
    ['another card', { cardMode: '0', cardCategoryCaption: 'Gold' }, undefined, undefined],
  ])('recognises %s', (_, dto, title, code) => {
    const card = new CardModel(dto);
    expect([card.DefaultCardTitle, card.getCode()]).toEqual([title, code]);
  });

  it('describes who gets SMS about its operations and how the balance is shared', () => {
    const status = (smsInform: number, smsWhoInform: number) => new CardModel({ smsInform, smsWhoInform }).getSmsInformStatus();
    // SMS must be switched on and the recipient known: recipient 2 counts for nothing with
    // `smsInform` 0, and recipient 3 reads as not connected.
    expect([status(0, 2), status(1, 1), status(1, 2), status(1, 3)]).toEqual([
      'Не подключен',
      'Подключен владельцу счёта',
      'Подключен держателю карты',
      'Не подключен',
    ]);
    expect(new CardModel({ moneyDistribution: 'SeeMain' }).getMoneyDistributionType()).toBe('Общий баланс для всех карт');
  });

  it('counts the whole months until it expires', () => {
    vi.useFakeTimers({ now: new Date(2026, 4, 15) });
    // The results fit counting from 15 May 2026 to the first day of the expiry month and cutting
    // toward zero: August is 2.5 months away and gives 2, March is 2.5 months back and gives -2.
    expect(['0826', '0626', '0526', '0326'].map((expire) => new CardModel({ expire }).getMonthsToExpire())).toEqual([2, 0, 0, -2]);
    vi.useRealTimers();
  });
});

describe('a product list', () => {
  // Cards refer to their account by id, but the overdraft refers to it by number, "R". Account "U"
  // has neither.
  const dto: ProductListDto = {
    accounts: [
      { id: '1', number: 'R', isCorp: 'true' },
      { id: '2', number: 'U' },
    ],
    cards: [
      { id: '11', accountId: '1', status: 'close' },
      { id: '12', accountId: '1', status: 'new' },
    ],
    credits: [{ id: '21', productCode: 'overdraft', creditInformation: { repaymentAccount: 'R' } }],
  };

  it('links cards and overdrafts with their account, also when it is done again', () => {
    const { ProductServiceOptions } = ProductModuleOptions.Instance;
    const list = new ListProductModel(dto);
    list.addBinding();
    // The second binding must replace the first: card 11 is closed and drops out, and card 12 must
    // not appear twice.
    ProductServiceOptions.HideCardsInAccountByStatus = ['close'];
    list.addBinding();
    ProductServiceOptions.HideCardsInAccountByStatus = [];

    const [account, other] = list.Accounts;
    expect(account.Cards.map(({ Id }) => Id)).toEqual(['12']);
    expect([account.IsCardsReplenishmentEnabled, account.Overdrafts.length, other.Cards.length, other.Overdrafts.length]).toEqual([
      true,
      1,
      0,
      0,
    ]);

    // Without cards the account must also lose the replenishment flag that the earlier binding had
    // set.
    list.Cards = [];
    list.addBinding();
    expect([account.Cards, account.IsCardsReplenishmentEnabled]).toEqual([[], false]);
  });

  it('leaves out hidden products, except credit lines', () => {
    // The deposit and the credit line share id 2 on purpose: hiding goes by id, yet the credit
    // line stays because its kind has no visibility flag.
    const products = [
      new AccountModel({ id: '1' }),
      new DepositModel({ id: '2' }),
      new CreditLineModel({ id: '2' }),
      new CreditModel({ id: '3' }),
    ];
    const options = new ProductListVisibilityOptions({ HiddenProductIds: ['1', '2'] });
    expect(options.filterProducts(products)).toEqual([products[2], products[3]]);
    options.ShowHidden.Deposits = true;
    expect(options.filterProducts(products)).toEqual(products.slice(1));
  });
});

describe('a card file', () => {
  it('adds up the unpaid documents by type', () => {
    // Covers types sent as number or text, and amounts with a space and a decimal comma.
    const cardFile = new AccountCardIndexModel({
      cardIndexDocument: [
        { cardIndexType: 1, amount: '1 000,10' },
        { cardIndexType: '2', amount: '0.1' },
        { cardIndexType: '2', amount: 0.2 },
      ],
    });
    // In floating point 0.1 + 0.2 is 0.30000000000000004, so the expected 0.3 needs a rounded sum.
    expect([cardFile.RestAmountCatalog1, cardFile.RestAmountCatalog2, cardFile.Counter]).toEqual([1000.1, 0.3, 3]);
    expect(new AccountCardIndexModel({ cardIndexDocument: { amount: 1 } }).Counter).toBe(1);
  });
});

describe('the requisites of a product', () => {
  it('contain only known values', () => {
    // The payee is a single space and three bank fields are absent, so three of the seven rows
    // remain.
    const account = new AccountModel({ number: 'R', payee: ' ', bankingInformation: { name: 'Банк', bic: '044525998' } });
    const { Requisites } = new ProductDetailsViewModel(account);
    expect(Requisites.map(({ Title, Value }) => [Title, Value])).toEqual([
      ['Банк получателя', 'Банк'],
      ['Номер счёта', 'R'],
      ['БИК', '044525998'],
    ]);
  });
});
