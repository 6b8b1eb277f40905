/*
 * Offers the cashback purposes from the settings and keeps the chosen one as a part of the
 * payment's description. The text itself belongs to the shared written parts: a choice is written
 * there under the name "cashback", and loading an order tells them which such part its description
 * already contains. Payees of the budget are offered no purpose, and none is written for them.
 */
import { takeUntil } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { Payee } from './payee';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { WrittenParts } from './purpose/written-parts';

/** Payments for certain purposes get cashback. That purpose is written before the user's own text. */
export class CashbackPurpose extends PaymentOrderFormPart {
  private _purposes: string[] = [];

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _written: WrittenParts,
  ) {
    super(form);
  }

  get isOffered(): boolean {
    return !this._payee.IsBudget && !!this._purposes.length;
  }

  override getControls({ settings }: PaymentOrderFormData): FormControlViewModel[] {
    // Has to be filled before isOffered and fromModel give useful answers, as both rely on this
    // list.
    this._purposes = settings?.CashbackPurposes ?? [];
    const items = this._purposes.map((purpose) => new SelectItemModel(purpose, purpose));
    return [new SelectFormControlViewModel('CashbackDescription', null, items, { label: 'Цель для кешбэка', isAllowClear: true })];
  }

  override start(): void {
    this._form
      .valueChanges('CashbackDescription')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((purpose) => this.addCashbackDescription(purpose));
  }

  /** Keeps the document's cashback purpose, even if the bank no longer offers it. */
  override fromModel(order: DocumentPaymentOrderModel): void {
    const purpose = this.checkCashbackPurposesInDescription(order);
    const part = toPart(purpose);
    // The part includes its trailing space, so a purpose at the very end of the description isn't
    // remembered as a written part.
    this._written.remember('cashback', order.Description?.includes(part) ? part : '');
    const control = this._form.getControl<SelectFormControlViewModel>('CashbackDescription');
    if (purpose && !this._purposes.includes(purpose)) control?.setItems([...control.ListItems, new SelectItemModel(purpose, purpose)]);
    control?.setValue(purpose || null, false, false);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.CashbackPurpose = this._form.getFormValue('CashbackDescription') ?? undefined;
  }

  /**
   * The order's own field wins. Otherwise the first offered purpose found anywhere in the
   * description is taken, or an empty string if there is none.
   */
  checkCashbackPurposesInDescription({ CashbackPurpose: own, Description = '' }: DocumentPaymentOrderModel): string {
    return own || (this._purposes.find((purpose) => Description.includes(purpose)) ?? '');
  }

  addCashbackDescription(purpose?: string | null): void {
    if (this._payee.IsBudget) return;
    const kvo = this._written.get('kvo');
    // The kvo part keeps its place at the very start: with kvo "{A}", the text "{A}Оплата" and the
    // part "Реклама " become "{A}Реклама Оплата". Without it the part simply goes first.
    const behindKvo = (text: string, part: string) => (kvo && text.startsWith(kvo) ? kvo + part + text.slice(kvo.length) : part + text);
    this._written.write('cashback', toPart(purpose), behindKvo);
  }
}

/**
 * The space separates the purpose from the text behind it. No purpose gives an empty part, without
 * a stray space.
 */
const toPart = (purpose?: string | null) => (purpose ? `${purpose} ` : '');
