import { merge, takeUntil } from 'rxjs';

import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { IncomeField } from './payment-order-fields';
import { PaymentOrderFormPart } from './payment-order-form-part';
import { atEnd } from './purpose/replace-part';
import { WrittenParts } from './purpose/written-parts';

/** Income of which bailiffs may take no more than a part. */
const limitedIncome = '1';
const markOfDocument = / \/\/ВЗС\/\/\d+-\d{2}\/\//;

const incomes: Record<string, string> = {
  [limitedIncome]: 'Зарплата и другой доход, с которого удерживают часть',
  '2': 'Регулярный доход, с которого не удерживают',
  '3': 'Доход, с которого удерживают без ограничений',
  '4': 'Разовый доход, с которого не удерживают',
  '5': 'Разовый доход, с которого удерживают без ограничений',
};

export const createIncomeItems = () => Object.entries(incomes).map(([code, name]) => new SelectItemModel(code, `${code}. ${name}`));

/** The form of any payment that people may live on. */
type IncomeForm = Pick<
  TransferFormBaseViewModel<DocumentPaymentOrderModel, IncomeField | 'SalaryPaymentType'>,
  'getFormValue' | 'setFormValue' | 'takeUntil$' | 'valueChanges'
>;

/** What kind of income a person gets, and how much of it has been collected by the employer already. */
export class CollectedAmount extends PaymentOrderFormPart<IncomeForm> {
  constructor(
    form: IncomeForm,
    private readonly _written: WrittenParts,
    /** Whether the money may be somebody's income at all. */
    private readonly _isForPeople: () => boolean,
  ) {
    super(form);
  }

  /** Only wages and the like have one. */
  get isOffered(): boolean {
    return this._isForPeople() && (!!this._form.getFormValue('SalaryPaymentType') || !!this._form.getFormValue('RevenueTypeCode'));
  }

  get isLimited(): boolean {
    return this._form.getFormValue('RevenueTypeCode') === limitedIncome;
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

  /** What people may live on is theirs alone: the payment to a company says nothing of it. */
  followPayee(): void {
    this.checkExecDocAmount(this._form.getFormValue('ExecDocAmount'));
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
