import { takeUntil } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderFormPart } from './payment-order-form-part';

/** Who pays: the company itself, under one of its KPPs. */
export class Payer extends PaymentOrderFormPart {
  KppList: string[] = [];

  private _organizationInfo?: OrganizationInfoModel;

  /** Most companies have one KPP and nothing to choose. */
  get hasChoice(): boolean {
    return this.KppList.length > 2;
  }

  override getControls({ organization }: PaymentOrderFormData): FormControlViewModel[] {
    this._organizationInfo = organization;
    this.KppList = [organization?.KPP, organization?.KPPKr].filter((kpp) => !!kpp) as string[];
    const kpps = this.getKppListControl();
    return [
      new TextFormControlViewModel('Inn', organization?.INN ?? '', { label: 'ИНН' }),
      new TextFormControlViewModel('Kpp', kpps.getValue(), { label: 'КПП' }),
      kpps,
    ];
  }

  override start(): void {
    this._form
      .valueChanges('KppList')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((kpp) => this._form.setFormValue('Kpp', kpp));
  }

  override fromModel({ Kpp }: DocumentPaymentOrderModel, noValidation: boolean): void {
    if (Kpp && this.KppList.includes(Kpp)) this._form.setFormValue('KppList', Kpp, true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.Inn = this._form.getFormValue('Inn') ?? '';
    order.Kpp = this._form.getFormValue('Kpp') ?? '';
  }

  getKppListControl(): SelectFormControlViewModel {
    const additional = this._organizationInfo?.AdditionalKpp?.match(/\w{9}/g) ?? [];
    this.KppList = [...new Set([...this.KppList, ...additional, '0'])];
    const items = this.KppList.map((kpp) => new SelectItemModel(kpp, kpp));
    return new SelectFormControlViewModel('KppList', items[0].Value, items, { label: 'КПП плательщика', required: true });
  }
}
