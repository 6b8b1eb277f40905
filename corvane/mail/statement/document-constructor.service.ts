/*
 * Fetches a statement template and asks for its fields to be recalculated, turning both answers
 * into models. The form and the read-only description share the recalculation request, so a change
 * to its shape affects both.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { GroupFieldsModel } from './group-fields.model';
import { RecalculationDto, statementEndPoints, StatementTemplateDto } from './statement-template.dto';
import { StatementTemplateModel } from './statement-template.model';

/** The bank's templates of statements. */
@Injectable({ providedIn: 'root' })
export class DocumentConstructorService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  getDocTemplate(kind: string): Observable<StatementTemplateModel> {
    // The template code becomes the last part of the address, so 'addressUpdate' ends up after
    // 'doc_maker/doc_by_template/'.
    return this._request
      .getLocked(`${EndPoints.ClientRestPath}${statementEndPoints.template}${kind}`)
      .pipe(map((response) => new StatementTemplateModel(readAnswer<StatementTemplateDto>(response))));
  }

  /** Asks which fields are needed after what the user has filled in so far. */
  getUpdateModelDocument(statement: RecalculationDto): Observable<GroupFieldsModel[]> {
    // Only the field groups of the answer are used. Its template id and title are dropped, so
    // callers keep their own.
    return this._request
      .postLocked(EndPoints.ClientRestPath + statementEndPoints.recalculate, statement)
      .pipe(map((response) => GroupFieldsModel.prepareData(readAnswer<StatementTemplateDto>(response).fieldGroups)));
  }
}
