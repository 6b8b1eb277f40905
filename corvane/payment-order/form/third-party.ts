/*
 * Lets a tax payment form name another company as the payer, while the purpose states who really
 * pays. The form's values go into an order through updateModel, which replaces INN and KPP and
 * prefixes the purpose; fromModel takes that apart again, so both rely on the same prefix format.
 * In between, start listens to the switch, the payer's status and values used in the prefix, and
 * keeps the hidden fields disabled and the room in the purpose up to date. The switch alone
 * decides nothing: the status must allow the payment too.
 */
import { ValidatorFn } from '@angular/forms';
import { filter, merge, of, startWith, switchMap, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { Payee } from './payee';
import { payerNameOptions } from './payer';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentOrderFormOptions } from './payment-order-form.options';
import { PaymentPurpose } from './payment-purpose';
import { SingleTaxPayment } from './single-tax-payment';

const noKpp = '0';
/**
 * updateModel destructures the values in this order: name, INN, KPP.
 */
const fields = ['ThirdPartyPayee', 'ThirdPartyInn', 'ThirdPartyKpp'] as const;
/** The real payer at the beginning of the purpose. Other marks in a purpose also contain "//". */
const prefix = /^(?:\d{10}|\d{12})\/\/(\d{9}|0)\/\/(.+?)\/\//;

/** The third party's INN is only required in the single tax payment, which the tax service sets off against that party's taxes. */
const ValidationPayeeByStat: Record<'another' | 'enp', { thirdPartyInn: FormControlOptions }> = {
  another: {
    thirdPartyInn: { hint: '', customValidators: (control) => (control.value === '0' ? null : ValidationService.innValidator(control)) },
  },
  enp: {
    thirdPartyInn: {
      hint: 'По этому ИНН налоговая служба зачтёт платёж',
      customValidators: [
        ValidationService.innValidator,
        ({ value }) => (value === '0' ? { thirdPartyInn: { message: 'Укажите ИНН' } } : null),
      ],
    },
  },
};

/**
 * A company pays the taxes of a third party. The order then names the third party as its payer, and the purpose begins with the
 * company's own INN, KPP and name.
 */
export class ThirdParty extends PaymentOrderFormPart {
  /** The length of the prefix in the purpose. */
  private _reserved = 0;

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _purpose: PaymentPurpose,
    private readonly _singleTax: SingleTaxPayment,
  ) {
    super(form);
  }

  /** Only some of the payer's statuses (101) allow a payment for a third party. */
  get isOffered(): boolean {
    const status = this._payee.ContragentRequisites?.getFormValue('Stat');
    return this._payee.IsBudget && PaymentOrderFormOptions.Instance.ThirdPartyPayeeStats.includes(status);
  }

  /**
   * The switch may stay on while the status changes to one that isn't allowed, so both are asked
   * each time.
   */
  get isOn(): boolean {
    return this.isOffered && !!this._form.getFormValue('ThirdPartyEnabled');
  }

  /** The prefix of the purpose. */
  get prefillPart(): string {
    // Inn and Kpp are the company's own fields; the third party's are ThirdPartyInn and
    // ThirdPartyKpp.
    const [Inn, Kpp, Name] = (['Inn', 'Kpp', 'ThirdPartyPayee'] as const).map((name) => textOf(this._form.getFormValue(name)));
    return createPrefillPart({ Inn, Kpp, Name });
  }

  override getControls({ organization }: PaymentOrderFormData): FormControlViewModel[] {
    return [
      new SwitchToggleFormControlViewModel('ThirdPartyEnabled', false, { label: 'Платёж за третье лицо' }),
      new TextAreaFormControlViewModel('ThirdPartyPayee', organization?.FullName ?? '', {
        label: 'Кто платит',
        required: true,
        ...payerNameOptions,
      }),
      new TextFormControlViewModel('ThirdPartyInn', '', {
        label: 'ИНН третьего лица',
        required: true,
        inputMode: 'numeric',
        maxLength: 12,
        regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
        ...ValidationPayeeByStat.another.thirdPartyInn,
      }),
      new TextFormControlViewModel('ThirdPartyKpp', '', {
        label: 'КПП третьего лица',
        hint: 'Если ИНН 12 знаков или 0, то КПП должно быть 0',
        inputMode: 'numeric',
        maxLength: 9,
        regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
        // The arrow function looks up _checkKpp when the control is validated, so the controls may
        // be created before that field is assigned.
        customValidators: (control) => this._checkKpp(control),
      }),
    ];
  }

  override start(): void {
    const { takeUntil$ } = this._form;
    // The KPP rule depends on the INN, and Angular doesn't validate one control because another
    // has changed.
    this._form
      .valueChanges('ThirdPartyInn')
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this._form.getControl('ThirdPartyKpp')?.Control.updateValueAndValidity());
    const changes = (['ThirdPartyEnabled', 'ThirdPartyPayee', 'Kpp'] as const).map((name) => this._form.valueChanges(name));
    // When the requisites are replaced, switchMap drops the old status field and listens to the
    // new one. The startWith calls make it emit at once, so _follow also runs when start
    // subscribes.
    const statusChanges = this._payee.onChangeRequisites.pipe(
      startWith(this._payee.ContragentRequisites),
      switchMap((requisites) => requisites.getControl('Stat')?.ValueChanges.pipe(startWith(null)) ?? of(null)),
    );
    merge(statusChanges, ...changes)
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this._follow());
    this._singleTax.isEnpPayment
      .pipe(
        filter((isEnp) => isEnp),
        takeUntil(takeUntil$),
      )
      .subscribe(() =>
        this._form.getControl('ThirdPartyInn')?.replaceOptions(ValidationPayeeByStat.enp.thirdPartyInn, { emitEvent: false }),
      );
  }

  /**
   * Changes nothing unless the order is marked and its purpose begins with the prefix. From
   * '7707083893//773601001//ООО "Мир"//Налог' it takes the KPP 773601001 and the name ООО "Мир",
   * and the purpose becomes Налог.
   */
  override fromModel(order: DocumentPaymentOrderModel, noValidation: boolean): void {
    const [start, kpp, name] = (order.ThirdPartyEnabled && prefix.exec(order.Description ?? '')) || [];
    if (!start) return;
    const put = (field: (typeof fields)[number] | 'KppList' | 'ThirdPartyEnabled', value: unknown) =>
      this._form.setFormValue(field, value, true, !noValidation);
    // A KPP that the company no longer has can't be chosen.
    const kpps = this._form.getControl<SelectFormControlViewModel>('KppList')?.ListItems ?? [];
    if (kpps.some(({ Value }) => Value === kpp)) put('KppList', kpp);
    put('ThirdPartyPayee', name);
    put('ThirdPartyInn', order.Inn ?? '');
    put('ThirdPartyKpp', order.Kpp ?? '');
    // Comes last, so that name and KPP are in place when the prefix is measured.
    put('ThirdPartyEnabled', true);
    // Without this, the next updateModel would put a second prefix before the first.
    this._purpose.setText(this._purpose.Description.replace(start, ''));
  }

  /**
   * Needs an order that already has its purpose, because it prepends to it. INN and KPP are
   * overwritten, so nothing that runs later may set them again. While the part is off, these three
   * stay as they are.
   */
  override updateModel(order: DocumentPaymentOrderModel): void {
    order.ThirdPartyEnabled = this.isOn;
    if (!this.isOn) {
      // Clears the values of a stored order that was for a third party before.
      order.ThirdPartyInn = order.ThirdPartyKpp = order.ThirdPartyPayee = order.ThirdPartyDescription = undefined;
      return;
    }
    const [name, inn, kpp] = fields.map((field) => textOf(this._form.getFormValue(field)));
    order.ThirdPartyPayee = toPlainQuotes(name);
    order.Inn = order.ThirdPartyInn = inn;
    order.Kpp = order.ThirdPartyKpp = kpp || noKpp;
    // Keeps the purpose without the prefix, so it must be read before the next line changes it.
    order.ThirdPartyDescription = order.Description;
    order.Description = this.prefillPart + (order.Description ?? '');
  }

  /** Disables the hidden fields, so that they don't make the form invalid, and leaves room for the prefix in the purpose. */
  private _follow(): void {
    for (const name of fields) {
      const field = this._form.getControl(name);
      // A field that doesn't exist gives undefined, which equals neither true nor false, and is
      // skipped. Otherwise equality means that the state is wrong: disabled while on, or enabled
      // while off.
      if (field?.Disabled === this.isOn) field.setDisabled(!this.isOn, { emitEvent: false });
    }
    // For 7707083893, 773601001 and ООО "Северный ветер" that is 10 + 9 + 20 characters and three
    // separators of 2, so 45.
    const reserved = this.isOn ? this.prefillPart.length : 0;
    if (reserved !== this._reserved) this._purpose.updataDescriptionMaxLength(reserved);
    this._reserved = reserved;
  }

  /** Persons have no KPP. */
  private readonly _checkKpp: ValidatorFn = ({ value }) => {
    const inn = textOf(this._form.getFormValue('ThirdPartyInn'));
    // With 500100732259 or 0 as INN the KPP must be empty or 0; with anything else, also an
    // unfinished INN, it must have exactly nine digits.
    const isRight = inn.length === 12 || inn === '0' ? ['', noKpp].includes(textOf(value)) : /^\d{9}$/.test(textOf(value));
    return isRight ? null : { thirdPartyKpp: { message: 'Проверьте КПП' } };
  };
}

/**
 * The closing "//" marks the end of the name for fromModel, and an empty KPP becomes 0 because the
 * pattern there expects nine digits or 0.
 */
export function createPrefillPart({ Inn, Kpp, Name }: { Inn: string; Kpp: string; Name: string }): string {
  return `${Inn}//${Kpp || noKpp}//${toPlainQuotes(Name)}//`;
}

/**
 * Replaces one character by one, so the length measured for the purpose stays the same.
 */
function toPlainQuotes(text: string): string {
  return text.replace(/[«»]/g, '"');
}
