/*
 * Checks the form to open an account without the form manager or a server. A small set of tariffs,
 * currencies and options is fed straight into the view model, and the tests read back its prices,
 * validity and the claim it produces. choosePackage stands in for the manager: nobody listens to
 * the tariff id here, so it hands over the options itself.
 */
import { TranslateService } from '@ngx-translate/core';

import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { PackageOption, RkoOptionsTypes } from 'corvane/rko/package-option';
import { RkoTariffModel } from 'corvane/rko/rko-tariff.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { AccountFormType } from '../enums/account-form-type.enum';
import { CreateAccountFormViewModel } from './create-account-form.view-model';

const { OPTION_KASS, OPTION_PFL, OPTION_PLAT } = RkoOptionsTypes;
/**
 * The number is used in the id, the absId and the end of the code: '20' gives 'a20' and, for
 * OPTION_PLAT, 'OPTION_PLAT_20'. Keep it at two characters, because the form cuts the claim's
 * option number from the last two characters of the code.
 */
const option = (optionGroup: string, number: string, connectionCost: number): PackageOption => ({
  id: number,
  absId: `a${number}`,
  optionGroup,
  optionCode: `${optionGroup}_${number}`,
  optionName: number,
  connectionCost,
});

describe('the claim for an account', () => {
  // The first two tariffs share a package, one with a discount and one without. The third gives a
  // second package. The price '3000' is text to cover the parsing of strings.
  const tariffs = [
    new RkoTariffModel({ id: '1', packagePrefix: 'A', zonePrice: '3000', unDiscSum: 3500, servicePeriod: 1, serviceType: 'месяц' }),
    new RkoTariffModel({ id: '2', packagePrefix: 'A', zonePrice: 9000, unDiscSum: 9000, servicePeriod: 3, serviceType: 'месяца' }),
    new RkoTariffModel({ id: '3', packagePrefix: 'B', zonePrice: 100, servicePeriod: 1 }),
  ];
  const currencies = ['643', '840', '810'].map((code) => new DictionaryBaseModel({ code, caption: code }));
  const options = [
    option(OPTION_PLAT, '10', 200),
    option(OPTION_PLAT, '20', 300),
    option(OPTION_PFL, '01', 500),
    option(OPTION_KASS, '02', 1),
  ];

  // The default INN has 10 characters. Passing undefined for an argument keeps its default, so a
  // test can change just the one it is about.
  function create(formType = AccountFormType.RUB, inn = '7707083893', isAllowed = true): CreateAccountFormViewModel {
    const form = new CreateAccountFormViewModel('request_open_acc', {
      instant: (text: string) => text,
    } as Partial<TranslateService> as TranslateService);
    const company = Object.assign(new OrganizationInfoModel(), { INN: inn });
    const payers = [new AccountModel({ id: 1, number: '407' })];
    form.initialize({ formType }, company, tariffs, [{ AbsCode: '01' }], payers, currencies, isAllowed);
    return form;
  }

  function choosePackage(form: CreateAccountFormViewModel, variant: string): void {
    // The package comes first, because choosing one clears the period. The options come last,
    // because a new period empties them.
    form.setFormValue('Package', 'A');
    form.setFormValue('PackagePeriod', variant);
    form.setPackageOptions(options);
  }

  it('offers only what suits the company and the kind of account', () => {
    expect([create().ShowKpp, create(undefined, '500100732259').ShowKpp]).toEqual([true, false]);
    expect(
      create()
        .getAvailableCurrency()
        .map(({ Code }) => Code),
    ).toEqual(['643', '810']);
    expect(
      create(AccountFormType.CURR)
        .getAvailableCurrency()
        .map(({ Code }) => Code),
    ).toEqual(['840']);
    // Tariffs 1 and 2 both have the prefix A, so the first of them stands for the package.
    expect(
      create()
        .getUniquePackageNames()
        .map(({ Id }) => Id),
    ).toEqual(['1', '3']);
    expect(create(undefined, undefined, false).Controls.every(({ Readonly }) => Readonly)).toBe(true);
  });

  it('calculates the price of the chosen tariff and its options, also after another tariff has been chosen', () => {
    const form = create();
    const price = () => [form.TotalAmount, form.TotalAmountWithDiscount, form.ShowDiscountAmount];
    choosePackage(form, '1');
    expect(price()).toEqual([3000, 3500, true]);
    // The switch alone makes its option required, so the form is invalid until 'a20' is chosen.
    // That option costs 300, which raises 3000 to 3300 and 3500 to 3800.
    form.setFormValue('Dravmel', true);
    expect(form.Form.valid).toBe(false);
    form.setFormValue('DravmelOption', 'a20');
    expect([price(), form.Form.valid]).toEqual([[3300, 3800, true], true]);
    expect(form.toModel()).toMatchObject({ PacketId: '1', PacketProlong: '1', Option_1_code: 'OPTION_PLAT_20', option_1_number: '20' });

    // The 300 of the former option must be gone: 9000 remains for both prices, so there is no
    // discount to show.
    choosePackage(form, '2');
    expect(price()).toEqual([9000, 9000, false]);
    expect(form.toModel().Option_1).toBeUndefined();
  });

  it('accepts options of one group only', () => {
    const form = create();
    choosePackage(form, '1');
    form.setFormValue('Dravmel', true);
    form.setFormValue('DravmelOption', 'a10');
    // Switching on transfers unchecks the other group, which switches Dravmel off and takes its
    // 200 away. The option '01' costs 500, so the total is 3000 + 500 = 3500.
    form.setFormValue('Transfers', true);
    expect([form.getFormValue('Dravmel'), form.getFormValue('OptionPlatGroup'), form.TotalAmount, form.Form.valid]).toEqual([
      false,
      false,
      3500,
      true,
    ]);
    const claim = form.toModel();
    expect([claim.Option_1, claim.Option_3_absId]).toEqual([undefined, 'a01']);
    // The cash option is in the list that was passed in, but the form must not create a field for
    // it.
    expect(form.getControl('OptionKass')).toBeUndefined();
  });

  it('names no package when none is chosen', () => {
    const form = create();
    choosePackage(form, '1');
    // No tariff has this prefix, so the period is cleared and hidden, and the claim falls back to
    // the standard tariff.
    form.setFormValue('Package', 'STARNDART');
    const claim = form.toModel();
    expect([claim.StandardTarif, claim.RequestType, claim.PacketId, claim.PacketProlong]).toEqual(['1', '1', undefined, undefined]);
    expect([form.ShowPackagePeriod, form.Form.valid]).toEqual([false, true]);

    const inCurrency = create(AccountFormType.CURR);
    inCurrency.setFormValue('Currency', '840');
    expect(inCurrency.Form.valid).toBe(false);
    // The account is chosen by its id 1, while the claim receives its number '407'.
    inCurrency.setFormValue('CommissionAcc', 1);
    expect([inCurrency.toModel().CommissAccount, inCurrency.toModel().RequestType, inCurrency.Form.valid]).toEqual(['407', '2', true]);
  });
});
