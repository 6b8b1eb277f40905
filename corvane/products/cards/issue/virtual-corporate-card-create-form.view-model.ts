import { isFreePhone } from 'corvane/core/utils/written-phone';
import { EmployeeFullInfoForVirtualCard } from 'corvane/user/models/employee-full-info-for-virtual-card';
import { EmployeeInfoForVirtualCard } from 'corvane/user/models/employee-info-for-virtual-card';
import { EmployeeInfoModel } from 'corvane/user/models/employee-info.model';
import { EmployeeSignCodeEnum } from 'corvane/user/models/employee-sign-code.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ViewCard } from '../enums/view-card.enum';
import { CardAlerts, EmployeeInfoSmsPhoneStatusEnum, ErrorMessage } from './card-issue.enums';
import { CorporateCardCreateFormViewModel } from './corporate-card-create-form.view-model';
import { describeCardOwner } from './describe-card-owner';
import { DocumentCorporateCardCreateModel } from './document-corporate-card-create.model';

const { Default, NotResolved, NotVerified, RequiredConfirmation, Resolved } = EmployeeInfoSmsPhoneStatusEnum;

/**
 * The form for a virtual card. The bank may refuse a card for the chosen holder: then the form shows the reason, and the user can
 * choose another one.
 */
export class VirtualCorporateCardCreateFormViewModel extends CorporateCardCreateFormViewModel {
  /** Whether the user can order virtual cards at all. */
  IsPossibleToOpenVirtualCard = true;
  /** Whether the chosen holder can get a virtual card. */
  IsPossibleToOpenVirtualCardForSelectedUser = true;
  activeEmployee?: EmployeeInfoModel;
  AlertTexts = new Map<string, string>();
  showPhoneStatusErrorMessage = false;
  isEmployeeInfoLoaded = false;
  cards: CardModel[] = [];
  /** The claims for new cards that the bank hasn't completed yet. */
  openCardDocuments: DocumentCorporateCardCreateModel[] = [];

  private _errorMessage = '';

  /** The bank's reason against the card, or against the trusted phone. */
  get employeeInvalidText(): string {
    return this._errorMessage;
  }

  override get obstacle(): string {
    if (this.IsPossibleToOpenVirtualCard && this.IsPossibleToOpenVirtualCardForSelectedUser) return super.obstacle;
    return this._errorMessage || 'Банк не может выпустить эту виртуальную карту';
  }

  /** Only the company's head can order a virtual card, and there must be an employee who can hold it. */
  analyseFormState(): void {
    if (this.activeEmployee?.SignCode !== EmployeeSignCodeEnum.VLM_CHARTER_SIGN) {
      this.IsPossibleToOpenVirtualCard = false;
      this._errorMessage = this._getAlert(CardAlerts.EIO_CARD);
      this.setFormDisabled(true);
    } else if (!this.usersWithOrderOrCharterSignature.size) {
      this.IsPossibleToOpenVirtualCardForSelectedUser = false;
      this._errorMessage = ErrorMessage.IS_EMPLOYEE_LIST_EMPTY;
      this.setFormDisabled(true);
    }
  }

  override forgetOwner(): void {
    super.forgetOwner();
    // Unlock the field now, as the answer about the next holder doesn't always set the lock.
    this.ControlsMap.TrustedSmsPhone.setReadonly(false);
    this.employeeInfoFormModel?.resetForm();
    this.isEmployeeInfoLoaded = false;
    this.IsPossibleToOpenVirtualCardForSelectedUser = true;
    this._errorMessage = '';
  }

  override fillEmployeeInfo(employee: EmployeeInfoForVirtualCard, information: EmployeeFullInfoForVirtualCard | null): void {
    super.fillEmployeeInfo(employee, information);
    this._errorMessage = '';
    this.checkSmsPhoneStatus(information);
    this.isEmployeeInfoLoaded = true;
    if (information) this.employeeInfoFormModel?.setFormValues(information.toEmployeeInfoFormModel());
    const refusal = this._findRefusal(information);
    this.IsPossibleToOpenVirtualCardForSelectedUser = !refusal;
    if (refusal) {
      this._errorMessage = this._getAlert(refusal);
      this.clearFormUserInfo(employee);
    } else this.setFormValue('SmsPhone', information?.SmsPhone, true, false);
  }

  /** After a failed request the holder can be chosen again. */
  failEmployeeInfo(): void {
    this.isEmployeeInfoLoaded = false;
    this.setFormValue('OwnerFullname', null, false, false);
  }

  checkSmsPhoneStatus(user: Pick<EmployeeFullInfoForVirtualCard, 'SmsPhone' | 'SmsPhoneStatus'> | null): void {
    const status = user?.SmsPhoneStatus;
    const set = (value: string | undefined, readonly: boolean, message?: string) => {
      this.setFormValue('TrustedSmsPhone', value ?? '', true, false);
      this.ControlsMap.TrustedSmsPhone.setReadonly(readonly);
      this.showPhoneStatusErrorMessage = message !== undefined;
      if (message) this._errorMessage = message;
    };
    if (!status) this.showPhoneStatusErrorMessage = false;
    else if (status === Default) set('', false);
    else if (status === Resolved) set(user.SmsPhone, true);
    else if (status === RequiredConfirmation)
      set('', true, this._getAlert(CardAlerts.DNT_NUMBER_TRUE).replace('{phone}', maskPhone(user.SmsPhone)));
    else if (status === NotVerified || status === NotResolved) set('', true, this._getAlert(CardAlerts.DNT_UL_EXAM));
  }

  isEmployeeHasVirtualValidCard(name?: string): boolean {
    return this.cards.some(
      (card) =>
        isSameName(card.CardHolder, name) &&
        card.IsVirtualCard &&
        (card.IsActive || card.IsBlocked || card.IsSoftBlocked || card.IsCompromiseBlock),
    );
  }

  isOpenVirtualCardDocumentExist(name?: string): boolean {
    return this.openCardDocuments.some((claim) => claim.ViewCard === ViewCard.VIRTUAL && isSameName(claim.OwnerFullname, name));
  }

  /** Clears all data of the holder except the name, which the error message refers to. */
  clearFormUserInfo({ EmployeeId }: EmployeeInfoForVirtualCard): void {
    this.employeeInfoFormModel?.resetForm();
    for (const name of ['SmsPhone', 'TrustedSmsPhone', 'OwnerEmbosName'] as const) this.setFormValue(name, '', true, false);
    // Without events, so that the holder isn't looked up again.
    this.setFormValue('OwnerFullname', EmployeeId, false, false);
  }

  override updateModelAdditionalParams(claim: DocumentCorporateCardCreateModel): void {
    if (this.employeeInfoFormModel) Object.assign(claim.Data, describeCardOwner(this.employeeInfoFormModel));
    claim.Data.businessCardCurr ??= this.selectedAccount?.CurrencyCode;
  }

  private _findRefusal(information: EmployeeFullInfoForVirtualCard | null): CardAlerts | undefined {
    if (!information) return CardAlerts.EXPIRATION_DATE_PASSPORT;
    // The form shows the phone of the bank's record, so the user couldn't replace a foreign one.
    if (!information.SmsPhone || isFreePhone(information.SmsPhone)) return CardAlerts.SMS_PHONE;
    if (this.isEmployeeHasVirtualValidCard(information.FullName)) return CardAlerts.FIRST_CARD;
    return this.isOpenVirtualCardDocumentExist(information.FullName) ? CardAlerts.CARD_AGREEMENT : undefined;
  }

  private _getAlert(key: CardAlerts): string {
    return this.AlertTexts.get(key) ?? '';
  }
}

function isSameName(one?: string, other?: string): boolean {
  return Boolean(one) && one?.toLowerCase() === other?.toLowerCase();
}

/** "8 916 ***-*5-67" */
function maskPhone(phone = ''): string {
  return `8 ${phone.slice(1, 4)} ***-*${phone.slice(-3, -2)}-${phone.slice(-2)}`;
}
