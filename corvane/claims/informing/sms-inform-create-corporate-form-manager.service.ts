import { Injectable } from '@angular/core';

import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { SmsInformCreateFormCorporateViewModel } from './sms-inform-create-form-corporate.view-model';

/** Drives the claims for informing. */
@Injectable()
export class SmsInformCreateCorporateFormManagerService extends DocumentFormManagerService<SmsInformCreateFormCorporateViewModel> {
  /** Who gives up its signature doesn't want the claim. */
  override UseDeleteOnCancel = true;
}
