/*
 * These tests drive the card's view models without any component, from the single steps up to a
 * whole register with its employees. Most of them fill a form, read its data back, and compare
 * that with the input or feed it to a second form. The clock is faked, because the age check
 * depends on today and the document form fills some of its fields from a timer. Tests that fill a
 * person through fromModel therefore run the timers before they read the result.
 */
import dayjs from 'dayjs';

import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import { GeneralInfoStepViewModel } from './general-info-step.view-model';
import { SalaryAddressFormViewModel } from './salary-address-form.view-model';
import { SalaryProjectCreateEmployeesFormViewModel } from './salary-project-create-employees-form.view-model';
import { StepViewModel } from './step.view-model';

const items = (...codes: string[]) => codes.map((code) => new SelectItemModel(code, code));
/**
 * The document lists hold one code each, so the type chosen by default is known: 21 for a citizen,
 * 31 for a foreigner.
 */
const lists = {
  countryItems: items('643', '051', '112'),
  docNameRuItems: items('21'),
  docNameNonRuItems: items('31'),
  docDopNameItems: items('12'),
};
/**
 * A time without an offset is read as local time. The bare date would be read as UTC midnight,
 * which is the previous day in zones west of Greenwich.
 */
const day = (text: string) => new Date(`${text}T00:00`);
const person = {
  Surname: 'Ильина',
  Name: 'Анна',
  Sex: '0',
  BirthDate: day('1990-05-31'),
  BirthPlace: 'Казань',
  Citizenship: '643',
  PhoneMobile: '9161234567',
  Docname: '21',
  Docser: '4510',
  DocumentNumber: '123456',
  DocumentDate: day('2010-06-12'),
  DocumentDepartment: 'УВД',
  Docorgancode: '770-001',
};

describe('the steps of a salary card', () => {
  // Today is 10 March 2026 in these tests; the age cases below are calculated from that day.
  beforeEach(() => vi.useFakeTimers({ now: day('2026-03-10') }));
  afterEach(() => vi.useRealTimers());

  const createGeneral = () => {
    const step = new GeneralInfoStepViewModel('General');
    step.initialize(lists);
    return step;
  };

  it('returns the data that it was filled with, also when this is repeated', () => {
    const first = createGeneral();
    first.fromModel(person, true);
    // The series, number, date and issuer of the passport arrive with the timer; without this call
    // getData would return them empty.
    vi.runAllTimers();
    const second = createGeneral();
    // The second form gets the output of the first, so a conversion done only one way would show
    // up, such as the 7 that is put before the phone on filling and removed on reading.
    second.fromModel(first.getData(), true);
    vi.runAllTimers();
    expect(second.isFormValid).toBe(true);
    expect(second.getData()).toMatchObject(person);
    second.setFormValue('PhoneMobile', '');
    expect(second.getData().PhoneMobile).toBeNull();
  });

  // Someone born on 2012-03-10 turns 14 today and passes, while one day later is too young. The
  // child's passport date is wrong as well, yet the age message must win. A birth date equal to
  // the issue date is an error, the day before is not, and without an issue date there is nothing
  // to compare.
  it.each([
    ['a day too young', '2012-03-11', '2026-01-01', 'Открытие карты возможно только лицам достигшим 14 летнего возраста'],
    ['a child with the passport of a grown-up', '2016-12-25', '2010-06-12', 'Открытие карты возможно только'],
    ['just old enough', '2012-03-10', '2026-01-01', undefined],
    ['born when the passport was issued', '1990-05-31', '1990-05-31', 'основного документа'],
    ['born the day before', '1990-05-30', '1990-05-31', undefined],
    ['of an unknown passport', '1990-05-30', '', undefined],
  ])('checks the birth date of a person %s', (_, birth, issued, message) => {
    const step = createGeneral();
    step.setFormValue('BirthDate', day(birth));
    // Set after the birth date on purpose: the expected error about the document appears only if a
    // change of the issue date checks the birth date again.
    step.documentInfoViewModel.setFormValue('IdentDocDateStart', issued ? day(issued) : null);
    const { errors } = step.ControlsMap.BirthDate.Control;
    expect(errors?.['error']?.message).toEqual(message && expect.stringContaining(message));
  });

  it('asks a foreigner for a second document, and clears it when the citizenship changes', () => {
    const step = createGeneral();
    const documents = step.documentInfoViewModel;
    step.setFormValue('Citizenship', '051');
    expect([documents.getFormValue('IdentType'), documents.NeedOrganCode]).toEqual(['31', false]);
    expect(documents.ControlsMap.NonRuDocNum.IsRequired).toBe(true);
    documents.setFormValue('NonRuDocNum', '77');
    expect(step.getData()).toMatchObject({ Docname: '31', DopDocnum: '77' });

    // Between two foreign countries the second document stays shown and only stops being required;
    // the return to 643 empties it and removes its fields from the data.
    step.setFormValue('Citizenship', '112');
    expect([documents.NeedNonRuDocument, documents.ControlsMap.NonRuDocNum.IsRequired]).toEqual([true, false]);
    step.setFormValue('Citizenship', '643');
    expect(step.getData()).not.toHaveProperty('DopDocnum');
    expect([documents.getFormValue('IdentType'), documents.getFormValue('NonRuDocNum'), documents.NeedOrganCode]).toEqual([
      '21',
      null,
      true,
    ]);
  });

  it('completes an address from a suggestion, and only stores the register’s ids that are known', () => {
    const address = new SalaryAddressFormViewModel('Address');
    const street = {
      postal_code: '101000',
      region: 'Москва',
      region_with_type: 'г Москва',
      region_fias_id: 'r',
      city: 'Москва',
      city_with_type: 'г Москва',
      city_fias_id: 'c',
      street: 'ул Тверская',
      street_fias_id: 's',
      fias_id: 's',
      fias_level: '7',
    };
    address.setFormValue('AddressStreet', new SelectItemModel('г Москва, ул Тверская', '', undefined, undefined, street));
    // The house comes without register data, so its own id is stored empty while fiasId remains
    // that of the street.
    address.setFormValue('AddressHouse', new SelectItemModel('7', '7'));
    const record = address.toModel();
    expect(record).toMatchObject({ index: '101000', region: 'г Москва', city: 'г Москва', street: 'ул Тверская', house: '7' });
    expect(record).toMatchObject({ regionFias: 'r', cityFias: 'c', streetFias: 's', houseFias: '', fiasId: 's', fiasIdDepth: '7' });
    expect(address.isFormValid).toBe(true);

    const copy = new SalaryAddressFormViewModel('Copy');
    copy.setFormValues(record);
    expect(copy.toModel()).toEqual(record);
    // A city entered without register data no longer matches the stored ids, so the city's id and
    // the id of the whole address are emptied.
    copy.setFormValue('AddressCity', new SelectItemModel('Химки', 'Химки'));
    expect(copy.toModel()).toMatchObject({ cityFias: '', fiasId: '', fiasIdDepth: '' });
    // In a suggestion null means that there is no such part, undefined that it is unknown.
    copy.updateAddressControls({ postal_code: null });
    expect(copy.toModel()).toMatchObject({ index: '', city: 'Химки' });
    // A settlement fills both city and element, and a region without its typed form is taken as it
    // is.
    copy.setFormValuesDaDataControl({ settlement_with_type: 'д Ивановка', region: 'Тульская' });
    expect(copy.toModel()).toMatchObject({ city: 'д Ивановка', element: 'д Ивановка', region: 'Тульская' });
  });

  it('creates a register with the employees, which can be opened again unchanged', () => {
    const choices = { cardTypes: items('mir', 'mir_supreme'), branches: items('0101'), regions: [] };
    const create = () => {
      const form = new SalaryProjectCreateEmployeesFormViewModel();
      form.initialize({ ...lists, ...choices, salaryContractId: '501' });
      return form;
    };
    const form = create();
    form.General.fromModel(person);
    // The passport's fields must have arrived before the employee is put into the register.
    vi.runAllTimers();
    form.Address.setFormValues({ region: 'Москва', city: 'Москва', house: '7' });
    form.putEmployee();
    expect(form.Items.map(({ IsSingle, Title }) => [Title, IsSingle])).toEqual([['Ильина Анна', true]]);
    expect(form.toModel().toDto()).toMatchObject({
      salaryContractId: '501',
      employees: [{ surname: 'Ильина', birthDate: '1990-05-31', cardType: 'mir', addressReg: { city: 'Москва' }, factCoincideReg: true }],
    });

    // With separate settings the form turns invalid until the employee has values of their own. As
    // the actual address differs from the registered one, it is needed too, and its house is the
    // last missing part.
    form.setFormValue('IsCommonCardType', false);
    expect(form.Form.valid).toBe(false);
    const [item] = form.Items;
    const own = { CardType: 'mir_supreme', BranchId: '0101', SecretWord: 'роза', FactCoincideReg: false } as const;
    for (const [name, value] of Object.entries(own)) item.setFormValue(name as keyof typeof own, value);
    item.setFormValue('OwnerAddrRegionFact', 'Тульская область');
    item.setFormValue('OwnerAddrCityFact', 'Тула');
    expect(form.Form.valid).toBe(false);
    item.setFormValue('OwnerAddrHouseFact', '1');
    expect(form.Form.valid).toBe(true);

    const saved = new SalaryProjectRegisterModel();
    saved.fromDto({ ...(form.toModel().toDto() as object), id: '8' });
    const opened = create();
    opened.fromModel(saved, true);
    expect(opened.Form.valid).toBe(true);
    // Only the saved register was given an id, so it is blanked on both sides.
    expect({ ...opened.toModel().toDto(), id: undefined }).toEqual({ ...form.toModel().toDto(), id: undefined });
    opened.describe(opened.Items[0]);
    vi.runAllTimers();
    const { BirthDate, DocumentDate, ...words } = person;
    const read = opened.General.getData();
    expect(read).toMatchObject(words);
    // Compared as calendar days, since matching the Date objects would also compare the time of
    // day.
    expect([read.BirthDate, read.DocumentDate].map((date) => dayjs(date).format('D.M.YYYY'))).toEqual(['31.5.1990', '12.6.2010']);

    // A half-typed field counts only while it is shown.
    item.setFormValue('OwnerAddrIndexFact', '300');
    item.setFormValue('OwnerPhoneAction', '7916');
    // This hides the index, but the incomplete phone still counts. The common card type then hides
    // the phone as well, and showing the actual address again brings back the unfinished index.
    item.setFormValue('FactCoincideReg', true);
    expect(form.Form.valid).toBe(false);
    form.setFormValue('IsCommonCardType', true);
    expect(form.Form.valid).toBe(true);
    item.setFormValue('FactCoincideReg', false);
    expect(form.Form.valid).toBe(false);
  });
});

it('starts with the given step', () => {
  // Steps are counted from one, so 2 opens the second entry; without a configuration the step is 1
  // and its name is empty.
  const steps = new StepViewModel({ steps: [{ modelName: 'General' }, { modelName: 'Address' }], initStep: 2 });
  expect([steps.ActiveModelName, steps.activeStep.value]).toEqual(['Address', 2]);
  expect(new StepViewModel()).toMatchObject({ ActiveStep: 1, ActiveModelName: '', HideBackBtn: false });
});
