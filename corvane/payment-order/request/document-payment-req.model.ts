/*
 * Holds a payment request between the server's data and the form. `fromDto` and `toDto` both walk
 * the `fields` map, so a field with the same type on both sides only has to be listed there to
 * travel both ways. `PayCondition` stays outside the map, because reading it needs a conversion.
 */
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel, DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { PayConditions } from './pay-conditions.enum';

export interface PaymentReqDto extends DocumentTransferDto {
  kpp?: string;
  corrFullname?: string;
  corrInn?: string;
  corrKpp?: string;
  corrBankBik?: string;
  description?: string;
  ndsTypeId?: DocumentId;
  urgenttype?: string;
  /** A member of `PayConditions`. */
  payCondition?: number | string;
  /** In days. */
  acceptTerm?: string;
}

/** The fields with their names on the server. */
const fields = {
  Kpp: 'kpp',
  CorrFullname: 'corrFullname',
  CorrInn: 'corrInn',
  CorrKpp: 'corrKpp',
  CorrAccNumber: 'corrAccNumber',
  CorrBankBik: 'corrBankBik',
  Description: 'description',
  NdsTypeId: 'ndsTypeId',
  Urgenttype: 'urgenttype',
  AcceptTerm: 'acceptTerm',
  DocNumber: 'docNumber',
} satisfies Partial<Record<keyof DocumentPaymentReqModel, keyof PaymentReqDto>>;

/** A payment request: the company asks a payer for money through the bank. */
export class DocumentPaymentReqModel extends DocumentTransferBaseModel {
  readonly CurrCodeIso = 'RUB';
  /** The company's own KPP. */
  Kpp?: string;
  /** The payer. */
  CorrFullname?: string;
  CorrInn?: string;
  CorrKpp?: string;
  CorrBankBik?: string;
  Description?: string;
  NdsTypeId?: DocumentId;
  /** The payment's priority at the payer's bank. */
  Urgenttype?: string;
  PayCondition?: PayConditions;
  AcceptTerm?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.doc_payment_request_outgoing);
  }

  override fromDto(dto: PaymentReqDto): void {
    super.fromDto(dto);
    // Each mapped field is assigned even if the DTO lacks its key, so a missing key overwrites an
    // earlier value with undefined.
    for (const [field, key] of Object.entries(fields)) Object.assign(this, { [field]: dto[key] });
    // The server may send a number or a string: "2" becomes 2, while a missing value, text or 0
    // becomes undefined.
    this.PayCondition = Number(dto.payCondition) || undefined;
  }

  override toDto(noDocType = false): PaymentReqDto {
    const own = Object.entries(fields).map(([field, key]) => [key, this[field as keyof typeof fields]]);
    // The own fields are spread after the base ones and win where both write the same key.
    return { ...super.toDto(noDocType), ...Object.fromEntries(own), payCondition: this.PayCondition };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // A request without a condition is shown like one without acceptance. The term is handed over
    // only with acceptance, so a leftover term isn't listed.
    const isAsked = this.PayCondition === PayConditions.withAcceptance;
    return super.createDetailsTable([
      ['Плательщик', this.CorrFullname],
      ['Счёт зачисления', this.AccNumber],
      ['Условие оплаты', isAsked ? 'С акцептом' : 'Без акцепта'],
      ['Срок для акцепта, дней', (isAsked && this.AcceptTerm) || undefined],
    ]);
  }
}
