import { Routes } from '@angular/router';

import { provideStatements } from 'corvane/statement/provide-statements';
import { StatementHistoryDetailsComponent } from '../requested/statement-history-details.component';
import { StatementPrintComponent } from './statement-print.component';

/** Routes below "/cabinet/account/:id/account-statement". */
export const accountStatementRoutes: Routes = [
  {
    path: '',
    providers: [provideStatements()],
    children: [
      { path: '', pathMatch: 'full', component: StatementPrintComponent },
      { path: ':docId/details', component: StatementHistoryDetailsComponent },
    ],
  },
];
