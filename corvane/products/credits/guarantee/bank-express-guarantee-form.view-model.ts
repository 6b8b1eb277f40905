/*
 * Collects a request for a bank guarantee, with the contact person always asked for and the
 * purchase only if the user switches it on. The `tenderteh` switch controls this: `hasTender`
 * reads it, `initialize` enables or disables the purchase fields by it, and `updateModel` copies
 * those fields only when it is on. The contact details handed to the constructor are the starting
 * values of their fields. The subscription to the switch ends with `takeUntil$`.
 */
import dayjs from 'dayjs';
import { startWith, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ProgramFormViewModel } from 'corvane/products/credits/programs/credit-create-form.view-model';
import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { BankExpressGuaranteeModel } from './bank-express-guarantee.model';
import { getGuaranteeTypeCaption, TypesGuarantee } from './guarantee-types';

export type TenderField = 'purchaseNumber' | 'amount' | 'typeGuarantee' | 'date';
/**
 * `tenderteh` is the switch itself and so is not a `TenderField`. If it were disabled with the
 * others, the user could not turn it on again.
 */
export type GuaranteeField = 'phone' | 'email' | 'fullName' | 'tenderteh' | TenderField;

/**
 * A new purchase field has to be added here as well as to the type. Otherwise it stays enabled
 * while the switch is off, and if required it blocks the form.
 */
const tenderFields: TenderField[] = ['purchaseNumber', 'amount', 'typeGuarantee', 'date'];

/** The form for a bank guarantee: the contact person and, if already known, the purchase. */
export class BankExpressGuaranteeFormViewModel extends ProgramFormViewModel<BankExpressGuaranteeModel, GuaranteeField> {
  /**
   * `_contact` is assigned only after `super` returns, so the base constructor must not call
   * `getControls`, which reads it.
   */
  constructor(
    program: CreditProgramCorporateModel,
    private readonly _contact: { fio?: string; phone?: string; email?: string },
  ) {
    super(program, DocumentTypes.guarantee_request, () => new BankExpressGuaranteeModel());
  }

  get hasTender(): boolean {
    return Boolean(this.getFormValue('tenderteh'));
  }

  /**
   * The base class goes first, since the controls have to exist before they can be switched.
   * `startWith` applies the initial state at once: the switch begins as false, so the four
   * purchase fields start disabled.
   */
  override initialize(): void {
    super.initialize();
    // Hidden fields must not make the form invalid.
    this.valueChanges('tenderteh')
      .pipe(startWith(undefined), takeUntil(this.takeUntil$))
      .subscribe(() => tenderFields.forEach((name) => this.ControlsMap[name].setDisabled(!this.hasTender)));
  }

  override getControls(): FormControlViewModel[] {
    const required = { required: true, floatLabelMode: true };
    // A kind without a caption still gets an entry, with an empty text.
    const kinds = TypesGuarantee.map((kind) => new SelectItemModel(kind, getGuaranteeTypeCaption(kind) ?? ''));
    const { email, fio, phone } = this._contact;
    return [
      new PhoneFormControlViewModel('phone', phone, { ...required, label: 'Телефон' }),
      new TextFormControlViewModel('email', email, {
        ...required,
        label: 'Электронная почта',
        inputMode: 'email',
        customValidators: ValidationService.getEmailValidatorFunction(),
      }),
      new TextFormControlViewModel('fullName', fio, {
        ...required,
        label: 'Контактное лицо',
        customValidators: ValidationService.checkFio(),
      }),
      new SwitchToggleFormControlViewModel('tenderteh', false, { label: 'Указать закупку' }),
      new TextFormControlViewModel('purchaseNumber', '', {
        ...required,
        label: 'Номер закупки',
        inputMode: 'numeric',
        customValidators: ValidationService.onlyDigits(),
      }),
      new AmountFormControlViewModel('amount', null, {
        ...required,
        label: 'Сумма гарантии',
        currency: 'RUB',
        minValue: 0.01,
        maxValue: this.Info.MaxAmount || undefined,
      }),
      new SelectFormControlViewModel('typeGuarantee', null, kinds, { ...required, label: 'Тип гарантии' }),
      new DateFormControlViewModel('date', null, {
        ...required,
        label: 'Срок гарантии',
        // A function rather than a fixed date, so the bank's day is read anew at each call and a
        // form left open overnight can move on. The earliest choice is the day after: if today is
        // the 14th, it is the 15th.
        minDate: () => dayjs(getBankToday()).add(1, 'day').toDate(),
      }),
    ];
  }

  /**
   * The contact person is copied in every case. Without a purchase the method ends before it
   * assigns `tenderteh`, so the values of the disabled fields don't reach the claim.
   */
  override updateModel(claim: BankExpressGuaranteeModel): void {
    claim.CreditProductId = this.Info.OriginalId;
    claim.phoneNumber = this.getFormValue('phone');
    claim.email = this.getFormValue('email');
    claim.fullName = this.getFormValue('fullName');
    if (!this.hasTender) return;
    // The amount is parsed into a number here, while the purchase number, the kind and the date
    // are passed on just as the form holds them.
    claim.tenderteh = {
      purchaseNumber: this.getFormValue('purchaseNumber'),
      amountGuarantee: parseNumber(this.getFormValue('amount')),
      typeGuarantee: this.getFormValue('typeGuarantee'),
      date: this.getFormValue('date'),
    };
  }
}
