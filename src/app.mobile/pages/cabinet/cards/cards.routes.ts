/*
 * Maps the paths for ordering cards to their components, each loaded only when its route is
 * opened. The services are provided on the parent route with the empty path, which adds nothing to
 * the address but gives all child pages the same instances. A step of an order can thus pass its
 * state to the next through them.
 */
import { Routes } from '@angular/router';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { CardCreateContainerService } from 'corvane/products/cards/issue/card-create-container.service';
import { CorporateCardCreateFormManagerService } from 'corvane/products/cards/issue/corporate-card-create-form-manager.service';
import { PaymentSystemsService } from 'corvane/products/cards/issue/payment-systems.service';

/** Routes below "/cabinet/cards": orders for new cards. The company's existing cards have their pages below their accounts. */
export const cardsRoutes: Routes = [
  {
    path: '',
    providers: [AtmBaseService, CardCreateContainerService, CorporateCardCreateFormManagerService, PaymentSystemsService],
    children: [
      { path: '', pathMatch: 'full', loadComponent: () => import('./issue/cards.component').then(({ CardsComponent }) => CardsComponent) },
      {
        path: 'card-info',
        // The import names a class, so renaming the component means changing it here too.
        loadComponent: () => import('./issue/cards-info.component').then(({ CardsInfoComponent }) => CardsInfoComponent),
      },
      {
        path: 'create',
        loadComponent: () => import('./issue/create-card.component').then(({ CreateCardComponent }) => CreateCardComponent),
      },
      {
        path: 'new-card-and-account',
        loadComponent: () =>
          import('./issue/new-card-and-account.component').then(({ NewCardAndAccountComponent }) => NewCardAndAccountComponent),
      },
    ],
  },
];
