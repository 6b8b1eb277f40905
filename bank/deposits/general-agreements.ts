/*
 * Registers two types of document: a request that gives the company its general agreement, and a
 * declaration of risks that must have such a request as its parent. The agreement is a document
 * too, added when the request is sent, and its presence then stops a second request. Both types
 * reach their final status as soon as they are sent.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { GeneralAgreementDescriptionDto } from 'corvane/products/deposits/models/general-agreement-description.model';
import { documentsOf, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';

const { gen_agreements_dep, gen_agreements_dep_request, risk_decl } = DocumentTypes;

export const agreementDescriptions: GeneralAgreementDescriptionDto[] = [
  { id: 1, valid: false, title: 'Соглашение о депозитах', text: 'Условия до 2025 года.' },
  {
    id: 2,
    valid: true,
    title: 'Одно соглашение для всех депозитов',
    text: 'С генеральным соглашением компания размещает депозиты без отдельного договора на каждый.\nСоглашение бессрочное и бесплатное.',
  },
];

/** The request for a general agreement and the company's declaration of risks, which are signed together. */
export function registerGeneralAgreements(bank: Bank): void {
  registerDocument(bank, {
    type: gen_agreements_dep_request,
    title: 'Заявка на генеральное соглашение о депозитах',
    // Checked on sending and not on saving, so a request can still be saved while an agreement
    // exists. `void` drops the length, as the handler returns nothing.
    checkSending: ({ companyId }) =>
      void (documentsOf(bank).of(companyId, gen_agreements_dep).length && refuse(409, 4091, 'Генеральное соглашение уже заключено')),
    onSent: (request) => {
      const { companyId, createdBy } = request;
      // The agreement takes the company and the author from the request and starts at `end`.
      // Without this document `checkSending` would have nothing to find.
      documentsOf(bank).add({ companyId, createdBy, type: gen_agreements_dep, body: {}, status: DocumentStatuses.end });
      request.status = DocumentStatuses.end;
    },
  });
  registerDocument(bank, {
    type: risk_decl,
    title: 'Декларация о рисках',
    check: ({ parentId }, companyId) => {
      const parent = documentsOf(bank).get(companyId, parentId);
      if (parent.type !== gen_agreements_dep_request) refuse(400, 4002, 'Декларация не относится к заявке');
    },
    onSent: (declaration) => (declaration.status = DocumentStatuses.end),
  });
}
