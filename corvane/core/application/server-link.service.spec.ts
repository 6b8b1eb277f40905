/*
 * Checks which links stay in the app's router and which go to the opener of web pages. The address
 * is resolved before its path is compared.
 */
import { Router } from '@angular/router';

import { LinkOpenerService } from './link-opener.service';
import { ServerLinkService } from './server-link.service';

// For example, "/cabinet/../account/login" resolves to "/account/login" and so isn't a cabinet
// page, and "//stranger.example/cabinet" names another host. What goes to the opener is the link
// as it came, not the resolved address.
it.each([
  ['/cabinet/documents?id=5', '/cabinet/documents?id=5', undefined],
  ['cabinet/other', '/cabinet/other', undefined],
  [`${location.origin}/cabinet/main`, '/cabinet/main', undefined],
  ['https://bank.example/cabinet/main', undefined, 'https://bank.example/cabinet/main'],
  ['/cabinet/../account/login', undefined, '/cabinet/../account/login'],
  ['/cabinets', undefined, '/cabinets'],
  ['//stranger.example/cabinet', undefined, '//stranger.example/cabinet'],
  ['', undefined, undefined],
])('the link "%s" leads inside to %s, or is left to the opener of web pages', (link, page, outside) => {
  const navigateByUrl = vi.fn();
  const openInBrowser = vi.fn();
  new ServerLinkService({ navigateByUrl } as unknown as Router, { openInBrowser } as unknown as LinkOpenerService).follow(link);
  expect([navigateByUrl.mock.lastCall?.[0], openInBrowser.mock.lastCall?.[0]]).toEqual([page, outside]);
});
