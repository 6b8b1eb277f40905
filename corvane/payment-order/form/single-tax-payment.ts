import { BehaviorSubject } from 'rxjs';

import { PayeeField } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { Payee } from './payee';
import { PaymentOrderField } from './payment-order-fields';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentPurpose } from './payment-purpose';

/** A value that is the same for all payers. */
export interface EnpCredential {
  controlName: PaymentOrderField | PayeeField;
  value: string;
  /** The payee's id in the directory, or a placeholder for it. */
  additionValue?: string;
  /** The field belongs to the payee's requisites. */
  corr?: boolean;
}

/** A row that shows the user a value that was filled in. */
export interface EnpRow {
  title: string;
  value?: string;
  description?: string;
  hide?: boolean;
}

const kbk = '18201061201010000510';
const payee = 'Казначейство России (ФНС России)'; // untranslated

/** Published by the tax service: the same for all taxes, regions and payers. */
const credentials: EnpCredential[] = [
  { controlName: 'CorrFullName', value: payee, additionValue: payee },
  { controlName: 'Inn', value: '7727406020', corr: true },
  { controlName: 'Kpp', value: '770801001', corr: true },
  { controlName: 'CorrAccNumber', value: '03100643000000018500' },
  { controlName: 'CorrBankBik', value: '017003983' },
  { controlName: 'Kbk', value: kbk, corr: true },
  { controlName: 'Okato', value: '0', corr: true },
  { controlName: 'Ground', value: '0', corr: true },
  { controlName: 'Tax1', value: '0', corr: true },
  { controlName: 'TaxCodeNum', value: '0', corr: true },
  { controlName: 'TaxCodeDate', value: '0', corr: true },
  { controlName: 'Uin', value: '0' },
  { controlName: 'Description', value: 'Единый налоговый платеж' }, // untranslated
];

const personInnLength = 12;

/** The single tax payment (ЕНП): the company pays one amount, and the tax service divides it among its taxes. */
export class SingleTaxPayment extends PaymentOrderFormPart {
  readonly isEnpPayment = new BehaviorSubject(false);
  EnpCredentials: EnpRow[] = [];
  AditionEnpCredentials: EnpRow[] = [];

  private _isPerson = false;

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _purpose: PaymentPurpose,
  ) {
    super(form);
  }

  private get _credentials(): EnpCredential[] {
    return [...credentials, { controlName: 'Stat', value: this._isPerson ? '13' : '01', corr: true }];
  }

  override start({ organization }: PaymentOrderFormData): void {
    this._isPerson = organization?.INN.length === personInnLength;
  }

  /** The short form is only used if the document has exactly its values. Any other document opens in the full form. */
  override fromModel({ ThirdPartyEnabled }: DocumentPaymentOrderModel): void {
    if (!ThirdPartyEnabled && this._credentials.every((credential) => this.isInForm(credential))) this.fill();
  }

  /** Fills in everything except the amount and the paying account. */
  fill(): void {
    this.setEnpCredentials(this._credentials, false);
    this._purpose.omitNds();
    this.EnpCredentials = [
      { title: 'Получатель', value: payee },
      { title: 'Назначение платежа', value: this._form.getFormValue('Description') },
    ];
    const read = (name: PaymentOrderField) => this._form.getFormValue(name);
    const { Inn, Kpp, Stat, Kbk, Okato } = this._payee.ContragentRequisites.toModel();
    this.AditionEnpCredentials = [
      { title: 'ИНН', value: Inn },
      { title: 'КПП', value: Kpp },
      { title: 'Счёт получателя', value: read('CorrAccNumber') },
      { title: 'Банк получателя', value: read('CorrBankBik'), description: read('CorrBankingInformationName') },
      { title: 'БИК', value: read('CorrBankBik') },
      { title: 'Статус плательщика (101)', value: Stat },
      { title: 'КБК (104)', value: Kbk },
      { title: 'ОКТМО (105)', value: Okato },
    ];
    this.isEnpPayment.next(true);
  }

  /** Fills in these values. With `clearForm` it clears them, together with the amount. */
  setEnpCredentials(list: EnpCredential[], clearForm: boolean): void {
    if (clearForm) this._form.setFormValue('Amount', null);
    for (const { controlName, value, additionValue, corr } of list) {
      const text = clearForm ? '' : value;
      if (corr) this._payee.ContragentRequisites.setFormValue(controlName as PayeeField, text, true, false);
      else if (controlName === 'CorrFullName' && !clearForm)
        this._form.setFormValue(controlName, new SelectItemModel(additionValue, value), true, false);
      else this._form.setFormValue(controlName as PaymentOrderField, text, true, false);
    }
    this._form.Form.markAsPristine();
  }

  private isInForm({ controlName: name, value, corr }: EnpCredential): boolean {
    if (name === 'Description') return this._purpose.written.takeOff() === value;
    const { ContragentRequisites } = this._payee;
    const own = corr ? ContragentRequisites.getFormValue(name as PayeeField) : this._form.getFormValue(name as PaymentOrderField);
    return (name === 'CorrFullName' ? own?.Name : own) === value;
  }
}
