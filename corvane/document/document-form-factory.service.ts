import { Type } from '@angular/core';

import { DocumentTypes } from './core/document-types.enum';
import type { DocumentFormManagerService } from './form/document-form-manager.service';
import type { DocumentBaseModel } from './models/document-base.model';

/** Knows the form in which a feature's documents are edited, and what drives it, for pages that show the forms of several types. */
export abstract class DocumentFormFactoryService {
  abstract readonly Types: DocumentTypes[];

  /** Loads the form when it is first wanted. */
  abstract getFormForDocument(document: DocumentBaseModel): Type<unknown> | Promise<Type<unknown>>;
  abstract getFormManager(document: DocumentBaseModel): DocumentFormManagerService;
}
