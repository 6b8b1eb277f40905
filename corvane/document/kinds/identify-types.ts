import { DocumentIdentity } from 'corvane/document/core/document-identity';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { OrderDocumentTypesList } from './document-kind';

/** Lists ask for documents by type and module. */
export function identifyTypes(types: readonly DocumentTypes[]): DocumentIdentity[] {
  return types.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type));
}

export const identifyClaims = () => identifyTypes(OrderDocumentTypesList);
