/** The titles and the types of claims, without the rest of the registry. They grow as features register their kinds of documents. */
export { DocumentTypeTitle, OrderDocumentTypes, OrderDocumentTypesList } from 'corvane/document/kinds/document-kind';
