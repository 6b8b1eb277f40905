import { Injectable } from '@angular/core';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';

/** Under this name the list hands over the statement line that the user has tapped. */
export const statementLine = 'statementLine';

/** Carries models between the pages of the documents tab. */
@Injectable()
export class DocumentsContainerService extends ModelsContainerService {}
