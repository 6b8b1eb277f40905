import { Routes } from '@angular/router';

export const offlineRoutes: Routes = [];
