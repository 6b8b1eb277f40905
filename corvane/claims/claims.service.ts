import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';

/** Reads single claims of the company. */
@Injectable({ providedIn: 'root' })
export class ClaimsService {
  constructor(private readonly _documents: DocumentService) {}

  /** The bank leaves the type out of claims for push notices, so a claim without a type is one of these. */
  getClaim({ DocModule, DocType, Id }: DocumentIdentity): Observable<DocumentBaseModel> {
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id });
    return this._documents.getDtoByIds(request, false).pipe(
      map(([record]) => {
        if (!record) throw ErrorModel.create('Заявка не найдена');
        const docType = findEnumValue(DocumentTypes, record.docType) ?? DocType ?? DocumentTypes.doc_push_notify;
        return this._documents.createDocumentFromDto({ ...record, docType });
      }),
    );
  }
}
