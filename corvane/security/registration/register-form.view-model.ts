/*
 * Builds the registration form and converts it to and from a RegisterModel. All controls are
 * created in every case, and the configuration only decides which are required. Their names are
 * also the property names of the model, so values are copied by name in both directions. The
 * client is identified by card or by account, and changing the mode moves the requirement from one
 * field to the other. The captcha is kept beside the controls, and its encoded part is added
 * during the conversion.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Regexps, RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { RegisterModel } from 'corvane/security/login/register.model';
import { CaptchaModel } from './captcha.model';
import { defaultRegisterFormConfig, RegisterFormConfig } from './register-form.config';

/**
 * Also the value of the hidden RegisterMode control, and the fallback for a model without a mode.
 */
const byCard = 0;
/**
 * The one mode that selects AccNumber; SetRegisterMode treats any other value like a card.
 */
const byAccount = 1;

/** The form for clients who have a card or an account at the bank, but no login yet. */
export class RegisterFormViewModel extends FormBaseViewModel<RegisterModel> {
  /** The page asks for confirmation before the user leaves a form with data. */
  ShowExitConfirm = true;
  /** 0: the client is identified by a card, 1: by an account. */
  registerMode = byCard;
  /** The field for the card or the account, depending on the mode. */
  ActiveRegisterModeControl: FormControlViewModel;
  /**
   * Stays undefined until a captcha is set; until then the converted model has no
   * CaptchaEncodedAnswer.
   */
  CaptchaModel?: CaptchaModel;

  /** The configuration replaces the default one completely: fields that it doesn't contain are optional. */
  constructor(private readonly _config: RegisterFormConfig = defaultRegisterFormConfig) {
    super(() => new RegisterModel());
    // Has to follow super, because getControls reads _config, and a parameter property is assigned
    // only after super has returned. The next line in turn needs the controls that are created
    // here.
    this.initialize();
    this.ActiveRegisterModeControl = this.ControlsMap['CardNumber'];
  }

  get IsAgree(): boolean {
    return !!this.getFormValue('IsAgree');
  }

  /**
   * Renaming a control also changes the property that updateModel writes and fromModel reads, and
   * breaks the templates that look it up in ControlsMap.
   */
  getControls(): FormControlViewModel[] {
    const config = this._config;
    const digits: FormControlOptions = { inputMode: 'numeric', regexpReplaceMask: RegexpReplaceMasks.onlyDigits };
    return [
      new TextFormControlViewModel('CardNumber', '', {
        ...digits,
        required: config.CardNumberRequired,
        label: 'Номер карты',
        regexp: '\\d{16,19}',
        maxLength: 19,
      }),
      new TextFormControlViewModel('AccNumber', '', {
        ...digits,
        required: config.AccNumberRequired,
        label: 'Номер счета',
        regexp: Regexps.onlyDigits_20,
        maxLength: 20,
      }),
      new TextFormControlViewModel('UserName', '', {
        required: config.UserNameRequired,
        label: 'Логин',
        autocomplete: 'username',
        minLength: 4,
        maxLength: 50,
        customValidators: [ValidationService.denyEmailLogin()],
      }),
      new TextFormControlViewModel('Password', '', {
        required: config.PasswordRequired,
        label: 'Пароль',
        inputType: 'password',
        autocomplete: 'new-password',
      }),
      new TextFormControlViewModel('PassportSeries', '', {
        ...digits,
        required: config.PassportSeriesRequired,
        label: 'Серия паспорта',
        regexp: '\\d{4}',
        maxLength: 4,
      }),
      new TextFormControlViewModel('PassportNumber', '', {
        ...digits,
        required: config.PassportNumberRequired,
        label: 'Номер паспорта',
        regexp: '\\d{6}',
        maxLength: 6,
      }),
      new PhoneFormControlViewModel('PhoneNumber', '', { required: config.PhoneNumberRequired, label: 'Телефон' }),
      new PhoneFormControlViewModel('PhoneSmsNumber', '', { required: config.PhoneSmsNumberRequired, label: 'Телефон для СМС' }),
      new TextFormControlViewModel('CardSecretWord', '', { required: config.CardSecretWordRequired, label: 'Кодовое слово карты' }),
      new TextFormControlViewModel('CardExpDate', '', {
        required: config.CardExpDateRequired,
        label: 'Срок действия карты',
        inputMode: 'numeric',
        kwMask: { mask: '99/99' },
        regexp: '(0[1-9]|1[0-2])/\\d{2}',
      }),
      new CheckboxFormControlViewModel('IsAgree', false, { required: true, label: 'Подтверждаю свое согласие на присоединение к' }),
      new TextFormControlViewModel('CaptchaAnswer', '', { required: config.CaptchaAnswer, label: 'Символы с картинки' }),
      new HiddenFormControlViewModel('RegisterMode', byCard, { required: config.RegisterModeRequired }),
    ];
  }

  /**
   * Clears both numbers, even if the mode stays the same, and overrides what the configuration
   * requires for them. With mode 1, CardNumber becomes optional, AccNumber becomes required and
   * ActiveRegisterModeControl points to it.
   */
  SetRegisterMode(mode: number): void {
    this.registerMode = mode;
    this.setFormValue('RegisterMode', mode);
    // Both fields are released before one becomes required. Otherwise the field of the former mode
    // would be empty but still required, and the form couldn't become valid.
    for (const name of ['CardNumber', 'AccNumber']) {
      this.ControlsMap[name].replaceOptions({ required: false });
      this.ControlsMap[name].resetValue();
    }
    this.ActiveRegisterModeControl = this.ControlsMap[mode === byAccount ? 'AccNumber' : 'CardNumber'];
    this.ActiveRegisterModeControl.replaceOptions({ required: true });
  }

  /**
   * A missing captcha keeps the former one. The answer isn't touched here, unlike in
   * refreshCaptcha.
   */
  setCaptchaModel(model?: CaptchaModel | null): void {
    if (model) this.CaptchaModel = model;
  }

  /** Empties the answer, as it belongs to the former captcha. */
  refreshCaptcha(model?: CaptchaModel | null): void {
    // Emptied even if no new captcha is passed.
    this.ControlsMap['CaptchaAnswer'].resetValue();
    this.setCaptchaModel(model);
  }

  override updateModel(model: RegisterModel): void {
    // A null becomes undefined, while false and an empty string are kept.
    for (const { Name } of this.Controls) Object.assign(model, { [Name]: this.getFormValue(Name) ?? undefined });
    // Has no control of its own, so the loop above doesn't cover it.
    model.CaptchaEncodedAnswer = this.CaptchaModel?.EncodedCaptcha;
  }

  /** Without the answer to the captcha, as the form has a captcha of its own. */
  override fromModel(model?: RegisterModel | null): void {
    if (!model) return;
    // The mode has to come first, because changing it clears card and account. For a model with
    // mode 1 and an account number, the reverse order would erase the number just written. If the
    // mode is the same, the requirements from the configuration remain.
    if ((model.RegisterMode ?? byCard) !== this.registerMode) this.SetRegisterMode(model.RegisterMode ?? byCard);
    // Puts the mode in explicitly, so that a model without one doesn't set the hidden control to
    // null.
    const values: Record<string, unknown> = { ...model, RegisterMode: this.registerMode };
    // Fields missing from the model are set to null, so nothing from an earlier entry remains in
    // them.
    for (const { Name } of this.Controls) if (Name !== 'CaptchaAnswer') this.setFormValue(Name, values[Name] ?? null, true, false);
  }
}
