/*
 * Checks the payee forms through their public methods: a model is loaded or single fields are set,
 * then the invalid controls or the resulting model are compared. Most cases start from one valid
 * tax payment and change a few fields, so that an error can be traced to the change. The forms
 * come from the factory, except where a test needs a certain class.
 */
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentTypes } from '../contragent-types.enum';
import { getTaxPeriods } from './budget-lists';
import { ContragentFullFormViewModel } from './contragent-full-form.view-model';
import { ContragentNalogFormViewModel } from './contragent-nalog-form.view-model';
import { ContragentRequisitesFormBaseViewModel, PayeeField } from './contragent-requisites-form-base.view-model';
import { createContragentFormViewModel } from './create-contragent-form.view-model';

/**
 * A complete monthly payment for February 2026. Later fields win in `Object.assign`, so a case
 * names only what differs.
 */
const tax = (fields: Partial<ContragentRequisitesModel> = {}) =>
  Object.assign(new ContragentRequisitesModel(), {
    Inn: '7727406020',
    Kpp: '770801001',
    Stat: '01',
    Kbk: '18201061201010000510',
    Okato: '45380000',
    Ground: 'ТП',
    Tax1: 'МС',
    Tax2: '02',
    Tax3: '2026',
    TaxCodeNum: '0',
    TaxCodeDate: '0',
    ...fields,
  });

/**
 * The names come in the order of the controls, and `toEqual` compares that order too, so moving a
 * control can break an expectation.
 */
const wrongFields = ({ Controls }: ContragentRequisitesFormBaseViewModel) =>
  Controls.filter(({ Control }) => Control.invalid).map(({ Name }) => Name);

/**
 * The assertion holds for the kinds used here, as each has a form in the factory.
 */
const create = (kind: ContragentTypes, isFull = false) => createContragentFormViewModel(kind, isFull)!;

describe('payee forms', () => {
  it.each<[string, ContragentTypes, boolean, ContragentRequisitesModel]>([
    ['a tax payment', ContragentTypes.NALOG, false, tax()],
    ['a tax payment without a period', ContragentTypes.NALOG, false, tax({ Ground: '0', Tax1: '0', Tax2: '', Tax3: '' })],
    [
      'a tax payment on demand of a certain day',
      ContragentTypes.NALOG,
      false,
      tax({ Ground: 'ТР', Tax1: '15', TaxCodeDate: '15.02.2026' }),
    ],
    ['a customs payment', ContragentTypes.TAMOZH, false, tax({ Stat: '06', Ground: 'ДЕ', Tax1: '10005000', Tax2: '', Tax3: '' })],
    [
      'a customs payment in the classic form',
      ContragentTypes.TAMOZH,
      true,
      tax({ Stat: '06', Ground: 'ДЕ', Tax1: '10005000', Tax2: '', Tax3: '' }),
    ],
  ])('keep the values of %s', (_, kind, isFull, model) => {
    const form = create(kind, isFull);
    form.fromModel(model);
    expect(wrongFields(form)).toEqual([]);
    // Empty values are dropped, because a form need not write fields it lacks: the customs form
    // itself sets no `Tax2`. The text '0' is truthy and is still compared.
    const filled = Object.entries(model).filter(([, value]) => value);
    expect(form.toModel()).toMatchObject(Object.fromEntries(filled));
  });

  // Each row changes the valid payment and lists the fields that must fail. Dates have to exist,
  // so 31.02.2026 fails and 28.02.2026 passes; a fifth quarter fails on its number, while a year
  // takes '00'. A single '0' is a valid `Okato`, eight zeros are not.
  it.each<[Partial<ContragentRequisitesModel>, PayeeField[]]>([
    [{ Ground: 'ТР', TaxCodeDate: '15.02.2026' }, ['Tax1']],
    [{ Ground: 'ТЛ' }, ['TaxCodeDate']],
    [{ Ground: 'АП', Tax1: '0', TaxCodeDate: '31.01.2026' }, []],
    [{ Ground: 'ТЛ', TaxCodeDate: '31.02.2026' }, ['TaxCodeDate']],
    [{ TaxCodeDate: '31.02.26' }, ['TaxCodeDate']],
    [{ TaxCodeDate: '31.02.2026' }, ['TaxCodeDate']],
    [{ TaxCodeDate: '28.02.2026' }, []],
    [{ Tax1: 'КВ', Tax2: '05' }, ['Tax2']],
    [{ Tax1: 'ГД', Tax2: '00' }, []],
    [{ Okato: '0' }, []],
    [{ Okato: '00000000' }, ['Okato']],
    [{ Okato: '453800' }, ['Okato']],
    [{ Inn: '7727406021', Kpp: 'нет' }, ['Inn', 'Kpp']],
  ])('find these errors in a tax payment with %o: %j', (fields, expected) => {
    const form = create(ContragentTypes.NALOG);
    form.fromModel(tax(fields));
    expect(wrongFields(form)).toEqual(expected);
  });

  it('allow no period for an audit, and offer the periods again for another ground', () => {
    const form = new ContragentNalogFormViewModel();
    form.fromModel(tax());
    form.setFormValue('Ground', 'АП');
    // The ground leaves only '0' as the period, and that in turn empties the number.
    expect([form.getFormValue('Tax1'), form.getFormValue('Tax2')]).toEqual(['0', '']);
    form.setFormValue('Ground', 'ТП');
    // The full list is back, but the earlier 'МС' is not restored.
    expect(form.getFormValue('Tax1')).toBe('0');
    form.setFormValue('Tax1', 'КВ');
    // Choosing a quarter makes both parts required again, and they are still empty from the step
    // before.
    expect(wrongFields(form)).toEqual(['Tax2', 'Tax3']);
  });

  it('choose the kind of period in the classic layout once the list has arrived', () => {
    vi.useFakeTimers();
    const form = new ContragentFullFormViewModel(ContragentTypes.NALOG);
    form.fromModel(tax());
    // The model is loaded before the list arrives, so this checks that the kind survives until its
    // option exists.
    form.onChageTaxPeriod.next(getTaxPeriods());
    // The fake clock lets delays of up to 500 ms pass without real waiting.
    vi.advanceTimersByTime(500);
    expect(form.toModel()).toMatchObject({ Tax1: 'МС', Tax2: '02', Tax3: '2026' });
    form.setFormValue('Ground', 'АП');
    expect(form.toModel()).toMatchObject({ Tax1: '0' });
    vi.useRealTimers();
  });

  // No KPP is filled in here: the ten-digit INN of a company calls for one, the twelve-digit INN
  // of a proprietor doesn't, and a person is valid even without an INN.
  it.each<[ContragentTypes, string, boolean]>([
    [ContragentTypes.UL, '7704312506', false],
    [ContragentTypes.UL, '771604512007', true],
    [ContragentTypes.FL, '', true],
  ])('of kind %i with the INN "%s" are valid without a KPP: %s', (kind, inn, isRight) => {
    const form = create(kind);
    form.setFormValue('Inn', inn);
    expect(form.Form.valid).toBe(isRight);
  });

  // The stored '00' comes back as '0', while a full nine-digit KPP is kept.
  it.each([
    ['00', '0'],
    ['770801001', '770801001'],
  ])('of a person are valid with the stored KPP "%s", which they don’t show', (Kpp, expected) => {
    const form = create(ContragentTypes.FL);
    form.fromModel(Object.assign(new ContragentRequisitesModel(), { Kpp }));
    expect([form.Form.valid, form.toModel().Kpp]).toEqual([true, expected]);
  });

  it('contain the name only while they show it', () => {
    const form = create(ContragentTypes.FL);
    form.fromModel(Object.assign(new ContragentRequisitesModel(), { Fullname: 'Иванов' }));
    // The hidden name was loaded into its control but is not written to the model, hence
    // undefined. Showing the control brings the loaded name back without another `fromModel`.
    expect([form.Form.valid, form.toModel().Fullname]).toEqual([true, undefined]);
    form.setShowFullName(true);
    expect(form.toModel().Fullname).toBe('Иванов');
    form.setFormValue('Fullname', '');
    expect(wrongFields(form)).toEqual(['Fullname']);
  });
});
