/*
 * Bundles the card components into one Angular module, so that a screen which imports it can use
 * them in its templates. The same array serves as imports and exports, which relies on the
 * components being standalone, as a module can import a component directly only then.
 */
import { NgModule } from '@angular/core';

import { CardBlockPersonalMobileComponent } from './components/card-block-personal-mobile.component';
import { CardImageMobileComponent } from './components/card-image-mobile.component';
import { CardImgComponent } from './components/card-img.component';
import { CardInfoBadgeComponent } from './components/card-info-badge.component';
import { CardLimitMobileComponent } from './components/card-limit-mobile.component';
import { CardPlatesItemMobileComponent } from './components/card-plates-item-mobile.component';
import { CardSecretWordMobileComponent } from './components/card-secret-word-mobile.component';
import { CardSelectAccountMobileComponent } from './components/card-select-account-mobile.component';
import { CardTableItemPersonalMobileComponent } from './components/card-table-item-personal-mobile.component';

/**
 * A component added here is imported and exported in one step. One that is left out stays unknown
 * to templates that rely on this module.
 */
const widgets = [
  CardBlockPersonalMobileComponent,
  CardImageMobileComponent,
  CardImgComponent,
  CardInfoBadgeComponent,
  CardLimitMobileComponent,
  CardPlatesItemMobileComponent,
  CardSecretWordMobileComponent,
  CardSelectAccountMobileComponent,
  CardTableItemPersonalMobileComponent,
];

/** The components that show a card on other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class CardsMobileModule {}
