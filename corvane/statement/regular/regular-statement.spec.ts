/*
 * Checks the model's translation to and from the server's format and the behaviour of the forms
 * built on it. The model tests share one dto and vary single fields of it. The form tests mostly
 * use the mobile form, opened by a helper with fake timers; the last one compares it with the wide
 * forms. Timers have to be advanced after a change that reaches the claim with a delay, otherwise
 * the expectations would read the earlier state.
 */
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import {
  HistoryRegularStatementFormModalAdaptiveViewModel,
  HistoryRegularStatementFormModalWebViewModel,
} from 'corvane/other-front-ends/statement/history-regular-statement-form-wide.view-model';
import { HistoryRegularStatementModel, RegularStatementDto } from './history-regular-statement.model';
import { HistoryRegularStatementFormModalMobileViewModel } from './history-regular-statement-form-modal-mobile.view-model';
import { RegularStatementRequestType } from './regular-statement.enums';

const { change, connect } = RegularStatementRequestType;

describe('a regular statement', () => {
  // turnoversPerDay holds '1', the written form of a flag, and leftovers holds 'true', the read
  // form. Only the second is taken as on, which is why toDto then gives '0' and '1'.
  const dto = {
    accId: '7',
    turnoversPerDay: '1',
    leftovers: 'true',
    emails: 'a@b.ru, c@d.ru',
    format: PrintTypes.OneC,
    requestRef: 'R5',
    requestType: change,
    actions: ['sign_and_send', 'print', 'delete'],
  } as RegularStatementDto;

  it('is read with "true" and "false", but written with "1" and "0"', () => {
    const model = new HistoryRegularStatementModel(dto);
    expect([model.TurnoversPerDay, model.Leftovers, model.FormatTitle, model.EmailsTitle]).toEqual([
      false,
      true,
      '1C (txt)',
      ['a@b.ru', ' c@d.ru'],
    ]);
    expect([model.Actions, model.MainActions.map(({ Value }) => Value)]).toEqual([
      ['sign_and_send', 'delete'],
      ['update', 'delete'],
    ]);
    expect(model.toDto()).toMatchObject({ turnoversPerDay: '0', leftovers: '1', requestIdToChange: 'R5' });
  });

  it('can be signed by a user who may not send it', () => {
    // Differs from the shared dto only in its actions: sign_on_client stands in place of
    // sign_and_send and is therefore kept, while print is dropped as before.
    const { Actions } = new HistoryRegularStatementModel({ ...dto, actions: ['sign_on_client', 'print', 'delete'] });
    expect(Actions).toEqual(['sign_on_client', 'delete']);
  });

  it('does not name a statement in a claim for a new one', () => {
    // The dto still carries requestRef 'R5', so the model knows the id; it is the request type
    // connect that keeps it out of the claim.
    expect(Object.keys(new HistoryRegularStatementModel({ ...dto, requestType: connect }).toDto())).not.toContain('requestIdToChange');
  });
});

describe('the form of a regular statement', () => {
  const account = (id: string, clientId: string, status = 'new') =>
    new ProductListItemViewModel(new AccountModel({ id, clientId, number: id, currency: 'RUB', type: '0', status }));
  const times = [{ id: 1, name: '08:00' }];

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // By default two accounts of one company are passed, and '9' is closed. Only '1' remains, so it
  // is selected in advance and a new claim lacks nothing but the time.
  function open(
    own = [account('1', 'own'), account('9', 'own', 'close')],
    visired = [] as ProductListItemViewModel[],
    requestType = connect,
  ) {
    const form = new HistoryRegularStatementFormModalMobileViewModel();
    form.initialize({ notVisired: own, visired }, { Email: 'office@wind.ru' }, times, true, { requestType });
    // Lets the delayed changes from initialize settle, so that each test starts from a stable
    // form.
    vi.advanceTimersByTime(500);
    return form;
  }

  it('is complete with an account, a time and a valid address in every row, also after an empty row was removed', () => {
    const form = open();
    // The expected states in order: false without a time, true once it is set, false with an empty
    // row, false with an incomplete address in it, and true again after the row is removed. The
    // pristine flag ends as false because removeEmail clears it.
    const states = [form.AllowToCreateRequest.value];
    const note = () => states.push(form.AllowToCreateRequest.value);
    form.setFormValue('Time', 1);
    note();
    form.addEmail();
    note();
    form.AdditionalEmailsForm[0].setValue('ab@cd');
    note();
    form.removeEmail(0);
    note();
    expect([states, form.IsPristineForm]).toEqual([[false, true, false, false, true], false]);
  });

  it('names the company of the account in the claim only if it isn’t the user’s own', () => {
    const form = open([account('1', 'own')], [account('2', 'other')]);
    // The form has one picker for each company, with the own company first, so the two controls
    // can be taken by position.
    const [own, other] = form.productsControlsForm.Controls as unknown as { ListItems: unknown[]; setValue(value: unknown): void }[];
    const claims = [own, other].map((picker) => {
      picker.setValue(picker.ListItems[0]);
      // The choice travels from the picker through the products form to the Products control, and
      // toModel reads it there only after the timers have run.
      vi.advanceTimersByTime(500);
      const { AccId, ClientId, clientId, IsVisired } = form.toModel();
      return [AccId, ClientId, clientId, IsVisired];
    });
    expect(claims).toEqual([
      ['1', undefined, undefined, false],
      ['2', 'other', 'other', true],
    ]);
  });

  // Fills the form from a statement and expects the same settings back, with three addresses split
  // over the control and two rows and joined again. leftovers is 'true' at first but returns as
  // '0', because fromModel ignores it without daily turnovers.
  it('returns the values that it was filled with', () => {
    const form = open(undefined, undefined, change);
    const settings = {
      accId: '1',
      timeIntervalId: 1,
      emails: 'aa@bb.ru,cc@dd.ru,ee@ff.ru',
      format: PrintTypes.Docx,
      unloadType: '3',
      periodType: 'weekly',
    };
    form.fromModel(new HistoryRegularStatementModel({ ...settings, leftovers: 'true', requestRef: 'R5' } as RegularStatementDto));
    vi.advanceTimersByTime(500);
    expect(form.toModel().toDto()).toEqual({
      ...settings,
      turnoversPerDay: '0',
      leftovers: '0',
      zeroTurnovers: '0',
      generateWhenEmpty: '0',
      requestType: change,
      requestIdToChange: 'R5',
    });
  });

  // The second value is the mode expected after Xlsx: the mobile form goes to the first possible
  // mode, '1', while the two wide forms keep '2', the mode that OneC left behind.
  it.each([
    [HistoryRegularStatementFormModalMobileViewModel, '1'],
    [HistoryRegularStatementFormModalWebViewModel, '2'],
    [HistoryRegularStatementFormModalAdaptiveViewModel, '2'],
  ])('adapts the contents to the format: %o', (Form, afterXlsx) => {
    const form = new Form();
    form.initialize({ notVisired: [], visired: [] }, {}, times, true, { requestType: connect });
    // The method is called directly, without changing PrintType, so only the choice of the mode is
    // tested and not the listeners.
    form.setPrintModeControlListItems(PrintTypes.Rtf);
    form.setPrintModeControlListItems(PrintTypes.OneC);
    const afterOneC = form.getFormValue('PrintMode');
    form.setPrintModeControlListItems(PrintTypes.Xlsx);
    expect([afterOneC, form.getFormValue('PrintMode')]).toEqual(['2', afterXlsx]);
  });
});
