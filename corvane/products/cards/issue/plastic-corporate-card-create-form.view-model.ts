import { isRuble } from 'corvane/core/models/money';
import { toPlainPhone } from 'corvane/core/utils/written-phone';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { EmployeeFullInfoForVirtualCard } from 'corvane/user/models/employee-full-info-for-virtual-card';
import { EmployeeInfoForVirtualCard } from 'corvane/user/models/employee-info-for-virtual-card';
import { CorporateCardB2CFormViewModel } from '../claims/corporate-card-b2c-form.view-model';
import { PaymentSystem } from '../enums/payment-system.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CorporateCardCreateFormViewModel } from './corporate-card-create-form.view-model';
import { describeCardOwner } from './describe-card-owner';
import { DocumentCorporateCardCreateModel } from './document-corporate-card-create.model';

const owner = 'Owner';

/** The form for a business or a premium card. Its holder can be a person whom the bank doesn't know yet. */
export class PlasticCorporateCardCreateFormViewModel extends CorporateCardCreateFormViewModel {
  /** The kinds of payments to individuals. Only needed when the company switches on B2C transfers. */
  b2cForm?: CorporateCardB2CFormViewModel;
  /** The company has already connected B2C transfers and named the kinds of payments. */
  b2cConnected = false;

  get IsNewCardOwner(): boolean {
    return Boolean(this.getFormValue('IsNewCardOwner'));
  }

  /** Individuals can only be paid from rouble accounts with MasterCard cards. */
  get showB2c(): boolean {
    const system = CardModel.parsePaymentSystem(this.getFormValue('PaymentSystem'));
    return isRuble(this.selectedAccount?.Currency) && system === PaymentSystem.MasterCard;
  }

  get needsB2cTypes(): boolean {
    return this.showB2c && !this.b2cConnected && Boolean(this.getFormValue('B2c'));
  }

  override get obstacle(): string {
    return super.obstacle || (this.needsB2cTypes && this.b2cForm?.obstacle) || '';
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new SwitchToggleFormControlViewModel('IsNewCardOwner', false, { label: 'Новый держатель' }),
      new SwitchToggleFormControlViewModel('B2c', false, { label: 'Перевод с бизнес-карты на карту физического лица' }),
      this._createOffices(),
    ];
  }

  override watchForFormAdditionalChanges(): void {
    this._on('IsNewCardOwner', (isNew) => this._changeOwner(isNew), true);
    for (const name of ['PaymentSystem', 'AccId'] as const)
      if (this.getControl(name)) this._on(name, () => !this.showB2c && this.setFormValue('B2c', false, true, false), true);
    this._on('B2c', (isWanted) => !isWanted && this.b2cForm?.resetForm(), true);
  }

  /** Proposes the phone of the holder that the bank knows, where a card can have it: no foreign one, and no landline for its codes. */
  override fillEmployeeInfo(employee: EmployeeInfoForVirtualCard, information: EmployeeFullInfoForVirtualCard | null): void {
    super.fillEmployeeInfo(employee, information);
    const phone = toPlainPhone(information?.SmsPhone);
    const takes = { SmsPhone: /^7\d{10}$/, TrustedSmsPhone: /^79\d{9}$/ };
    for (const name of ['SmsPhone', 'TrustedSmsPhone'] as const)
      if (takes[name].test(phone) && !this.ControlsMap[name].Control.dirty) this.setFormValue(name, phone, true, false);
  }

  override updateModelAdditionalParams(claim: DocumentCorporateCardCreateModel): void {
    if (this.IsNewCardOwner && this.employeeInfoFormModel) {
      const person = describeCardOwner(this.employeeInfoFormModel);
      Object.assign(claim.Data, person, { employeeId: undefined });
      claim.OwnerFullname = person.ownerFullname;
    }
    if (this.showB2c && this.getFormValue('B2c')) claim.Data.b2cTypes = this.b2cForm?.getB2CTypes() || 'connected';
  }

  /** The fields for a new holder are only part of the form while "new holder" is switched on. */
  private _changeOwner(isNew: boolean): void {
    this.ControlsMap.OwnerFullname.replaceOptions({ required: !isNew }, { emitEvent: false });
    this.setFormValue('OwnerEmbosName', '', true, false);
    this.forgetOwner();
    if (isNew) {
      this.setFormValue('OwnerFullname', null, true, false);
      this.employeeInfoFormModel?.resetForm();
      this.Form.setControl(owner, this.employeeInfoFormModel?.Form);
    } else if (this.Form.get(owner)) this.Form.removeControl(owner);
  }
}
