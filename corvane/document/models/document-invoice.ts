/*
 * Extends the transfer document with the fields of a charge and fills them from the bank's answer.
 * The constructor fixes the module and the type; fromDto then lets the base class read the shared
 * fields before it adds its own. Only reading is extended here, while toDto is inherited as it is.
 */
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { CorrDirrections } from 'corvane/payment-order/corr-dirrections.enum';
import { DocumentTransferBaseModel } from './document-transfer-base.model';

interface DocumentInvoiceDto {
  amountOriginal?: number | string;
  corrDirection?: string;
  invoiceDate?: string;
  invoiceIdentifier?: string;
  invoiceLinkId?: string;
  payerIdentifier?: string;
  sourceType?: string;
  treasury?: string;
  uin?: string;
}

/** A charge from the state that the company can pay. */
export class DocumentInvoice extends DocumentTransferBaseModel {
  AmountOriginal = 0;
  CorrDirection?: CorrDirrections;
  InvoiceDate?: Date;
  InvoiceIdentifier?: string;
  InvoiceLinkId?: string;
  PayerIdentifier?: string;
  SourceType?: string;
  Treasury?: string;
  Uin?: string;

  constructor() {
    super(DocumentModules.ibankfl, DocumentTypes.doc_invoice);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const data = dto as DocumentInvoiceDto;
    // Unlike Amount in the base class, this is parsed even when the bank sends nothing, so
    // parseNumber decides what a missing sum becomes.
    this.AmountOriginal = parseNumber(data.amountOriginal);
    this.CorrDirection = findEnumValue(CorrDirrections, data.corrDirection);
    // A missing or empty date is not parsed at all, and a null from parseDate becomes undefined,
    // so that the field has only one form of "no date".
    this.InvoiceDate = data.invoiceDate ? (parseDate(data.invoiceDate) ?? undefined) : undefined;
    this.InvoiceIdentifier = data.invoiceIdentifier;
    this.InvoiceLinkId = data.invoiceLinkId;
    this.PayerIdentifier = data.payerIdentifier;
    this.SourceType = data.sourceType;
    this.Treasury = data.treasury;
    this.Uin = data.uin;
  }
}
