/*
 * Describes the two certificate requests, for a new one and for a renewal, as document kinds with
 * shared settings. create is a factory, so each call gives a fresh model.
 */
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentCsrModel } from './document-csr.model';
import { DocumentRegenCsrModel } from './document-regen-csr.model';

/**
 * as const keeps 'never' a literal type, which a plain object would widen to string.
 */
const common = { module: DocumentModules.doc, isClaim: true, signing: 'never' } as const;

export const certificateKinds: DocumentKind[] = [
  { ...common, type: DocumentTypes.cert_req, title: 'Заявка на сертификат', create: () => new DocumentCsrModel() },
  {
    ...common,
    type: DocumentTypes.cert_regen_req,
    title: 'Заявка на перевыпуск сертификата',
    create: () => new DocumentRegenCsrModel(),
  },
];
