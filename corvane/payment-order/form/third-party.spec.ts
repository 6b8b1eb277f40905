/*
 * Runs complete tax payment forms to check how an order for a third party is built, validated and
 * read back. A helper opens a form with a given payer status; the tests then switch the third
 * party on, fill in its INN and KPP, and compare the model that comes out. The purpose has to
 * survive the way from form to order and back, because the company's own data are put before it.
 */
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { TransferPaymentOrderViewModel } from './transfer-payment-order.view-model';

const organization = { INN: '7707083893', KPP: '773601001', FullName: 'ООО «Северный ветер»' };

function open(status = '01'): TransferPaymentOrderViewModel {
  const form = new TransferPaymentOrderViewModel();
  form.initialize([], { corrType: ContragentTypes.NALOG, contragents: [], banks: [], ndsTypes: [], organization } as never);
  form.ContragentRequisites.setFormValue('Stat', status);
  return form;
}

const fields = ['ThirdPartyPayee', 'ThirdPartyInn', 'ThirdPartyKpp'] as const;
/**
 * Angular reports a disabled control as neither valid nor invalid, so fields that are switched off
 * count as right here.
 */
const isRight = (form: TransferPaymentOrderViewModel) => fields.every((name) => !form.ControlsMap[name].Control.invalid);

it('the order for another company’s tax has that company as its payer, names the real payer in the purpose, and can be read again', () => {
  const form = open();
  // The text contains the separator "//" itself, so reading the order back must cut off the three
  // leading values and nothing more.
  form.setFormValue('Description', 'Налог // за май//2026//');
  form.setFormValue('ThirdPartyEnabled', true);
  expect(isRight(form)).toBe(false);
  form.setFormValue('ThirdPartyInn', '7736050003');
  form.setFormValue('ThirdPartyKpp', '770101001');
  expect(isRight(form)).toBe(true);
  const order = form.toModel();
  expect(order).toMatchObject({
    Inn: '7736050003',
    Kpp: '770101001',
    ThirdPartyPayee: 'ООО "Северный ветер"',
    Description: '7707083893//773601001//ООО "Северный ветер"//Налог // за май//2026//',
  });

  const again = open();
  order.Contragent = Object.assign(new ContragentRequisitesModel(), { Stat: '01' });
  again.fromModel(order, true);
  expect(again.getFormValue('Description')).toBe('Налог // за май//2026//');
  expect(again.toModel()).toMatchObject({ Inn: order.Inn, Kpp: order.Kpp, Description: order.Description });
  // Switching off must bring back the company's own INN and KPP and leave no prefix in the
  // purpose.
  again.setFormValue('ThirdPartyEnabled', false);
  expect(again.toModel()).toMatchObject({ Inn: organization.INN, Kpp: organization.KPP, Description: 'Налог // за май//2026//' });
  const { ThirdPartyDescription, ThirdPartyInn, ThirdPartyKpp, ThirdPartyPayee } = again.toModel();
  expect([ThirdPartyDescription, ThirdPartyInn, ThirdPartyKpp, ThirdPartyPayee].filter(Boolean)).toEqual([]);
});

it.each([
  ['7736050003', '0', false],
  ['500100732259', '0', true],
  ['500100732259', '770101001', false],
  ['0', '', true],
])('accepts the INN %s with the KPP "%s": %s', (inn, kpp, expected) => {
  const form = open();
  form.setFormValue('ThirdPartyEnabled', true);
  // The KPP is entered before the INN, so its verdict has to be worked out again when the INN
  // changes.
  form.setFormValue('ThirdPartyKpp', kpp);
  form.setFormValue('ThirdPartyInn', inn);
  expect(isRight(form)).toBe(expected);
  if (expected) expect(form.toModel().Kpp).toBe('0');
});

it('the single tax payment requires the INN of the third party', () => {
  const form = open();
  form.SingleTax.fill();
  form.setFormValue('ThirdPartyEnabled', true);
  // Outside the single tax payment "0" is a permitted INN, as the table above shows.
  form.setFormValue('ThirdPartyInn', '0');
  expect(isRight(form)).toBe(false);
  form.setFormValue('ThirdPartyInn', '500100732259');
  expect(isRight(form)).toBe(true);
  expect(form.toModel()).toMatchObject({ Inn: '500100732259', Kpp: '0', Description: expect.stringMatching(/^7707083893.*Единый/) });
});

it('the form stays valid when the company no longer has the order’s KPP', () => {
  const form = open();
  const order = form.toModel();
  // 111101001 isn't a KPP of the organization, so reading the order must leave the choice at
  // 773601001.
  Object.assign(order, { ThirdPartyEnabled: true, Description: '7707083893//111101001//ООО "Северный ветер"//Налог', Inn: '7736050003' });
  order.Contragent.Stat = '01';
  form.fromModel(order);
  expect([form.getFormValue('KppList'), form.ControlsMap.KppList.Control.valid]).toEqual([organization.KPP, true]);
});

it('a payment for a third party is only possible with certain statuses', () => {
  const form = open('06');
  form.setFormValue('ThirdPartyEnabled', true);
  // With status 06 the switch is on but has no effect: the fields don't count as invalid and the
  // order keeps the organization's INN.
  expect([isRight(form), form.toModel().ThirdPartyEnabled, form.toModel().Inn]).toEqual([true, false, organization.INN]);
});
