import { merge, takeUntil } from 'rxjs';

import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { IncomeField } from './payment-order-fields';
import { PaymentOrderFormPart } from './payment-order-form-part';
import { atEnd, WrittenParts } from './purpose/written-parts';

/** The kind of income of which bailiffs may only collect a part. */
const limitedIncome = '1';
export const markOfDocument = / \/\/ВЗС\/\/\d+-\d{2}\/\//;

const incomes: Record<string, string> = {
  [limitedIncome]: 'Зарплата и другой доход, с которого удерживают часть',
  '2': 'Регулярный доход, с которого не удерживают',
  '3': 'Доход, с которого удерживают без ограничений',
  '4': 'Разовый доход, с которого не удерживают',
  '5': 'Разовый доход, с которого удерживают без ограничений',
};

export const createIncomeItems = () => Object.entries(incomes).map(([code, name]) => new SelectItemModel(code, `${code}. ${name}`));

/** The form of any payment that may be a person's income. */
type IncomeForm = Pick<
  TransferFormBaseViewModel<DocumentPaymentOrderModel, IncomeField | 'SalaryPaymentType'>,
  'getFormValue' | 'setFormValue' | 'takeUntil$' | 'valueChanges'
>;

/** The kind of a person's income, and the amount that the employer has already withheld from it. */
export class CollectedAmount extends PaymentOrderFormPart<IncomeForm> {
  constructor(
    form: IncomeForm,
    private readonly _written: WrittenParts,
    /** Whether the payee can be a person. */
    private readonly _isForPeople: () => boolean,
    private readonly _asksForAmount = () => true,
  ) {
    super(form);
  }

  /** Only for wages and other income. */
  get isOffered(): boolean {
    return this._isForPeople() && (!!this._form.getFormValue('SalaryPaymentType') || !!this._form.getFormValue('RevenueTypeCode'));
  }

  get isLimited(): boolean {
    return this._asksForAmount() && this._form.getFormValue('RevenueTypeCode') === limitedIncome;
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SelectFormControlViewModel('RevenueTypeCode', null, createIncomeItems(), { label: 'Вид дохода', isAllowClear: true }),
      new AmountFormControlViewModel('ExecDocAmount', null, { label: 'Взысканная сумма', currency: 'RUB' }),
    ];
  }

  override start(): void {
    merge(...(['ExecDocAmount', 'RevenueTypeCode', 'SalaryPaymentType'] as const).map((name) => this._form.valueChanges(name)))
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe(() => this.followPayee());
  }

  /** Only a person has an income, so these data are removed when the payee is a company. */
  followPayee(): void {
    const amount = this._form.getFormValue('ExecDocAmount');
    // Setting the amount anew removes the error of a refused paste, which must not stay in a hidden field.
    if (!this.isOffered || !this.isLimited) this._form.setFormValue('ExecDocAmount', amount, false, false);
    this.checkExecDocAmount(amount);
  }

  override fromModel(order: DocumentPaymentOrderModel): void {
    this._written.remember('collected', markOfDocument.exec(order.Description ?? '')?.[0] ?? '');
    this._form.setFormValue('ExecDocAmount', order.ExecDocAmount ?? null, false, false);
    this._form.setFormValue('RevenueTypeCode', order.RevenueTypeCode, true, false);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.RevenueTypeCode = (this.isOffered && this._form.getFormValue('RevenueTypeCode')) || undefined;
    order.ExecDocAmount = this.isOffered && this.isLimited ? (this._form.getFormValue('ExecDocAmount') ?? undefined) : undefined;
  }

  checkExecDocAmount(amount?: number | null): void {
    const mark = this.isOffered && this.isLimited && amount ? ` //ВЗС//${amount.toFixed(2).replace('.', '-')}//` : '';
    this._written.write('collected', mark, atEnd);
  }
}
