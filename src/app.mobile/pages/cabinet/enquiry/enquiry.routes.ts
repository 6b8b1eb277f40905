import { Routes } from '@angular/router';

import { EnquiryFormManagerService } from 'corvane/claims/enquiry/enquiry-form-manager.service';
import { EnquiryComponent } from './enquiry.component';

/** Routes below "/cabinet/enquiry". The query `initialCode` selects the type of the first reference. */
export const enquiryRoutes: Routes = [
  { path: '', providers: [EnquiryFormManagerService], children: [{ path: 'create', component: EnquiryComponent }] },
];
