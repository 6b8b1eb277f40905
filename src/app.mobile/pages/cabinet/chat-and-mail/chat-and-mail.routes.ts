/*
 * Loads the list of channels and the chat separately; `fetchedAtRest` is attached to the list
 * alone, so the chat carries no such mark.
 */
import { Routes } from '@angular/router';

import { fetchedAtRest } from 'src/app.mobile/tab-preloading';

/** Routes below "/cabinet/chat-and-mail", the first page of its tab. */
export const chatAndMailRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: fetchedAtRest,
    loadComponent: () => import('./chat-and-mail.page').then(({ ChatAndMailPage }) => ChatAndMailPage),
  },
  { path: 'chat', loadComponent: () => import('./webim-chat.page').then(({ WebimChatPage }) => WebimChatPage) },
];
