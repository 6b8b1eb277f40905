import { Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, Observable, switchMap, timer } from 'rxjs';

/** For the data of a tab's routes: its page is fetched while the user still reads the first one. */
export const fetchedAtRest = { isFetchedAtRest: true };

/** Milliseconds after which a page has everything that it asks for itself. */
const rest = 1500;

@Injectable({ providedIn: 'root' })
export class TabPreloading implements PreloadingStrategy {
  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    return data?.['isFetchedAtRest'] ? timer(rest).pipe(switchMap(load)) : EMPTY;
  }
}
