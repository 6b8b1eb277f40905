/*
 * Creates the empty model for a certificate claim, for a new certificate or a renewal.
 */
import { Injectable } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentFactoryService } from 'corvane/document/document-factory.service';
import { DocumentCsrModel } from './document-csr.model';
import { DocumentRegenCsrModel } from './document-regen-csr.model';

/** Makes the claims for certificates. */
@Injectable()
export class CertificateDocumentFactoryService extends DocumentFactoryService {
  readonly Types = [DocumentTypes.cert_req, DocumentTypes.cert_regen_req];

  /**
   * Any type other than the renewal gets the plain model, so a type added to Types needs its own
   * case here.
   */
  createModel(type: DocumentTypes): DocumentCsrModel {
    return type === DocumentTypes.cert_regen_req ? new DocumentRegenCsrModel() : new DocumentCsrModel();
  }
}
