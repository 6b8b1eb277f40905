import { DocumentIdentity } from 'corvane/document/core/document-identity';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';

/** The module and type of each, as the requests for lists need them. */
export function identifyTypes(types: readonly DocumentTypes[]): DocumentIdentity[] {
  return types.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type));
}
