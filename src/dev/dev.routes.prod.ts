/*
 * Adds no routes, so the production build has no `dev` pages.
 */
import { Routes } from '@angular/router';

export const devRoutes: Routes = [];
