/*
 * Checks the VAT arithmetic of a single line and the behaviour of the invoice form. Each form test
 * opens a fresh form over the same small directory of accounts, customers and kinds of VAT,
 * changes it through setters or fills it from a model, then compares totals, validity and the
 * model that comes out. The requisites of the customer, the INN above all, decide whether a KPP is
 * asked for, so many cases turn on that pair.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import type { InvoiceType } from './archive-documents-filter.model';
import { InvoiceFormViewModel } from './form/invoice-form.view-model';
import { InvoiceModel } from './invoice.model';
import { getLineAmount } from './line-amount';
import { ProductModel } from './product.model';

/**
 * `more` is spread last, so a case can override the defaults: VAT called НДС and already included
 * in the price.
 */
const vat = (id: number, ndsRate: string, more = {}) =>
  new DictionaryNdsTypeModel({ id, ndsRate, ndsTemplate: 'НДС', ndsInAmount: true, ...more });
/**
 * Has neither a rate nor a template; only its unique code marks it, and the percent comes from the
 * line's IndividualBid.
 */
const individual = vat(3, '', { ndsTemplate: '', uniqueCode: NdsTypesUniqueCodes.INDIVIDUAL_NDS });

// Included VAT is taken out of the amount: 400 × 3 = 1200, and 1200 × 20 / 120 = 200. On top it is
// added: 1000 + 200 = 1200. In the kopeck case 33.33 × 1.5 = 49.995 becomes 50 first, and then 50
// × 22 / 122 gives 9.02. An empty template means no VAT, unless the kind is the individual one:
// 108 × 8 / 108 = 8.
it.each([
  ['included', vat(1, '20'), { price: 400, count: 3 }, { total: 1200, vat: 200 }],
  ['on top', vat(1, '20', { ndsInAmount: false }), { price: 1000, count: 1 }, { total: 1200, vat: 200 }],
  ['to the kopeck', vat(1, '22'), { price: 33.33, count: 1.5 }, { total: 50, vat: 9.02 }],
  ['none', vat(1, '0', { ndsTemplate: '' }), { price: 1000, count: 1 }, { total: 1000, vat: 0 }],
  ['individual', individual, { price: 108, count: 1, individualBid: 8 }, { total: 108, vat: 8 }],
])('the VAT of a line: %s', (_, kind, line, expected) => expect(getLineAmount(new ProductModel(line), kind)).toEqual(expected));

describe('an invoice', () => {
  const customer = (id: string, corrType: ContragentTypes, inn: string, kpp = '') =>
    new ContragentModel({ id, corrType: corrType as never, inn, kpp, fullname: `Клиент ${id}` });

  // The directory holds one customer of each type that matters here. The person, customer 3, has
  // '0' for both INN and KPP, which the form must treat as absent. The kinds of VAT have the ids 1
  // and 3, and the lines in the tests refer to them by these ids.
  function create(type: InvoiceType = DocumentTypes.invoice): InvoiceFormViewModel {
    const form = new InvoiceFormViewModel(type);
    form.initialize({
      accounts: ['1', '2'].map((id) => new AccountModel({ id, number: `4070281050000000123${id}`, currency: 'RUB' } as never)),
      contragents: [
        customer('1', ContragentTypes.UL, '7707083893', '770701001'),
        customer('2', ContragentTypes.IP, '500100732259'),
        customer('3', ContragentTypes.FL, '0', '0'),
        customer('4', ContragentTypes.NALOG, '7727406020', '770801001'),
      ],
      ndsTypes: [vat(1, '20'), individual],
    });
    return form;
  }

  it('fills in the goods that were sold before, and requires no KPP when the INN of a person is removed', () => {
    const form = create();
    form.setGoods('Аренда');
    // What was sold before is read while the form is already open.
    form.offerGoods([new ProductModel({ productName: 'Аренда', price: 100, count: 2, unitOfMeasure: 'мес.', ndsTypeId: 1 })]);
    form.setCustomer('3');
    form.Requisites.setFormValue('Inn', '500100732259');
    form.Requisites.setFormValue('Inn', '');
    // The goods were named before the offer arrived, yet the line still takes its price and count:
    // 100 × 2 = 200. With the INN cleared, the form is valid because the chosen customer is a
    // person.
    expect([form.totalAmount, form.Requisites.Form.valid]).toEqual([200, true]);
  });

  it.each([
    ['a company', '1', true, ['7707083893', '770701001']],
    ['a sole proprietor, who has no KPP', '2', false, ['500100732259', undefined]],
    ['a person, who needs neither', '3', false, ['', undefined]],
  ])('takes the requisites of %s', (_, id, hasKpp, requisites) => {
    const form = create();
    form.setCustomer(id);
    const { CorrCpp, CorrFullname, CorrInn } = form.toModel();
    expect([CorrFullname, CorrInn, CorrCpp]).toEqual([`Клиент ${id}`, ...requisites]);
    expect([form.showCorrCppControl, form.Requisites.Form.valid]).toEqual([hasKpp, true]);

    // A model that the form has produced must load into a new form with the same INN and stay
    // valid, even where a person's INN is empty.
    const repeated = create();
    repeated.fromModel(form.toModel());
    expect([repeated.toModel().CorrInn, repeated.Requisites.Form.valid]).toEqual([requisites[0], true]);
  });

  it('recognises a customer whose name is typed out, unless the INN says that it is another one', () => {
    const type = (name: string, inn = '') => {
      const form = create();
      form.Requisites.setFormValue('Inn', inn);
      form.setFormValue('CorrFullname', new SelectItemModel(name, name));
      return [form.toModel().CorrInn, form.showCorrCppControl, form.Requisites.Form.valid];
    };
    // A bare name that matches the directory brings the customer's requisites with it. In the
    // third case the INN entered earlier differs from that of customer 1, so it is kept, the KPP
    // is asked for and the form is not valid.
    expect([type('Клиент 1'), type('Клиент 3'), type('Клиент 1', '5001007322')]).toEqual([
      ['7707083893', true, true],
      ['', false, true],
      ['5001007322', true, false],
    ]);
    // A stored document keeps the requisites of its customer, who is a namesake of a person.
    const [form, stored] = [create(), { CorrFullname: 'Клиент 3', CorrInn: '7707083893', CorrCpp: '770701001' }];
    // Matching by name must not run over stored requisites: customer 3 is a person without an INN,
    // and taking his data would empty both fields.
    form.fromModel(Object.assign(new InvoiceModel(), stored));
    expect(form.toModel()).toMatchObject(stored);
  });

  it('forgets a wrong KPP when its field is hidden, and asks for it again when it comes back', () => {
    const { Requisites } = create();
    Requisites.setFormValue('Kpp', '000');
    // An INN of 12 digits belongs to a person or a sole proprietor, so the KPP is hidden and its
    // wrong value must no longer block the form.
    Requisites.setFormValue('Inn', '500100732259');
    expect(Requisites.Form.valid).toBe(true);
    Requisites.setFormValue('Inn', '7707083893');
    // `required` as the sole error shows that '000' is gone: the field has come back empty.
    expect(Requisites.ControlsMap.Kpp.Control.errors).toEqual({ required: true });
  });

  // A rate of 220 is refused while the individual kind is chosen; after a switch to kind 1 it
  // neither blocks the line nor is sent. A rate of 0 is a real value: it passes and must not be
  // dropped as empty.
  it.each([
    [220, 3, false, 220],
    [220, 1, true, undefined],
    [0, 3, true, 0],
  ])('with the individual rate %s and then the kind of VAT %s has a valid line: %s', (IndividualBid, kind, isValid, sent) => {
    const [line] = create().productsForm.Lines;
    line.fromModel(
      Object.assign(new ProductModel({ productName: 'Связь', price: 54, unitOfMeasure: 'мес.', ndsTypeId: 3 }), { IndividualBid }),
    );
    line.setFormValue('NdsTypeId', kind);
    expect([line.Form.valid, line.toModel().toDto().individualBid]).toEqual([isValid, sent]);
  });

  // An invoice without a director clears the name that was entered, while an act leaves it in
  // place.
  it.each<[InvoiceType, string]>([
    [DocumentTypes.invoice, ''],
    [DocumentTypes.act, 'Орлов'],
  ])('filled from an %s without a director names "%s"', (type, director) => {
    const form = create();
    form.setFormValue('DirectorName', 'Орлов');
    form.fromModel(new InvoiceModel(type));
    expect(form.toModel().DirectorName).toBe(director);
  });

  it('takes the lines and the requisites from an act, but not its account', () => {
    const act = new InvoiceModel(DocumentTypes.act);
    const lines = [
      { productName: 'Аренда', price: 100, count: 2, unitOfMeasure: 'мес.', ndsTypeId: 1 },
      { productName: 'Связь', price: 54, count: 1, unitOfMeasure: 'мес.', ndsTypeId: 3, individualBid: 8 },
    ];
    act.fromDto({
      docNumber: '17',
      corrFullname: 'Клиент 1',
      corrInn: '7707083893',
      corrKpp: '770743002',
      product: lines,
      isStampVisible: true,
    });
    const form = create();
    form.setFormValue('AccId', '2');
    form.fromModel(act);
    // The KPP is the act's own, not the 770701001 that the directory has for the same customer.
    // The number 17 is not taken over, and account 2, chosen before the filling, stays.
    expect(form.toModel()).toMatchObject({ AccId: '2', CorrCpp: '770743002', DocNumber: '', IsLogoVisible: false, IsStampVisible: true });
    // The total is 200 + 54 = 254. The VAT is 200 × 20 / 120 = 33.33 plus 54 × 8 / 108 = 4, which
    // makes 37.33.
    expect([form.totalAmount, form.totalNds, form.productsForm.Lines.length]).toEqual([254, 37.33, 2]);

    // The individual kind needs a rate, so null makes the whole form invalid. Removing that line
    // takes its 54 out of the total, and the line that is left is sent with an amount that the
    // form has worked out.
    form.productsForm.Lines[1].setFormValue('IndividualNds', null);
    expect(form.Form.valid).toBe(false);
    form.productsForm.removeAt(1);
    expect([form.totalAmount, form.toModel().toDto().product]).toEqual([200, [{ ...lines[0], amount: 200 }]]);
  });
});
