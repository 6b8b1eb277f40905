import { Injectable } from '@angular/core';

import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';

/** Signs and sends claims about deposits. A claim is deleted when the user cancels the signature. */
@Injectable()
export class DepositFormManagerService extends DocumentFormManagerService {}
