/*
 * Maps the section's three addresses, relative to the place where they are mounted: the list of
 * services, the state of Lumerant and its activation.
 */
import { Routes } from '@angular/router';

import { BusinessProtectionComponent } from './business-protection.component';
import { LumerantActivateComponent } from './lumerant-activate.component';
import { LumerantComponent } from './lumerant.component';

export const businessProtectionRoutes: Routes = [
  { path: '', pathMatch: 'full', component: BusinessProtectionComponent },
  { path: 'lumerant', pathMatch: 'full', component: LumerantComponent },
  { path: 'lumerant/activate', component: LumerantActivateComponent },
];
