import { merge, startWith, takeUntil } from 'rxjs';

import { isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { Payee } from './payee';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { SingleTaxPayment } from './single-tax-payment';

/** Legal forms whose payments to the budget name the person, with the word that follows the name. */
const personalForms: Record<string, string> = {
  '50101': 'КФХ',
  '15300': 'КФХ',
  '50102': 'ИП',
  '50201': 'адвокат',
  '50202': 'нотариус',
};
const accountOfPerson = '40802';

/** What an order takes as the name of whoever pays. */
export const payerNameOptions: FormControlOptions = { maxLength: 160, isOneLine: true, customValidators: paymentText };

/** The payer: the company with one of its KPPs. */
export class Payer extends PaymentOrderFormPart {
  KppList: string[] = [];
  /** The name that the user has last tried to save. It isn't a field of the form: a refused one leaves the order as it was. */
  readonly WrittenName = new TextAreaFormControlViewModel('WrittenName', '', payerNameOptions);

  private _organizationInfo?: OrganizationInfoModel;
  private _settings?: DocSettings;
  /** The user has changed the name. */
  private _isNameOwn = false;

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _singleTax: SingleTaxPayment,
  ) {
    super(form);
  }

  /** The list always contains "0" besides the company's own KPP, so there is only a choice with a third one. */
  get hasChoice(): boolean {
    return this.KppList.length > 2;
  }

  override getControls({ organization, settings }: PaymentOrderFormData): FormControlViewModel[] {
    this._organizationInfo = organization;
    this._settings = settings;
    this.KppList = [organization?.KPP, organization?.KPPKr].filter((kpp) => !!kpp) as string[];
    const kpps = this.getKppListControl();
    return [
      new TextFormControlViewModel('Inn', organization?.INN ?? '', { label: 'ИНН' }),
      new TextFormControlViewModel('Kpp', kpps.getValue(), { label: 'КПП' }),
      kpps,
      new TextFormControlViewModel('BankingInformationPayee', '', { label: 'Плательщик' }),
    ];
  }

  override start(): void {
    merge(this._form.valueChanges('AccId'), this._payee.onChangeRequisites, this._singleTax.isEnpPayment)
      .pipe(startWith(null), takeUntil(this._form.takeUntil$))
      .subscribe(() => this.followName());
    this._form
      .valueChanges('KppList')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((kpp) => this._form.setFormValue('Kpp', kpp));
  }

  override fromModel({ CorrType, FullName, Kpp }: DocumentPaymentOrderModel, noValidation: boolean): void {
    if (Kpp && this.KppList.includes(Kpp)) this._form.setFormValue('KppList', Kpp, true, !noValidation);
    const { Director, FullName: full, ShortName: short } = this._organizationInfo ?? {};
    const isKnown = [full, short, this.getPersonalName(Director)].includes(FullName);
    // Only the form for the budget shows the payer's name. In other forms a copy or a template would keep an outdated name.
    const isSeen = isBudgetType(CorrType) || (this._form.isEditMode && !this._form.EditTemplate);
    if (FullName && !isKnown && isSeen) this.changeName(FullName);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.Inn = this._form.getFormValue('Inn') ?? '';
    order.Kpp = this._form.getFormValue('Kpp') ?? '';
    order.FullName = this._form.getFormValue('BankingInformationPayee') ?? '';
  }

  /** Takes a name that the user has written. False if an order can't have it: `WrittenName` tells why. */
  rename(text: string): boolean {
    this.WrittenName.setValue(text.trim());
    if (this.WrittenName.Control.invalid) return false;
    this.changeName(this.WrittenName.getValue());
    return true;
  }

  changeName(name: string): void {
    this._isNameOwn = !!name.trim();
    this._form.setFormValue('BankingInformationPayee', name.trim());
    this.followName();
  }

  /** The payer's name. Sole proprietors pay taxes under their personal name. */
  fullNameFieldValue(): string {
    const { Director, FullName = '', ShortName = '' } = this._organizationInfo ?? {};
    const account: ProductBaseModel | null = this._form.getFormValue('AccId');
    const isOfPerson = account?.Number?.startsWith(accountOfPerson) && this._payee.IsBudget && !this._singleTax.isEnpPayment.value;
    if (isOfPerson && Director && this.getOkopfText()) return this.getPersonalName(Director);
    return this._settings?.FullNameField === 'shortname' ? ShortName : FullName;
  }

  getOkopfText(): string {
    return personalForms[this._organizationInfo?.Okopf ?? ''] ?? '';
  }

  getKppListControl(): SelectFormControlViewModel {
    const additional = this._organizationInfo?.AdditionalKpp?.match(/\w{9}/g) ?? [];
    this.KppList = [...new Set([...this.KppList, ...additional, '0'])];
    const items = this.KppList.map((kpp) => new SelectItemModel(kpp, kpp));
    return new SelectFormControlViewModel('KppList', items[0].Value, items, { label: 'КПП плательщика', required: true });
  }

  private followName(): void {
    if (!this._isNameOwn) this._form.setFormValue('BankingInformationPayee', this.fullNameFieldValue(), true, false);
  }

  private getPersonalName(name = ''): string {
    return `${name} (${this.getOkopfText()}) `;
  }
}
