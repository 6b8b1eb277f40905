import { Routes } from '@angular/router';

export const cabinetRoutes: Routes = [];
