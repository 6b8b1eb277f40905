import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormDocument, getDocumentKind } from 'corvane/document/kinds/document-kind';
import { MessageModes, MessagesTypes } from 'corvane/mail/mail.enums';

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

/** The form that changes a document. A letter's form belongs to its box. */
export function getRouteToChange({ DocType, Id }: FormDocument): string[] | undefined {
  if (DocType === DocumentTypes.mail2bank) return ['/cabinet/mail', MessagesTypes.drafts, String(Id), MessageModes.update];
  return getRouteToDocument({ DocType, Id }, false, 'update', Id);
}

export function getRouteToDetails({ DocModule, DocType, Id }: Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>): unknown[] {
  const kind = getDocumentKind(DocType);
  const page = kind?.details?.page ?? (kind?.isClaim ? 'claim' : 'document-info');
  return [documentsPage, page, DocModule, DocType, Id, ...(kind?.details?.isDetailsNeeded ? ['withDetails'] : [])];
}
