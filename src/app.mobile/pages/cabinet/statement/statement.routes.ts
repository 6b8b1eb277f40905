import { Routes } from '@angular/router';

import { provideStatements } from 'corvane/statement/provide-statements';
import { RegularStatementDetailsComponent } from './regular/regular-statement-details.component';
import { RegularStatementMobileComponent } from './regular/regular-statement-mobile.component';
import { ChangeDescriptionComponent } from './self-collection/change-description.component';
import { SelfIncarcerationMobileComponent } from './self-collection/self-incarceration-mobile.component';
import { StatementComponent } from './statement.component';

/** Routes below "/cabinet/statement". The queries `mode=regular` and `type=history` open its other parts. */
export const statementRoutes: Routes = [
  {
    path: '',
    providers: [provideStatements()],
    children: [
      { path: '', pathMatch: 'full', component: StatementComponent },
      { path: 'regular-create', component: RegularStatementMobileComponent },
      { path: 'regular-create/:id', component: RegularStatementMobileComponent },
      { path: 'regular-history/:id', component: RegularStatementDetailsComponent },
      { path: 'self-collection', component: SelfIncarcerationMobileComponent },
      { path: 'self-collection/:id', component: ChangeDescriptionComponent },
    ],
  },
];
