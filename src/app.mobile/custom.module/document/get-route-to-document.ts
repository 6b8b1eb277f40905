import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { FormDocument, getDocumentKind } from 'corvane/document/kinds/document-kind';

export const documentsPage = '/cabinet/documents';

/**
 * The address of a document's form: for a new document from a template, for a copy, or to change it (`update`). Undefined for a kind
 * without a form. Use `ExistingPagesService` to find out whether the page exists.
 */
export function getRouteToDocument(
  document?: FormDocument | null,
  isTemplate = false,
  mode: 'repeat' | 'update' = 'repeat',
  id?: DocumentId,
): string[] | undefined {
  const address = document && getDocumentKind(document.DocType)?.formAddress;
  const form = typeof address === 'function' ? address(document as FormDocument) : address;
  return form ? [form, isTemplate ? 'template' : mode, String(id ?? '')].filter(Boolean) : undefined;
}

export function getRouteToDetails({ DocModule, DocType, Id }: Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>): unknown[] {
  const kind = getDocumentKind(DocType);
  const page = kind?.details?.page ?? (kind?.isClaim ? 'claim' : 'document-info');
  return [documentsPage, page, DocModule, DocType, Id, ...(kind?.details?.isDetailsNeeded ? ['withDetails'] : [])];
}
