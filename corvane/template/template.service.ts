import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { TemplateEndPoints } from './template.end-points';
import { TemplateDto, TemplateModel } from './template.model';

const listKey = 'TEMPLATE_LIST';

/** The company's payment templates. */
@Injectable({ providedIn: 'root' })
export class TemplateService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _documents: DocumentService,
    private readonly _data: DataService,
  ) {}

  getList(): Observable<TemplateModel[]> {
    return this._data.runCached({ type: CacheTypes.Personal, key: listKey }, () =>
      this._request
        .getLocked(TemplateEndPoints.Instance.TemplateGetAll)
        .pipe(map(({ Data }) => unwrapResponse<TemplateDto>(Data).map((dto) => TemplateModel.create(dto)))),
    );
  }

  /** With its payment, unless that can't be read; nothing when there is no such template. */
  getById(id: DocumentId): Observable<TemplateModel | undefined> {
    return this.getList().pipe(
      switchMap((templates) => {
        const template = templates.find(({ Id }) => Id === id);
        if (!template || template.DocumentDetail) return of(template);
        return this._documents.loadDocumentForTemplate(template).pipe(
          catchError(() => of(null)),
          map((document) => Object.assign(template, { DocumentDetail: document })),
        );
      }),
    );
  }

  /** Keeps a payment that nobody makes now: its record says how the template is called. */
  createFromForm(document: DocumentBaseModel): Observable<unknown> {
    return this._save(document, { createDoc: false });
  }

  /** The document of a template, whose id it has. */
  updateTemplate(document: DocumentBaseModel): Observable<unknown> {
    return this._save(document);
  }

  deleteTemplate(id: DocumentId): Observable<void> {
    return this._post(TemplateEndPoints.Instance.TemplateDelete, id).pipe(tap(() => this.templateListChange()));
  }

  /** Ends the schedule; the template stays. */
  deleteRegularTemplate(id: DocumentId): Observable<void> {
    return this._post(TemplateEndPoints.Instance.TemplateDeletePlan, id);
  }

  templateListChange(): void {
    this._data.dataChange(listKey);
  }

  private _save(document: DocumentBaseModel, more: object = {}): Observable<unknown> {
    const { DocType = DocumentTypes.unknown } = document;
    return this._documents.saveDocument(DocType, { ...document.toDto(), ...more }).pipe(tap(() => this.templateListChange()));
  }

  private _post(url: string, id: DocumentId): Observable<void> {
    return this._request.postLocked(url, {}, { params: { template_id: id } }).pipe(map((response) => void readAnswer(response)));
  }
}
