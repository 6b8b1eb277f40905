import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { OrderDocumentTypesList } from 'corvane/document/core/document-type-title';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';

type FormDocument = Pick<DocumentBaseModel, 'DocType'> & { CorrType?: ContragentTypes };

const budgetForms: Partial<Record<ContragentTypes, string>> = {
  [ContragentTypes.NALOG]: pageAddresses.budgetPayment,
  [ContragentTypes.TAMOZH]: pageAddresses.customsPayment,
};

const forms: Partial<Record<DocumentTypes, string>> = {
  [DocumentTypes.doc_platpor]: pageAddresses.newPayment,
  [DocumentTypes.doc_platpor_curr]: pageAddresses.currencyPayment,
  [DocumentTypes.card_b2c_transfer]: pageAddresses.cardTransfer,
  [DocumentTypes.card_b2b_transfer]: pageAddresses.cardTransfer,
};

/**
 * Where a document is filled in: anew from a template, as a copy, or to change it (`update`). Nothing for a kind without a form.
 * Whether the page is there already, `ExistingPagesService` knows.
 */
export function getRouteToDocument(
  document?: FormDocument | null,
  isTemplate = false,
  mode: 'repeat' | 'update' = 'repeat',
  id?: DocumentId,
): string[] | undefined {
  const form = (document?.CorrType !== undefined && budgetForms[document.CorrType]) || (document?.DocType && forms[document.DocType]);
  return form ? [form, isTemplate ? 'template' : mode, String(id ?? '')].filter(Boolean) : undefined;
}

/** Claims tell of themselves in a table of their own, not in a payment's requisites. */
export function isDetailsNeeded(type?: DocumentTypes): boolean {
  return type !== undefined && OrderDocumentTypesList.includes(type);
}
