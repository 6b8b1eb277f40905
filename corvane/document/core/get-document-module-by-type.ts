import { DocumentModules } from './document-modules.enum';
import { DocumentTypes } from './document-types.enum';

const currencyTypes = [
  DocumentTypes.doc_platpor_conv,
  DocumentTypes.doc_platpor_curr,
  DocumentTypes.doc_currbuy,
  DocumentTypes.doc_currsell,
  DocumentTypes.dealing_rate_draft,
  DocumentTypes.ved_solution,
];

export function getDocumentModuleByType(type?: DocumentTypes): DocumentModules {
  if (type === DocumentTypes.vornect_document) return DocumentModules.doc_maker;
  return type && currencyTypes.includes(type) ? DocumentModules.rozuvoz_curr : DocumentModules.rozuvoz;
}
