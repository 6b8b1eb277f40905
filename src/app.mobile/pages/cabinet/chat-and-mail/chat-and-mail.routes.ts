import { Routes } from '@angular/router';

/** Below "/cabinet/chat-and-mail", the root of its tab. */
export const chatAndMailRoutes: Routes = [
  { path: '', pathMatch: 'full', loadComponent: () => import('./chat-and-mail.page').then(({ ChatAndMailPage }) => ChatAndMailPage) },
  { path: 'chat', loadComponent: () => import('./webim-chat.page').then(({ WebimChatPage }) => WebimChatPage) },
];
