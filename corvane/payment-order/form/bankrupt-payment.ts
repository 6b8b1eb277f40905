/*
 * Handles the part of the payment form for a payer in bankruptcy, as a chain of dependent fields.
 * The mark makes the kind of payment required, the kind decides whether a purpose from the bank's
 * list or a justification applies, and the chosen purpose fixes the priority and asks for a
 * period. The subscriptions made in start drive this chain. A listed purpose is written into the
 * payment's text while the user edits, whereas a justification is only joined to it in
 * updateModel, with room reserved for it until then.
 */
import dayjs from 'dayjs';
import { merge, takeUntil } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { BankruptPaymentType } from 'corvane/payment-order/bankrupt-payment-type.enum';
import { BankruptInformationDto, BankruptPurposeDto, getSeparatedBankruptInfo } from 'corvane/payment-order/bankrupt/bankrupt-information';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentPurpose } from './payment-purpose';

const names: Record<BankruptPaymentType, string> = {
  [BankruptPaymentType.current]: 'Текущий',
  [BankruptPaymentType.reestr]: 'Реестровый',
  [BankruptPaymentType.other]: 'Иной',
};

/** A one-time payment has no period. */
const templateForDisableCurrentDatesControls = /единовременн|разов/i;
/**
 * A list entry with this priority leaves the choice to the user, just like an entry without any.
 */
const noPriority = '0';
/**
 * The start has to come first, as the period's text takes the two values by position.
 */
const dates = ['StartDateBankruptPayment', 'EndDateBankruptPayment'] as const;

/** The payments of a company in bankruptcy, which it makes from its main account and has to justify. The bank's list provides the purpose. */
export class BankruptPayment extends PaymentOrderFormPart {
  /** Whether the user can mark the payment as such. */
  isOffered = false;

  /**
   * Kept from start, because fromModel needs it to decide again when an order is loaded.
   */
  private _isForBankrupt = false;
  /**
   * Holds no data from the bank until setInformation replaces it.
   */
  private _separatedBankruptInfo = getSeparatedBankruptInfo();
  /** The user's own priority while the bank's list determines it. Restored with the next choice. */
  private _ownPriority?: string;

  constructor(
    form: PaymentOrderForm,
    private readonly _purpose: PaymentPurpose,
  ) {
    super(form);
  }

  /**
   * Undefined without the mark, so a kind that its control still holds has no effect on the other
   * methods.
   */
  get type(): BankruptPaymentType | undefined {
    return this._form.isBankruptPayment ? this._form.getFormValue('TypeBankruptPayment') : undefined;
  }

  get isRegistered(): boolean {
    return this.type === BankruptPaymentType.reestr;
  }

  /** The user chooses the purpose from the bank's list. */
  get showCurrentBankruptDescription(): boolean {
    // With an empty list the user couldn't choose anything, so a current payment then keeps its
    // ordinary purpose.
    return this.type === BankruptPaymentType.current && !!this._separatedBankruptInfo.currentPayment.length;
  }

  /**
   * The control holds only the reference of the entry. The result is undefined if nothing is
   * chosen or the list has no such entry, and it doesn't depend on the kind of payment.
   */
  private get _chosen(): BankruptPurposeDto | undefined {
    const chosen = this._form.getFormValue('CurrentBankruptPaymentDescription');
    return this._separatedBankruptInfo.currentPayment.find(({ absRef }) => absRef === chosen);
  }

  override getControls(): FormControlViewModel[] {
    const types = Object.entries(names).map(([type, name]) => new SelectItemModel(type, name));
    // The list of purposes starts empty, as setInformation supplies its items.
    return [
      new SwitchToggleFormControlViewModel('IsBankruptPayment', this._form.isBankruptPayment, { label: 'Платёж в процедуре банкротства' }),
      new SelectFormControlViewModel('TypeBankruptPayment', null, types, { label: 'Вид платежа должника' }),
      new SelectFormControlViewModel('CurrentBankruptPaymentDescription', null, [], { label: 'Что оплачивает должник' }),
      new DateFormControlViewModel('StartDateBankruptPayment', null, { label: 'Начало периода' }),
      new DateFormControlViewModel('EndDateBankruptPayment', null, { label: 'Конец периода' }),
      new TextAreaFormControlViewModel('DocumentJustification', '', {
        label: 'Основание требования',
        maxLength: 100,
        isOneLine: true,
        customValidators: paymentText,
      }),
    ];
  }

  override start({ corrType, isPaymentForBankrupt }: PaymentOrderFormData): void {
    this._isForBankrupt = !!isPaymentForBankrupt;
    this.isOffered = this._isForBankrupt && corrType === ContragentTypes.UL;
    const { takeUntil$ } = this._form;
    this._form
      .valueChanges('IsBankruptPayment')
      .pipe(takeUntil(takeUntil$))
      .subscribe((isBankrupt) => this.switch(!!isBankrupt));
    this._form
      .valueChanges('CurrentBankruptPaymentDescription')
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.followPurpose());
    this._form
      .valueChanges('TypeBankruptPayment')
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => {
        this.forgetPurpose();
        // A hidden justification must not make the form invalid.
        this._form.ControlsMap.DocumentJustification.setDisabled(!this.isRegistered, { emitEvent: false });
      });
    merge(...dates.map((name) => this._form.valueChanges(name)))
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.updateBankruptCurrentPaymentDescription());
    // The kind counts as well as the text, since room is reserved only for registered payments.
    merge(this._form.valueChanges('DocumentJustification'), this._form.valueChanges('TypeBankruptPayment'))
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.updateBankruptReestrPaymentDescription());
  }

  override fromModel({ bankruptPaymentType, CorrType }: DocumentPaymentOrderModel, noValidation: boolean): void {
    // This can only add the offer: one made in start remains, whatever payee the loaded order has.
    this.isOffered ||= this._isForBankrupt && CorrType === ContragentTypes.UL;
    if (!bankruptPaymentType) return;
    // The mark has to be set before the kind, because the type getter gives undefined without it
    // and the handlers of the kind would find none.
    this._form.setFormValue('IsBankruptPayment', true, true, false);
    this._form.setFormValue('TypeBankruptPayment', bankruptPaymentType, true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.bankruptPaymentType = this.type;
    // "Решение суда" and "Оплата долга" become "Решение суда Оплата долга". An empty part is
    // dropped together with its space.
    if (this.isRegistered) order.Description = [this._justification, order.Description].filter(Boolean).join(' ');
  }

  setInformation(information: BankruptInformationDto): void {
    this._separatedBankruptInfo = getSeparatedBankruptInfo(information);
    // The label falls back from the short text to the full one and then to the reference, so an
    // entry without texts can still be told apart.
    const items = this._separatedBankruptInfo.currentPayment.map(
      ({ absRef, detailShort, detailFull }) => new SelectItemModel(absRef, detailShort || detailFull || absRef, detailFull),
    );
    this._form.getControl<SelectFormControlViewModel>('CurrentBankruptPaymentDescription')?.setItems(items);
  }

  getDescriptionForCurrentBankruptPayment(): string {
    if (!this.showCurrentBankruptDescription) return this._purpose.written.takeOff();
    // Unlike the label in the list, the text never falls back to the reference, which would
    // otherwise end up in the payment's purpose.
    return this._chosen?.detailShort || this._chosen?.detailFull || '';
  }

  updateBankruptCurrentPaymentDescription(): void {
    if (this.type !== BankruptPaymentType.current || !this._chosen) return;
    // "Аренда" with both dates gives "Аренда с 01.03.2024 по 31.03.2024". A missing date is left
    // out together with its preposition.
    const [from, to] = dates.map((name) => this._form.getFormValue(name)).map((date) => date && dayjs(date).format('DD.MM.YYYY'));
    const parts = [this.getDescriptionForCurrentBankruptPayment(), from && `с ${from}`, to && `по ${to}`];
    const text = parts.filter(Boolean).join(' ');
    // An empty result doesn't overwrite the purpose that is already there.
    if (text) this._purpose.setText(text);
  }

  /** The justification comes before the purpose and shortens the room for it. */
  updateBankruptReestrPaymentDescription(): void {
    if (!this._form.isBankruptPayment) return;
    // The additional character is the space that updateModel puts between the two texts: a
    // justification of 20 characters takes up 21. Zero gives the whole length back to the purpose.
    this._purpose.updataDescriptionMaxLength(this.isRegistered && this._justification ? this._justification.length + 1 : 0);
  }

  /** Clears the kind of payment when the mark is removed, which also clears the fields that depend on it. */
  private switch(isBankrupt: boolean): void {
    if (!isBankrupt) this._form.setFormValue('TypeBankruptPayment', null, true, false);
    this._form.ControlsMap.TypeBankruptPayment.replaceOptions({ required: isBankrupt }, { emitEvent: false });
    this._form.setBankruptPayment(isBankrupt);
  }

  /**
   * Trimmed, so a justification of spaces alone reserves no room and adds nothing to the purpose.
   */
  private get _justification(): string {
    return textOf(this._form.getFormValue('DocumentJustification')).trim();
  }

  /** Clears the purpose from the bank's list, as its period and priority only apply to current payments. */
  private forgetPurpose(): void {
    // The entry is still found after the kind has changed, so this condition holds just when the
    // user has left the current payments with a purpose chosen.
    if (this._chosen && !this.showCurrentBankruptDescription)
      this._form.setFormValue('CurrentBankruptPaymentDescription', null, true, false);
  }

  /**
   * Applies the chosen entry to the priority and the period. If the user's priority is 5 and the
   * entry demands 3, 5 is remembered and 3 is set read-only. An entry that demands 2 next leaves
   * the remembered 5 alone, and one without a demand brings 5 back and unlocks the field.
   */
  private followPurpose(): void {
    const { paymentUrgent, detailFull = '' } = this._chosen ?? {};
    const isFixed = !!paymentUrgent && paymentUrgent !== noPriority;
    // Saved only for the first fixed entry: at the next one the field holds the bank's priority,
    // not the user's.
    if (isFixed) this._ownPriority ??= this._form.getFormValue('Urgenttype') ?? undefined;
    const priority = isFixed ? paymentUrgent : this._ownPriority;
    if (priority) this._form.setFormValue('Urgenttype', priority, true, false);
    // Forgotten once restored, so that a later fixed entry saves what the user has chosen by then.
    if (!isFixed) this._ownPriority = undefined;
    this._form.getControl('Urgenttype')?.setReadonly(isFixed);

    // An entry without a full text counts as having a period, as the empty string doesn't match
    // the pattern.
    const hasPeriod = !!this._chosen && !templateForDisableCurrentDatesControls.test(detailFull);
    for (const name of dates) {
      const date = this._form.ControlsMap[name];
      if (!hasPeriod) date.setValue(null, false, false);
      date.replaceOptions({ required: hasPeriod, readonly: !hasPeriod }, { emitEvent: false });
      if (hasPeriod) this._form.ControlCounter?.add([date]);
      else this._form.ControlCounter?.remove([date]);
    }
    // Has to come last, so that the text is built from dates that are already cleared for a
    // one-time purpose.
    this.updateBankruptCurrentPaymentDescription();
  }
}
