import { takeUntil } from 'rxjs';

import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { getPurposeValidator } from 'corvane/core/forms/validation/purpose.validator';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { markOfDocument } from './collected-amount';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentOrderFormOptions } from './payment-order-form.options';
import {
  changeFormatNdsDescription,
  createNdsPart,
  findFreeNdsWords,
  findNdsWords,
  getDescriptionNdsFromDescription,
  getNdsTypeFromDescription,
  getNdsTypeId,
  tellsNds,
} from './purpose/nds-text';
import { PurposeWithVat, withBlank } from './purpose/purpose-with-vat';

const cardsReplenishment = 'Зачисление денежных средств на счет бизнес-карты, без НДС'; // untranslated

/** The purpose of the payment, with its VAT. */
export class PaymentPurpose extends PaymentOrderFormPart {
  /** The opened document's purpose doesn't tell the kind of VAT, so the user has to choose it. */
  ShowNdsTypeAttention = false;
  private readonly _vat = new PurposeWithVat(this._form, { keepsWords: true });
  /** The parts of the purpose that come from other fields. */
  readonly written = this._vat.written;

  constructor(
    form: PaymentOrderForm,
    private readonly _isBudget: () => boolean,
  ) {
    super(form);
  }

  get Description(): string {
    return this.written.text;
  }
  set Description(text: string) {
    this.written.text = text;
  }

  /** The VAT text in the purpose. */
  get DescriptionNds(): string {
    return this.written.has('nds') ? this.written.get('nds').trim() : '';
  }

  /** The VAT text contains a sum, which the user may want to check. */
  get hasNdsSum(): boolean {
    return /\d/.test(this.DescriptionNds);
  }

  /** The right VAT text, when the purpose says something else. That of a payment to the budget may name the VAT as the tax that it pays. */
  get unplacedNds(): string {
    const isTax = this._isBudget() && this._vat.find(this._form.getFormValue('NdsTypeId')) === this.withoutNds;
    return isTax ? '' : this._vat.unplacedNds;
  }

  /** The kind of VAT with an individual rate, for which the user writes the text. */
  get IndividualNdsType(): boolean {
    return this._vat.isIndividual(this._form.getFormValue('NdsTypeId'));
  }

  private get withoutNds(): DictionaryNdsTypeModel | undefined {
    return this._vat.types.find(({ UniqueCode }) => UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS);
  }

  override getControls({ ndsTypes }: PaymentOrderFormData): FormControlViewModel[] {
    this._vat.types = ndsTypes;
    const items = ndsTypes.map(({ Id, Caption }) => new SelectItemModel(Id, Caption ?? ''));
    return [
      new TextAreaFormControlViewModel('Description', '', {
        label: 'Назначение платежа',
        placeholder: 'За что и по какому документу',
        required: true,
        maxLength: PaymentOrderFormOptions.Instance.MaxDescriptionLength,
        maxRows: 8,
        isOneLine: true,
        customValidators: getPurposeValidator((text) => this.written.takeOff(text)),
      }),
      new SelectFormControlViewModel('NdsTypeId', null, items, { label: 'НДС', placeholder: 'Выберите вид НДС', required: true }),
    ];
  }

  override start({ corrType }: PaymentOrderFormData): void {
    this._vat.start((text) => this.complete(text));
    this._form
      .valueChanges('NdsTypeId')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((id) => id && (this.ShowNdsTypeAttention = false));
    if (corrType === ContragentTypes.FL || isBudgetType(corrType)) this._form.setFormValue('NdsTypeId', this.withoutNds?.Id, true, false);
  }

  override fromModel(order: DocumentPaymentOrderModel, noValidation: boolean): void {
    this._form.setFormValue('Description', this.checkNdsInDescription(order, false) ?? '', true, !noValidation);
    // Taxes and duties are free of VAT, even if their purpose doesn't say so.
    const type = this._vat.find(order.NdsTypeId) ?? (isBudgetType(order.CorrType) ? this.withoutNds : undefined);
    if (type) this.ShowNdsTypeAttention = false;
    this._vat.settle(this.Description ? type : undefined, order.Amount, this.Description);
    this._form.setFormValue('NdsTypeId', type?.Id, true, !noValidation);
    this.checkCardsReplenishmentInDescription();
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.Description = this.complete(this.Description);
    order.NdsTypeId = this._form.getFormValue('NdsTypeId') ?? undefined;
    order.NdsText = this.DescriptionNds || this.findWords(order.Description) || findFreeNdsWords(order.Description);
  }

  /** Replaces the user's text by another one, and keeps the parts that come from other fields. */
  setText(text: string): void {
    this.Description = this.complete(text);
  }

  /** The payment is free of VAT, and its purpose gets no text about that. */
  omitNds(): void {
    this._vat.settle(this.withoutNds, null, this.Description);
    this._form.setFormValue('NdsTypeId', this.withoutNds?.Id, true, false);
  }

  updateDescription(ndsTypeId: DictionaryNdsTypeModel['Id'], amount: number | null): void {
    this._vat.update(ndsTypeId, amount);
  }

  updataDescriptionMaxLength(reserved = 0): void {
    const maxLength = PaymentOrderFormOptions.Instance.MaxDescriptionLength - reserved;
    this._form.getControl('Description')?.replaceOptions({ maxLength }, { emitEvent: false });
  }

  /**
   * The purpose of a document, as the form shows it. A VAT text in other words is replaced by the bank's own, and determines the kind
   * of VAT; the text of an individual rate stays unchanged. With `isDelete` the VAT text is removed.
   */
  checkNdsInDescription(order: DocumentPaymentOrderModel, isDelete: boolean): string | undefined {
    this.written.remember('nds', '');
    this.ShowNdsTypeAttention = false;
    if (!order.Description || !order.Amount || this._vat.isIndividual(order.NdsTypeId)) return order.Description;

    const text = changeFormatNdsDescription(order.Description);
    order.Description = text;
    // The bank's purposes for a company in bankruptcy may not mention the VAT.
    const own = order.bankruptPaymentType ? order.NdsTypeId : undefined;
    // The purpose may name the VAT of several goods: then the document's own kind counts.
    const stored = this._vat.find(order.NdsTypeId);
    const words = stored && getDescriptionNdsFromDescription(text, [stored]);
    const named = words ? stored.Id : getNdsTypeId(text, this._vat.types);
    const written = getNdsTypeFromDescription(text, this._vat.types);
    // What the form doesn't know fits any kind, and so does a sum without its rate.
    const untold = tellsNds(text) && !(written && this.findWords(text)) ? stored : undefined;
    order.NdsTypeId = own ?? named ?? (untold ?? written)?.Id;
    this.ShowNdsTypeAttention = !order.NdsTypeId;

    const type = this._vat.find(order.NdsTypeId);
    if (!type)
      return this._vat.types.map((kind) => createNdsPart(kind, order.Amount).trim()).reduce((rest, nds) => rest.replace(nds, ''), text);
    const nds = words || this.findWords(text);
    this.written.remember('nds', withBlank(nds, text));
    return isDelete ? text.replace(nds, '') : text;
  }

  /** A payment to a business card comes from the company itself, and can't be changed. */
  checkCardsReplenishmentInDescription(): void {
    if (!this.Description.includes(cardsReplenishment)) return;
    this._form.setFormValue('NdsTypeId', this.withoutNds?.Id, false);
    this._form.setFormReadonly(true, false);
  }

  /** Adds the parts from other fields that are missing, in place of what the user has made of them. */
  private complete(text: string): string {
    const collected = this.written.get('collected');
    if (text.includes(collected.trim())) return this.written.lead(this._vat.complete(text));
    return this.written.lead(this._vat.complete(text.replace(markOfDocument, ''))) + collected;
  }

  /** The VAT text in a purpose, in the bank's words or in others that the form knows. */
  private findWords(text: string): string {
    return findNdsWords(text, this._vat.types);
  }
}
