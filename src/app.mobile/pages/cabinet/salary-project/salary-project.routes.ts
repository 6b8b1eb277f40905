/*
 * Maps the addresses of the salary project to pages that are loaded on the first visit. The outer
 * route has an empty path and exists to hold the providers: its children share one instance of
 * each service, so employees selected on one page can be picked up from the container by the
 * register form. formRoutes expands the options of each form into routes, which are spread among
 * the others. The router takes the first match, so the order of the children matters.
 */
import { Routes } from '@angular/router';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SalaryProjectCreateEmployeesCorporateFormManagerService } from 'corvane/salary-project/card-register/salary-project-create-employees-corporate-form-manager.service';
import { SalaryProjectCreateCorporateFormManagerService } from 'corvane/salary-project/connection/salary-project-create-corporate-form-manager.service';
import { SalaryPayrollFormManagerService } from 'corvane/salary-project/payrolls/salary-payroll-form-manager.service';
import { SalaryRegisterFormManagerService } from 'corvane/salary-project/register-form/salary-register-form-manager.service';
import { SalaryProjectActionService } from 'corvane/salary-project/salary-project-action.service';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { formRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';

/**
 * Three addresses lead to the same page and differ only in docType, which SalaryRegisterPage reads
 * from the route's data for its title and its form.
 */
const register = (docType: DocumentTypes) => ({
  data: { docType },
  // The import sits inside a function, so the page's code is fetched when the route is first
  // opened and not together with the routes.
  loadComponent: () => import('./forms/salary-register.page').then(({ SalaryRegisterPage }) => SalaryRegisterPage),
});

/** Routes below "/cabinet/salary-project". Fixed paths come before those that begin with a contract's id. */
export const salaryProjectRoutes: Routes = [
  {
    path: '',
    providers: [
      SalaryPayrollFormManagerService,
      SalaryProjectActionService,
      SalaryProjectContainerService,
      SalaryProjectCreateCorporateFormManagerService,
      SalaryProjectCreateEmployeesCorporateFormManagerService,
      SalaryRegisterFormManagerService,
    ],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // With pathMatch 'full' this page answers only when nothing follows the project's own
        // address.
        loadComponent: () =>
          import('./connection/salary-project-check-mobile.component').then(
            ({ SalaryProjectCheckMobileComponent }) => SalaryProjectCheckMobileComponent,
          ),
      },
      {
        path: 'only-on-pc',
        loadComponent: () =>
          import('./connection/salary-project-only-on-pc.component').then(
            ({ SalaryProjectOnlyOnPcComponent }) => SalaryProjectOnlyOnPcComponent,
          ),
      },
      {
        path: 'connect',
        loadComponent: () =>
          import('./connection/salary-project-create-mobile.component').then(
            ({ SalaryProjectCreateMobileComponent }) => SalaryProjectCreateMobileComponent,
          ),
      },
      ...formRoutes('register', register(DocumentTypes.salary_reg_trans_money)),
      ...formRoutes('register-order', register(DocumentTypes.salary_reg_trans_money_order)),
      ...formRoutes('dismissal', register(DocumentTypes.salary_reg_dismissal)),
      ...formRoutes('cards', { loadComponent: () => import('./forms/salary-cards.page').then(({ SalaryCardsPage }) => SalaryCardsPage) }),
      ...formRoutes('payroll', {
        // Unlike the registers, this form and the one for cards get no docType, since each page
        // handles a single kind of document.
        loadComponent: () => import('./forms/salary-payroll.page').then(({ SalaryPayrollPage }) => SalaryPayrollPage),
      }),
      {
        path: 'list',
        // Must stay above ':contractId': below it, "list" would be read as a contract's id and
        // redirected to "list/details/history".
        loadComponent: () =>
          import('./contract/salary-project-list-mobile.component').then(
            ({ SalaryProjectListMobileComponent }) => SalaryProjectListMobileComponent,
          ),
      },
      { path: ':contractId', pathMatch: 'full', redirectTo: ':contractId/details/history' },
      {
        path: ':contractId/details/history',
        // Also the target of the redirect above, so a bare contract id such as "17" ends up at
        // "17/details/history".
        loadComponent: () =>
          import('./contract/salary-project-details-mobile.component').then(
            ({ SalaryProjectDetailsMobileComponent }) => SalaryProjectDetailsMobileComponent,
          ),
      },
      {
        path: ':contractId/register-info/:docType/:docId',
        // Here docType is part of the address and arrives as a route parameter, not through data
        // as for the forms.
        loadComponent: () =>
          import('./contract/salary-register-info.component').then(({ SalaryRegisterInfoComponent }) => SalaryRegisterInfoComponent),
      },
    ],
  },
];
