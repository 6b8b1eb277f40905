/*
 * Offers a payment priority and a kind of wages, and turns the chosen kind into a ready purpose
 * text. Choosing a kind sets the priority and has `PaymentPurpose` take the new text; clearing it
 * takes back the priority that wages had set. A change of payee can clear the kind too, so both
 * subscriptions in `start` meet in the same control. `getControls` has to run before a kind is
 * chosen, because it stores the organization whose contract goes into the text.
 */
import { takeUntil } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { Payee } from './payee';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentOrderFormOptions } from './payment-order-form.options';
import { PaymentPurpose } from './payment-purpose';

/**
 * Serves both as the option's value and as a word in the purpose, and `describe` compares the
 * chosen kind with it. Changing the text changes all three together.
 */
export const wages = 'Зарплата';
export const salaryKinds = [wages, 'Аванс', 'Отпускные', 'Командировочные', 'Больничный', 'Премия', 'Расчет'];

/** The order in which payments are made when the account has too little money for all. */
export enum PaymentPriorities {
  Salary = '3',
  Other = '5',
}

export function createPriorityControl(): SelectFormControlViewModel {
  const priorities = ['1', '2', '3', '4', '5'].map((priority) => new SelectItemModel(priority, priority));
  return new SelectFormControlViewModel('Urgenttype', PaymentPriorities.Other, priorities, { label: 'Очерёдность платежа' });
}

/** The payment's priority, and the kind of wages in a payment to a person, which determines the purpose. */
export class SalaryPayment extends PaymentOrderFormPart {
  /**
   * Kept from `getControls`, since `describe` runs later from a subscription that passes only the
   * kind.
   */
  private _organizationInfo?: OrganizationInfoModel;

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _purpose: PaymentPurpose,
  ) {
    super(form);
  }

  /**
   * Needs both the option switched on and a payee who is a person.
   */
  get isOffered(): boolean {
    return PaymentOrderFormOptions.Instance.UseSalaryPayments && this._payee.isCorrFl;
  }

  override getControls({ organization }: PaymentOrderFormData): FormControlViewModel[] {
    this._organizationInfo = organization;
    return [createPriorityControl(), this.generateSelectByPaymentType()];
  }

  override start(): void {
    this._form
      .valueChanges('SalaryPaymentType')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((kind) => (kind ? this.describe(kind) : this.endWages()));
    // A kind of wages makes no sense for a payee who isn't a person, so it is cleared once the new
    // requisites rule it out. The check for a present value avoids setting null over an empty
    // field.
    this._payee.onChangeRequisites.pipe(takeUntil(this._form.takeUntil$)).subscribe(() => {
      if (!this.isOffered && this._form.getFormValue('SalaryPaymentType')) this._form.setFormValue('SalaryPaymentType', null);
    });
  }

  /**
   * A document without a priority leaves the control at its current value, which is '5' in a new
   * form.
   */
  override fromModel({ Urgenttype }: DocumentPaymentOrderModel): void {
    if (Urgenttype) this._form.setFormValue('Urgenttype', Urgenttype, true, false);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.Urgenttype = this._form.getFormValue('Urgenttype') ?? PaymentPriorities.Other;
  }

  generateSelectByPaymentType(): SelectFormControlViewModel {
    const kinds = salaryKinds.map((kind) => new SelectItemModel(kind, kind));
    return new SelectFormControlViewModel('SalaryPaymentType', null, kinds, {
      label: 'Вид платежа',
      placeholder: 'Для выплат сотрудникам',
      isAllowClear: true,
    });
  }

  /** Only wages come before other payments. */
  private endWages(): void {
    // Only the priority '3' is taken back. If the user has meanwhile chosen '2', that choice
    // stays.
    if (this._form.getFormValue('Urgenttype') === PaymentPriorities.Salary) this._form.setFormValue('Urgenttype', PaymentPriorities.Other);
  }

  private describe(kind: string): void {
    const { PaymentContractNumber, PaymentContractDate } = this._organizationInfo ?? {};
    // The contract is added on a line of its own, and only if both its number and its date are
    // known; half of it would leave "undefined" in the text.
    const contract = PaymentContractNumber && PaymentContractDate ? `\nдоговор ${PaymentContractNumber} от ${PaymentContractDate}` : '';
    const priority = kind === wages ? PaymentPriorities.Salary : this._form.getFormValue('Urgenttype') || PaymentPriorities.Other;
    this._form.setFormValue('Urgenttype', priority);
    this._purpose.setText(`Перечисление средств #${kind}#${contract}`); // untranslated
  }
}
