import { EnvironmentInjector, Injectable, runInInjectionContext } from '@angular/core';
import { CanMatchFn, Route, Router, Routes, UrlSegment } from '@angular/router';
import { firstValueFrom, isObservable, Observable } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';

/**
 * Tells which addresses lead to a page. Menus and tiles offer only those, so a new page appears in them by having its route.
 * A route's guard may know of the company, so each has its own answers.
 */
@Injectable({ providedIn: 'root' })
export class ExistingPagesService {
  private readonly _known = keepForCompany(() => new Map<string, Promise<boolean>>());

  constructor(
    private readonly _router: Router,
    private readonly _injector: EnvironmentInjector,
  ) {}

  has(address: string): Promise<boolean> {
    const path = address.split(/[?#]/)[0];
    const known = this._known.value;
    const answer = known.get(path) ?? this._leads(this._router.config, path.split('/').filter(Boolean));
    known.set(path, answer);
    return answer.catch(() => {
      // Nobody can say, and the next question may find out. A menu without its entry would tell nobody why: the tap does.
      known.delete(path);
      return true;
    });
  }

  /** Those of the entries whose page is there, in their order. */
  async filter<T>(entries: T[], addressOf: (entry: T) => string): Promise<T[]> {
    const exist = await Promise.all(entries.map((entry) => this.has(addressOf(entry))));
    return entries.filter((_, index) => exist[index]);
  }

  private async _leads(routes: Routes, segments: string[]): Promise<boolean> {
    for (const route of routes) {
      const rest = match(route, segments);
      if (!rest || !(await this._isOpen(route, segments))) continue;
      const isPage = Boolean(route.component || route.loadComponent || route.redirectTo !== undefined);
      if (!rest.length && isPage && !route.children && !route.loadChildren) return true;
      if (await this._leads(await this._getChildren(route), rest)) return true;
    }
    return false;
  }

  /** A guard may close a route, as long as its page has nothing to show. */
  private async _isOpen(route: Route, segments: string[]): Promise<boolean> {
    const url = segments.map((segment) => new UrlSegment(segment, {}));
    for (const guard of (route.canMatch ?? []) as CanMatchFn[]) {
      const answer = runInInjectionContext(this._injector, () => guard(route, url, this._router.routerState.snapshot.root));
      if ((await settle(answer)) !== true) return false;
    }
    return true;
  }

  /** Routes of a feature are a small file; its pages stay where they are. */
  private async _getChildren({ children, loadChildren }: Route): Promise<Routes> {
    if (!loadChildren) return children ?? [];
    const routes = await settle(runInInjectionContext(this._injector, () => loadChildren()));
    const list = typeof routes === 'object' && 'default' in routes ? routes.default : routes;
    return Array.isArray(list) ? list : [];
  }
}

function settle<T>(answer: T | Promise<T> | Observable<T>): T | Promise<T> {
  return isObservable(answer) ? firstValueFrom(answer) : answer;
}

/** What is left of the address behind the route; nothing when it leads elsewhere. */
function match({ path = '', pathMatch }: Route, segments: string[]): string[] | undefined {
  if (path === '**') return undefined;
  const own = path.split('/').filter(Boolean);
  const isOnWay = own.every((part, index) => index < segments.length && takes(part, segments[index]));
  const isWhole = pathMatch !== 'full' || own.length === segments.length;
  return isOnWay && isWhole ? segments.slice(own.length) : undefined;
}

/** A page that isn't there yet ("create") is no id of its neighbour. Who asks for any record's page writes "id". */
function takes(part: string, segment: string): boolean {
  if (/^:(id|\w+Id)$/.test(part)) return segment === 'id' || /\d/.test(segment);
  return part.startsWith(':') || part === segment;
}
