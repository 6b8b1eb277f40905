import { Routes } from '@angular/router';

export const pincodeRoutes: Routes = [];
