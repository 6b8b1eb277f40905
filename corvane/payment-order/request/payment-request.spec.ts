/*
 * Exercises the view model of a payment request without a server or a template. `open` builds a
 * ready form from fixed accounts, banks, VAT types and one payer, and `stored` builds a request to
 * load into it. The cases then set values as a user would and read the result through
 * `getFormValue` or `toModel`. They cover the VAT text in the purpose, the term for acceptance,
 * the link between payer, account and bank, and the loading of stored requests.
 */
import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { individualNds } from 'corvane/dictionary/nds-types.testing';
import { contragentSelectItemFactory } from 'corvane/contragent/contragent-select-items';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DocumentPaymentReqModel } from './document-payment-req.model';
import { PayConditions } from './pay-conditions.enum';
import { PaymentRequestViewModel } from './payment-request.view-model';

// The options are one shared instance. Some cases switch `noNdsInDescription` on while others need
// it off, so a change must not leak from one case into the next.
keepOptions(PaymentOrderFormOptions.Instance);

/**
 * The VAT is added on top of the amount: 20% of 1000 gives 200.00, where VAT included in the
 * amount would give 166.67.
 */
const onTop = new DictionaryNdsTypeModel({ id: 1, ndsRate: '20', ndsTemplate: 'НДС 20% - {NDS}' });
const without = new DictionaryNdsTypeModel({ id: 2, ndsRate: '0', ndsTemplate: 'Без НДС' });
/**
 * The two accounts are at different banks, so either the account or the BIK is enough to find the
 * other. Neither is marked as primary.
 */
const payer = new ContragentModel({
  id: 1,
  fullname: 'ООО «Заря»',
  inn: '7707083893',
  kpp: '773601001',
  accList: [
    { id: 1, accNumber: '40702810900000012345', bankBik: '044525417' },
    { id: 2, accNumber: '40702810900000054321', bankBik: '044525638' },
  ],
} as never);

function open(renamed = false): PaymentRequestViewModel {
  const form = new PaymentRequestViewModel(renamed);
  const account = new AccountModel({ id: '7', number: '40702810500000001234', currency: 'RUB', balance: '1', status: 'new' } as never);
  const banks = ['044525417', '044525638'].map((bik) => new BankRuModel({ bik, name: bik }));
  // There is no `organizationInfo` here, which is why the payer case below expects "0" as the
  // company's KPP.
  form.initialize([account], { priority: [], ndsType: [onTop, without, individualNds], banks, contragents: [payer] });
  return form;
}

/**
 * The amount is there by default because `createDescription` leaves the purpose alone without one.
 * A case can override it, as `more` is applied last.
 */
const stored = (more: Partial<DocumentPaymentReqModel>) => Object.assign(new DocumentPaymentReqModel(), { Amount: 1000, ...more });

describe('the form of a payment request', () => {
  it('writes the VAT into the purpose once, and keeps the user’s text', () => {
    const form = open();
    const purpose = () => form.getFormValue('Description');
    form.setFormValue('Description', 'Поставка');
    form.setAmount(1000);
    form.setFormValue('NdsTypeId', 1);
    expect(purpose()).toBe('Поставка НДС 20% - 200.00 р.');
    // The new text, 20% of 2000, has to replace the old one and not follow it.
    form.setAmount(2000);
    expect(purpose()).toBe('Поставка НДС 20% - 400.00 р.');
    form.setFormValue('Description', 'Аренда');
    form.setFormValue('NdsTypeId', 2);
    expect(purpose()).toBe('Аренда Без НДС');
    form.setFormValue('Description', 'Товар, НДС 20% - 300 р.');
    // The user's own figure of 300 is corrected on blur, as the amount is still 2000, and the kind
    // of VAT switches from 2 to 1 to match the words.
    form.ControlsMap.Description.OnBlur.next();
    expect([purpose(), form.getFormValue('NdsTypeId')]).toEqual(['Товар, НДС 20% - 400.00 р.', 1]);
    form.setFormValue('Description', 'Аренда Без НДС');
    form.ControlsMap.Description.OnBlur.next();
    expect(form.getFormValue('NdsTypeId')).toBe(2);

    PaymentOrderFormOptions.setOptions({ noNdsInDescription: true });
    // With the option on, neither the amount nor the kind of VAT touches the purpose any more, so
    // the old words stay.
    form.setAmount(3000);
    form.setFormValue('NdsTypeId', 1);
    expect(purpose()).toBe('Аренда Без НДС');
  });

  it('takes the kind of VAT from the user’s words also where the bank writes the text', () => {
    PaymentOrderFormOptions.setOptions({ noNdsInDescription: true });
    const form = open();
    form.setAmount(1000);
    form.setFormValue('NdsTypeId', 2);
    // A rate of 10% fits neither the 20% type nor the one without VAT, so the kind becomes the
    // individual one. The text itself stays as typed.
    form.setFormValue('Description', 'Товар, в т.ч. НДС 10% - 50.00');
    form.ControlsMap.Description.OnBlur.next();
    expect(form.toModel()).toMatchObject({ Description: 'Товар, в т.ч. НДС 10% - 50.00', NdsTypeId: individualNds.Id });
  });

  it('requires a term only if the payer has to accept', () => {
    const form = open(true);
    form.setFormValue('PayCondition', PayConditions.withAcceptance);
    expect([form.getControl('AcceptTerm')?.IsRequired, form.getControl('PayCondition')?.Control.value.Name]).toEqual([
      true,
      'Требует получение акцепта',
    ]);
    form.setFormValue('AcceptTerm', '5');
    expect(form.toModel().AcceptTerm).toBe('5');
    form.setFormValue('PayCondition', PayConditions.withoutAcceptance);
    // Dropping the condition removes the control, and the 5 entered before must not reach the
    // saved request.
    expect([form.getControl('AcceptTerm'), form.toModel().AcceptTerm]).toEqual([undefined, undefined]);
  });

  it('takes the payer from the directory, with a matching account and bank', () => {
    const form = open();
    form.setFormValue('CorrFullname', contragentSelectItemFactory(payer, ''));
    // With no primary account, the first one is proposed, and its bank comes with it.
    expect(form.toModel()).toMatchObject({ CorrFullname: payer.Name, CorrInn: '7707083893', CorrBankBik: '044525417', Kpp: '0' });
    form.setFormValue('CorrBankBik', '044525638');
    expect(form.toModel().CorrAccNumber).toBe('40702810900000054321');
    form.setFormValue('CorrAccNumber', '40702810900000012345');
    expect(form.toModel().CorrBankBik).toBe('044525417');
    // The payer may have a new account.
    form.setFormValue('CorrAccNumber', '40702810900000099999');
    // A number that the directory doesn't know belongs to the user, so choosing a bank must not
    // replace it.
    form.setFormValue('CorrBankBik', '044525638');
    expect(form.toModel().CorrAccNumber).toBe('40702810900000099999');
  });

  it('keeps the chosen bank when the payer has an account with the same number in another one', () => {
    const [first, second] = ['044525417', '044525638'];
    // The number ending in 12345 exists at both banks, with the first bank listed earlier.
    const accounts = [
      { id: 1, accNumber: '40702810900000054321', bankBik: first, isPrimary: 'true' },
      { id: 2, accNumber: '40702810900000012345', bankBik: first },
      { id: 3, accNumber: '40702810900000012345', bankBik: second },
    ];
    const form = open();
    form.setFormValue(
      'CorrFullname',
      contragentSelectItemFactory(new ContragentModel({ id: 2, fullname: 'ООО «Мир»', accList: accounts } as never), ''),
    );
    expect(form.toModel()).toMatchObject({ CorrAccNumber: '40702810900000054321', CorrBankBik: first });
    // The bank brings in its account. Looking the bank up again by that number would find the
    // first bank, and the user's choice would be lost.
    form.setFormValue('CorrBankBik', second);
    expect(form.toModel()).toMatchObject({ CorrAccNumber: '40702810900000012345', CorrBankBik: second });
  });

  it('keeps the values of a stored request, but not the number in a copy', () => {
    const request = stored({
      Description: 'Поставка НДС 20% - 200.00 р.',
      NdsTypeId: 1,
      PayCondition: PayConditions.withAcceptance,
      AcceptTerm: '10',
      DocNumber: '18',
      CorrFullname: 'ИП Лис',
      CorrInn: '7707083893',
    });
    const form = open();
    form.fromModel(request, true);
    const { Description, NdsTypeId, PayCondition, AcceptTerm, DocNumber, CorrFullname, CorrInn } = request;
    expect(form.toModel()).toMatchObject({ Description, NdsTypeId, PayCondition, AcceptTerm, DocNumber, CorrFullname, CorrInn });
    // The stored text equals 20% of 1000, so it counts as written by a form and follows the new
    // amount.
    form.setAmount(2000);
    expect(form.toModel().Description).toBe('Поставка НДС 20% - 400.00 р.');

    const copy = open();
    // Without the edit mode the request is loaded as a copy, which needs a number of its own.
    copy.fromModel(request);
    expect(copy.toModel().DocNumber).toBeFalsy();
  });

  it.each([
    [
      'stored',
      (form: PaymentRequestViewModel) => form.fromModel(stored({ CorrFullname: 'ИП Лис', CorrAccNumber: '40702810900000012345' })),
    ],
    [
      'written by hand',
      (form: PaymentRequestViewModel) => {
        form.setFormValue('CorrFullname', new SelectItemModel('ИП Лис', 'ИП Лис'));
        form.setFormValue('CorrAccNumber', '40702810900000012345');
      },
    ],
  ])('clears the account of a payer that was %s when the name changes', (_, fill) => {
    const form = open();
    fill(form);
    expect(form.toModel().CorrAccNumber).toBe('40702810900000012345');
    // The account belonged to the earlier payer and must not be left beside the new name.
    form.setFormValue('CorrFullname', new SelectItemModel('ООО «Берег»', 'ООО «Берег»'));
    expect(form.toModel().CorrAccNumber).toBeFalsy();
  });

  // These purposes mention VAT in the user's own words or with another sum, such as 100.00 where
  // 20% of 1000 is 200.00. Neither loading nor leaving the field may rewrite them.
  it.each([
    ['Возврат НДС', 2],
    ['Поставка, НДС 20%', 1],
    ['Поставка, в т.ч. НДС 20% - 100.00', 1],
    ['Поставка, НДС не облагается', 2],
  ])('saves the purpose "%s" of a stored request as it was, also after a look at it', (Description, NdsTypeId) => {
    const form = open();
    form.fromModel(stored({ Description, NdsTypeId }), true);
    form.ControlsMap.Description.OnBlur.next();
    expect(form.toModel()).toMatchObject({ Description, NdsTypeId });
  });

  // Only a text that matches the amount is removed: 200.00 is 20% of 1000, 300.00 is not. The
  // space before it remains here, as only `updateModel` trims the end.
  it.each([
    ['Поставка НДС 20% - 200.00 р.', 'Поставка '],
    ['Поставка НДС 20% - 300.00 р.', 'Поставка НДС 20% - 300.00 р.'],
  ])('changes the purpose "%s" without a kind of VAT to "%s"', (Description, purpose) => {
    expect(open().createDescription(stored({ Description }))).toBe(purpose);
  });
});
