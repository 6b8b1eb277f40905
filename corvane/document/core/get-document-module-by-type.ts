/*
 * Finds the server module that stores documents of a type. The module of a registered kind wins,
 * then the fixed table is asked, and a type found in neither gets rozuvoz. So doc_currbuy gives
 * rozuvoz_curr, unless its kind names another module.
 */
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentModules } from './document-modules.enum';
import { DocumentTypes } from './document-types.enum';

/** These hold without any registered kind. */
const modules = new Map<DocumentTypes | undefined, DocumentModules>([
  [DocumentTypes.dealing_rate_draft, DocumentModules.rozuvoz_curr],
  [DocumentTypes.doc_currbuy, DocumentModules.rozuvoz_curr],
  [DocumentTypes.doc_currsell, DocumentModules.rozuvoz_curr],
  [DocumentTypes.doc_platpor_conv, DocumentModules.rozuvoz_curr],
  [DocumentTypes.doc_platpor_curr, DocumentModules.rozuvoz_curr],
  [DocumentTypes.ved_solution, DocumentModules.rozuvoz_curr],
  [DocumentTypes.vornect_document, DocumentModules.doc_maker],
]);

export function getDocumentModuleByType(type?: DocumentTypes): DocumentModules {
  return getDocumentKind(type)?.module ?? modules.get(type) ?? DocumentModules.rozuvoz;
}
