/*
 * Checks what the page of a stored payment offers and shows. Each case builds an order from a DTO
 * and passes it through the real view model, so the mapping in fromDto is tested along with the
 * buttons and rows.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { PaymentOrderFormOptions } from './form/payment-order-form.options';
import { PaymentOrderActionViewModel } from './payment-order-action.view-model';
import { PaymentOrderDto } from './payment-order.dto';

const company = { inn: '7707083893', kpp: '773601001' };
const own = { corrInn: company.inn, corrKpp: company.kpp, corrBankBik: '044525998' };
/**
 * The capitals show that the case of an action doesn't matter. Creating a template isn't listed,
 * yet its button is expected.
 */
const actions = ['PRINT', 'delete', 'request_cancel'];

// show changes the shared options instance, which other tests use as well.
keepOptions(PaymentOrderFormOptions.Instance);

function show(dto: Partial<PaymentOrderDto> & { forSign?: boolean; complete?: boolean }): PaymentOrderActionViewModel {
  // Has to come before the view model is created, because its constructor reads the bank codes.
  PaymentOrderFormOptions.setOptions({ ownBiks: [own.corrBankBik] });
  const order = new DocumentPaymentOrderModel();
  order.fromDto({ ...company, actions, ...dto } as PaymentOrderDto);
  return new PaymentOrderActionViewModel(order);
}

// The titles are compared in order, so the cases also check the sorting.
it.each([
  ['that has been sent', {}, ['Печать', 'Отменить', 'Создать шаблон']],
  ['that awaits signatures', { forSign: true }, ['Печать', 'Создать шаблон', 'Удалить']],
  ['that is done, whatever its signatures', { forSign: true, complete: true }, ['Печать', 'Отменить', 'Создать шаблон']],
  ['made from a template', { templateId: '7' }, ['Печать', 'Отменить']],
  ['to the company itself', own, ['Печать', 'Отменить']],
  ['to the company itself at another bank', { ...own, corrBankBik: '044525417' }, ['Печать', 'Отменить', 'Создать шаблон']],
])('offers the right buttons for a payment %s', (_, dto, titles) => {
  expect(show(dto).buttonModels.map(({ Title }) => Title)).toEqual(titles);
});

it('hides an empty INN and KPP of a person, but shows that a company has none', () => {
  // Both numbers are empty strings, so only the kind of payee makes the difference.
  const rowsOf = (corrType: ContragentTypes) => {
    const shown = show({ corrType, corrInn: '', corrKpp: '' });
    return shown.getInnKppTable(shown.SourceModel, 'Не указан').map(({ Body, Title }) => [Title, Body]);
  };
  expect(rowsOf(ContragentTypes.FL)).toEqual([]);
  expect(rowsOf(ContragentTypes.UL)).toEqual([
    ['ИНН', 'Не указан'],
    ['КПП', 'Не указан'],
  ]);
});
