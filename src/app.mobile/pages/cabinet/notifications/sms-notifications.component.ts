import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, finalize, map, Observable, switchMap } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { CommissionsPeriods, NotificationPeriods } from 'corvane/claims/informing/inform-periods';
import { InformingService } from 'corvane/claims/informing/informing.service';
import { SmsInformActions } from 'corvane/claims/informing/sms-inform-actions.enum';
import { SmsInformCreateCorporateFormManagerService } from 'corvane/claims/informing/sms-inform-create-corporate-form-manager.service';
import {
  isContactFree,
  operationKinds,
  SmsInformCreateFormCorporateViewModel,
} from 'corvane/claims/informing/sms-inform-create-form-corporate.view-model';
import { SmsInformCreateOrderCorporateModel } from 'corvane/claims/informing/sms-inform-create-order-corporate.model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Masks } from 'corvane/core/utils/masks';
import { toPhoneContact } from 'corvane/core/utils/phone-contact';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { CustomInputComponent } from 'corvane/form-controls/components/text/custom-input.component';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomToggleComponent } from 'corvane/mobile/custom-toggle/custom-toggle.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import {
  InformChannel,
  SmsInformOperType,
  SmsInformOperTypesCorporate,
  SmsInformPeriodsCorporate,
} from 'corvane/products/accounts/enums/sms-informing';
import { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { pageAddresses } from '../page-addresses';
import { injectHiddenEnd } from '../page-stack';

const transitAccounts = [AccountTypes.TRANSIT_CURRENCY, AccountTypes.SPECIAL_TRANSIT_CURRENCY].map(String);
const kindKeys = { Income: 'income', Outcome: 'outcome', Arrest: 'arrest', Files: 'files' } as const;

/** Has the bank tell somebody of what happens on an account, or changes that. */
@Component({
  selector: 'sms-notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    ContainerWithShadowComponent,
    CurrencyIconComponent,
    CustomButtonComponent,
    CustomInputComponent,
    CustomModalComponent,
    CustomToggleComponent,
    MoneyComponent,
    PageComponent,
    RouterLink,
    SegmentsComponent,
    TranslatePipe,
  ],
  templateUrl: './sms-notifications.component.html',
  styleUrl: './sms-notifications.component.scss',
})
export class SmsNotificationsComponent implements OnDestroy {
  form!: ReturnType<typeof createForm>;
  operationTypes!: ReturnType<typeof createOperationTypes>;
  /** Once the form can be sent. */
  SmsModel?: SmsInformCreateFormCorporateViewModel;
  readonly userAccounts$: Observable<AccountModel[]>;
  readonly accounts = new Reading(() => this.userAccounts$, { isFixed: true });
  selectedAccount?: AccountModel;
  isEditMode = false;
  showAccountSelectModal = false;
  isSending = false;

  readonly phoneMask = { mask: AppOptions.Instance.PhoneMask || Masks.phone, unMask: true };
  readonly tariffs = pageAddresses.tariffs;
  readonly informing = pageAddresses.informing;
  readonly kinds = operationKinds.map((kind) => ({ key: kindKeys[kind], title: SmsInformOperTypesCorporate[kind] }));
  readonly channels: Segment<InformChannel>[] = [
    { value: InformChannel.Sms, title: 'SMS' },
    { value: InformChannel.Email, title: 'Email' },
  ];
  readonly notificationPeriods: Segment<SmsInformPeriodsCorporate>[] = [
    { value: NotificationPeriods.Daily, title: '1 раз в день' },
    { value: NotificationPeriods.Hourly, title: '1 раз в час' },
    { value: NotificationPeriods.OnChange, title: 'По изменению остатка' },
  ];

  /** What is in force and being changed. */
  private _subscription?: AccountSmsInformCorporateModel;

  private readonly _endIfHidden = injectHiddenEnd();

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _service: InformingService,
    private readonly _formManager: SmsInformCreateCorporateFormManagerService,
    private readonly _modals: IModalService,
    private readonly _notices: CompanyNoticesService,
  ) {
    this.initForm();
    this.userAccounts$ = defer(() => this.getUserAccounts());
    this.accounts.read();
  }

  ngOnDestroy(): void {
    this.SmsModel?.unsubscribeFromChanges();
  }

  get isSmsInform(): boolean {
    return this.form.value.informChannel === InformChannel.Sms;
  }

  get isEmailInform(): boolean {
    return this.form.value.informChannel === InformChannel.Email;
  }

  get isPhoneNumberCorrect(): boolean {
    return !this.isSmsInform || /^(\+?7)\d{10}$/.test(this.form.value.phoneNumber ?? '');
  }

  /** Nobody hears of an account twice. */
  get validInformChannel(): boolean {
    const { email, phoneNumber } = this.form.value;
    const contact = this.isSmsInform ? toPhoneContact(phoneNumber) : email;
    return isContactFree(this.selectedAccount, contact ?? '', this._subscription?.Contact);
  }

  get formValid(): boolean {
    return this.form.valid && this.operationTypes.valid && this.isPhoneNumberCorrect && this.validInformChannel;
  }

  /** Only of money that comes and goes the bank can tell at intervals. */
  get hasPeriod(): boolean {
    const { income, outcome } = this.operationTypes.value;
    return Boolean(income || outcome);
  }

  initForm(): void {
    this.form = createForm();
    this.operationTypes = createOperationTypes();
  }

  getUserAccounts(): Observable<AccountModel[]> {
    return this._service.getAccounts().pipe(
      switchMap((all) =>
        this._route.params.pipe(
          switchMap(({ accId, id, mode }) => {
            this.isEditMode = Boolean(mode);
            // Nobody is newly told of a transit account, but who is told of one can change that.
            const accounts = all.filter(
              ({ Id, Status, Type }) =>
                Status !== ProductStatusType.CLOSE && (!transitAccounts.includes(Type) || (this.isEditMode && String(Id) === accId)),
            );
            this.patchForm(accounts, accId, id);
            return this.getSmsNotificationModel(accounts);
          }),
        ),
      ),
    );
  }

  getSmsNotificationModel(accounts: AccountModel[]): Observable<AccountModel[]> {
    const actionMode = this.isEditMode ? SmsInformActions.Change : SmsInformActions.On;
    return this._formManager
      .initialize(new SmsInformCreateFormCorporateViewModel(), { actionMode, accounts, isEdit: this.isEditMode })
      .pipe(
        map((model) => {
          this.SmsModel = model;
          return accounts;
        }),
      );
  }

  /** Shows the informing in force. The bank keeps phones without the country code, which the field's mask wants. */
  patchForm(accounts: AccountModel[], accId?: string, contact?: string): void {
    const account = accounts.find(({ Id }) => String(Id) === accId);
    this.selectAccount(account ?? (accounts.length === 1 ? accounts[0] : undefined));
    this._subscription = account?.SmsInformModels?.find(({ Contact }) => Contact === contact);
    if (!this._subscription) {
      if (this.isEditMode) throw ErrorModel.create('Контакт не найден');
      return;
    }
    const { Channel, Contact = '', InformType, OperationType, Period } = this._subscription;
    this.chooseChannel(Channel);
    this.form.patchValue({
      [Channel === InformChannel.Sms ? 'phoneNumber' : 'email']: Channel === InformChannel.Sms ? `7${Contact}` : Contact,
      notificationPeriod: InformType ?? NotificationPeriods.Hourly,
      commissionPeriod: Period ?? CommissionsPeriods.Monthly,
    });
    for (const kind of operationKinds) this.operationTypes.controls[kindKeys[kind]].setValue(OperationType.includes(kind));
  }

  /** The claim and the check for duplicates read the account in different places. */
  selectAccount(account?: AccountModel): void {
    this.selectedAccount = account;
    this.form.controls.withdrawAccount.setValue(String(account?.Id ?? ''));
    this.showAccountSelectModal = false;
  }

  toggleAccountModal(): void {
    this.showAccountSelectModal = !this.showAccountSelectModal;
  }

  chooseChannel(channel: InformChannel): void {
    this.form.controls.informChannel.setValue(channel);
    this.onChangeChannel(channel);
  }

  onChangeChannel(channel: InformChannel): void {
    const { email, phoneNumber } = this.form.controls;
    const isSms = channel === InformChannel.Sms;
    phoneNumber.setValidators(isSms ? Validators.required : null);
    email.setValidators(
      isSms ? null : [Validators.required, ValidationService.getEmailValidatorFunction('Проверьте правильность ввода Email')],
    );
    phoneNumber.updateValueAndValidity();
    email.updateValueAndValidity();
  }

  onNotificationPeriodChange(period: SmsInformPeriodsCorporate): void {
    this.form.controls.notificationPeriod.setValue(period);
  }

  patchModel(model: SmsInformCreateFormCorporateViewModel): void {
    const { commissionPeriod, email, informChannel, notificationPeriod, phoneNumber } = this.form.getRawValue();
    for (const kind of operationKinds) model.setFormValue(`InformOperType${kind}`, this.operationTypes.value[kindKeys[kind]]);
    model.setFormValue('Period', commissionPeriod);
    model.setFormValue('InformPeriod', notificationPeriod);
    model.setFormValue('AccId', this.selectedAccount);
    model.setFormValue('PhoneNumber', phoneNumber);
    model.setFormValue('Email', email);
    model.setFormValue('InformChannel', informChannel);
    if (this._subscription) model.modelBaseValue = SmsInformCreateOrderCorporateModel.ofInforming(this._subscription);
    // The form's own check comes later than the claim is made.
    model.checkTypes();
    model.Valid = true;
  }

  submit(): void {
    const model = this.SmsModel;
    if (!model || this.isSending || !this.formValid) return;
    this.patchModel(model);
    if (!model.CheckIsEdit) {
      this._modals.showWarning('Вы ничего не изменили');
      return;
    }
    const page = this._router.url;
    const work = this._notices.follow();
    this.isSending = true;
    this._formManager
      .applyAction(model, DocumentActions.save_and_sign, true)
      .pipe(finalize(() => (this.isSending = false)))
      .subscribe({
        next: (result) => {
          if (result === 'cancel') return;
          work.tell(this._formManager.successOrderMessage);
          // Who has gone elsewhere meanwhile stays there.
          this._endIfHidden();
          if (work.isHere() && this._router.url === page) this.goToNotifications();
        },
        error: (failure) => (work.isHere() ? this._modals.showError(failure) : work.tell(ErrorModel.safeCast(failure))),
      });
  }

  goToNotifications(): void {
    void this._router.navigateByUrl(this.informing, { replaceUrl: true });
  }
}

function createForm() {
  const text = (value = '') => new FormControl(value, { nonNullable: true });
  return new FormGroup({
    phoneNumber: text(),
    email: text(),
    informChannel: new FormControl<InformChannel | ''>('', { nonNullable: true, validators: Validators.required }),
    withdrawAccount: new FormControl('', { nonNullable: true, validators: Validators.required }),
    commissionPeriod: text(CommissionsPeriods.Monthly),
    notificationPeriod: new FormControl<SmsInformPeriodsCorporate>(NotificationPeriods.Hourly, { nonNullable: true }),
  });
}

function createOperationTypes() {
  const off = () => new FormControl(false, { nonNullable: true });
  const controls: Record<(typeof kindKeys)[SmsInformOperType], FormControl<boolean>> = {
    income: off(),
    outcome: off(),
    arrest: off(),
    files: off(),
  };
  return new FormGroup(controls, ({ value }) => (Object.values(value as object).some(Boolean) ? null : {}));
}
