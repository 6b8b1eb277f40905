/*
 * Checks the account models, view models and text builders on small hand-made DTOs, with no
 * services or cache involved. The first suite follows restrictions from their type through
 * grouping to the amounts shown. The second covers the minimum balance, the restricted flag, the
 * transit account and the shared requisites. Many inputs mix numbers with text, because the models
 * have to accept both.
 */
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountStayDto } from 'corvane/products/core/models/product.dto';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { getAccountRequisites } from './account-requisites';
import { AccountStayTypes, parseStayType } from './enums/account-stay-types';
import { findTransitAccount } from './find-transit-account';
import { NsoContractModel } from './models/nso.models';
import { getQrRequisites } from './qr-requisites';
import { AccountDetailsViewModel } from './view-models/account-details.view-model';
import { AccountLimitationViewModel } from './view-models/account-limitation.view-model';
import { AccountPayLimits, AccountStaysListViewModel } from './view-models/account-stays-list.view-model';

const { First, Second, Third } = AccountStayTypes;
const toStays = (dtos: AccountStayDto[]) => AccountStayModel.prepareData(dtos);

describe('the restrictions of an account', () => {
  // The type outranks the source: a stop on debits from 'FNS' is Third, although 'FNS' alone gives
  // Second. Spaces around either value are ignored, and a restriction with neither falls into
  // First.
  it.each([
    [' ProhibitionOfDebiting ', 'FNS', Third],
    ['ProhibitionDebAndCrediting', '', Third],
    ['arrest', 'BANK_BASED_FNS ', Second],
    [undefined, undefined, First],
  ])('type "%s" from "%s" belongs to its group', (type, source, kind) => expect(parseStayType(type, source)).toBe(kind));

  it('are grouped in the order in which they come', () => {
    // The later items without a source join the group opened by the first one: 1 + 0.1 + 0.2 =
    // 1.3. The text amounts use a decimal comma.
    const stays = toStays([{ amount: 1 }, { staySource: 'FNS', amount: 2 }, { amount: '0,1' }, { amount: '0,2' }]);
    const { Groups } = new AccountStaysListViewModel(stays);
    expect(Groups?.map(({ Amount, Items, Type }) => [Type, Items.length, Amount])).toEqual([
      [First, 3, 1.3],
      [Second, 1, 2],
    ]);
    // Without restrictions `Groups` is undefined, not an empty array.
    expect(new AccountStaysListViewModel([]).Groups).toBeUndefined();
  });

  // The numbers of limits and groups are crossed: `payLimit1` applies to Second and `payLimit2` to
  // First. A limit of '0' is still a limit, so the first case shows 0 and not 5. In the third,
  // `stopDT` overrides `payLimit3`. In the last, `payLimit2` belongs to another group, so the sum
  // of 5 remains.
  it.each<[string, AccountStayDto, AccountPayLimits, number]>([
    ['its own limit, also of 0', { amount: 5 }, { payLimit1: 9, payLimit2: '0' }, 0],
    ['the limit of the tax service', { staySource: 'FTS', amount: 5 }, { payLimit1: '9', payLimit2: 8 }, 9],
    ['nothing once all debits are stopped', { type: 'ProhibitionOfDebiting', amount: 5 }, { payLimit3: 7, stopDT: '2026-01-01' }, 0],
    ['the sum where the bank names no limit', { staySource: 'FNS', amount: 5 }, { payLimit2: 8 }, 5],
  ])('a group shows %s', (_, stay, limits, amount) => {
    expect(new AccountStaysListViewModel(toStays([stay]), limits).Groups?.[0].Amount).toBe(amount);
  });

  it('adds up the held money and the unpaid documents', () => {
    // Signs are dropped before adding, so type 1 gives 300 + 200 = 500 and not -100. The type
    // itself may be a number or text.
    const documents = [
      { cardIndexType: 1, amount: -300 },
      { cardIndexType: '1', amount: 200 },
      { cardIndexType: 2, amount: '50,5' },
    ];
    const cardIndex = new AccountCardIndexModel({ cardIndexDocument: documents });
    const account = new AccountModel({ arrests: true, card2: true });
    expect(new AccountLimitationViewModel(account, toStays([{ amount: '1 000,50' }]), cardIndex)).toMatchObject({
      AmountStays: 1000.5,
      AmountCatalog1: 500,
      AmountCatalog2: 50.5,
    });
  });
});

describe('an account', () => {
  it('shows its minimum balance as a share of the balance', () => {
    // Together the contracts hold 400 + 600 = 1000; the one without a balance adds nothing.
    const contracts = NsoContractModel.prepareData([{ balance: '400' }, { balance: 600 }, {}]);
    const shares = (planBalance: number, hasRights = true) => {
      const account = new AccountDetailsViewModel(new AccountModel({ planBalance }), hasRights, contracts);
      const { AmountWidth, DiffAmountWidth } = account.NsoDetailsModel?.CssStyles ?? {};
      return [AmountWidth, DiffAmountWidth];
    };
    // Of a balance of 3000, the 1000 is 33.3%. With 500 the share is capped at 100%, and a balance
    // of 0 gives 0% instead of a division by zero.
    expect([3000, 500, 0].map((balance) => shares(balance))).toEqual([
      ['33.3%', '66.7%'],
      ['100%', '0%'],
      ['0%', '100%'],
    ]);
    // Without the rights there are no widths at all, which differs from a share of 0%.
    expect(shares(3000, false)).toEqual([undefined, undefined]);
  });

  // `stays` may be a flag or an object with the held sum, and only the object yields an amount.
  // The text 'false' must count as false although a non-empty string is truthy.
  it.each<[object, boolean, number | undefined]>([
    [{ stays: false, arrests: 'false' }, false, undefined],
    [{ arrests: true }, true, undefined],
    [{ stays: 'true' }, true, undefined],
    [{ stays: { amount: '100.50' } }, true, 100.5],
  ])('with %j is restricted: %s', (dto, isLimited, amount) => {
    const { AmountStays, IsLimited } = new AccountModel(dto);
    expect([IsLimited, AmountStays]).toEqual([isLimited, amount]);
  });

  it('is not its own transit account', () => {
    // Its number equals the shared contract id and it comes first in the list, so a search by
    // contract alone would return this account.
    const own = new AccountModel({ number: '1', contractId: '1' });
    const transit = new AccountModel({ number: '2', contractId: '1' });
    expect(findTransitAccount([own, transit], '1')).toBe(transit);
    expect(findTransitAccount([own], '1')).toBeUndefined();
  });

  it('shares its requisites in Russian, and for a currency account in English too', () => {
    const organization = Object.assign(new OrganizationInfoModel(), { FullName: 'ООО «Ветер»', INN: '7707083893' });
    const share = (currency: string) => getAccountRequisites(new AccountModel({ currency, number: '407' }), organization);
    // With no KPP given, the account row directly follows the INN, and the lines are separated by
    // '\r\n'.
    expect(share('RUB')).toContain('ИНН: 7707083893\r\nРасчетный счет: 407');
    expect(share('RUR')).toContain('Счет / Account: 407');
    expect(getAccountRequisites(new AccountModel({ currency: 'RUB' }))).toBe('');
    // '|' separates the fields of the QR text, so the one within the payee's name is replaced with
    // a space.
    expect(getQrRequisites({ accNumber: '407', payee: 'ООО «А|Б»', inn: '77', bic: '044' })).toBe(
      'ST00012|Name=ООО «А Б»|PersonalAcc=407|BIC=044|PayeeINN=77',
    );
  });
});
