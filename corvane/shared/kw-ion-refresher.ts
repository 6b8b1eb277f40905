import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { finalize } from 'rxjs';

import { RefreshEventService } from 'corvane/core/application/refresh-event.service';

/** Pull-to-refresh: reloads every block of the page that has registered for it. Stands first in the kit's scrolling content. */
@Component({
  selector: 'kw-ion-refresher',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonRefresher, IonRefresherContent],
  host: { slot: 'fixed' },
  template: `
    <ion-refresher slot="fixed" (ionPull)="PullRefresh()" (ionRefresh)="doRefresh($event)">
      <ion-refresher-content refreshingSpinner="dots" />
    </ion-refresher>
  `,
})
export class KwIonRefresher {
  constructor(private readonly _refreshEvents: RefreshEventService) {}

  /** A field that is being pulled out of sight gives its keyboard away. */
  PullRefresh(): void {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  }

  /** Blocks report their own failures; the gesture ends either way. */
  doRefresh(event: RefresherCustomEvent): void {
    this._refreshEvents
      .start()
      .pipe(finalize(() => void event.target.complete()))
      .subscribe({ error: () => {} });
  }
}
