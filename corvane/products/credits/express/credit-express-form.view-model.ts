/*
 * Collects an express credit claim and shows preliminary terms while the user types. The
 * constructor computes the terms for the programme's minimums, `getControls` describes the fields,
 * and `initialize` fills in the offices and starts the subscriptions. Changes of amount or period
 * lead to `setPrerequisites`, and `updateModel` finally copies the answers into the claim. `IsNKK`
 * decides the document type, the extra fields and parts of the data sent. The subscriptions end
 * with `takeUntil$`.
 */
import { merge, startWith, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Constants } from 'corvane/core/utils/constants';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OfficeFormControlViewModel, PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { createAmount, ProgramFormViewModel } from 'corvane/products/credits/programs/credit-create-form.view-model';
import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { CreditExpressCreateOrderModel } from './credit-express-create-order.model';
import { CreditPrerequisitesViewModel } from './credit-prerequisites.view-model';

/**
 * The names serve as keys of `ControlsMap` and for `getFormValue`, so they must match those given
 * in `getControls`. `Reorg`, the three names after it and `agreeWithReports` have controls only
 * when `IsNKK` is true.
 */
export type CreditExpressField =
  | 'Amount'
  | 'Term'
  | 'ContactFio'
  | 'ContactPhone'
  | 'ContactEmail'
  | 'Office'
  | 'Reorg'
  | 'ReorgFullName'
  | 'ReorgShortName'
  | 'ReorgOgrn'
  | 'agreeWithReports';

/** The contact person for the claim and the bank's offices. */
export interface ExpressFormData {
  fio?: string;
  phone?: string;
  email?: string;
  subjectId?: string;
  /** The code of the user's right to sign for the company. */
  signCode?: string;
  offices: PickableOffice[];
  /** The office that serves the company. */
  officeCode?: string;
}

/**
 * The fields that are switched on and off together by `Reorg`. Each must have a control in
 * `_getNewControls`, because `initialize` looks it up without a check.
 */
const reorgFields = ['ReorgFullName', 'ReorgShortName', 'ReorgOgrn'] as const;

/** The form for an express credit. `IsNKK` is true for the bank's new process. */
export class CreditExpressFormViewModel extends ProgramFormViewModel<CreditExpressCreateOrderModel, CreditExpressField> {
  CreditPrerequisites!: CreditPrerequisitesViewModel;

  /**
   * `IsNKK` and `_data` are assigned only after `super` returns, so the base constructor must not
   * call `getControls`, which reads both. The type is worked out in a local constant for the same
   * reason, and the form and its claims share it.
   */
  constructor(
    program: CreditProgramCorporateModel,
    readonly IsNKK: boolean,
    private readonly _data: ExpressFormData,
  ) {
    const type = IsNKK ? DocumentTypes.credit_req_express_nkk : DocumentTypes.credit_req_express;
    super(program, type, () => new CreditExpressCreateOrderModel(type));
    this.setPrerequisites(program.MinAmount, program.MinMonths);
  }

  get office(): OfficeFormControlViewModel {
    return this.ControlsMap.Office as OfficeFormControlViewModel;
  }

  /**
   * `IsNKK` is tested first because the other process has no `Reorg` control to ask.
   */
  get isReorganized(): boolean {
    return this.IsNKK && Boolean(this.getFormValue('Reorg'));
  }

  override initialize(): void {
    super.initialize();
    const { Amount, Reorg, Term } = this.ControlsMap;
    // The list of offices goes in before the code that selects one of them.
    this.office.setOffices(this._data.offices);
    this.office.setValue(this._data.officeCode, false, false);
    merge(Amount.ValueChanges, Term.ValueChanges)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        // Calculate the terms only for an amount and a period within the programme's limits.
        const isOffered = Amount.Control.valid && Term.Control.valid;
        // Outside the limits both values are null. `setPrerequisites` then produces terms with no
        // amount, period or monthly payment, so figures from the last valid input don't stay on
        // the page.
        this.setPrerequisites(isOffered ? Amount.CurrentValue : null, isOffered ? Term.CurrentValue : null);
      });
    // Hidden fields must not make the form invalid.
    Reorg?.ValueChanges.pipe(startWith(undefined), takeUntil(this.takeUntil$)).subscribe(() => {
      // `startWith` runs this once on subscribing, so the three fields start disabled while
      // `Reorg` is still false. Without it a required full name that nobody sees would block the
      // form until the box was first touched. The value passed along is ignored, as
      // `isReorganized` reads the form.
      for (const name of reorgFields) this.ControlsMap[name].setDisabled(!this.isReorganized, { emitEvent: false });
    });
  }

  override getControls(): FormControlViewModel[] {
    const { MaxMonths, MinAmount, MinMonths } = this.Info;
    const { email, fio, phone } = this._data;
    const required = { required: true, floatLabelMode: true };
    return [
      // The minimum is preset, like the term: the preliminary terms below are calculated from both.
      createAmount(this.Info, MinAmount || null),
      new AmountFormControlViewModel('Term', MinMonths, {
        ...required,
        label: 'Срок в месяцах',
        fractionSize: 0,
        minValue: MinMonths,
        maxValue: MaxMonths || undefined,
      }),
      new OfficeFormControlViewModel('Office', null, { ...required, label: 'Отделение банка' }, true),
      new TextFormControlViewModel('ContactFio', fio, {
        ...required,
        label: 'Контактное лицо',
        customValidators: ValidationService.checkFio(),
      }),
      new PhoneFormControlViewModel('ContactPhone', phone, { ...required, label: 'Телефон' }),
      new TextFormControlViewModel('ContactEmail', email, {
        ...required,
        label: 'Электронная почта',
        inputMode: 'email',
        customValidators: ValidationService.getEmailValidatorFunction(),
      }),
      ...(this.IsNKK ? this._getNewControls() : []),
    ];
  }

  /** Calculates the preliminary terms of the credit. */
  setPrerequisites(amount?: number | null, term?: number | null): void {
    // A new object replaces the old one on each call. A rate of NaN is passed on as undefined,
    // which leaves the monthly payment unknown instead of NaN. For 100 000 over 12 months at 12%,
    // the monthly rate is 0.01, the growth 1.01 to the power of 12, about 1.1268, and the payment
    // 8 884.88.
    this.CreditPrerequisites = new CreditPrerequisitesViewModel({
      Amount: amount ?? undefined,
      Term: term ?? undefined,
      InterestRate: Number.isNaN(this.Info.PercentRate) ? undefined : this.Info.PercentRate,
      Currency: this.Info.Currency,
      Title: 'Предварительные условия',
      BottomSubTitle: 'Комиссия составляет 1% от суммы кредита, но не менее 10 000 ₽',
      BottomSubText: 'Точная сумма появится перед подписанием оферты. Комиссия спишется после подписания оферты.',
    }).calculateMonthlyPayment();
  }

  override updateModel(claim: CreditExpressCreateOrderModel): void {
    const phone: string = this.getFormValue('ContactPhone') ?? '';
    // May be empty. The code then falls back to the office that serves the company, while the
    // office name is left undefined.
    const office = this.getFormValue('Office');
    claim.Amount = parseNumber(this.getFormValue('Amount'));
    claim.Term = parseNumber(this.getFormValue('Term'));
    claim.CurrCode = this.IsNKK ? Constants.BaseCode.RUR : this.Info.Currency;
    claim.creditProductId = this.Info.Id;
    claim.CreditProductName = this.Info.Caption;
    // `more` is replaced as a whole, so nothing from an earlier call remains in it. Spreading
    // `false` adds no keys: the rate and `reorg` appear only in the new process, and the company
    // names only after a reorganisation. In that process a leading 7 is cut from the phone if
    // exactly ten digits follow, so '71234567890' becomes '1234567890', while a ten-digit number
    // keeps its first 7.
    claim.more = {
      contactPersonFio: this.getFormValue('ContactFio'),
      contactPersonPhone: this.IsNKK ? phone.replace(/^7(?=\d{10}$)/, '') : phone,
      contactPersonEmail: this.getFormValue('ContactEmail'),
      creditOfficeCode: office ? String(office.Value) : this._data.officeCode,
      creditOfficeName: office?.Name,
      subjectId: this._data.subjectId,
      subjectSigncode: this._data.signCode,
      ...(this.IsNKK && {
        interestRate: Number.isNaN(this.Info.PercentRate) ? undefined : String(this.Info.PercentRate),
        reorg: this.isReorganized ? 1 : 0,
      }),
      ...(this.isReorganized && {
        reorgFullName: this.getFormValue('ReorgFullName'),
        reorgShortName: this.getFormValue('ReorgShortName'),
        reorgOgrn: this.getFormValue('ReorgOgrn'),
      }),
    };
  }

  /**
   * The full name is required, but this counts only while `initialize` keeps the field enabled.
   * The short name is optional.
   */
  private _getNewControls(): FormControlViewModel[] {
    const text = { floatLabelMode: true, maxLength: 255 };
    return [
      new CheckboxFormControlViewModel('Reorg', false, { label: 'Проведена реорганизация компании' }),
      new TextFormControlViewModel('ReorgFullName', '', { ...text, label: 'Полное наименование', required: true }),
      new TextFormControlViewModel('ReorgShortName', '', { ...text, label: 'Краткое наименование' }),
      new TextFormControlViewModel('ReorgOgrn', '', {
        ...text,
        label: 'ОГРН',
        inputMode: 'numeric',
        customValidators: ValidationService.onlyDigits(),
      }),
      new CheckboxFormControlViewModel('agreeWithReports', false, {
        label: 'Подтверждаю согласие на получение Банком в любом Бюро кредитных историй кредитного отчета',
        errorTitle: 'Согласие',
        required: true,
      }),
    ];
  }
}
