/*
 * Checks the claim for notices from the typed form to the bank's DTO and back to the rows shown to
 * a user. The form tests use the real view model with accounts passed in its config, so nothing is
 * loaded; they set values as a user would and read `toModel`, the validity flags and the control
 * states. The model tests start from a DTO and compare the detail rows. The last two tests cover
 * the record classes and the notice switches of the other front end.
 */
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { InformChannel } from 'corvane/products/accounts/enums/sms-informing';
import { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { NotificationGroupViewModel } from 'corvane/other-front-ends/claims/informing/notification-group.view-model';
import { SmsInformActions } from './sms-inform-actions.enum';
import { InformingFormConfig, SmsInformCreateFormCorporateViewModel } from './sms-inform-create-form-corporate.view-model';
import { SmsInformCreateOrderCorporateModel, SmsInformClaimDto } from './sms-inform-create-order-corporate.model';
import { PhoneModel, SmsInformModel } from 'corvane/other-front-ends/claims/informing/sms-inform-records';

/**
 * An existing notice of account 5 as the bank sends it. By default the operation codes are 1 and
 * 4, which the form shows as the switches Income and Files.
 */
const informing = (contact: string, operationType = '1,4') =>
  new AccountSmsInformCorporateModel({
    accId: '5',
    accNumber: '40702',
    contact,
    channel: '1',
    informType: 'HOUR',
    operationType,
    period: 'MONTH',
  });

describe('the form of a claim for informing', () => {
  // Account 5 has two contacts, so a test can tell the contact being edited from one that is taken
  // by another notice.
  function create(config: InformingFormConfig = {}) {
    const open = Object.assign(new AccountModel(), {
      Id: '5',
      Number: '40702',
      SmsInformModels: [informing('9161112233'), informing('9030000000')],
    });
    // `initialize` drops closed accounts, so the form should offer just account 5.
    const closed = Object.assign(new AccountModel(), { Id: '6', Number: '40703', Status: 'close' });
    const form = new SmsInformCreateFormCorporateViewModel();
    form.initialize({ accounts: [open, closed], ...config });
    return form;
  }
  // The channel is set before the phone, because choosing a channel enables or disables the
  // contact fields.
  const fill = (form: SmsInformCreateFormCorporateViewModel, phone: string) => {
    form.setFormValue('AccId', '5');
    form.setFormValue('InformChannel', InformChannel.Sms);
    form.setFormValue('PhoneNumber', phone);
  };

  // Both spellings must end up as 9161112233. That equals a stored contact of account 5, so
  // `ValidateInfromChannel` turns false.
  it.each(['+79161112233', '79161112233'])('stores %s without its country code and recognises it as already used', (phone) => {
    const form = create();
    expect(form.Accounts.map(({ Id }) => Id)).toEqual(['5']);
    fill(form, phone);
    expect(form.toModel()).toMatchObject({ NewContact: '9161112233', AccId: '5', ComissionAccID: '5', Action: SmsInformActions.On });
    expect(form.ValidateInfromChannel).toBe(false);
    form.setFormValue('PhoneNumber', '79990001122');
    // This number belongs to no notice of the account, so it is free. `CheckIsEdit` is true for a
    // new claim whatever it contains.
    expect([form.ValidateInfromChannel, form.CheckIsEdit]).toEqual([true, true]);
    // A typed phone no longer counts after the user has chosen e-mail.
    form.setFormValue('InformChannel', InformChannel.Email);
    form.setFormValue('Email', 'anna@example.com');
    expect(form.toModel().NewContact).toBe('anna@example.com');
  });

  // The last column is the expected message; undefined means that the form is valid. The first row
  // has a broken phone, 791612, but e-mail is chosen, so the disabled phone field must not block
  // the form.
  it.each([
    [InformChannel.Email, '791612', 'buh+bank@veter.ru', undefined],
    [InformChannel.Email, '', 'инфо@ветер.рф', undefined],
    [InformChannel.Email, '79990001122', 'buh@veter', 'Проверьте правильность ввода Email'],
    [InformChannel.Sms, '79990001122', 'buh@veter', undefined],
    [InformChannel.Sms, '791612', 'buh@veter.ru', 'Неправильный формат номера'],
  ])('checks only the contact of the channel %s: "%s", "%s"', (channel, phone, email, message) => {
    const form = create();
    fill(form, phone);
    // Each contact is typed while its own channel is active. The channel under test is chosen
    // last, so the other field keeps its value but is disabled.
    form.setFormValue('InformChannel', InformChannel.Email);
    form.setFormValue('Email', email);
    form.setFormValue('InformChannel', channel);
    const [error] = form.Controls.flatMap(({ Control }) => Object.values(Control.errors ?? {}));
    expect([form.Form.valid, error?.message]).toEqual([!message, message]);
  });

  it('asks how often to send notices only for incoming and outgoing money', async () => {
    // The fake clock has to be in place before the form schedules its debounced check.
    vi.useFakeTimers();
    const form = create();
    const { InformPeriod } = form.ControlsMap;
    // Waits 150 ms, longer than the form's 50 ms debounce, so that the states are read after
    // `checkTypes` has run.
    const change = async (income: boolean) => {
      form.setFormValue('InformOperTypeIncome', income);
      await vi.advanceTimersByTimeAsync(150);
      return [InformPeriod.Visible, InformPeriod.IsRequired, InformPeriod.Readonly];
    };
    // Arrest stays on throughout, which proves that the interval depends on Income here and not on
    // whether some switch is on.
    form.setFormValue('InformOperTypeArrest', true);
    expect(await change(true)).toEqual([true, true, false]);
    form.setFormValue('InformPeriod', 'DAY');
    expect(form.toModel().NewInformType).toBe('DAY');
    expect(await change(false)).toEqual([false, false, true]);
    // Hiding the interval also clears it, so the DAY chosen before must not reach the claim.
    expect(form.toModel().NewInformType).toBeUndefined();
    vi.useRealTimers();
  });

  it('knows whether it changes anything', () => {
    const form = create({ isEdit: true, actionMode: SmsInformActions.Change });
    // An edit without its base settings has nothing to compare with and counts as unchanged.
    expect(form.CheckIsEdit).toBe(false);
    form.modelBaseValue = SmsInformCreateOrderCorporateModel.ofInforming(informing('9161112233'));
    form.fromModel(form.modelBaseValue);
    // The form now holds exactly the stored settings. The contact is taken, but by the notice
    // being edited, so it is still allowed.
    expect([form.CheckIsEdit, form.ValidateInfromChannel]).toEqual([false, true]);
    // Leaves Income as the single kind, so the codes go from 1,4 to 1 while the rest stays the
    // same.
    form.setFormValue('InformOperTypeFiles', false);
    expect(form.CheckIsEdit).toBe(true);
    expect(form.toModel().toDto()).toMatchObject({
      accId: '5',
      action: SmsInformActions.Change,
      oldContact: '9161112233',
      newContact: '9161112233',
      oldOperationType: '1,4',
      newOperationType: '1',
      newInformType: 'HOUR',
      channel: '1',
    });
    // Becomes 9030000000, the contact of the account's other notice, and is therefore refused.
    form.setFormValue('PhoneNumber', '79030000000');
    expect(form.ValidateInfromChannel).toBe(false);
  });
});

describe('SmsInformCreateOrderCorporateModel', () => {
  // Runs a DTO through `fromDto` and reduces the rows to title, body and type, so that they can be
  // compared as plain arrays.
  const describeRows = (dto: SmsInformClaimDto) => {
    const claim = new SmsInformCreateOrderCorporateModel();
    claim.fromDto(dto);
    return { claim, rows: claim.getOwnDetails().map(({ Body, Title, Type }: HistoryItemDetailRowViewModel) => [Title, Body, Type]) };
  };
  const { Phone, PlainText } = HistoryItemDetailTypes;

  it('shows what it asks for', () => {
    // There is no newPeriod, yet its row is expected with an empty body. Codes 1 and 3 become two
    // names joined by a semicolon.
    const { claim, rows } = describeRows({
      action: SmsInformActions.On,
      accId: '5',
      newContact: '9161112233',
      newOperationType: '1,3',
      newInformType: 'DAY',
    });
    expect(claim.Title).toBe('Заявка на подключение услуги "Информирование"');
    expect(rows).toEqual([
      ['Счет подключения информирования', undefined, PlainText],
      ['Контакт', '9161112233', Phone],
      ['Периодичность информирования', '1 раз в день', PlainText],
      ['Вид информирования', 'Зачисления; Аресты и приостановления', PlainText],
      ['Период взимания комиссии', '', PlainText],
    ]);
  });

  it('keeps the common title for an unknown action, and shows the former contact', () => {
    const { claim, rows } = describeRows({ action: 'other', newContact: 'a@b.ru' });
    expect([claim.Title, rows[0]]).toEqual([new SmsInformCreateOrderCorporateModel().Title, ['Контакт', 'a@b.ru', PlainText]]);
    // The contact goes from 1 to 2, while the kinds are the same before and after. So one former
    // row follows the first four.
    const change = describeRows({
      action: SmsInformActions.Change,
      oldContact: '1',
      newContact: '2',
      oldOperationType: '1',
      newOperationType: '1',
    });
    expect(change.rows.slice(4)).toEqual([['Прежний контакт', '1', PlainText]]);
  });
});

// A phone record without data counts as new. The flags arrive as the strings true and false, and a
// missing flag reads as false.
it('the records of SMS informing read their flags as the bank writes them', () => {
  expect(new PhoneModel('5')).toMatchObject({ SmsInformPhone: '', IsNew: true, IsEmpty: true });
  const phone = new PhoneModel('5', { smsInformationPhone: '916', smsInformationSchema: 'FULL' });
  expect(phone).toMatchObject({ SmsInformPhone: '916', IsNew: false, IsEmpty: true });
  expect(phone.clone({ SmsInformPhone: '903' }).toDto()).toMatchObject({ accId: '5', smsInformPhone: '903', agreeRules: true });
  expect(['true', 'false', undefined].map((agreeRules) => new SmsInformModel({ agreeRules }).AgreeRules)).toEqual([true, false, false]);
});

// The group is built for gate 2. Template IN has setups for gates 1 and 2, and just the second may
// change.
it('the switch of a notice changes only its own channel, and switching back leaves no change', () => {
  const setup = (Id: number, Editable = true) => ({ Gate: { Id }, Editable, SendOn: false, IsChanged: false });
  const templates = [
    { Code: 'IN', Name: 'Зачисления', Setups: [setup(1), setup(2)] },
    { Code: 'OUT', Name: 'Списания', Setups: [setup(2, false)] },
  ];
  const [income, outcome] = new NotificationGroupViewModel('Счета', templates, 2, 'ACC').ControlModels;
  // The control's name joins the prefix ACC and the template's code. A setup that isn't editable
  // gives a disabled control.
  expect([income.Control.Name, income.Control.Disabled, outcome.Control.Disabled]).toEqual(['ACC_IN', false, true]);
  income.Control.setValue(true);
  income.Control.setReadonly(true);
  expect(templates[0].Setups).toMatchObject([{ SendOn: false }, { SendOn: true, IsChanged: true }]);
  // Back at the initial value, the setup must not stay marked as changed.
  income.Control.setValue(false);
  expect(templates[0].Setups[1]).toMatchObject({ SendOn: false, IsChanged: false });
});
