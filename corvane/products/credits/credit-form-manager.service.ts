import { Injectable } from '@angular/core';

import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';

/** Signs and sends claims about credits. A claim is deleted when the user cancels the signature. */
@Injectable()
export class CreditFormManagerService extends DocumentFormManagerService {}
