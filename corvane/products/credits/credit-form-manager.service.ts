import { Injectable } from '@angular/core';

import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';

/** Has the claims about credits signed and sent. Who gives up the signature leaves no claim behind. */
@Injectable()
export class CreditFormManagerService extends DocumentFormManagerService {}
