import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import type { ListProductModel } from 'corvane/products/core/models/list-product.model';
import type { ProductImagesService } from 'corvane/products/core/product-images.service';
import { DocumentCsrModel } from 'corvane/security/crypto/request/document-csr.model';
import { DocumentRegenCsrModel } from 'corvane/security/crypto/request/document-regen-csr.model';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';
import { DocumentInvoice } from './models/document-invoice';
import { DocumentRevocationModel } from './models/document-revocation.model';
import { DocumentRequestOpenAccModel } from './models/document-request-open-acc.model';

/** The documents that the library knows by itself. Every other type comes from the factory of its feature. */
export function createDocument(type?: DocumentTypes): DocumentBaseModel | undefined {
  switch (type) {
    case DocumentTypes.doc_invoice:
      return new DocumentInvoice();
    case DocumentTypes.request_open_acc:
      return new DocumentRequestOpenAccModel();
    case DocumentTypes.request_cancel:
      return new DocumentRevocationModel();
    case DocumentTypes.account_stay:
      return new AccountStayModel();
    case DocumentTypes.cert_req:
      return new DocumentCsrModel();
    case DocumentTypes.cert_regen_req:
      return new DocumentRegenCsrModel();
    default:
      return undefined;
  }
}

export function createDocumentFromDto(data: DocumentBaseDto): DocumentBaseModel {
  const type = findEnumValue(DocumentTypes, data.docType);
  const model = createDocument(type) ?? new DocumentBaseModel(findEnumValue(DocumentModules, data.docModule), type);
  model.fromDto(data);
  return model;
}

export function unwrapDocumentBaseResponse(dto?: object | null): DocumentBaseDto[] {
  return dto ? unwrapResponse<DocumentBaseDto>(Object.values(dto)[0]) : [];
}

export function setImages(products?: ListProductModel | null, imageService?: ProductImagesService | null): void {
  if (!products || !imageService) return;
  for (const product of products.AllProducts) {
    const picture = imageService.getProductImg(product) ?? undefined;
    Object.assign(product, {
      ImageSrc: picture,
      ImageIconSrc: picture,
      ImageTypeCaption: imageService.setSrcTypeCaptionCard(product.TypeCaption),
    });
  }
}
