/*
 * Lets a user set up notices about an account or change existing ones, and turns the input into a
 * claim. `initialize` stores the config, has the base class build the controls and then starts the
 * watchers, which keep the interval in step with the operation switches and the contact fields in
 * step with the channel. `fromModel` fills the controls from existing notices, and `updateModel`
 * writes them into a claim together with the old settings from `modelBaseValue`. The same base
 * value decides whether the form has changed and whether the contact is free.
 */
import { ValidatorFn } from '@angular/forms';
import { debounceTime, takeUntil } from 'rxjs';

import { getEmailValidatorFunction, validatePhone } from 'corvane/core/forms/validation/contact.validators';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { toPhoneContact } from 'corvane/core/utils/phone-contact';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import {
  InformChannel,
  SmsInformOperType,
  SmsInformOperTypesCorporate,
  SmsInformPeriodsCorporate,
  SmsPeriodsCorporate,
} from 'corvane/products/accounts/enums/sms-informing';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { informPeriodTitles, periodTitles } from './inform-titles';
import { SmsInformActions } from './sms-inform-actions.enum';
import { SmsInformCreateOrderCorporateModel } from './sms-inform-create-order-corporate.model';

/**
 * The names of the controls. Each kind of operation has its own switch, named by the prefix and
 * the kind, for example InformOperTypeIncome.
 */
export type InformingControl =
  'AccId' | 'InformPeriod' | 'Period' | `InformOperType${SmsInformOperType}` | 'InformChannel' | 'PhoneNumber' | 'Email';

export interface InformingFormConfig extends DocumentFormConfig {
  /**
   * Expected to carry their `SmsInformModels`; without them each contact counts as free.
   */
  accounts?: AccountModel[];
  /**
   * Becomes the claim's action. Without it the claim starts new notices.
   */
  actionMode?: SmsInformActions;
  /**
   * Locks the account once a model is loaded, and makes `CheckIsEdit` compare with the existing
   * notices.
   */
  isEdit?: boolean;
  /** The account, and the contact whose notices are changed. */
  accId?: string;
  contact?: string;
  saveButtonTitle?: string;
}

/**
 * The order of these keys is the order of the switches and of the kinds in a claim.
 */
export const operationKinds = Object.keys(SmsInformOperTypesCorporate) as SmsInformOperType[];

const { Day, Everytime, Hour } = SmsInformPeriodsCorporate;
const { Month, Year } = SmsPeriodsCorporate;
/**
 * Fields with this option start as not required; the watchers make some of them required later.
 */
const optional: FormControlOptions = { required: false };
/**
 * Replaces whatever errors the phone check returns by a single message. A valid phone gives a
 * falsy result, which passes through unchanged.
 */
const checkPhone: ValidatorFn = (control) => validatePhone(true)(control) && { phone: { message: 'Неправильный формат номера' } };
/** The bank also writes to addresses in Cyrillic. */
const checkEmail = getEmailValidatorFunction(undefined, true);

/** The form for notices about an account: the contact, the kinds of operations, and how often. */
export class SmsInformCreateFormCorporateViewModel extends DocumentCreateFormViewModel<
  SmsInformCreateOrderCorporateModel,
  InformingControl
> {
  Accounts: AccountModel[] = [];
  ActionMode = SmsInformActions.On;
  IsEdit = false;
  /** The existing notices that the claim changes. */
  modelBaseValue?: SmsInformCreateOrderCorporateModel;
  /**
   * Taken over from a loaded model when it has one; `updateModel` doesn't write it into the claim.
   */
  StartDate?: string;
  NextPayDate?: string;

  constructor() {
    super(DocumentTypes.doc_sms_inform, DocumentModules.rozuvoz, () => new SmsInformCreateOrderCorporateModel());
  }

  /** Only notices about incoming and outgoing money can be collected and sent at intervals. */
  get hasPeriod(): boolean {
    return Boolean(this.getFormValue('InformOperTypeIncome') || this.getFormValue('InformOperTypeOutcome'));
  }

  /** The switches for the kinds of operations. */
  get kindControls(): FormControlViewModel[] {
    return operationKinds.map((kind) => this.ControlsMap[`InformOperType${kind}`]);
  }

  get ShowPhone(): boolean {
    return this.getFormValue('InformChannel') === InformChannel.Sms;
  }

  get ShowEmail(): boolean {
    return this.getFormValue('InformChannel') === InformChannel.Email;
  }

  /** The form differs from the existing notices. */
  get CheckIsEdit(): boolean {
    // A new claim has nothing to be compared with, so it always counts as a change.
    if (!this.IsEdit) return true;
    const base = this.modelBaseValue;
    if (!base) return false;
    // Missing values are compared as empty text. The kinds are sorted on both sides, so Files,
    // Income equals Income, Files; the base list is copied first, as `sort` would reorder the
    // stored settings.
    return (
      (base.OldContact ?? '') !== this._contact ||
      (base.OldInformType ?? '') !== (this.getFormValue('InformPeriod') ?? '') ||
      [...(base.OldOperationType ?? [])].sort().join() !== this.getOperType().sort().join() ||
      base.OldPeriod !== this.getFormValue('Period')
    );
  }

  /** The contact doesn't get notices about this account yet. */
  get ValidateInfromChannel(): boolean {
    // The control is set by an account's id but read as the chosen item, hence `Id`. It is
    // undefined until an account is chosen.
    const id = this.getFormValue('AccId')?.Id;
    const account = this.Accounts.find(({ Id }) => Id === id);
    return isContactFree(account, this._contact, this.modelBaseValue?.OldContact);
  }

  /**
   * The contact of the active channel, in the form in which it is stored: +79161112233 gives
   * 9161112233. Until a channel is chosen, the e-mail field is read.
   */
  private get _contact(): string {
    return (this.ShowPhone ? toPhoneContact(this.getFormValue('PhoneNumber')) : this.getFormValue('Email')) ?? '';
  }

  override initialize(config: InformingFormConfig = {}): void {
    // Set before the base class builds the controls, because `getControls` makes the account list
    // from it.
    this.Accounts = (config.accounts ?? []).filter(({ Status }) => Status !== ProductStatusType.CLOSE);
    this.ActionMode = config.actionMode ?? SmsInformActions.On;
    this.IsEdit = Boolean(config.isEdit);
    this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, config.saveButtonTitle ?? 'Подписать и отправить', 10)];
    super.initialize(config);
    // Has to follow the base call, since the watchers work on controls that must exist by then.
    this.watchUpdates();
  }

  override getControls(): FormControlViewModel[] {
    const accounts = SelectProductFormControlItemViewModel.prepareBaseData(this.Accounts);
    return [
      new SelectProductFormControlViewModel('AccId', undefined, accounts, { required: true, label: 'Счет подключения' }),
      new RadioButtonFormControlViewModel(
        'InformPeriod',
        Hour,
        [Day, Hour, Everytime].map((period) => new RadioButtonItemViewModel(informPeriodTitles[period], period)),
        optional,
      ),
      new RadioButtonFormControlViewModel(
        'Period',
        Month,
        [Year, Month].map((period) => new RadioButtonItemViewModel(periodTitles[period], period)),
        optional,
      ),
      ...operationKinds.map(
        (kind) =>
          new SwitchToggleFormControlViewModel(`InformOperType${kind}`, false, { ...optional, label: SmsInformOperTypesCorporate[kind] }),
      ),
      new RadioButtonFormControlViewModel(
        'InformChannel',
        undefined,
        [new RadioButtonItemViewModel('Email', InformChannel.Email), new RadioButtonItemViewModel('SMS', InformChannel.Sms)],
        { required: true },
      ),
      new PhoneFormControlViewModel('PhoneNumber', '', { ...optional, label: 'Телефон для Информирования', customValidators: checkPhone }),
      new TextFormControlViewModel('Email', '', { ...optional, label: 'Email', inputMode: 'email', customValidators: checkEmail }),
    ];
  }

  /**
   * Runs the interval check once for the initial state, then after changes. Both subscriptions end
   * with `takeUntil$`.
   */
  watchUpdates(): void {
    this.checkTypes();
    // The interval is left out because `checkTypes` sets it itself, and the account and the phone
    // because they have no influence on the check. The debounce turns a burst of changes, as in
    // `fromModel`, into one check.
    this.formValueChanges({ excludeFields: ['AccId', 'PhoneNumber', 'InformPeriod'] })
      .pipe(debounceTime(50), takeUntil(this.takeUntil$))
      .subscribe(() => this.checkTypes());
    this.valueChanges('InformChannel')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((channel) => {
        // Angular doesn't validate a disabled control, so a half-typed phone can't block a claim
        // that uses e-mail. The field keeps its text for when the user switches back.
        this.ControlsMap.PhoneNumber.replaceOptions({ required: channel === InformChannel.Sms, disabled: !this.ShowPhone });
        this.ControlsMap.Email.replaceOptions({ required: channel === InformChannel.Email, disabled: !this.ShowEmail });
      });
  }

  /**
   * Shows and requires the interval while Income or Outcome is on; otherwise hides and empties it.
   */
  checkTypes(): void {
    const control = this.getControl('InformPeriod');
    if (!control) return;
    const { hasPeriod } = this;
    control.replaceOptions({ required: hasPeriod, readonly: !hasPeriod }, { emitEvent: false });
    control.Visible = hasPeriod;
    // The earlier choice isn't remembered. With DAY chosen, switching Income off empties the
    // field, and switching it on again gives the default, HOUR.
    if (!hasPeriod) control.setValue('', false, false);
    else if (!control.getValue()) control.setValue(Hour, false, false);
  }

  /**
   * Returns a new array at each call, so `CheckIsEdit` may sort it in place.
   */
  getOperType(): SmsInformOperType[] {
    return operationKinds.filter((kind) => this.getFormValue(`InformOperType${kind}`) === true);
  }

  override fromModel(model: SmsInformCreateOrderCorporateModel): void {
    super.fromModel(model);
    // A model made from existing notices has the account's number but no id, so the account is
    // found by number. If it isn't in the list, the selection stays as it is.
    const account = this.Accounts.find(({ Number: number }) => number === model.AccNumber);
    if (account) this.setFormValue('AccId', account.Id);
    if (this.IsEdit) this.ControlsMap.AccId.setDisabled(true);
    // Set before the switches. This works because the check of the interval is debounced: run in
    // between, with Income still off, it would erase this value.
    if (model.OldInformType) this.setFormValue('InformPeriod', model.OldInformType);
    if (model.OldPeriod) this.setFormValue('Period', model.OldPeriod);
    // Sets every switch, so kinds that the old notices lack are turned off.
    for (const kind of operationKinds) this.setFormValue(`InformOperType${kind}`, Boolean(model.OldOperationType?.includes(kind)));
    this.StartDate = model.StartDate ?? this.StartDate;
    this.NextPayDate = model.NextPayDate ?? this.NextPayDate;
    if (!model.Channel) return;
    // Must come before the contact, as `ShowPhone` reads the channel to pick the field.
    this.setFormValue('InformChannel', model.Channel);
    // Stored phones have no country code, so it is put back for the field: 9161112233 becomes
    // +79161112233.
    if (this.ShowPhone) this.setFormValue('PhoneNumber', `+7${model.OldContact ?? ''}`);
    else this.setFormValue('Email', model.OldContact);
  }

  override updateModel(model: SmsInformCreateOrderCorporateModel): void {
    // The debounced check can lag 50 ms behind the last click. Without this call a claim sent at
    // once could still carry an interval that no longer applies.
    this.checkTypes();
    model.Action = this.ActionMode;
    // The account that the notices are about also pays for them.
    model.AccId = model.ComissionAccID = this.getFormValue('AccId')?.Id;
    // The hidden interval is an empty string, which must not go out as a value.
    model.NewInformType = this.getFormValue('InformPeriod') || undefined;
    model.NewOperationType = this.getOperType();
    model.NewPeriod = this.getFormValue('Period');
    model.Channel = this.getFormValue('InformChannel');
    // An empty contact leaves the model's `NewContact` untouched.
    if (this._contact) model.NewContact = this._contact;
    if (!this.modelBaseValue) return;
    const { OldContact, OldInformType, OldOperationType, OldPeriod } = this.modelBaseValue;
    // The old settings come from the base value, not from the controls, which may have been edited
    // by now.
    Object.assign(model, { OldContact, OldInformType, OldOperationType, OldPeriod });
  }
}

/** A contact can get notices about an account only once. `own` is the contact that is being changed. */
export function isContactFree(account?: AccountModel, contact?: string, own?: string): boolean {
  // An empty contact passes, because missing input is up to the required check of the fields.
  // Without an account there is nothing to clash with, so the contact passes too.
  return !contact || contact === own || !account?.SmsInformModels?.some(({ Contact }) => Contact === contact);
}
