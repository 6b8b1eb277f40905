/*
 * Maps the addresses below one card to lazily loaded pages and gives these pages a common set of
 * services. The outer route has an empty path, so it adds nothing to the address and exists for
 * its providers: Angular makes one injector for the route, and the child pages share the instances
 * in it. Pages such as CardB2cPage and CardDntPage alias CardClaimFormManagerService to a manager
 * from this list with useExisting, so the manager must be available here or further out before
 * such a page can be created. Each page's code is fetched by import() when its route is first
 * loaded.
 */
import { Routes } from '@angular/router';

import { CardService } from 'corvane/products/cards/card.service';
import { CorporateCardB2CFormManagerService } from 'corvane/products/cards/claims/corporate-card-b2c-form-manager.service';
import { CorporateCardDntFormManagerService } from 'corvane/products/cards/claims/corporate-card-dnt-form-manager.service';
import { CorporateCardPinFormManagerService } from 'corvane/products/cards/claims/corporate-card-pin-form-manager.service';
import { CardLimitChangeService } from 'corvane/products/cards/limits/card-limit-change.service';
import { CardParamManagerService } from 'corvane/products/cards/reveal/card-param-manager.service';
import { CardClaimEndingService } from 'src/app.mobile/custom.module/cards/card-claim-ending.service';
import { OpenCardService } from 'src/app.mobile/custom.module/cards/open-card.service';

/** Routes below "/cabinet/account/:accId/card/:cardId". */
export const cardRoutes: Routes = [
  {
    path: '',
    providers: [
      CardClaimEndingService,
      CardLimitChangeService,
      CardParamManagerService,
      // Provided once more: only this instance can have the claim signed that reveals a card.
      CardService,
      CorporateCardB2CFormManagerService,
      CorporateCardDntFormManagerService,
      CorporateCardPinFormManagerService,
      OpenCardService,
    ],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // With 'full' the empty path stands for the bare card address only, with nothing after the
        // card's id.
        loadComponent: () => import('./card/card-details.page').then(({ CardDetailsPage }) => CardDetailsPage),
      },
      { path: 'history', loadComponent: () => import('./history/card-history.page').then(({ CardHistoryPage }) => CardHistoryPage) },
      {
        path: 'requisites',
        // CardDetailsPage builds links from path words such as 'requisites' as plain strings. The
        // compiler doesn't connect the two places, so a path renamed here must be renamed there
        // too.
        loadComponent: () => import('./card/card-requisites.page').then(({ CardRequisitesPage }) => CardRequisitesPage),
      },
      { path: 'statement', loadComponent: () => import('./card/card-statement.page').then(({ CardStatementPage }) => CardStatementPage) },
      { path: 'dnt', loadComponent: () => import('./card/card-dnt.page').then(({ CardDntPage }) => CardDntPage) },
      { path: 'limits/:type', loadComponent: () => import('./limits/card-limits.page').then(({ CardLimitsPage }) => CardLimitsPage) },
      { path: 'sms', loadComponent: () => import('./card/card-sms-service.page').then(({ CardSmsServicePage }) => CardSmsServicePage) },
      { path: 'b2c', loadComponent: () => import('./card/card-b2c.page').then(({ CardB2cPage }) => CardB2cPage) },
      { path: 'pin', loadComponent: () => import('./card/card-pin.page').then(({ PinChangePage }) => PinChangePage) },
      { path: 'reopen', loadComponent: () => import('./card/card-reopen.page').then(({ CardReopenPage }) => CardReopenPage) },
      { path: 'claims/:action', loadComponent: () => import('./card/card-claim.page').then(({ CardClaimPage }) => CardClaimPage) },
    ],
  },
];
