/*
 * Checks the claim for a new card, the offers of cards and the details of one card on models built
 * by hand. The claim's tests create a form and pass it to `open`, which adds the dictionary and
 * the organization and then initialises it. They then set fields or fill in a holder, and read the
 * values back or read `obstacle`, the text that stays empty while nothing prevents sending.
 */
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { Address } from 'corvane/user/models/address';
import { EmployeeFullInfoForVirtualCard } from 'corvane/user/models/employee-full-info-for-virtual-card';
import { EmployeeInfoForVirtualCard } from 'corvane/user/models/employee-info-for-virtual-card';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { CorporateCardB2CFormViewModel } from '../claims/corporate-card-b2c-form.view-model';
import { ViewCard } from '../enums/view-card.enum';
import { ProgCardModel } from '../models/prog-card.model';
import { CardCreateListItemViewModel } from 'corvane/other-front-ends/products/cards/view-models/card-create-list-item.view-model';
import { CardCreateViewModel } from 'corvane/other-front-ends/products/cards/view-models/card-create.view-model';
import { CardDetailsViewModel } from 'corvane/other-front-ends/products/cards/view-models/card-details.view-model';
import { CardAlerts } from './card-issue.enums';
import { CorporateCardCreateFormViewModel, kppWarning } from './corporate-card-create-form.view-model';
import { describeCardOwner } from './describe-card-owner';
import { PlasticCorporateCardCreateFormViewModel } from './plastic-corporate-card-create-form.view-model';
import { VirtualCorporateCardCreateFormViewModel } from './virtual-corporate-card-create-form.view-model';

describe('the claim for a new card', () => {
  const somova = new EmployeeInfoForVirtualCard({ employeeId: '7', fio: 'Сомова Вера' });
  // `T` keeps the subclass of the form, so a test can still reach members that only the plastic or
  // the virtual form has.
  const open = <T extends CorporateCardCreateFormViewModel>(
    form: T,
    initViewCard: ViewCard,
    isAccCreateMode: boolean,
    inn = '',
    kpp = '',
  ): T => {
    // Each id is ten times its code, so 51 becomes 510. A category returned as a code instead of
    // an id would fail the test.
    form.cardCategories = [51, 52, 53].map((code) => Object.assign(new DictionaryBaseModel(), { Id: code * 10, Code: String(code) }));
    form.organization = Object.assign(new OrganizationInfoModel(), { INN: inn, KPP: kpp });
    // The categories and the organization are in place before the form is initialised, the same
    // order as in `fillModel` of the manager.
    form.initialize({ initViewCard, isAccCreateMode });
    return form;
  };

  // The ids agree with `getCardTypeCode`: a business card has 51, so 510. A premium card has 52
  // without a new account. With one, МИР leads to 53 and MasterCard to 52, while VISA has no code
  // and so no category.
  it.each([
    ['a business card', ViewCard.PLASTIC, 'МИР', true, '510'],
    ['a premium card on an account that is there', ViewCard.BUSINESS, 'МИР', false, '520'],
    ['a premium МИР card with its account', ViewCard.BUSINESS, 'МИР', true, '530'],
    ['a premium MasterCard with its account', ViewCard.BUSINESS, 'MasterCard', true, '520'],
    ['a premium card that the bank does not have', ViewCard.BUSINESS, 'VISA', true, undefined],
  ])('contains the category of %s', (_, view, system, withAccount, category) => {
    const form = open(new PlasticCorporateCardCreateFormViewModel(), view, withAccount);
    form.setFormValue('PaymentSystem', system);
    expect(form.getCardCategory()).toBe(category);
  });

  it.each([
    ['a business card', ViewCard.PLASTIC, () => new PlasticCorporateCardCreateFormViewModel()],
    ['a virtual card', ViewCard.VIRTUAL, () => new VirtualCorporateCardCreateFormViewModel()],
  ])('for %s clears the phones of the former holder when another one is chosen', (_, view, create) => {
    const form = create();
    const holders = ['7', '8'].map((employeeId) => new EmployeeInfoForVirtualCard({ employeeId, fio: `Сомова ${employeeId}` }));
    // The keys are strings because the field `OwnerFullname` contains the holder's id as text,
    // here '7' or '8'.
    form.usersWithOrderOrCharterSignature = new Map(holders.map((holder) => [holder.EmployeeId, holder]));
    open(form, view, false);
    const readPhones = () => (['SmsPhone', 'TrustedSmsPhone'] as const).map((name) => form.getFormValue(name));

    form.setFormValue('OwnerFullname', '7');
    const known = { fullName: 'Сомова 7', smsPhone: '79031187042', smsPhoneStatus: '1' };
    form.fillEmployeeInfo(holders[0], new EmployeeFullInfoForVirtualCard(known));
    // The one phone that the bank knows goes into both fields.
    expect(readPhones()).toEqual([known.smsPhone, known.smsPhone]);
    // The bank hasn't answered about the second holder yet.
    form.setFormValue('OwnerFullname', '8');
    // `fillEmployeeInfo` hasn't run for holder 8, so the choice alone must empty both fields.
    // Otherwise the claim could go out with the phone of holder 7.
    expect(readPhones()).toEqual(['', '']);
    // The user must be able to type a phone while none is known. An unset `Readonly` passes as
    // well as false.
    expect(form.ControlsMap.TrustedSmsPhone.Readonly).toBeFalsy();
  });

  // The first phone loses its spaces, plus and hyphens and fits both fields. The second, a
  // landline, fits only `SmsPhone`. The third has a foreign country code and fits neither.
  it.each([
    ['+7 903 118-70-42', ['79031187042', '79031187042']],
    ['74951234567', ['74951234567', '']],
    ['+375 29 123-45-67', ['', '']],
  ])('for a holder with the phone %s proposes only what it can contain', (smsPhone, phones) => {
    const form = open(new PlasticCorporateCardCreateFormViewModel(), ViewCard.PLASTIC, false);
    form.fillEmployeeInfo(somova, new EmployeeFullInfoForVirtualCard({ fullName: somova.Fio, smsPhone }));
    expect([form.getFormValue('SmsPhone'), form.getFormValue('TrustedSmsPhone')]).toEqual(phones);
  });

  it('for a virtual card says that a holder with a foreign phone has none for messages', () => {
    const form = open(new VirtualCorporateCardCreateFormViewModel(), ViewCard.VIRTUAL, false);
    form.AlertTexts.set(CardAlerts.SMS_PHONE, 'Нет телефона');
    // The status '1' is `Resolved`, so the obstacle can't come from an unconfirmed phone. It comes
    // from the number itself.
    const known = { fullName: somova.Fio, smsPhone: '+375 29 123-45-67', smsPhoneStatus: '1' };
    form.fillEmployeeInfo(somova, new EmployeeFullInfoForVirtualCard(known));
    expect(form.obstacle).toBe('Нет телефона');
  });

  it('can’t be sent while the bank would refuse it', () => {
    const create = (inn: string, kpp?: string, withAccount = true) =>
      open(new PlasticCorporateCardCreateFormViewModel(), ViewCard.PLASTIC, withAccount, inn, kpp);
    // A ten-digit INN without a KPP stops a claim that also opens an account.
    expect(create('7701234567').obstacle).toBe(kppWarning);
    // Each claim removes one part of that condition: the first has a KPP, the second has a
    // twelve-digit INN, and the third opens no account.
    expect(
      [create('7701234567', '770101001'), create('770123456789'), create('7701234567', '', false)].map(({ obstacle }) => obstacle),
    ).toEqual(['', '', '']);

    const form = create('7701234567', '770101001');
    form.b2cForm = new CorporateCardB2CFormViewModel();
    form.b2cForm.initialize();
    // Replaces the getter, so the test doesn't depend on the data that decides whether payments to
    // individuals are offered.
    vi.spyOn(form, 'showB2c', 'get').mockReturnValue(true);
    form.setFormValue('B2c', true);
    expect(form.obstacle).toBe('Выберите хотя бы один вид выплат');
    // One ticked kind is enough to clear the obstacle.
    form.b2cForm.B2CTypeControls[0].setValue(true);
    expect(form.obstacle).toBe('');
    // Ticking `Other` brings an obstacle back although a kind is already chosen, because its text
    // field is still empty.
    form.b2cForm.setFormValue('Other', true);
    expect(form.obstacle).toBe('Заполните поле «Вид выплат»');
  });

  // Commas separate the places, so an empty part keeps its comma and a comma inside a part is
  // dropped, as in the city of the third row. Some parts share a place: the district with the
  // street, the flat with the room. An address without any parts gives an empty text, not seven
  // commas.
  it.each<[Partial<Address>, string]>([
    [{}, ''],
    [{ Region: 'Тульская область', City: 'Тула' }, ', Тульская область, Тула, , , , , '],
    [
      { PostCode: '124460', City: 'Москва, Зеленоград', PlanStruct: 'мкр 2', Street: 'Юности', Building: '3', Flat: '7', Room: '1' },
      '124460, , Москва Зеленоград, мкр 2 Юности, , , 3, 7 комн. 1',
    ],
  ])('writes the holder’s address %o in eight places', (parts, text) => {
    const holder = new EmployeeInfoFormViewModel([], []);
    holder.setFormValues({ addressReg: Object.assign(new Address(), parts) });
    // Only the registered address was set, and the actual address repeats it.
    expect(describeCardOwner(holder)).toMatchObject({ ownerAddrReg: text, ownerAddrFact: text });
  });
});

describe('the cards that the bank offers', () => {
  const offers = [500, 1000, 0].map((openAmount) => new ProgCardModel({ id: 79_758, openAmount, currIsoCode: 'RUB', monthAmount: '290' }));

  it('show their price as a share of the highest one', () => {
    // The highest price is 1000, so 500 gives 50 percent, 1000 gives 100 and 0 gives 0.
    expect(CardCreateListItemViewModel.prepareData(offers).map(({ PercentOpenAmount }) => PercentOpenAmount)).toEqual([50, 100, 0]);
    // With a free card alone the highest price is 0, and the share must be 0 rather than the NaN
    // of 0 / 0.
    expect(CardCreateListItemViewModel.prepareData([offers[2]])[0].PercentOpenAmount).toBe(0);
  });

  it('contain all fees', () => {
    // The time has no zone, so it is read as local time and the month is December wherever the
    // test runs.
    vi.useFakeTimers({ now: new Date('2026-12-31T12:00:00') });
    const [offer] = CardCreateViewModel.prepareData(offers);
    expect(offer).toMatchObject({ Id: '79758', Cashback: 2, MonthAmount: 290, OpenAmount: { Amount: 500, Currency: 'RUB' } });
    // Adding 24 months to the frozen December keeps the month and raises the year by two.
    expect(offer.editExpire(24)).toBe('12/28');
    vi.useRealTimers();
  });
});

it('shows only the masked number of a card', () => {
  // `formattedNumber` contains the middle digits in clear, to prove that they don't get into the
  // result.
  const card = new CardModel({
    id: 7,
    number: '40702810000000001004',
    cardNumber: '2204********4455',
    formattedNumber: '2204-0000-1111-4455',
  });
  // The first list splits the masked `cardNumber` into groups of four. The second keeps only the
  // last four digits of the long `number`. The rate is 0 because the card was given none.
  expect(new CardDetailsViewModel(card)).toMatchObject({
    NumberSplited: ['2204', '****', '****', '4455'],
    HidedNumber: ['****', '****', '****', '1004'],
    InterestRate: 0,
  });
});
