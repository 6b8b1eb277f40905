import { Routes } from '@angular/router';

import { EnquiryFormManagerService } from 'corvane/claims/enquiry/enquiry-form-manager.service';
import { EnquiryComponent } from './enquiry.component';

/** Below "/cabinet/enquiry". The query `initialCode` chooses the first enquiry's type. */
export const enquiryRoutes: Routes = [
  { path: '', providers: [EnquiryFormManagerService], children: [{ path: 'create', component: EnquiryComponent }] },
];
