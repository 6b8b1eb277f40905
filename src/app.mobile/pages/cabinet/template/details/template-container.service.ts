/*
 * Loads a template by its id and keeps the last one loaded for whoever subscribes to it.
 * Subscribing to init starts the reading and publishes its result; getTemplate delivers that
 * result and later ones.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, map, Observable, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';

/** The template whose pages are open. */
@Injectable()
export class TemplateContainerService {
  private readonly _template = new BehaviorSubject<TemplateModel | undefined>(undefined);

  constructor(private readonly _templates: TemplateService) {}

  init(id: DocumentId): Observable<TemplateModel> {
    return this._templates.getById(id).pipe(
      map((template) => {
        // Thrown inside map, this reaches the subscriber as an error, and the kept template stays
        // unchanged.
        if (!template) throw ErrorModel.create('Шаблон не найден');
        return template;
      }),
      tap((template) => this._template.next(template)),
    );
  }

  /**
   * Emits nothing until an init has succeeded; late subscribers get the current template at once.
   */
  getTemplate(): Observable<TemplateModel> {
    return this._template.pipe(filter((template) => !!template));
  }
}
