import { filter, takeUntil } from 'rxjs';

import { round } from 'corvane/core/utils/number.utils';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { DocumentPaymentOrderModel, waitsForCredit } from 'corvane/payment-order/document-payment-order.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditField } from './payment-order-fields';
import { PaymentOrderFormPart } from './payment-order-form-part';

const { FutureCredit } = DocumentPaymentOrderModel;

/** The form of any payment that a credit can pay. */
type CreditForm = Pick<
  TransferFormBaseViewModel<DocumentPaymentOrderModel, CreditField>,
  | 'currencyFilter'
  | 'getControl'
  | 'getFormValue'
  | 'IsPaidByCredit'
  | 'setFormValue'
  | 'setProductAmount'
  | 'SrcProducts'
  | 'takeUntil$'
  | 'valueChanges'
>;

/** Payment by credit. The bank checks that the payment fits the credit's contract. */
export class CreditPayment extends PaymentOrderFormPart<CreditForm> {
  Credits: CreditModel[] = [];
  /** Whether the user can pay by credit: the credits have been read, or the document contains one. */
  PaymentByCreditEnabled = false;

  private _creditProducts: SelectProductFormControlItemViewModel[] = [];
  /** The number of the document's credit, chosen once the list has been read. */
  private _contractNum?: string;
  /** The account that the form has chosen itself for the payment by credit. */
  private _proposed?: SelectProductFormControlItemViewModel;

  constructor(
    form: CreditForm,
    private readonly _futureTitle = 'За счёт будущего кредита',
  ) {
    super(form);
  }

  get isOn(): boolean {
    return !!this._form.getFormValue('PaymentByCreditEnabled');
  }

  /** Said beside the choice of a credit that the company doesn't have yet: until then nothing is paid. */
  get waiting(): string | undefined {
    return this.isOn && this._credit?.Id === FutureCredit ? waitsForCredit : undefined;
  }

  private get _credit(): SelectProductFormControlItemViewModel | null {
    return this._form.getFormValue('CreditNumber');
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SwitchToggleFormControlViewModel('PaymentByCreditEnabled', false, { label: 'Оплатить из кредитных средств' }),
      new SelectProductFormControlViewModel('CreditNumber', null, [], {
        label: 'Откуда списать',
        placeholder: 'Выберите кредитный продукт',
      }),
    ];
  }

  override start(): void {
    this.checkPaymentByCredit();
  }

  override fromModel({ CreditContractNum }: DocumentPaymentOrderModel): void {
    this._contractNum = CreditContractNum;
    this.PaymentByCreditEnabled ||= !!CreditContractNum;
    this._form.setFormValue('PaymentByCreditEnabled', !!CreditContractNum, false, false);
    this.requireCredit(!!CreditContractNum);
    this.restoreCredit();
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.CreditContractNum = this.isOn ? getContractNum(this._credit) : undefined;
  }

  /** Payment by credit isn't offered when the credits couldn't be read. An empty list still offers a future credit. */
  setCreditSelectItems(credits?: CreditModel[] | null): void {
    if (!credits || !DocumentModuleOptions.Instance.DocumentOptions.UsePaymentByCredit) return;
    this.PaymentByCreditEnabled = true;
    this.Credits = credits.filter((credit) => this._form.currencyFilter(credit));
    const future = new SelectProductFormControlItemViewModel({ Id: FutureCredit, Title: this._futureTitle });
    future.ProductModel = undefined;
    this._creditProducts = [...this.Credits.map(toItem), future];
    this._form.getControl<SelectProductFormControlViewModel>('CreditNumber')?.setItems(this._creditProducts);
    this.restoreCredit();
  }

  checkPaymentByCredit(): void {
    this._form
      .valueChanges('PaymentByCreditEnabled')
      .pipe(
        // A document may have turned the switch on without an event, so the former state is read from the field of the credit.
        filter((isOn) => !!isOn !== !!this._form.getControl('CreditNumber')?.IsRequired),
        takeUntil(this._form.takeUntil$),
      )
      .subscribe((isOn) => {
        this.requireCredit(isOn);
        if (isOn) this.checkSingleCreditProduct();
        else this._form.setFormValue('CreditNumber', null, true, false);
        this.proposeAccount(isOn);
      });
  }

  checkSingleCreditProduct(): void {
    if (this._credit) return;
    const [only, ...others] = this._creditProducts.filter(({ ProductModel }) => !ProductModel?.IsOverdraftCorporate);
    if (!only || others.length) return;
    this._form.setFormValue('CreditNumber', only, true, false);
    this._form.getControl('CreditNumber')?.setReadonly(true);
  }

  /** Removes the account that the form has proposed for the credit. An account chosen by the user stays, as it pays the commission. */
  private proposeAccount(isOn: boolean): void {
    const [first, ...others] = this._form.SrcProducts;
    const chosen = this._form.getFormValue('AccId');
    if (!others.length) return;
    if (isOn && !chosen) this._form.setFormValue('AccId', (this._proposed = first), true, false);
    if (isOn) return;
    if (chosen && chosen === this._proposed) this._form.setFormValue('AccId', null, true, false);
    this._proposed = undefined;
  }

  private requireCredit(required: boolean): void {
    this._form.getControl('CreditNumber')?.replaceOptions({ required, readonly: false }, { emitEvent: false });
    this._form.IsPaidByCredit = required;
    const account = this._form.getFormValue('AccId');
    if (account) this._form.setProductAmount(account);
  }

  private restoreCredit(): void {
    const credit = this._creditProducts.find((item) => getContractNum(item) === this._contractNum);
    if (this._contractNum && credit) this._form.setFormValue('CreditNumber', credit, true, false);
  }
}

/** The balance shows the amount that is still available, not the debt. */
function toItem(credit: CreditModel): SelectProductFormControlItemViewModel {
  return new SelectProductFormControlItemViewModel(credit, (item) => {
    const { Amount, CreditCurrentDebtOnLoan = 0 } = (item.ProductModel as CreditModel).CreditInformation ?? {};
    if (Amount !== undefined) item.Balance = item.PlanBalance = Math.max(0, round(Amount - CreditCurrentDebtOnLoan, 2));
  });
}

function getContractNum(credit?: SelectProductFormControlItemViewModel | null): string | undefined {
  return credit?.ProductModel ? credit.Number : credit?.Id;
}
