/*
 * Checks how the option classes take, merge and refuse values, and how end points are put
 * together. The table of cases works on shared instances that are not reset between cases, so its
 * order matters: some cases expect what an earlier one has set. The tests of free options and
 * logos create objects of their own, and the test of addresses changes the shared end points and
 * puts them back.
 */
import { CustomLogoOptions } from 'corvane/mobile/options/custom-logo.options';
import { DepositModuleOptions } from 'corvane/products/deposits/deposit-module.options';
import { AppOptions } from './app.options';
import { CardsModuleOptions } from 'corvane/other-front-ends/app/cards-module.options';
import { CheckUpdateOptions } from './check-update.options';
import { CustomSrcOptions } from './custom-options';
import { DateRangePickerModuleOptions } from './date-range-picker-module.options';
import { EncashmentModuleOptions } from 'corvane/other-front-ends/app/encashment-module.options';
import { EndPoints } from './app.end-points';
import { MarketplaceModuleOptions } from 'corvane/other-front-ends/app/marketplace-module.options';
import { PopupModuleOptions } from 'corvane/other-front-ends/app/popup-module.options';
import { PopupEndPoints } from 'corvane/other-front-ends/app/popup.end-points';

/**
 * The classes themselves fill this shape, not their instances: the table calls the static
 * `setOptions` and reads the result through `Instance`.
 */
interface OptionsClass {
  setOptions(options?: object): void;
}

/** One case for each way of reading options, and for nested options. */
const cases: [string, OptionsClass, object, () => unknown, unknown][] = [
  ['a text is no flag', CardsModuleOptions, { limitsEnabled: 'false' }, () => CardsModuleOptions.Instance.LimitsEnabled, true],
  ['a flag', CardsModuleOptions, { limitsEnabled: false }, () => CardsModuleOptions.Instance.LimitsEnabled, false],
  ['an absent key', CardsModuleOptions, {}, () => CardsModuleOptions.Instance.LimitsEnabled, false],
  [
    'nothing in place of a number',
    CheckUpdateOptions,
    { throttleTimeForCheckUpdate: 0 },
    () => CheckUpdateOptions.Instance.ThrottleTimeForCheckUpdate,
    10,
  ],
  ['a key that is always taken', DepositModuleOptions, { showIpRate: true }, () => DepositModuleOptions.Instance.ShowIpRate, true],
  ['its absence', DepositModuleOptions, { disabledDepositCodes: 'D1' }, () => DepositModuleOptions.Instance.ShowIpRate, undefined],
  ['a text is no list', DepositModuleOptions, { disabledDepositCodes: 'D1' }, () => DepositModuleOptions.Instance.DisabledDepositCodes, []],
  [
    'a nested list',
    EncashmentModuleOptions,
    { basicOptions: { availableOrders: [] } },
    () => EncashmentModuleOptions.Instance.BasicOptions.AvailableOrders,
    [],
  ],
  [
    'a nested text',
    MarketplaceModuleOptions,
    { errorsText: { technical: 'Ой' } },
    () => MarketplaceModuleOptions.Instance.ErrorsText.Technical,
    'Ой',
  ],
  [
    'a nested flag',
    PopupModuleOptions,
    { popupOptions: { showPopupModal: true } },
    () => PopupModuleOptions.Instance.PopupOptions.ShowPopupModal,
    true,
  ],
  [
    'a picker',
    DateRangePickerModuleOptions,
    { dateRangePickerOptions: { textApplyButton: 'Да' } },
    () => DateRangePickerModuleOptions.Instance.DateRangePickerOptions.TextApplyButton,
    'Да',
  ],
  ['an application-wide text', AppOptions, { phoneMask: '+7 (999) 999-99-99' }, () => AppOptions.Instance.PhoneMask, '+7 (999) 999-99-99'],
  [
    'an application-wide value of another kind',
    AppOptions,
    { phoneMask: 7, holidays: {}, unknown: 1 },
    () => [AppOptions.Instance.PhoneMask, AppOptions.Instance.Holidays],
    ['+7 (999) 999-99-99', []],
  ],
  [
    'an application-wide value without a default',
    AppOptions,
    { webim: { location: 'app' } },
    () => AppOptions.Instance.Webim?.location,
    'app',
  ],
];

// Moving or removing a row can break the rows after it. The absent key expects false because the
// row before it has set false, while the default is true. Likewise, the phone mask that must
// survive the number 7 comes from the row before.
describe('the options of the bank', () => {
  it.each(cases)('take %s', (_, target, options, read, expected) => {
    target.setOptions(options);
    // A second call without options must change nothing, so every row also checks that the value
    // survives it.
    target.setOptions(undefined);

    // Read only now, through a function, because the table is built before any options are set.
    // `toEqual` compares by content, which the rows with lists need.
    expect(read()).toEqual(expected);
  });

  it('merge options without a class of their own', () => {
    const options = new CustomSrcOptions();
    // A new object is used because the empty text is returned only while nothing has been set; the
    // shared instance may already hold options.
    expect([options.getProperties('a'), options.getNormalProperties('a')]).toEqual(['', '']);

    options.setOptions({ a: 1, properties: { link: 'x', other: 'y' } });
    // The second call overlaps the first on purpose. The group `properties` must be merged key by
    // key: `link` changes from 'x' to 'z', while `other`, absent from the second call, stays 'y'.
    // Replacing the whole group would lose it.
    options.setOptions({ b: 2, properties: { link: 'z' } });
    expect([options.getProperties('a'), options.getProperties('b')]).toEqual([1, 2]);
    expect([options.getNormalProperties('link'), options.getNormalProperties('other')]).toEqual(['z', 'y']);
  });

  it('remove the logos only when they are set to false', () => {
    const [normal, invert] = ['normal', 'invert'].map((image) => ({ image, size: '10px 10px' }));
    const options = new CustomLogoOptions();
    options.setOptions({ normal });
    // Each call brings one logo, and both must remain afterwards. Neither true nor a call without
    // an argument may remove them; only false does, and it clears both.
    options.setOptions({ invert });
    options.setOptions(true);
    options.setOptions();
    expect([options.NormalLogo, options.InvertLogo]).toEqual([normal, invert]);

    options.setOptions(false);
    expect([options.NormalLogo, options.InvertLogo]).toEqual([undefined, undefined]);
  });

  it.each([
    ['/', 'rest/client/', '/rest/client/velmora/pop_up/active'],
    ['https://bank/', 'rest/client/', 'https://bank/rest/client/velmora/pop_up/active'],
    ['https://bank/', 'https://bank/rest/client/', 'https://bank/rest/client/velmora/pop_up/active'],
  ])('contain the server’s address only once: %s and %s', (BasePath, ClientRestPath, expected) => {
    // The spread copies the static fields' values, not a reference to the class, so the copy keeps
    // the old paths while the class is changed.
    const before = { ...EndPoints };
    Object.assign(EndPoints, { BasePath, ClientRestPath });

    // In the third row the client path already starts with the server's address, so the base path
    // must not be put before it again. In the first two rows it is relative and does need the base
    // path.
    expect(new PopupEndPoints().GetPopupNotifications).toBe(expected);
    Object.assign(EndPoints, before);
  });
});
