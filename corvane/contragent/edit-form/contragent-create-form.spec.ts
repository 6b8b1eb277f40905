/*
 * Tests the form of a counterparty, the merge of its data with changes that others have saved
 * meanwhile, and the search for a similar counterparty. The form tests set values by field name,
 * then read the validity of controls or the result of toModel. The merge and the search work on
 * plain models, without a form.
 */
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentModel } from '../contragent.model';
import { ContragentDto } from '../contragent.dto';
import { ContragentCreateFormViewModel } from './contragent-create-form.view-model';
import { keepOthersChanges } from './keep-others-changes';
import { getIsFullSimilarContragent, getSimilarChecks, getSimilarContragent, getSimilarRequisitesText } from './similar-contragents';

const bik = '044525417';
const account = '40702810000000004321';
const { FL, IP, NALOG, UL } = ContragentTypes;

/**
 * Sets the kind as a string, as the select holds it, and then the INN. The cast lets a test give
 * only the fields of the organization that it needs.
 */
function fill(inn: string, kind = UL, organization = {}): ContragentCreateFormViewModel {
  const form = new ContragentCreateFormViewModel(true, organization as never);
  form.setFormValue('ContragentType', String(kind));
  form.CorrRequisitesForm.setFormValue('Inn', inn);
  return form;
}

/**
 * The form at this index must exist already: a test that needs a second account calls
 * addAccountForm first.
 */
function enterAccount(form: ContragentCreateFormViewModel, index: number, number: string): void {
  form.ActiveAccountForms[index].setFormValue('CorrAccNumber', number);
  form.ActiveAccountForms[index].setFormValue('CorrBankBik', bik);
}

/**
 * Looks at the number alone, so tests that enter no BIC can still expect true.
 */
const isAccountRight = (form: ContragentCreateFormViewModel, index = 0) =>
  form.ActiveAccountForms[index].ControlsMap.CorrAccNumber.Control.valid;

describe('the form of a counterparty', () => {
  // The duplicate test moves the clock by hand, which works only with fake timers.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // The accepted first digits depend on the kind and the INN together. For a company 40702 passes
  // with a ten-digit INN but not with a twelve-digit one, and 40821 passes for a company but not
  // for a person. While the INN is empty, even 40817 is accepted for a company.
  it.each([
    [UL, '7704312506', account, true],
    [UL, '771604512007', account, false],
    [UL, '', '40817810000000004411', true],
    [UL, '7704312506', '40821810000000004411', true],
    [IP, '771604512007', '40822810000000004411', true],
    [FL, '771604512007', '40821810000000004411', false],
    [IP, '771604512007', account, false],
    [FL, '771604512007', account, false],
  ])('of kind %i with the INN "%s" accepts the account %s: %s', (kind, inn, number, expected) => {
    const form = fill(inn, kind);
    form.ActiveAccountForms[0].setFormValue('CorrAccNumber', number);
    expect(isAccountRight(form)).toBe(expected);
  });

  // The INN can overrule the chosen kind: twelve digits turn UL into IP, and ten digits turn IP
  // into UL. FL with twelve digits remains FL.
  it.each([
    [UL, '771604512007', IP],
    [IP, '7704312506', UL],
    [FL, '771604512007', FL],
  ])('entered as kind %i with the INN "%s" is kept as kind %i', (kind, inn, expected) => {
    expect(fill(inn, kind).toModel().CorrType).toBe(expected);
  });

  it('tests the first digits of a stored account only when it is changed', () => {
    // The id is essential here, as checkPrefix regards an account as stored only if its model has
    // one.
    const accList = [{ id: 1, accNumber: '47422810000000004411' }];
    const stored = new ContragentModel({ id: 5, corrType: UL, fullname: 'Лес', inn: '7704312506', accList });
    const form = new ContragentCreateFormViewModel();
    form.fromModel(stored);
    form.presetAccounts(stored.Accounts);
    expect(isAccountRight(form)).toBe(true);
    // Only the last digit changes, from 1 to 2. The number no longer equals the stored one, so
    // checkPrefix applies the rule and 47422 is refused.
    form.ActiveAccountForms[0].setFormValue('CorrAccNumber', '47422810000000004412');
    expect(isAccountRight(form)).toBe(false);
  });

  it('doesn’t check the name of a company while it shows that of a person', () => {
    const form = fill('');
    const name = 'я'.repeat(161);
    form.setFormValue('CorrFullName', new SelectItemModel(name, name));
    const isWrongAs = (kind: ContragentTypes) => {
      form.setFormValue('ContragentType', String(kind));
      return form.ControlsMap.CorrFullName.Control.invalid;
    };
    // The kind switches on the same form without the name being entered again, so the second
    // result shows that a change of kind alone brings the check back.
    expect([FL, UL].map(isWrongAs)).toEqual([false, true]);
  });

  it('marks a duplicate account in both places until one of them changes', () => {
    const form = fill('7704312506');
    form.addAccountForm();
    enterAccount(form, 0, account);
    enterAccount(form, 1, account);
    // Looks after 10, 20 and 120 ms in total: the error has to appear at once and also survive
    // whatever runs later.
    for (const time of [10, 10, 100]) {
      vi.advanceTimersByTime(time);
      expect([isAccountRight(form, 0), isAccountRight(form, 1), form.IsInvalid]).toEqual([false, false, true]);
    }
    // Only the second account is edited, yet the first has to become valid as well, so its control
    // must be validated again without being touched.
    form.ActiveAccountForms[1].setFormValue('CorrAccNumber', '40702810300000004322');
    vi.advanceTimersByTime(10);
    expect([isAccountRight(form, 0), isAccountRight(form, 1)]).toEqual([true, true]);
  });

  it('leaves what a colleague has corrected or deleted meanwhile, and changes only what its user has changed', () => {
    // Ids follow the position, so '33' in third place is account 3 with a changed number, not a
    // new account.
    const list = (...numbers: string[]) => numbers.map((accNumber, index) => ({ id: index + 1, accNumber, bankBik: bik }));
    const dto: ContragentDto = {
      id: 5,
      corrType: UL,
      fullname: 'Лес',
      inn: '7704312506',
      kpp: '770401001',
      phone: '1',
      email: 'a@les.ru',
      description: 'Ира',
    };
    const read = (more: ContragentDto) => new ContragentModel({ ...dto, ...more });
    // The three states are what the user saw on opening, what the user has made of it, and what is
    // stored now. In the last one account 1 has become '11', accounts 2 and 3 are gone and account
    // 7 is new.
    const opened = read({ accList: list('1', '2', '3') });
    const entered = read({ description: 'Оля', accList: [...list('1', '2', '33'), { accNumber: '4', bankBik: bik }] });
    const present = read({ phone: '2', email: undefined, accList: [...list('11'), { id: 7, accNumber: '7', bankBik: bik }] });

    const saved = keepOthersChanges(entered, opened, present);
    expect(saved.toDto()).toMatchObject({ ...dto, id: '5', phone: '2', description: 'Оля' });
    // The third account was deleted, but its user has typed another one in its place.
    expect(saved.Accounts.map(({ CorrAccNumber, Id }) => [CorrAccNumber, Id])).toEqual([
      ['11', 1],
      ['33', undefined],
      ['4', undefined],
      ['7', 7],
    ]);
  });

  it('changes a tax office without asking for the fields of its payments, and deletes a stored account', () => {
    const dto: ContragentDto = {
      id: 5,
      corrType: NALOG,
      fullname: 'ФНС',
      inn: '7727406020',
      kpp: '770801001',
      accList: [
        { id: 1, accNumber: '03100643000000018500', bankBik: '017003983' },
        { id: 2, accNumber: account, bankBik: bik },
      ],
    };
    const model = new ContragentModel(dto);
    const form = new ContragentCreateFormViewModel();
    form.fromModel(model);
    form.presetAccounts(model.Accounts);
    // A restored form sets the kind, too.
    form.setFormValue('ContragentType', String(UL));
    // A tax office appears under its own name but with the value of UL. Setting UL therefore
    // leaves the form valid, and toModel still returns NALOG.
    expect([form.IsInvalid, form.TypesForShow]).toMatchObject([false, [{ Name: 'Налоговый орган', Value: String(UL) }]]);

    form.addAccountForm();
    // Index 2 is the account just added and goes first, so index 1 is still the stored account 2.
    // The new one disappears without trace, while the stored one must stay in the list with its
    // deletion mark.
    form.removeAccountForm(form.ActiveAccountForms[2]);
    form.removeAccountForm(form.ActiveAccountForms[1]);
    const { accList, ...saved } = form.toModel().toDto();
    expect(saved).toMatchObject({ id: '5', corrType: NALOG, fullname: 'ФНС', inn: '7727406020' });
    expect(accList).toMatchObject([{ id: 1 }, { id: 2, deleted: true }]);
  });

  const company = { INN: '7704312506', KPP: '770401001' };
  const proprietor = { INN: '771604512007' };
  // The switch is offered while the INN is empty or equals that of the user's organization. An
  // organization without an INN can't be compared, so the last row allows any number.
  it.each([
    ['a company', company, UL, '', true],
    ['a company', company, UL, company.INN, true],
    ['a company', company, UL, '7704341271', false],
    ['a sole proprietor', proprietor, FL, '', true],
    ['a sole proprietor', proprietor, FL, proprietor.INN, true],
    ['a sole proprietor', proprietor, FL, '771604573144', false],
    ['a stranger', {}, UL, '7704341271', true],
  ])('lets %s (%o) mark a counterparty of kind %i with the INN "%s" as itself: %s', (_, organization, kind, inn, expected) => {
    const form = fill('', kind, organization);
    // Switched on before the INN is entered, so a foreign INN has to hide the switch and also drop
    // the mark: OwnCorr becomes undefined, not false.
    form.setFormValue('PersonalAccount', true);
    form.CorrRequisitesForm.setFormValue('Inn', inn);
    expect([form.ShowOwnCorrToggle, form.toModel().OwnCorr]).toEqual([expected, expected || undefined]);
  });
});

describe('a counterparty that looks like another one', () => {
  const contragent = (id: string, inn: string, kpp: string, ...numbers: string[]) =>
    new ContragentModel({ id, inn, kpp, accList: numbers.map((accNumber) => ({ accNumber, bankBik: bik })) });
  // The third one has no INN and the KPP '0', so only its account can identify it.
  const known = [
    contragent('1', '7704341271', '770401001', '40702'),
    contragent('2', '7704312506', '770401001', account, '40703'),
    contragent('3', '', '0', '40817'),
  ];

  // The first case shares its KPP with '1' too, but the INN leads to '2'. The branch matches by
  // INN and account while its KPP differs, so the match isn't full. A KPP alone finds nothing, and
  // a counterparty with the same Id is passed over.
  it.each<[string, ContragentModel, string | undefined, boolean | undefined, string]>([
    ['is the same company', contragent('', '7704312506', '770401001'), '2', true, 'ИНН 7704312506, КПП 770401001'],
    ['is a branch of it', contragent('', '7704312506', '780101001', '40703'), '2', false, 'ИНН 7704312506, Номером счета 40703'],
    ['shares only the KPP of its district', contragent('', '7704316613', '770401001'), undefined, undefined, ''],
    ['is the same person', contragent('', '', '0', '40817'), '3', true, 'Номером счета 40817'],
    ['is itself', known[1], undefined, undefined, ''],
  ])('%s', (_, current, id, isFull, text) => {
    const checks = getSimilarChecks(current);
    const similar = getSimilarContragent(current, checks, known);
    expect([similar?.contragent.Id, similar && getIsFullSimilarContragent(similar, checks)]).toEqual([id, isFull]);
    // The last argument returns each part unchanged, so the sentence can be compared as plain
    // text.
    if (similar)
      expect(getSimilarRequisitesText(current, similar, !!isFull, (part) => part)).toContain(`Контрагент с ${text} уже существует.`);
  });
});
