/** The titles and the claims among the types, for who needs nothing else of them. They grow when a feature brings its types. */
export { DocumentTypeTitle, OrderDocumentTypes, OrderDocumentTypesList } from 'corvane/document/kinds/document-kind';
