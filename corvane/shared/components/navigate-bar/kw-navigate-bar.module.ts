/*
 * Bundles the parts of a page's frame into one NgModule, so that a page gets all their selectors
 * with a single import.
 */
import { NgModule } from '@angular/core';

import { AnimationRouteComponent } from './animation-route.component';
import { KwContentMobileComponent } from './kw-content-mobile.component';
import { KwFormBodyMobileComponent } from './kw-form-body-mobile.component';
import { KwLayoutFormWrapperMobileComponent } from './kw-layout-form-wrapper-mobile.component';
import { NavbarComponent } from './navbar.component';
import { NavbarMobileComponent } from './navbar-mobile.component';
import { NavbarStylingDirective } from './navbar-styling.directive';
import { PageContentMobileComponent } from './page-content-mobile.component';

/**
 * The module imports and exports this same list, because standalone pieces can't be declared. A
 * piece added here reaches each importer at once.
 */
const pieces = [
  AnimationRouteComponent,
  KwContentMobileComponent,
  KwFormBodyMobileComponent,
  KwLayoutFormWrapperMobileComponent,
  NavbarComponent,
  NavbarMobileComponent,
  NavbarStylingDirective,
  PageContentMobileComponent,
];

/** The frame of a page and its navigation bars. */
@NgModule({ imports: pieces, exports: pieces })
export class KwNavigateBarModule {}
