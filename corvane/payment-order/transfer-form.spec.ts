/*
 * Checks the transfer form through a small concrete subclass, and the form manager through stubbed
 * services. The manager's tests share one form and the list of commission requests, both renewed
 * before a test. Fake time moves the pause before a request, and a test answers a request by its
 * index in the list.
 */
import { firstValueFrom, of, Subject, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { ComissionTransferResponse } from 'corvane/document/models/transfer-responses';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { TemplateModel } from 'corvane/template/template.model';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { TransferFormBaseViewModel } from './transfer-form-base.view-model';
import { TransferFormManagerService } from './transfer-form-manager.service';

keepOptions(DocumentModuleOptions.Instance);

/**
 * The least amount may be set after the base constructor, because the validator reads it anew at
 * each check.
 */
class Transfer extends TransferFormBaseViewModel<DocumentPaymentOrderModel> {
  constructor(least?: number) {
    super(DocumentTypes.doc_platpor, DocumentModules.rozuvoz, () => new DocumentPaymentOrderModel());
    this._minNumberValidator = { value: least, message: 'Мало' };
  }

  /**
   * Takes over just the amount, so fromTemplate can be tested without the base's handling of other
   * fields.
   */
  override fromModel({ Amount }: DocumentPaymentOrderModel): void {
    this.setFormValue('Amount', Amount);
  }
}

/**
 * An open rouble account with a balance of 1000. `more` is merged last, so it overrides these
 * defaults.
 */
const account = (Id: string, more: Partial<AccountModel> = {}) =>
  Object.assign(new AccountModel(), { Id, Number: `4070281000000000000${Id}`, Currency: 'RUB', Balance: 1000, Status: 'new' }, more);

/**
 * Two accounts by default, so nothing is chosen yet. Flags that initialize depends on, such as
 * isBankruptPayment, have to be set on the form before it is passed in.
 */
function open(accounts = [account('1'), account('2')], form = new Transfer()): Transfer {
  form.initialize(accounts);
  return form;
}

describe('the form of a transfer', () => {
  it('offers the accounts that can pay, and chooses a single one', () => {
    const closed = account('3', { Status: 'close' });
    // A blocked account stays in the list; the filter drops the closed one.
    expect(open([account('1'), account('2', { Status: 'block' }), closed]).SrcProducts.map(({ Id }) => Id)).toEqual(['1', '2']);
    expect(open([account('1'), closed]).toModel().AccId).toBe('1');

    const bankrupt = new Transfer();
    bankrupt.isBankruptPayment = true;
    expect(open([account('1', { PaymentAgent: true }), account('2')], bankrupt).toModel().AccId).toBe('2');
    // Brings account 1 back. Without this setAccId would do nothing, as it ignores calls while a
    // single account is offered. The next switch removes the chosen account 1, and account 2, the
    // one left, takes its place.
    bankrupt.setBankruptPayment(false);
    bankrupt.setAccId('1');
    bankrupt.setBankruptPayment();
    expect([bankrupt.toModel().AccId, bankrupt.SrcProducts.map(({ Id }) => Id)]).toEqual(['2', ['2']]);
  });

  it('limits the amount to the account’s balance, except in a template', () => {
    const form = open();
    form.setAmount(1000.01);
    // The amount was entered first, so choosing the account has to check it again: 1000.01 exceeds
    // 1000, while exactly 1000 passes.
    form.setAccId('1');
    expect(form.ControlsMap.Amount.Control.valid).toBe(false);
    form.setAmount(1000);
    expect(form.Form.valid).toBe(true);

    const template = new Transfer();
    // Set before the account is chosen, because the cap is worked out at that moment.
    template.EditTemplate = true;
    open(undefined, template).setAccId('1');
    template.setAmount(5000);
    expect(template.Form.valid).toBe(true);
  });

  // No account is chosen here, so the balance plays no part. 99.99 is below 100, -1 refuses even
  // 500, and without a least amount 0.01 still meets the control's own minimum.
  it.each([
    [100, 99.99, false],
    [100, 1000, true],
    [-1, 500, false],
    [undefined, 0.01, true],
  ])('with the smallest amount %s accepts the amount %s: %s', (least, amount, expected) => {
    const form = open(undefined, new Transfer(least));
    form.setAmount(amount);
    expect(form.ControlsMap.Amount.Control.valid).toBe(expected);
  });

  it.each([false, 'false'] as const)('requires the consent if the bank’s options say so: %j', (transferAgreeRulesValue) => {
    expect(open().consent).toBeUndefined();
    DocumentModuleOptions.setOptions({ basic: { transferAgreeRulesValue } });
    // The form reads the option while building its controls, so a new form is opened after the
    // change.
    const { Control } = open().consent!;
    expect(Control.valid).toBe(false);
    Control.setValue(true);
    expect(Control.valid).toBe(true);
    DocumentModuleOptions.setOptions({ basic: { transferAgreeRulesValue: true } });
  });

  it('creates a template only if the form wasn’t opened from one', () => {
    const form = open([account('1')]);
    form.setAmount(10);
    // The template's fields belong to the whole form, so a missing name makes the payment invalid
    // too.
    form.TemplateForm.setNeedCreate(true);
    expect(form.Form.valid).toBe(false);
    form.TemplateForm.FormModel.setFormValue('Name', 'Аренда');
    expect([form.Form.valid, form.toModel().Template?.Name]).toEqual([true, 'Аренда']);

    const template = Object.assign(new TemplateModel(), {
      Id: 7,
      DocumentDetail: Object.assign(new DocumentPaymentOrderModel(), { Amount: 5 }),
    });
    form.fromTemplate(template);
    // The name typed earlier no longer yields a template. The id 7 goes to TemplateId, and to Id
    // once the template itself is edited.
    expect(form.toModel()).toMatchObject({ Id: undefined, TemplateId: 7, Amount: 5, Template: undefined });
    form.fromTemplate(template, true);
    expect(form.toModel().Id).toBe(7);
  });
});

describe('TransferFormManagerService', () => {
  let answers: Subject<ComissionTransferResponse>[];
  let form: Transfer;
  // push returns the new length, so length minus 1 is the subject just added, and the first
  // request is answers[0].
  const documents = { getCommission: () => answers[answers.push(new Subject()) - 1], getRate: () => of({ Amount: 0 }) };
  const manager = new TransferFormManagerService(null, documents as never, {} as never, null, {} as never);
  const answer = (amount: number, success = 'true') => new ComissionTransferResponse({ amount, success });

  // The form has no account or amount yet, so the manager's immediate first attempt sends no
  // request.
  beforeEach(() => {
    vi.useFakeTimers();
    answers = [];
    form = open();
    manager.afterInitialize(form);
  });
  afterEach(() => {
    form.unsubscribeFromChanges();
    vi.useRealTimers();
  });

  it('requests the commission after a pause, and ignores an answer for former values', () => {
    form.setAmount(10);
    vi.advanceTimersByTime(1000);
    // The pause is over, but without an account the form is invalid and nothing is requested.
    expect([answers.length, form.LoadingComission]).toEqual([0, false]);

    form.setAccId('1');
    vi.advanceTimersByTime(999);
    expect([answers.length, form.LoadingComission]).toEqual([0, true]);
    vi.advanceTimersByTime(1);
    // This change drops the pending request, so its answer of 1 never reaches the form.
    form.setAmount(995);
    answers[0].next(answer(1));
    expect(form.Commission).toBeUndefined();

    vi.advanceTimersByTime(1000);
    answers[1].next(answer(32));
    // 995 + 32 = 1027, more than the balance of 1000.
    expect([form.Commission, form.PayAmountError, form.LoadingComission]).toEqual([32, true, false]);
  });

  it('shows why there is no commission until the next change', () => {
    form.setAccId('1');
    form.setAmount(10);
    vi.advanceTimersByTime(1000);
    // An error without a text gets the manager's general message.
    answers[0].error(new ErrorModel());
    expect([form.CommissionErrorText, form.CommissionError]).toEqual(['Ошибка расчета комиссии', true]);
    form.setAmount(11);
    expect(form.CommissionError).toBe(false);
    vi.advanceTimersByTime(1000);
    // A refusal that arrives as a normal answer clears the commission but counts as no error.
    answers[1].next(answer(5, 'false'));
    expect([form.Commission, form.CommissionError, form.LoadingComission]).toEqual([undefined, false, false]);
  });

  it('adds up the items of a commission, including those without a sum', () => {
    const commissions = [{ summa: 15, title: 'Перевод' }, { summa: '30.5', title: 'Срочно' }, { title: 'Уведомление' }];
    expect(manager.prepareCommissionDescription({ success: true, commissions, calculationTime: '10:15' } as never)).toEqual({
      totalAmount: 45.5,
      commissions: [15, 30.5, 0].map((sum, index) => ({ sum, title: commissions[index].title })),
      calculationTime: '10:15',
    });
    // Without a list of items the total is 0.
    expect(manager.prepareCommissionDescription({ success: true }).totalAmount).toBe(0);
  });

  it.each([
    ['that is gone', undefined, 'Шаблон не найден'],
    ['whose payment can not be read', new TemplateModel(), 'Не удалось прочитать платёж'],
  ])('doesn’t open an empty form for a template %s', async (_, template, text) => {
    const products = { AccIdProducts: { AllProducts: [] }, CorrAccIdProducts: { AllProducts: [] } };
    const templates = { getById: () => of(template) };
    const documentService = { getAffordableProducts: () => of(products) };
    const ofTemplates = new TransferFormManagerService(null, documentService as never, {} as never, templates as never, {} as never);
    await expect(firstValueFrom(ofTemplates.initialize(new Transfer(), { templateId: '7' }))).rejects.toMatchObject({ ErrorText: text });
  });

  it('keeps the amount when the bank can’t convert it', async () => {
    // The form must be valid: otherwise convertAmount completes without a value and firstValueFrom
    // rejects.
    form.setAccId('1');
    form.setAmount(10);
    documents.getRate = () => throwError(() => new ErrorModel());
    await firstValueFrom(manager.convertAmount(form));
    expect(form.getFormValue('Amount')).toBe(10);
  });
});
