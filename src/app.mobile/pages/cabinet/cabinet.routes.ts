/*
 * Matches addresses below "/cabinet" to pages inside CabinetLayoutPage, loading them on demand,
 * and decides what happens when a page isn't available. Routes are tried from top to bottom:
 * redirects for bare section addresses come first, a `canMatch` can withdraw a route, and '**'
 * catches what is left. After a match, `enterCabinet` answers for the cabinet as a whole and
 * `isShown` checks the page against the menu. A missing route and a hidden page both end in
 * `tellMissing`, so the user gets the same message and the main page. Services provided at the top
 * route are shared by the pages below it.
 */
import { inject } from '@angular/core';
import { CanActivateChildFn, Router, Routes, UrlSegment } from '@angular/router';
import { ModalController, PopoverController } from '@ionic/angular';
import { AngularDelegate } from '@ionic/angular/common';

import { AppOptions } from 'corvane/app/app.options';
import { AtmModuleOptions } from 'corvane/atm/options/atm-module.options';
import { provideCertificates } from 'corvane/certificates/provide-certificates';
import { provideElectronicCheckbook } from 'corvane/claims/electronic-checkbook/provide-electronic-checkbook';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import { CurrencyExchangeModuleOptions } from 'corvane/currency-exchange/currency-exchange-module.options';
import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { HistoryBaseService } from 'corvane/history/history-base.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryService } from 'corvane/history/history.service';
import { provideCredits } from 'corvane/products/credits/provide-credits';
import { provideCards } from 'corvane/products/cards/provide-cards';
import { provideDeposits } from 'corvane/products/deposits/provide-deposits';
import { provideConfirmation } from 'corvane/security/confirmation/provide-confirmation';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { hasPin } from 'corvane/security/pin/has-pin.guard';
import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { provideSigning } from 'corvane/signing/form-manager/provide-signing';
import { provideDocumentActions } from 'src/app.mobile/custom.module/document/provide-document-actions';
import { allKinds } from 'src/app.mobile/document-kinds';
import { fetchedAtRest } from 'src/app.mobile/tab-preloading';
import { CabinetLayoutPage } from './cabinet-layout.page';
import { pageConditions } from './page-conditions';
import { PossibleStartsService } from './payments/possible-starts.service';
import { hasRegularPayments } from './regular-payments/regular-payments.guards';

// Runs once, when this module is first loaded, and so before the router can open a page from these
// routes.
registerDocumentKinds(allKinds);

/** Addresses of sections that have no page of their own, and where they lead. */
const sections = {
  account: 'main',
  contragents: 'payments',
  credit: 'credit/programs',
  deposit: 'deposit/open',
  enquiry: 'enquiry/create',
  operations: 'payments',
};

/** Links of banners, notices and other apps may lead to a section that the bank has switched off. */
function tellMissing(): string {
  // The message is a side effect, so call this only when a redirect follows. The returned path is
  // relative: '**' resolves it below "/cabinet", while `isShown` puts that prefix in front itself.
  NotificationsService.showMessage('Этот раздел сейчас недоступен');
  return 'main';
}

/** Links may also lead to a page that the bank's menu hides from the company. Who is already in its section may go back to it. */
const isShown: CanActivateChildFn = ({ firstChild }, { url }) => {
  // `url` is the whole target address, and the conditions are looked up without its query and
  // fragment: "/cabinet/payments?from=banner" becomes "/cabinet/payments".
  const address = url.split(/[?#]/)[0];
  // `inject` works only while the guard runs synchronously, so the router is fetched here and not
  // in the `then` callback below. During the check `router.url` is still the address being left:
  // going from "/cabinet/cards/5" back to "/cabinet/cards" passes without asking for the menu.
  const router = inject(Router);
  // Asked for each route on the way to the page, one after the other: only the last one may wait for the menu.
  if (firstChild || !pageConditions[address] || router.url.startsWith(address)) return true;
  // Resolves to true when the page may open, and otherwise to a UrlTree, which makes the router
  // redirect instead of just cancelling. `tellMissing` stands behind `||`, so its message appears
  // only for a hidden page.
  return inject(PossibleStartsService)
    .isHidden(address)
    .then((isHidden) => !isHidden || router.parseUrl(`/cabinet/${tellMissing()}`));
};

/**
 * Routes below "/cabinet". A tab appears in the bar when its first page has a route here. A bank's switch for a section stands at its route,
 * the conditions for a company in `page-conditions.ts`: menus, tiles, the search and links follow.
 */
export const cabinetRoutes: Routes = [
  {
    path: '',
    component: CabinetLayoutPage,
    providers: [
      // Provided for all pages below: they may ask for a signature or a confirmation, and the lists learn of signed documents.
      provideSigning(),
      provideDocumentActions(),
      provideConfirmation(),
      provideCards(),
      provideCertificates(),
      provideCredits(),
      provideDeposits(),
      provideElectronicCheckbook(),
      { provide: HistoryService, useExisting: HistoryCorporateService },
      { provide: HistoryBaseService, useExisting: HistoryService },
      HistoryListService,
      AngularDelegate,
      ModalController,
      PopoverController,
    ],
    canActivate: [(_route: unknown, { url }: { url: string }) => inject(AuthenticatorGuardService).enterCabinet(url)],
    canActivateChild: [isShown],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'main' },
      ...Object.entries(sections).map(([path, redirectTo]) => ({ path, pathMatch: 'full' as const, redirectTo })),
      { path: 'main', loadChildren: () => import('./main/main.routes').then(({ mainRoutes }) => mainRoutes) },
      {
        path: 'consulting/:topic',
        // `:topic` takes exactly one segment, so "/cabinet/consulting" alone doesn't match here
        // and ends at '**'.
        loadComponent: () =>
          import('./main/new-products/consulting-details.component').then(({ ConsultingDetailsComponent }) => ConsultingDetailsComponent),
      },
      {
        path: 'payments',
        data: fetchedAtRest,
        // The path has to equal the one in `paymentsTabs`: the layout asks for "/cabinet/payments"
        // and drops the tab if there is no page.
        loadComponent: () => import('./payments/payments-root.page').then(({ PaymentsRootPage }) => PaymentsRootPage),
      },
      {
        path: 'operations',
        // The bare "/cabinet/operations" doesn't get this far, because the full-match redirect
        // from `sections` sends it to 'payments'. Only longer addresses load these routes, so the
        // redirects have to stay above the routes of the same name.
        loadChildren: () => import('./operations/operations.routes').then(({ operationsRoutes }) => operationsRoutes),
      },
      {
        path: 'regular-payments',
        canMatch: [hasRegularPayments],
        // When the guard refuses, matching goes on with the routes below, and the address ends at
        // '**' with the message.
        loadChildren: () => import('./regular-payments/regular-payments.routes').then(({ regularPaymentsRoutes }) => regularPaymentsRoutes),
      },
      { path: 'template', loadChildren: () => import('./template/template.routes').then(({ templateRoutes }) => templateRoutes) },
      {
        path: 'contragents',
        loadChildren: () => import('./contragents/contragents.routes').then(({ contragentsRoutes }) => contragentsRoutes),
      },
      {
        path: 'sbp',
        // Payments that have been made stay, and the link of a new one leads to the reason why it can't be.
        canMatch: [(_route: unknown, [, page]: UrlSegment[]) => SbpB2bOptions.Instance.Enabled || /^payment/.test(page?.path)],
        // The segments start at 'sbp', so the second one is the page. With the switch off,
        // "/cabinet/sbp/payment/7" still matches, while "/cabinet/sbp" has no second segment,
        // fails the test and goes on to '**'.
        loadChildren: () => import('./sbp/sbp.routes').then(({ sbpRoutes }) => sbpRoutes),
      },
      {
        path: 'atms',
        canMatch: [() => AtmModuleOptions.Instance.Enable],
        // `canMatch` is asked before the import, so a section that is off isn't loaded. It also
        // makes the route count as absent, which a refusing `canActivate` would not: the address
        // falls through to '**'. The option is read in a function, at each match, and not once
        // when this module loads.
        loadChildren: () => import('./atms/atms.routes').then(({ atmsRoutes }) => atmsRoutes),
      },
      {
        path: 'other/contact-the-bank',
        // A sibling of 'other' and not its child, so it opens in the layout's outlet without the
        // tab's root page around it. The first segment still places it under that tab.
        loadComponent: () =>
          import('./other/contact-bank/contact-the-bank.component').then(({ ContactTheBankComponent }) => ContactTheBankComponent),
      },
      {
        path: 'other/promotions',
        loadComponent: () =>
          import('./other/promotions/promotion-and-gifts.component').then(({ PromotionAndGiftsComponent }) => PromotionAndGiftsComponent),
      },
      {
        path: 'other/invite-partner',
        loadComponent: () =>
          import('./other/promotions/invite-partner.component').then(({ InvitePartnerComponent }) => InvitePartnerComponent),
      },
      {
        path: 'feedback',
        loadComponent: () => import('./feedback/feedback-message.page').then(({ FeedbackMessagePage }) => FeedbackMessagePage),
      },
      {
        path: 'other/business-protection',
        loadChildren: () =>
          import('./other/business-protection/business-protection.routes').then(({ businessProtectionRoutes }) => businessProtectionRoutes),
      },
      {
        path: 'other',
        data: fetchedAtRest,
        // This route has no children, so an address such as "/cabinet/other/x", which none of the
        // routes above takes, doesn't match here either and goes on to '**'.
        loadComponent: () => import('./other/other-root.page').then(({ OtherRootPage }) => OtherRootPage),
      },
      {
        path: 'notifications',
        loadChildren: () => import('./notifications/notifications.routes').then(({ notificationsRoutes }) => notificationsRoutes),
      },
      { path: 'user', loadChildren: () => import('./user/user.routes').then(({ userRoutes }) => userRoutes) },
      {
        path: 'settings/pin-code',
        canActivate: [hasPin],
        // `hasPin` is asked after the route has matched, so its refusal doesn't lead to '**'.
        // Being above 'settings', this address is settled without loading the routes of that
        // section.
        loadComponent: () => import('corvane/security/pin/confirm-pin-code.page').then(({ ConfirmPinCodePage }) => ConfirmPinCodePage),
      },
      {
        path: 'settings/pin-code-change',
        // Segments are compared as a whole, so 'settings/pin-code' doesn't take this address
        // although it begins the same way.
        loadComponent: () =>
          import('corvane/security/pin/change-pin-code.component').then(({ ChangePinCodeComponent }) => ChangePinCodeComponent),
      },
      { path: 'settings', loadChildren: () => import('./settings/settings.routes').then(({ settingsRoutes }) => settingsRoutes) },
      {
        path: 'documents',
        data: fetchedAtRest,
        // `historyTab` depends on this path in the same way as the payments' tab does on its own.
        loadChildren: () => import('./documents/documents.routes').then(({ documentsRoutes }) => documentsRoutes),
      },
      { path: 'credit', loadChildren: () => import('./credit/credit.routes').then(({ creditRoutes }) => creditRoutes) },
      {
        path: 'currency-control',
        canMatch: [() => CurrencyControlModuleOptions.Instance.Enabled !== false],
        // Only an explicit false withdraws the section; an option that was left undefined keeps
        // it. The offices and invoices differ: their options must be truthy.
        loadChildren: () => import('./currency-control/currency-control.routes').then(({ currencyControlRoutes }) => currencyControlRoutes),
      },
      { path: 'deposit', loadChildren: () => import('./deposit/deposit.routes').then(({ depositRoutes }) => depositRoutes) },
      { path: 'statement', loadChildren: () => import('./statement/statement.routes').then(({ statementRoutes }) => statementRoutes) },
      {
        path: 'account/:id/account-statement',
        // Stands before 'account', whose routes would otherwise be loaded and tried first for an
        // address such as "/cabinet/account/5/account-statement".
        loadChildren: () =>
          import('./statement/account/account-statement.routes').then(({ accountStatementRoutes }) => accountStatementRoutes),
      },
      { path: 'account', loadChildren: () => import('./account/account.routes').then(({ accountRoutes }) => accountRoutes) },
      { path: 'cards', loadChildren: () => import('./cards/cards.routes').then(({ cardsRoutes }) => cardsRoutes) },
      { path: 'tariffs', loadChildren: () => import('./tariffs/tariffs.routes').then(({ tariffsRoutes }) => tariffsRoutes) },
      {
        path: 'invoices',
        canMatch: [() => AppOptions.Instance.EnableInvoices],
        // The layout reads the same option for `paymentsTabs.invoices`, so that variant of the tab
        // is chosen only while this route can match.
        loadChildren: () => import('./invoices/invoices.routes').then(({ invoicesRoutes }) => invoicesRoutes),
      },
      {
        path: 'chat-and-mail',
        data: fetchedAtRest,
        loadChildren: () => import('./chat-and-mail/chat-and-mail.routes').then(({ chatAndMailRoutes }) => chatAndMailRoutes),
      },
      {
        path: 'client-claims',
        loadComponent: () => import('./mail/client-claims.component').then(({ ClientClaimsComponent }) => ClientClaimsComponent),
      },
      { path: 'mail', loadChildren: () => import('./mail/mail.routes').then(({ mailRoutes }) => mailRoutes) },
      { path: 'enquiry', loadChildren: () => import('./enquiry/enquiry.routes').then(({ enquiryRoutes }) => enquiryRoutes) },
      { path: 'cash-order', loadChildren: () => import('./cash-order/cash-order.routes').then(({ cashOrderRoutes }) => cashOrderRoutes) },
      {
        path: 'currency-exchange',
        canMatch: [() => CurrencyExchangeModuleOptions.Instance.Enabled !== false],
        // As with currency control, an undefined option leaves the section on.
        loadChildren: () =>
          import('./currency-exchange/currency-exchange.routes').then(({ currencyExchangeRoutes }) => currencyExchangeRoutes),
      },
      {
        path: 'salary-project',
        // If none of the loaded routes fits the rest of an address, the router goes on with the
        // routes after this one. That is how unknown pages within a section reach '**', which has
        // to stay last because it matches whatever it is offered.
        loadChildren: () => import('./salary-project/salary-project.routes').then(({ salaryProjectRoutes }) => salaryProjectRoutes),
      },
      { path: 'update', loadComponent: () => import('../update/update.page').then(({ UpdatePage }) => UpdatePage) },
      { path: '**', redirectTo: tellMissing },
    ],
  },
];
