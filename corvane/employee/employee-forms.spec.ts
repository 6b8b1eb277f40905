/*
 * Checks the view models of the employee's form and of its addresses, and then that both front
 * ends react to them. Most cases build a form from small hand-made dictionaries, fill it, change
 * one value and look at the validity, the locks or the returned data. `known` is a foreigner as
 * the bank describes one, and `createFilled` turns it into a form that is valid unless the case
 * breaks it. Only the last test renders components.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { Address } from 'corvane/user/models/address';
import { EmployeeInfoFormWebComponent } from 'corvane/other-front-ends/employee/employee-info-form-web.component';
import { EmployeeInfoFormMobileComponent } from './components/info-form/employee-info-form-mobile.component';
import { EmployeeInfoFormModel } from './employee-info-form.model';
import { AddressFormViewModel } from './view-models/address-form.view-model';
import { EmployeeInfoControl, EmployeeInfoFormViewModel } from './view-models/employee-info-form.view-model';

const entries = (list: [code: string, name: string][]) => list.map(([code, name]) => new DictionaryBaseModel({ code, name }));
const countries = entries([
  ['643', 'Россия'],
  ['398', 'Казахстан'],
]);
/**
 * Assigns onto a real `Address`, so the result has the methods of the class, and parts that aren't
 * given keep its defaults.
 */
const addressOf = (parts: Partial<Address>) => Object.assign(new Address(), parts);
const isRequired = (form: AddressFormViewModel) => [
  form.ControlsMap.AddressFactRegion.IsRequired,
  form.ControlsMap.AddressFactCity.IsRequired,
];

describe('the form of an employee', () => {
  // The same two passports have the codes 21 and 31 in the dictionary but 11 and 10 in the
  // records, and the choice has to work with either pair.
  it.each([
    ['the dictionary', '21', '31'],
    ['the records', '11', '10'],
  ])('chooses the passport by the citizenship, coded as in %s', (_, russian, foreign) => {
    const form = new EmployeeInfoFormViewModel(
      countries,
      entries([
        [russian, 'Паспорт РФ'],
        [foreign, 'Иностранный паспорт'],
      ]),
    );
    // The codes of the options that can't be chosen at the moment.
    const locked = () => form.docTypes.filter(({ IsDisabled }) => IsDisabled).map(({ Value }) => Value);
    // A new form starts with the Russian passport and locks neither option. A lock appears once
    // the citizenship is changed.
    expect([form.getFormValue('EmployeeDocType'), locked()]).toEqual([russian, []]);

    form.setFormValue('EmployeeCountry', '398');
    expect([form.getFormValue('EmployeeDocType'), locked(), form.needsRightOfStay]).toEqual([foreign, [russian], true]);
    form.setFormValue('EmployeeCountry', '643');
    expect([form.getFormValue('EmployeeDocType'), locked(), form.isRussianPassport]).toEqual([russian, [foreign], true]);
    // Goes back to the foreign state first, so that the values after the reset can't be left over
    // from the step before.
    form.setFormValue('EmployeeCountry', '398');
    form.resetForm();
    expect([form.getFormValue('EmployeeCountry'), form.getFormValue('EmployeeDocType'), locked()]).toEqual(['643', russian, []]);
  });

  it('chooses no document when the list has no passport for foreigners', () => {
    const form = new EmployeeInfoFormViewModel(countries, entries([['21', 'Паспорт РФ']]));
    form.setFormValue('EmployeeCountry', '398');
    // The Russian passport is locked for a foreigner and there is nothing to replace it, so the
    // value becomes null instead of staying at 21.
    expect([form.getFormValue('EmployeeDocType'), form.docTypes[0].IsDisabled]).toEqual([null, true]);
  });

  // The country is given by its name and the passport by the code 10, while the lists in these
  // tests know them as 398 and 31.
  const known = {
    fullName: 'Ахметова Айгуль',
    birthDate: new Date(1990, 2, 2),
    gender: 1,
    countryCode: 'Казахстан',
    isResident: false,
    docType: '10',
    docNum: 'N1234567',
    docIssueDate: new Date(2020, 2, 2),
    docIssuedBy: 'МВД РК',
    migrationCardNum: '4510 1',
    addressReg: addressOf({ Region: 'Москва', City: 'Москва', House: '12А', Flat: '7' }),
    addressFact: addressOf({ Region: 'Тверская область', City: 'Тверь', Flat: '9' }),
    isRegAndFactAddressSame: false,
  };
  const documents = entries([
    ['21', 'Паспорт РФ'],
    ['31', 'Иностранный паспорт'],
  ]);

  it('returns the data that it has been filled with, also as text', () => {
    const form = new EmployeeInfoFormViewModel(countries, documents);
    form.setFormValues(known);
    // The gender returns as a string and the passport as the dictionary's 31. The rest must come
    // back as it went in, including the letter in the house number.
    expect(form.getData()).toMatchObject({ ...known, gender: '1', docType: '31' });
    // Months count from 0 in `Date`, so `new Date(2020, 2, 2)` is shown as 02.03.2020.
    expect(form.getViewData()).toMatchObject({ gender: 'Мужской', birthDate: '02.03.1990', docIssueDate: '02.03.2020' });
    form.resetForm();
    expect(form.getViewData()).toMatchObject({ birthDate: '', docIssueDate: '', gender: undefined });
    expect(form.getData().addressReg?.toViewString()).toBe('');
  });

  it('locks only what the bank knows of a chosen employee', () => {
    const form = new EmployeeInfoFormViewModel(countries, documents);
    form.setFormValues(known);
    form.showEditMode = true;
    form.setSelectedControlsReadonly();
    const isOpen = (...names: EmployeeInfoControl[]) =>
      names.map((name) => !form.ControlsMap[name].Readonly && !form.ControlsMap[name].Disabled);
    // No `true` in the list means that all the named controls are locked. In the next check, no
    // `false` means that all are open.
    expect(isOpen('EmployeeFullname', 'EmployeeDocNum', 'EmployeeCountry', 'EmployeeGender', 'EmployeeMigrCardNum')).not.toContain(true);
    // The bank doesn't know the place of birth, so the user has to fill it in.
    expect(isOpen('EmployeeBirthplace', 'EmployeePhone', 'ProcessingPersonalData')).not.toContain(false);
    const address = form.addressModel!.ControlsMap;
    // The address of residence stays open although it was filled from the same data.
    expect([address.AddressRegCity.Readonly, address.AddressFactCity.Readonly]).toEqual([true, false]);

    form.toggleEditMode();
    // Editing opens the gender and the migration card, but the name stays locked.
    expect(isOpen('EmployeeGender', 'EmployeeMigrCardNum', 'EmployeeFullname')).toEqual([true, true, false]);
  });

  // `known` has neither a place of birth nor the consent, and the form isn't valid without them,
  // so both are added. `person` is spread last and therefore wins over the other values.
  const createFilled = (person: EmployeeInfoFormModel) => {
    const form = new EmployeeInfoFormViewModel(countries, documents);
    form.setFormValues({ ...known, birthPlace: 'Алматы', ...person });
    form.setFormValue('ProcessingPersonalData', true);
    return form;
  };
  const citizen = { countryCode: 'Россия', isResident: true, docType: '21', docSer: '4508', docNum: '123456', docDepCode: '770-045' };
  // Five digits are too few for a Russian postal code, which has six, but are accepted for a
  // foreigner.
  const shortCode = addressOf({ ...known.addressReg, PostCode: '10115' });

  // The flag is the validity before anything is locked. The first row shows that a space in the
  // series and a missing hyphen in the code are accepted.
  it.each<[string, EmployeeInfoFormModel, boolean]>([
    ['a passport as the bank may write it', { ...citizen, docSer: '45 08', docDepCode: '770045' }, true],
    ['half a series', { ...citizen, docSer: '45' }, false],
    ['letters as a number', { ...citizen, docNum: 'абв' }, false],
    ['a number of seven digits', { ...citizen, docNum: '1234567' }, false],
    ['half a code', { ...citizen, docDepCode: '77' }, false],
    ['a short postal code', { ...citizen, addressReg: shortCode }, false],
    ['a foreigner’s passport and postal code', { addressReg: shortCode }, true],
  ])('checks the formats of Russia, but not in locked fields: %s', (_, person, isValid) => {
    const form = createFilled(person);
    expect(form.Form.valid).toBe(isValid);
    // The user can't correct a locked field, so a wrong format there must not block the form: half
    // a series is invalid before this call and accepted after it.
    form.setSelectedControlsReadonly();
    expect(form.Form.valid).toBe(true);
  });

  it('checks the number anew when the citizenship changes', () => {
    const form = createFilled({});
    // The number N1234567 suits a foreign passport but not a Russian one. Nobody retypes it here,
    // so the change of country alone has to start the check.
    form.setFormValue('EmployeeCountry', '643');
    expect(form.ControlsMap.EmployeeDocNum.Control.valid).toBe(false);
    form.setFormValue('EmployeeCountry', '398');
    expect(form.Form.valid).toBe(true);
  });

  // A migration card can't be issued in the year 2999, so this date makes the form invalid while
  // the card is shown.
  const future = { migrationCardIssueDate: new Date(2999, 0, 1) };

  // Each row pairs data that break the form with the switch that hides their fields. The second
  // needs a Russian citizen, as a short postal code is no error for a foreigner.
  it.each<[string, EmployeeInfoFormModel, (form: EmployeeInfoFormViewModel, isHidden: boolean) => void]>([
    ['a resident’s migration card', future, (form, isHidden) => form.setFormValue('EmployeeIsResident', isHidden)],
    [
      'the address of residence',
      { ...citizen, addressFact: shortCode },
      (form, isHidden) => form.addressModel!.setFormValue('IsRegAndFactAddressSome', isHidden),
    ],
  ])('isn’t held up by %s while it is hidden', (_, person, hide) => {
    const form = createFilled(person);
    hide(form, true);
    expect(form.Form.valid).toBe(true);
    // The error has to return with the fields, so hiding them may suspend the check but not drop
    // it.
    hide(form, false);
    expect(form.Form.valid).toBe(false);
  });

  it('is valid only with a valid address', () => {
    const form = new EmployeeInfoFormViewModel(countries, documents);
    form.setFormValues({ ...known, birthPlace: 'Алматы' });
    form.setFormValue('ProcessingPersonalData', true);
    expect(form.Form.valid).toBe(true);
    // The two addresses differ in `known`, so the city of residence is required. The error arises
    // in the inner form and must reach the outer one.
    form.addressModel!.setFormValue('AddressFactCity', '');
    expect(form.Form.valid).toBe(false);
  });
});

describe('the form of an address', () => {
  it('requires the address of residence only while it differs from the registration', () => {
    const form = new AddressFormViewModel();
    // A new form takes both addresses to be the same, so nothing is required of the residence yet.
    expect(isRequired(form)).toEqual([false, false]);
    form.setFormValue('IsRegAndFactAddressSome', false);
    expect(isRequired(form)).toEqual([true, true]);
    form.setFormValue('IsRegAndFactAddressSome', true);
    // The flag is read when the switch changes. It is therefore set while the addresses are the
    // same and takes effect when they next differ.
    form.defaultRequiredFactRegion = false;
    form.setFormValue('IsRegAndFactAddressSome', false);
    expect(isRequired(form)).toEqual([false, true]);
  });

  it('returns the same address twice while the employee lives where they are registered', () => {
    const form = new AddressFormViewModel();
    form.setFormValues(
      { regAddress: addressOf({ City: 'Тверь' }), factAddress: addressOf({ City: 'Ржев' }), isFactAndRegAddressSome: true },
      true,
    );
    // The second filling doesn't ask for a lock, yet the one from the first stays. The city of
    // residence typed earlier, Ржев, must not come back either, as the registration is returned
    // for both.
    form.setFormValues({ regAddress: addressOf({ City: 'Клин' }), isFactAndRegAddressSome: true });
    expect(form.toModel()).toMatchObject({ regAddress: { City: 'Клин' }, factAddress: { City: 'Клин' } });
    expect(form.ControlsMap.AddressRegCity.Readonly).toBe(true);
  });
});

it.each([
  ['the phone', EmployeeInfoFormMobileComponent],
  ['the web', EmployeeInfoFormWebComponent],
])('the form on %s asks a foreigner for the right to stay', (_, component) => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] });
  const form = new EmployeeInfoFormViewModel(countries, entries([['21', 'Паспорт РФ']]));
  const fixture = TestBed.createComponent<EmployeeInfoFormMobileComponent | EmployeeInfoFormWebComponent>(component);
  fixture.componentRef.setInput('model', form);
  const isAsked = () => {
    // Changing the view model doesn't redraw the page by itself here, so change detection has to
    // run before the text is read.
    fixture.detectChanges();
    return fixture.nativeElement.textContent.includes('право пребывания');
  };
  expect(isAsked()).toBe(false);
  form.setFormValue('EmployeeCountry', '398');
  expect(isAsked()).toBe(true);
});
