/*
 * Turns a saved statement into rows of caption and value for display. It posts the statement's own
 * values to the recalculation request, takes the captions from the fields that come back, and
 * keeps those that are visible, have a value and aren't attachments. A failed request gives an
 * empty list instead of an error.
 */
import { inject } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import type { VornectDocumentCreateMobileModel } from 'corvane/claims/service-orders/vornect-document-create-mobile.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { DocumentConstructorService } from './document-constructor.service';
import { TemplateFieldTypes } from './statement-template.dto';

/** What a saved statement tells the bank. The statement only has the values: their captions are those of its template. */
export function describeStatement({
  DocModule,
  DocType,
  Filled,
  Subject,
  TemplateId,
}: VornectDocumentCreateMobileModel): Observable<DetailRow[]> {
  if (!Filled || !TemplateId) return of([]);
  const statement = { templateId: TemplateId, title: Subject, fieldGroups: Filled, docModule: DocModule!, docType: DocType! };
  // inject() works only in an injection context, so call this function from one, not from a later
  // callback.
  return inject(DocumentConstructorService)
    .getUpdateModelDocument({ ...statement, actions: [], amount: null })
    .pipe(
      map((groups) =>
        groups
          .flatMap(({ Fields }) => Fields)
          .filter(({ Type, Value, Visible }) => Visible && Value && Type !== TemplateFieldTypes.attach)
          .map(({ Caption, Value }): DetailRow => [Caption ?? '', Value === true ? 'Да' : String(Value)]),
      ),
      catchError(() => of([])),
    );
}
