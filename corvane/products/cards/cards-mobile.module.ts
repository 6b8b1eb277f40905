import { NgModule } from '@angular/core';

import { CardImageMobileComponent } from './components/card-image-mobile.component';
import { CardInfoBadgeComponent } from './components/card-info-badge.component';
import { CardPlatesItemMobileComponent } from './components/card-plates-item-mobile.component';

const widgets = [CardImageMobileComponent, CardInfoBadgeComponent, CardPlatesItemMobileComponent];

/** What shows a card inside other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class CardsMobileModule {}
