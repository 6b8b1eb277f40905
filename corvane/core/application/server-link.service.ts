import { Injectable } from '@angular/core';
import { Router } from '@angular/router';

import { EndPoints } from 'corvane/app/app.end-points';
import { LinkOpenerService } from './link-opener.service';

/**
 * Follows the links that come with the bank's data: a page of the cabinet opens in the app, a web page in the browser.
 * Any other link does nothing: it could steer the log-in or start another app.
 */
@Injectable({ providedIn: 'root' })
export class ServerLinkService {
  constructor(
    private readonly _router: Router,
    private readonly _links: LinkOpenerService,
  ) {}

  follow(link: string | null | undefined): void {
    if (!link) return;
    const page = findPage(link);
    if (page) void this._router.navigateByUrl(page);
    else this._links.openInBrowser(link);
  }
}

/** The page behind a path or behind a full address of the application, which the bank's server may also serve. */
function findPage(link: string): string | undefined {
  if (!URL.canParse(link, location.href)) return undefined;
  const { hash, origin, pathname, search } = new URL(link, `${location.origin}/`);
  const isOurs = [location.origin, new URL(EndPoints.BasePath, location.href).origin].includes(origin);
  return isOurs && /^\/cabinet(\/|$)/.test(pathname) ? pathname + search + hash : undefined;
}
