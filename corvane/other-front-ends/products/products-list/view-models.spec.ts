import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductSendRequisitesViewModel } from './product-send-requisites.view-model';
import { ProductTransactionCustomViewModel } from './product-transaction-custom.view-model';

it('an account adds up the operations of a period and the unsigned documents', () => {
  const account = new AccountModel({ balance: '500.10', currency: 'USD' });
  const model = new ProductTransactionCustomViewModel(account, {
    Items: [
      { Transaction: { DeltaBalance: 100.1 } },
      { Transaction: { DeltaBalance: 0.2 } },
      { Transaction: { DeltaBalance: -40 } },
      { Document: { Amount: -25, Status: { ForSign: true } } },
      { Document: { Amount: -7, Status: { ForSign: false } } },
    ],
    DateRange: { From: new Date(2026, 4, 1) },
  });
  const { Current, Income, NotSignedAmount, Outcome } = model;
  expect([Current, Income, Outcome, NotSignedAmount].map(({ Amount }) => Amount)).toEqual([500.1, 100.3, -40, 25]);
  expect([model.NotSignedCount, model.DateRange, Income.Currency]).toEqual([1, 'За май', 'USD']);
});

describe('ProductSendRequisitesViewModel', () => {
  it.each([
    [false, '', undefined, false],
    [false, 'office@', undefined, false],
    [false, 'office@example.com', undefined, true],
    [true, '', '', false],
    [true, '', '79161234501', true],
    [true, 'office@example.com', '', true],
    [true, 'office@', '79161234501', false],
  ])('with a phone field (%s), "%s" and "%s" the form is valid: %s', (allowPhone, email, phone, valid) => {
    const form = new ProductSendRequisitesViewModel('7', allowPhone);
    form.setFormValue('Email', email);
    form.setFormValue('Phone', phone);
    expect(form.Form.valid).toBe(valid);
    expect(form.toModel()).toEqual({ id: '7', email, phone });
  });

  it('shows the error again when both fields have been cleared', () => {
    const form = new ProductSendRequisitesViewModel('7', true);
    const errors = () => ['Email', 'Phone'].map((name) => form.getControl(name)?.Control.hasError('linkedRequired'));
    form.setFormValue('Phone', '79161234501');
    expect(errors()).toEqual([false, false]);
    form.setFormValue('Phone', '');
    expect(errors()).toEqual([true, true]);
  });
});
