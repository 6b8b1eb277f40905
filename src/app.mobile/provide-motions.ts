import { EnvironmentProviders, inject, Injector, makeEnvironmentProviders } from '@angular/core';
import {
  provideAnimationsAsync,
  ɵASYNC_ANIMATION_LOADING_SCHEDULER_FN as LOADING_SCHEDULER,
} from '@angular/platform-browser/animations/async';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom, fromEvent, merge } from 'rxjs';

/** Loads the code for animations only with the user's first touch or with the second page, as the sign-in page has none. */
export function provideMotions(): EnvironmentProviders {
  return makeEnvironmentProviders([provideAnimationsAsync(), { provide: LOADING_SCHEDULER, useFactory: loadWhenSomethingMoves }]);
}

function loadWhenSomethingMoves() {
  const injector = inject(Injector);
  return async <T>(load: () => Promise<T>): Promise<T> => {
    const pages = injector.get(Router).events.pipe(filter((event) => event instanceof NavigationEnd));
    const nextPage = pages.pipe(filter(({ urlAfterRedirects }) => !urlAfterRedirects.startsWith('/account/login')));
    await firstValueFrom(merge(nextPage, fromEvent(document, 'pointerdown'), fromEvent(document, 'keydown')));
    return load();
  };
}
