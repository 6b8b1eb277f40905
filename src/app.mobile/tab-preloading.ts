import { Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, Observable, switchMap, timer } from 'rxjs';

/** Put into the data of a tab's route: its page is loaded in advance, while the user still reads the first one. */
export const fetchedAtRest = { isFetchedAtRest: true };

/** In milliseconds: by then a page has usually loaded its own data. */
const rest = 1500;

@Injectable({ providedIn: 'root' })
export class TabPreloading implements PreloadingStrategy {
  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    return data?.['isFetchedAtRest'] ? timer(rest).pipe(switchMap(load)) : EMPTY;
  }
}
