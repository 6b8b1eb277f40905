/*
 * Checks the status caption and the button titles that the view model derives from a cash order
 * read with fromDto.
 */
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { CashOrderInfoViewModel } from './cash-order-info.view-model';

// The first order has 'PRINT' in capitals and 'copy' without a button, which shows that case is
// ignored and unknown actions are dropped.
it.each([
  ['a saved order', { status: 'new', signStatus: 0, forSign: true, actions: ['PRINT', 'copy'] }, 'сохранена', ['Распечатать']],
  ['one in the bank', { status: 'end', signStatus: 2, actions: ['request_cancel'] }, 'отправлена в банк', ['Отменить операцию']],
])('tells of %s what has become of it and what can be done', (_, dto, caption, titles) => {
  const order = new DocumentCashOrderModel();
  order.fromDto(dto);
  const { StatusCaption, buttonModels } = new CashOrderInfoViewModel(order);
  expect([StatusCaption, buttonModels.map(({ Title }) => Title)]).toEqual([caption, titles]);
});
