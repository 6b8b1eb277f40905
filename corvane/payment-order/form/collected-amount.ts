import { merge, takeUntil } from 'rxjs';

import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { Payee } from './payee';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentPurpose } from './payment-purpose';
import { atEnd } from './purpose/replace-part';

/** Income of which bailiffs may take no more than a part. */
const limitedIncome = '1';
const markOfDocument = / \/\/ВЗС\/\/\d+-\d{2}\/\//; // data

const incomes: Record<string, string> = {
  [limitedIncome]: 'Зарплата и другой доход, с которого удерживают часть',
  '2': 'Регулярный доход, с которого не удерживают',
  '3': 'Доход, с которого удерживают без ограничений',
  '4': 'Разовый доход, с которого не удерживают',
  '5': 'Разовый доход, с которого удерживают без ограничений',
};

/** What kind of income a person gets, and how much of it has been collected by the employer already. */
export class CollectedAmount extends PaymentOrderFormPart {
  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _purpose: PaymentPurpose,
  ) {
    super(form);
  }

  /** Only wages and the like have one. */
  get isOffered(): boolean {
    return this._payee.isCorrFl && (!!this._form.getFormValue('SalaryPaymentType') || !!this._form.getFormValue('RevenueTypeCode'));
  }

  get isLimited(): boolean {
    return this._form.getFormValue('RevenueTypeCode') === limitedIncome;
  }

  override getControls(): FormControlViewModel[] {
    const items = Object.entries(incomes).map(([code, name]) => new SelectItemModel(code, `${code}. ${name}`));
    return [
      new SelectFormControlViewModel('RevenueTypeCode', null, items, { label: 'Вид дохода', isAllowClear: true }),
      new AmountFormControlViewModel('ExecDocAmount', null, { label: 'Взысканная сумма', currency: 'RUB' }),
    ];
  }

  override start(): void {
    merge(this._form.valueChanges('ExecDocAmount'), this._form.valueChanges('RevenueTypeCode'))
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe(() => this.checkExecDocAmount(this._form.getFormValue('ExecDocAmount')));
  }

  override fromModel(order: DocumentPaymentOrderModel): void {
    this._purpose.rememberPart('collected', markOfDocument.exec(order.Description ?? '')?.[0] ?? '');
    this._form.setFormValue('ExecDocAmount', order.ExecDocAmount ?? null, false, false);
    this._form.setFormValue('RevenueTypeCode', order.RevenueTypeCode, true, false);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.RevenueTypeCode = this._form.getFormValue('RevenueTypeCode') ?? undefined;
    order.ExecDocAmount = this.isLimited ? (this._form.getFormValue('ExecDocAmount') ?? undefined) : undefined;
  }

  checkExecDocAmount(amount?: number | null): void {
    const mark = this.isLimited && amount ? ` //ВЗС//${amount.toFixed(2).replace('.', '-')}//` : ''; // data
    this._purpose.writePart('collected', mark, atEnd);
  }
}
