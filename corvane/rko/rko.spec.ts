/*
 * Follows packages from the bank's raw figures to a finished request. The first groups check how
 * models read loose input and how accounts are matched with packages on sale or withdrawn; the
 * later ones check the limits and the form's price and request data. Plain objects returning
 * `of(...)` stand in for the services, so no request is sent. The form is built anew before each
 * of its tests, as its choices accumulate.
 */
import { firstValueFrom, of } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { limitTemplates } from './limits/package-limit-tables';
import { RkoPackageAccountLimitViewModel } from './limits/rko-package-account-limit.view-model';
import { PackageOption } from './package-option';
import { RkoPackageAccountModel } from './rko-package-account.model';
import { LimitTemplateDto, RkoPackageInfoModel } from './rko-package-info.model';
import { RkoPackageModel } from './rko-package.model';
import { RkoTariffModel } from './rko-tariff.model';
import { RkoService } from './rko.service';
import { TariffFormViewModel } from './tariff-form.view-model';
import { TariffsService } from './tariffs.service';

describe('what the bank says of packages', () => {
  // The text '0' is truthy, so the term is empty only because `getTerm` converts it to a number
  // first.
  it.each([
    [{ servicePeriod: 3, serviceType: 'месяца' }, '3 месяца'],
    [{ servicePeriod: '0', serviceType: 'месяцев' }, ''],
    [undefined, ''],
  ])('is read: the term of %o is "%s"', (dto, term) => expect(new RkoTariffModel(dto).getTerm()).toBe(term));

  it('is read whether it comes as text, as a number or not at all', () => {
    // A decimal comma is accepted, and a word or a missing value becomes 0 rather than NaN.
    expect(['6', '1,5', 'год', undefined].map((period) => new RkoPackageModel({ period }).Period)).toEqual([6, 1.5, 0, 0]);
    // A single template comes without an array and is wrapped in one; empty entries among its
    // limits are dropped.
    expect(new RkoPackageInfoModel({ templates: { limits: [null, { limit: 1 }] } }).Templates).toEqual([{ limits: [{ limit: 1 }] }]);
    expect(new RkoPackageInfoModel({}).Templates).toEqual([]);
  });
});

describe('the packages of a company', () => {
  it('include one that the bank no longer sells, as its fee goes on', async () => {
    const accounts = [1, 2, 3].map((id) => new AccountModel({ id, number: `N${id}` }));
    // Account 3 has a record but no package, so it must appear in neither form among
    // `withAccounts`.
    const records = [{ accId: 1, packageId: 10, packageName: 'Старт' }, { accId: 2, packageId: 20, packageName: 'Бизнес' }, { accId: 3 }];
    const service = new TariffsService(
      {
        // Only package 10 is on sale, which leaves package 20 to be rebuilt from its account
        // record alone.
        getTariffs: () => of([new RkoTariffModel({ packagePrefix: 'S', servicePackageId: 10, servicePackageName: 'Старт' })]),
        getAccountPackages: () => of(RkoPackageAccountModel.prepareData(records)),
      } as unknown as RkoService,
      { getAccounts: () => of(accounts) } as unknown as AccountService,
      {} as never,
    );
    const { withAccounts } = await firstValueFrom(service.getTariffs());
    expect(withAccounts.map(({ Accounts, isWithdrawn, ServicePackageName }) => [ServicePackageName, isWithdrawn, Accounts[0].Id])).toEqual([
      ['Старт', undefined, '1'],
      ['Бизнес', true, '2'],
    ]);
  });
});

describe('the limits of a package', () => {
  const { otherPersons, ownPersonalAccount, persons } = limitTemplates;
  // The first entry has no limit and must be skipped. The second has no rest, so it is worked out
  // as 10 − 4 = 6.
  const template = (id: number): LimitTemplateDto => ({ templateId: String(id), limits: [{ used: 1 }, { limit: '10', used: '4' }] });
  const info = new RkoPackageInfoModel({ templates: [otherPersons, persons, ownPersonalAccount].map(template) });
  const titlesFor = (packageId: string, account: string) => {
    const limits = new RkoPackageAccountLimitViewModel(packageId, account);
    limits.getLimitsIds([info]);
    return limits.items.map(({ Additional, Rest, Title }) => [Title, Rest, Additional?.templateId]);
  };

  it('depend on the package and on the kind of account owner', () => {
    const others = ['Иные переводы на счета физических лиц', 6, String(persons)];
    const all = ['Переводы на счета физических лиц', 6, undefined];
    // The transfers to others point to the wider limit that they also count towards; that limit
    // itself points to none.
    expect(titlesFor('1021', '40702')).toEqual([others, all]);
    // Only the account number differs from the line above: an entrepreneur's prefix selects all
    // three templates.
    expect(titlesFor('1021', '40802')).toHaveLength(3);
    expect(titlesFor('7', '40702')).toEqual([]);
  });

  it('are summed up, with the limit and the rest of the last entry', () => {
    const limits = new RkoPackageAccountLimitViewModel('1021', '40702');
    const sum = (entries: object[], isOption = false) =>
      limits.filterCurrentLimits([{ templateId: '1', limits: entries }], ['1'], isOption);
    // The last entry has neither a rest nor an option, so its 9 is left out: 100 + 50.5 = 150.5.
    expect(sum([{ rest: 1, limit: 5, used: '100' }, { rest: '2', limit: 7, used: '50,5' }, { used: 9 }])).toMatchObject({
      limit: 7,
      rest: '2',
      used: '150.5',
    });
    // The entry has no `rest` but counts because of its `optionId`, and its figures come from the
    // option fields.
    expect(sum([{ optionId: 3, optionLimit: 4, optionUsed: 1, optionToUse: 3 }], true)).toMatchObject({
      limit: 4,
      rest: 3,
      isOption: true,
    });
    // Three ways to null: no entry is counted, the counted entry has no limit, or there are no
    // templates.
    expect([sum([{ used: 9 }]), sum([{ rest: 1 }]), limits.filterCurrentLimits([], ['1'])]).toEqual([null, null, null]);
    expect([sum([{ rest: null, optionId: null, limit: 5 }]), sum([{ rest: 1, limit: null }])]).toEqual([null, null]);
  });
});

describe('the request for a package', () => {
  const option = (optionCode: string, connectionCost?: number): PackageOption => ({
    id: optionCode,
    absId: 0,
    optionGroup: optionCode,
    optionCode,
    optionName: optionCode,
    connectionCost,
  });
  let form: TariffFormViewModel;

  beforeEach(() => {
    form = new TariffFormViewModel();
    // The prices come once as text and once as a number, and both have to add up with the options.
    form.tariffVariants = [new RkoTariffModel({ zonePrice: '3000', servicePackageId: 'P1' }), new RkoTariffModel({ zonePrice: 2500 })];
    form.setAccounts([new AccountModel({ id: 1 }), new AccountModel({ id: 2 })], '2');
    // The two sizes are recognised by the OPTION_PLAT part of their codes. The option without a
    // cost adds 0.
    form.setVariantOptions([
      option('OPTION_KASS', 500),
      option('OPTION_PLAT_10', 200),
      option('OPTION_PLAT_50', 800),
      option('OPTION_PFL'),
    ]);
  });

  it('costs as much as the current choice, without earlier choices', () => {
    // Each change acts on the same form, so every price builds on the choices before it.
    const price = (change: () => void) => {
      change();
      return form.totalPrice;
    };
    // 3000 + 500 = 3500, then + 200 = 3700. The other size replaces 200 with 800, hence 4300; the
    // second period clears all options, leaving 2500.
    expect([
      form.totalPrice,
      price(() => form.setFormValue('kassToggle', true)),
      price(() => form.setFormValue('dravmel', true)),
      price(() => form.selectOption(1)),
      price(() => form.selectPeriod(1)),
    ]).toEqual([3000, 3500, 3700, 4300, 2500]);
  });

  it('lists the options in a fixed order, and the package that it replaces', () => {
    // The toggles are set in another order than the one expected below, which shows that
    // `chosenOptions` fixes the order.
    for (const toggle of ['kassToggle', 'pflToggle', 'dravmel'] as const) form.setFormValue(toggle, true);
    const record = new RkoPackageAccountModel({ id: 'R', packageId: 'P0' });
    const request = form.getRequestData(record);
    // The old package is named by the id of the account's record, 'R', not by its package id 'P0'.
    expect(request).toMatchObject({ accId: '2', actionChoice: 2, servicePackageIdNew: 'P1', servicePackageIdOld: 'R' });
    expect(request.options).toEqual(
      ['OPTION_PLAT_10', 'OPTION_PFL', 'OPTION_KASS'].map((id) => ({ serviceOptionIdNew: id, serviceOptionIdOld: null })),
    );
    // A record without a package means a first connection, and the key for the old package must be
    // absent, not merely undefined.
    const first = form.getRequestData(new RkoPackageAccountModel({}));
    expect([first.actionChoice, 'servicePackageIdOld' in first]).toEqual([1, false]);
  });
});
