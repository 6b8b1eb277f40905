/*
 * Navigates through a list of routes while a temporary element with a spinner is in the document
 * body. The element goes when its own timer runs out, whether or not the navigation has finished.
 */
import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { defineCustomElement } from '@ionic/core/components/ion-spinner.js';
import { catchError, concatMap, EMPTY, from } from 'rxjs';

const coverTime = 1000;

/** Opens several pages one after the other, so that "back" leads through all of them. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  constructor(private readonly _router: Router) {}

  chainNavigation(routes: string[]): void {
    this._coverScreen();
    // concatMap waits for the promise of one route before it starts the next; a rejected promise
    // ends the chain, so later routes stay unopened.
    from(routes)
      .pipe(
        concatMap((route) => this._router.navigateByUrl(route)),
        catchError(() => EMPTY),
      )
      .subscribe();
  }

  private _coverScreen(): void {
    defineCustomElement();
    const loader = document.createElement('div');
    loader.className = 'nav-loader';
    const spinner = document.createElement('ion-spinner');
    spinner.setAttribute('name', 'dots');
    loader.append(spinner);
    document.body.append(loader);
    setTimeout(() => loader.remove(), coverTime);
  }
}
