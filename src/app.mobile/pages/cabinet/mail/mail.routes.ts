/*
 * Maps the addresses of the letters to their pages. The providers sit on the parent route, so the
 * list, the forms and the guards share the same instances. Each box gets three routes: its bare
 * address selects the box and redirects to the list, an id opens the letter, and an id with a mode
 * opens the form.
 */
import { inject } from '@angular/core';
import { Router, Routes } from '@angular/router';

import { MailToBankFormManagerService } from 'corvane/mail/form/mail-to-bank-form-manager.service';
import { MessagesTypes } from 'corvane/mail/mail.enums';
import { StatementTemplateFormManagerService } from 'corvane/mail/statement/statement-template-form-manager.service';
import { MailContainerService } from './mail-container.service';
import { MailLayoutComponent } from './mail-layout.component';
import { MailMessageComponent } from './mail-message.component';
import { NewMailPage } from './new-mail.page';

/** Routes below "/cabinet/mail". The boxes are those of `MessagesTypes`. */
export const mailRoutes: Routes = [
  {
    path: '',
    providers: [MailContainerService, MailToBankFormManagerService, StatementTemplateFormManagerService],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: MailLayoutComponent },
      { path: 'new-mail', component: NewMailPage },
      ...Object.values(MessagesTypes).map((box) => ({
        path: box,
        children: [
          { path: '', pathMatch: 'full' as const, canActivate: [openBox(box)], children: [] },
          { path: ':id', component: MailMessageComponent, data: { box } },
          { path: ':id/:mode', component: NewMailPage },
        ],
      })),
    ],
  },
];

/**
 * Returns a guard that never lets its own route open. It stores the box in the shared container
 * first, then answers with a `UrlTree`, which the router treats as a redirect to the list.
 */
function openBox(box: MessagesTypes) {
  return () => {
    inject(MailContainerService).MessagesType = box;
    return inject(Router).createUrlTree(['/cabinet/mail/list']);
  };
}
