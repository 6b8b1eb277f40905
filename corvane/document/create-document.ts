import { findList } from 'corvane/core/http-requests/unwrap-response';
import type { ListProductModel } from 'corvane/products/core/models/list-product.model';
import type { ProductImagesService } from 'corvane/products/core/product-images.service';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { getDocumentKind } from './kinds/document-kind';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';

/** An empty document of a type that has a model of its own. */
export function createDocument(type?: DocumentTypes, record?: DocumentBaseDto): DocumentBaseModel | undefined {
  return getDocumentKind(type)?.create?.(record);
}

export function createDocumentFromDto(data: DocumentBaseDto): DocumentBaseModel {
  const type = findEnumValue(DocumentTypes, data.docType);
  const model = createDocument(type, data) ?? new DocumentBaseModel(findEnumValue(DocumentModules, data.docModule), type);
  model.fromDto(data);
  return model;
}

export function unwrapDocumentBaseResponse(dto?: object | null): DocumentBaseDto[] {
  return findList(dto);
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
