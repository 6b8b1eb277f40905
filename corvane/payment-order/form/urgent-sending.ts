/*
 * Keeps two controls in step, the switch that the user sees and `Sendtype`, and applies the rules
 * that may override the user's choice. Changes of the amount and of the payee's BIK lead to
 * `checkAmountForSendtype` and `checkVelmoraBik`, which set both controls through `send` and lock
 * them through `lock`. A payee in the bank itself takes precedence over the amount, and a date of
 * execution keeps a large amount from being urgent. `getControls` must run before the checks, as
 * it also stores the lists of banks they use.
 */
import { BehaviorSubject, debounceTime, filter, merge, takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentOrderFormOptions } from './payment-order-form.options';

export const urgentSendtype = '4';

/** The consent to a payment after the operating day, where the bank asks for it. */
export function getAgreeExtraConditions(): FormControlViewModel[] {
  // With this option the control doesn't exist at all, which is why `checkAcceptCliBikEnabled`
  // looks for it first.
  if (PaymentOrderFormOptions.Instance.NoAgreeExtraConditions) return [];
  return [
    new SwitchToggleFormControlViewModel('AgreeExtraConditions', false, {
      label: 'Согласен с платежом в послеоперационное время',
      description: 'Мы обработаем Ваш платеж в послеоперационное время. Оплата комиссии согласно тарифу.',
      showMessage: false,
    }),
  ];
}

/**
 * Exactly nine digits: '12345678' is still being typed and fails.
 */
const isComplete = (bik: string) => /^\d{9}$/.test(bik);

/** Several taps within this time count as one. */
const tappingTime = 500;

/**
 * Whether the payment is sent as usual, or at once for a higher commission. The user can choose this by a switch. Large amounts
 * switch it on; a date of execution and payments to the bank's own clients switch it off.
 */
export class UrgentSending extends PaymentOrderFormPart {
  /** The payee is a client of this bank. */
  readonly isVelmoraBik$ = new BehaviorSubject(false);
  /**
   * False while the payment has a date of execution, see `defer`.
   */
  showSendTypeCheckbox = true;
  /** The payee's bank has an additional commission for urgent payments. */
  ShowCommissionWarning = false;

  private _banks: BankRuModel[] = [];
  /**
   * BIKs of payee banks for which the consent is switched off and locked.
   */
  private _acceptCliBiks: string[] = [];
  /** The payment is only urgent because of its amount. */
  private _limitExceeded = false;

  get isUrgent(): boolean {
    return this._form.getFormValue('Sendtype') === urgentSendtype;
  }

  private get _bik(): string {
    return this._form.getFormValue('CorrBankBik') ?? '';
  }

  override getControls({ banks, settings }: PaymentOrderFormData): FormControlViewModel[] {
    this._banks = banks;
    // Without settings the list is empty, so the consent is never locked.
    this._acceptCliBiks = settings?.AcceptCliBikEnabled ?? [];
    const sendtypes = [
      new SelectItemModel(DocumentPaymentOrderModel.SendtypeDef, 'Обычный'),
      new SelectItemModel(urgentSendtype, 'Срочный'),
    ];
    return [
      new SelectFormControlViewModel('Sendtype', DocumentPaymentOrderModel.SendtypeDef, sendtypes, { label: 'Вид отправки' }),
      new SwitchToggleFormControlViewModel('SendtypeCheckbox', false, { label: 'Срочный платёж' }),
      ...getAgreeExtraConditions(),
    ];
  }

  override start(): void {
    this.sendTypeCheckValueChange();
    this._form
      .valueChanges('Amount')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((amount) => this.checkAmountForSendtype(amount));
    // A partly typed BIK is ignored, so the locks don't flicker with each digit. An empty value
    // does pass the filter.
    this._form
      .valueChanges('CorrBankBik')
      .pipe(
        filter((bik) => !bik || isComplete(bik)),
        takeUntil(this._form.takeUntil$),
      )
      .subscribe((bik) => this.checkVelmoraBik(bik));
    merge(this._form.valueChanges('CorrBankBik'), this._form.valueChanges('Sendtype'))
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe(() => {
        this.checkCommision();
        this.checkAcceptCliBikEnabled();
      });
  }

  /**
   * The stored choice is restored first and then put to the rules, which may change it: an order
   * stored as urgent becomes a usual one if its payee is in this bank. The BIK, the amount and the
   * date must already be in the form.
   */
  override fromModel(order: DocumentPaymentOrderModel): void {
    this.send(order.Sendtype === urgentSendtype);
    this._form.setFormValue('AgreeExtraConditions', !!order.AcceptCli, true, false);
    this.checkVelmoraBik(this._bik);
  }

  /** Reads the switch itself, as `Sendtype` follows it with a delay. */
  override updateModel(order: DocumentPaymentOrderModel): void {
    order.Sendtype = this.getSendtype(this._form.getFormValue('SendtypeCheckbox'));
    order.AcceptCli = !!this._form.getFormValue('AgreeExtraConditions');
  }

  sendTypeCheckValueChange(): void {
    this._form
      .valueChanges('SendtypeCheckbox')
      .pipe(debounceTime(tappingTime), takeUntil(this._form.takeUntil$))
      .subscribe(() => {
        // Other rules may have moved the switch without an event, so its present state is read.
        const isUrgent: boolean = this._form.getFormValue('SendtypeCheckbox');
        // Switching on and off again within 500 ms ends where it began, so nothing is done. The
        // same holds if `send` has already set both controls.
        if (isUrgent === this.isUrgent) return;
        this._form.setFormValue('Sendtype', this.getSendtype(isUrgent), true, false);
        // The amount has the last word: if it is over the limit and there is no date, the payment
        // becomes urgent again.
        if (!isUrgent) this.checkAmountForSendtype();
      });
  }

  checkAmountForSendtype(amount: number | null = this._form.getFormValue('Amount')): void {
    // Payments within the bank are sent as usual whatever the amount; `checkVelmoraBik` has set
    // and locked that.
    if (this.isVelmoraBik$.value) return;
    const isDeferred = !!this._form.getFormValue('FuturePaymentDate');
    // The limit itself is still allowed, and an empty amount counts as 0. With a limit of 1000,
    // 1000 isn't over it and 1000.01 is.
    const isOverLimit = (amount ?? 0) > PaymentOrderFormOptions.Instance.AmountForUrgentPays;
    // With a limit of 1000 and no date, 1500 makes the payment urgent, and lowering it to 800
    // makes it usual again, as the amount was the only reason. If the user then switches it on at
    // 800, a change to 900 leaves that choice alone, because `_limitExceeded` is false by now.
    if (isOverLimit) this.send(!isDeferred);
    else if (this._limitExceeded) this.send(false);
    this._limitExceeded = isOverLimit;
    // Over the limit the user can't change either control. A date alone locks only `Sendtype`, as
    // the switch is hidden then.
    this.lock({ SendtypeCheckbox: isOverLimit, Sendtype: isOverLimit || isDeferred });
  }

  checkVelmoraBik(bik?: string | null): void {
    // Must be updated before `checkAmountForSendtype` runs below, since that method returns early
    // on this flag.
    if (bik) this.isVelmoraBik$.next(PaymentOrderFormOptions.Instance.OwnBiks.includes(String(bik)));
    if (!bik || !this.isVelmoraBik$.value) {
      this.lock({ Sendtype: !!this._form.getFormValue('FuturePaymentDate') });
      this.checkAmountForSendtype();
      return;
    }
    this.send(false);
    this.lock({ SendtypeCheckbox: true, Sendtype: true });
  }

  checkCommision(bik = this._bik, sendtype: string = this._form.getFormValue('Sendtype')): void {
    const isHidden = PaymentOrderFormOptions.Instance.HideCommisionWarningForUrgent || sendtype !== urgentSendtype;
    // The warning needs a bank with exactly this BIK in the list and a `Uercode` other than '0'.
    // An unknown BIK gives no warning.
    this.ShowCommissionWarning = !isHidden && this._banks.some(({ Bik, Uercode }) => Bik === bik && Uercode !== '0');
  }

  checkAcceptCliBikEnabled(): void {
    const consent = this._form.getControl('AgreeExtraConditions');
    const bik = this._form.getControl('CorrBankBik');
    if (!consent || !bik) return;
    const isLocked = bik.Control.valid && this._acceptCliBiks.includes(this._bik);
    // A consent given for the former bank is withdrawn before the lock, since the user couldn't
    // take it back afterwards.
    if (isLocked) consent.setValue(false, true, false);
    consent.setReadonly(isLocked, { emitEvent: false });
  }

  /**
   * The checks read `FuturePaymentDate` from the form, so the date must be set or cleared before
   * this call. If it is cleared with 1500 over a limit of 1000, the payment turns urgent again.
   */
  defer(isDeferred: boolean): void {
    this.showSendTypeCheckbox = !isDeferred;
    if (isDeferred) this.send(false);
    this.checkVelmoraBik(this._bik);
  }

  /** Sets both the switch and `Sendtype`, without the delay. */
  send(isUrgent: boolean): void {
    // Both are set without an event, so `sendTypeCheckValueChange` isn't triggered by rules, only
    // by the user.
    this._form.setFormValue('SendtypeCheckbox', isUrgent, false, false);
    this._form.setFormValue('Sendtype', this.getSendtype(isUrgent), true, false);
  }

  private getSendtype(isUrgent: boolean): string {
    return isUrgent ? urgentSendtype : DocumentPaymentOrderModel.SendtypeDef;
  }

  /**
   * Changes only the fields that are named: `{ Sendtype: true }` leaves the lock of the switch as
   * it was.
   */
  private lock(fields: Partial<Record<'Sendtype' | 'SendtypeCheckbox', boolean>>): void {
    for (const [name, isLocked] of Object.entries(fields) as ['Sendtype' | 'SendtypeCheckbox', boolean][])
      this._form.getControl(name)?.setReadonly(isLocked, { emitEvent: false });
  }
}
