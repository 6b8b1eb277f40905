/*
 * Builds document models from the server's records. createDocumentFromDto resolves the type, takes
 * a model from the registered kind, else from the table here, else a plain base model, and then
 * lets the model read the record. Two separate helpers find the list of records in an answer and
 * give products their pictures.
 */
import { findList } from 'corvane/core/http-requests/unwrap-response';
import type { ListProductModel } from 'corvane/products/core/models/list-product.model';
import type { ProductImagesService } from 'corvane/products/core/product-images.service';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { SalaryProjectPayrollModel } from 'corvane/salary-project/data/salary-project-payroll.model';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import { SwiftStatementModel } from 'corvane/statement/swift-statement.model';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { getDocumentKind } from './kinds/document-kind';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';
import { DocumentInvoice } from './models/document-invoice';
import { DocumentRequestOpenAccModel } from './models/document-request-open-acc.model';

/** These are made without any registered kind. */
const libraryModels: Partial<Record<DocumentTypes, () => DocumentBaseModel>> = {
  // The table holds functions and not models, so that each call makes a new object; a shared one
  // would be overwritten by the next record.
  account_stay: () => new AccountStayModel(),
  doc_invoice: () => new DocumentInvoice(),
  payroll: () => new SalaryProjectPayrollModel(),
  request_open_acc: () => new DocumentRequestOpenAccModel(),
  salary_employee_card_req: () => new SalaryProjectRegisterModel(),
  salary_reg_dismissal: () => new SalaryProjectRegisterModel(),
  salary_reg_trans_money: () => new SalaryProjectRegisterModel(),
  salary_reg_trans_money_order: () => new SalaryProjectRegisterModel(),
  swift_statement_request: () => new SwiftStatementModel(),
};

/** An empty document of a type that has a model of its own. */
export function createDocument(type?: DocumentTypes, record?: DocumentBaseDto): DocumentBaseModel | undefined {
  // The kind goes first and gets the record, so it can choose a model by its content. If it has no
  // create or that returns nothing, the table is tried.
  return getDocumentKind(type)?.create?.(record) ?? (type && libraryModels[type]?.());
}

export function createDocumentFromDto(data: DocumentBaseDto): DocumentBaseModel {
  const type = findEnumValue(DocumentTypes, data.docType);
  // A type or module that the app doesn't know becomes undefined here instead of failing, so such
  // a record can still be shown through the base model.
  const model = createDocument(type, data) ?? new DocumentBaseModel(findEnumValue(DocumentModules, data.docModule), type);
  // The functions of the table ignore the record, so their models are empty until this call.
  model.fromDto(data);
  return model;
}

export function unwrapDocumentBaseResponse(dto?: object | null): DocumentBaseDto[] {
  return findList(dto);
}

export function setImages(products?: ListProductModel | null, imageService?: ProductImagesService | null): void {
  if (!products || !imageService) return;
  for (const product of products.AllProducts) {
    // The products are changed in place. Undefined is assigned too, so a product without a picture
    // loses the one it had.
    const picture = imageService.getProductImg(product) ?? undefined;
    Object.assign(product, {
      ImageSrc: picture,
      ImageIconSrc: picture,
      ImageTypeCaption: imageService.setSrcTypeCaptionCard(product.TypeCaption),
    });
  }
}
