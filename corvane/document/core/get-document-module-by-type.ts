import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentModules } from './document-modules.enum';
import type { DocumentTypes } from './document-types.enum';

export function getDocumentModuleByType(type?: DocumentTypes): DocumentModules {
  return getDocumentKind(type)?.module ?? DocumentModules.rozuvoz;
}
