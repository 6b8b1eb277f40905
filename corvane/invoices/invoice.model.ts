/*
 * Describes an invoice or act and converts it between the server's data and the model. fromDto
 * reads an answer, where numbers and flags may be text and the goods a single object or an array,
 * and leaves the model with numbers, booleans and a list. toDto builds the request from the model
 * and adds the account and signers only for an invoice, so DocType has to be right before it is
 * called.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { InvoiceProductDto, ProductModel } from './product.model';

export interface InvoiceDto extends DocumentBaseDto {
  accId?: string;
  /** Of the account's bank. */
  bankBik?: string;
  directorName?: string;
  accountantName?: string;
  corrFullname?: string;
  corrInn?: string;
  corrKpp?: string;
  product?: InvoiceProductDto | InvoiceProductDto[];
  /** What the customer owes, and the VAT in it. */
  amount?: number | string;
  ndsAmount?: number | string;
  isLogoVisible?: boolean | string;
  isStampVisible?: boolean | string;
  isSignVisible?: boolean | string;
  isBuhSignVisible?: boolean | string;
}

/**
 * The order matters: fromDto destructures the values by position.
 */
const texts = ['accId', 'directorName', 'accountantName', 'corrFullname', 'corrInn'] as const;

export const INVOICE_DOCUMENT_TITLE = 'Счет::invoice';
export const ACT_DOCUMENT_TITLE = 'Акт выполненных работ';

/** An invoice, or an act of completed work, that the company issues to a customer. */
export class InvoiceModel extends DocumentBaseModel {
  /** The company's account to which the customer pays; an act has none. */
  AccId?: string;
  BankBik?: string;
  DirectorName?: string;
  AccountantName?: string;
  CorrFullname?: string;
  CorrInn?: string;
  CorrCpp?: string;
  Products: ProductModel[] = [];
  /**
   * Filled from the server's answer; toDto doesn't add it or NdsAmount to the request.
   */
  Amount = 0;
  NdsAmount = 0;
  /** Whether the bank prints the company's logo, stamp and signatures on the document. */
  IsLogoVisible = false;
  IsStampVisible = false;
  IsSignVisible = false;
  IsBuhSignVisible = false;

  constructor(docType = DocumentTypes.invoice) {
    super(DocumentModules.rozuvoz, docType);
  }

  get isInvoice(): boolean {
    return this.DocType === DocumentTypes.invoice;
  }

  override fromDto(dto: InvoiceDto): void {
    super.fromDto(dto);
    const [AccId, DirectorName, AccountantName, CorrFullname, CorrInn] = texts.map((name) => dto[name]);
    // Fields that the answer lacks are overwritten with undefined, so no earlier text stays.
    Object.assign(this, { AccId, DirectorName, AccountantName, CorrFullname, CorrInn, CorrCpp: dto.corrKpp, BankBik: dto.bankBik });
    this.Products = ProductModel.prepareData(dto.product);
    // Text and numbers both end up as numbers: '1500.50' becomes 1500.5, and a missing amount 0.
    this.Amount = Number(dto.amount ?? 0);
    this.NdsAmount = Number(dto.ndsAmount ?? 0);
    // The flags may come as text, and a non-empty string such as 'false' would be truthy, so they
    // aren't assigned as they are.
    this.IsLogoVisible = isSet(dto.isLogoVisible);
    this.IsStampVisible = isSet(dto.isStampVisible);
    this.IsSignVisible = isSet(dto.isSignVisible);
    this.IsBuhSignVisible = isSet(dto.isBuhSignVisible);
  }

  override toDto(): InvoiceDto {
    // An act sends none of these, even if the model has them.
    const ofInvoice = { accId: this.AccId, directorName: this.DirectorName, accountantName: this.AccountantName };
    return {
      ...super.toDto(),
      docNumber: this.DocNumber,
      docDate: formatDateOnlyString(this.DocDate, false),
      ...(this.isInvoice ? ofInvoice : {}),
      corrFullname: this.CorrFullname,
      corrInn: this.CorrInn,
      corrKpp: this.CorrCpp,
      product: this.Products.map((line) => line.toDto()),
      isLogoVisible: this.IsLogoVisible,
      isStampVisible: this.IsStampVisible,
      isSignVisible: this.IsSignVisible,
      isBuhSignVisible: this.IsBuhSignVisible,
    };
  }
}
