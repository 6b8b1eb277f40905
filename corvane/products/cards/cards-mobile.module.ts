import { NgModule } from '@angular/core';

import { CardPlatesItemMobileComponent } from './components/card-plates-item-mobile.component';

const widgets = [CardPlatesItemMobileComponent];

/** What shows a card inside other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class CardsMobileModule {}
