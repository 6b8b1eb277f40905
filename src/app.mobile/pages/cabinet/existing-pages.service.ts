import { EnvironmentInjector, Injectable, runInInjectionContext } from '@angular/core';
import { CanMatchFn, Route, Router, Routes, UrlSegment } from '@angular/router';
import { firstValueFrom, isObservable, Observable } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';

/**
 * Tells which addresses lead to a page. Menus and tiles only show such entries, so a new page appears in them as soon as it has a route.
 * The answers are kept per company, as a route's guard may depend on it.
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
      // If the routes can't be loaded, the entry is shown and the next call tries again: a tap tells the user what is wrong, a missing
      // entry wouldn't.
      known.delete(path);
      return true;
    });
  }

  /** The entries whose page exists, in their order. */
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

  /** A route's guard may close it for a company whose page would be empty. */
  private async _isOpen(route: Route, segments: string[]): Promise<boolean> {
    const url = segments.map((segment) => new UrlSegment(segment, {}));
    for (const guard of (route.canMatch ?? []) as CanMatchFn[]) {
      const answer = runInInjectionContext(this._injector, () => guard(route, url, this._router.routerState.snapshot.root));
      if ((await settle(answer)) !== true) return false;
    }
    return true;
  }

  /** Loads only the routes of a feature, not its pages. */
  private async _getChildren({ children, loadChildren }: Route): Promise<Routes> {
    if (!loadChildren) return children ?? [];
    const routes = await settle(runInInjectionContext(this._injector, () => loadChildren()));
    const list = typeof routes === 'object' && 'default' in routes ? routes.default : routes;
    return Array.isArray(list) ? list : [];
  }
}

/** For a route whose id stands where a closed page has its name. */
export const beginsWithId: CanMatchFn = (_, [{ path }]) => isId(path);

function isId(segment: string): boolean {
  return segment === 'id' || /\d/.test(segment);
}

function settle<T>(answer: T | Promise<T> | Observable<T>): T | Promise<T> {
  return isObservable(answer) ? firstValueFrom(answer) : answer;
}

/** The segments of the address that this route leaves to its children, or undefined if the address belongs to another route. */
function match({ path = '', pathMatch }: Route, segments: string[]): string[] | undefined {
  if (path === '**') return undefined;
  const own = path.split('/').filter(Boolean);
  const isOnWay = own.every((part, index) => index < segments.length && takes(part, segments[index]));
  const isWhole = pathMatch !== 'full' || own.length === segments.length;
  return isOnWay && isWhole ? segments.slice(own.length) : undefined;
}

/** A route with an id only takes segments with a digit, so that a missing page ("create") isn't taken for an id. "id" stands for any id. */
function takes(part: string, segment: string): boolean {
  if (/^:(id|\w+Id)$/.test(part)) return isId(segment);
  return part.startsWith(':') || part === segment;
}
