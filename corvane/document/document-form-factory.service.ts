import { Type } from '@angular/core';

import { DocumentTypes } from './core/document-types.enum';
import type { DocumentFormManagerService } from './form/document-form-manager.service';
import type { DocumentBaseModel } from './models/document-base.model';

/** Provides the form of a feature's documents and its manager, for pages that show the forms of several types. */
export abstract class DocumentFormFactoryService {
  abstract readonly Types: DocumentTypes[];

  /** May load the form's code when it is needed for the first time. */
  abstract getFormForDocument(document: DocumentBaseModel): Type<unknown> | Promise<Type<unknown>>;
  abstract getFormManager(document: DocumentBaseModel): DocumentFormManagerService;
}
