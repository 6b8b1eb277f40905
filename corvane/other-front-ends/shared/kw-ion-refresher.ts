import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { finalize } from 'rxjs';

import { RefreshEventService } from 'corvane/core/application/refresh-event.service';

/**
 * Pull-to-refresh: reloads all blocks of the page that have registered for it. It has to be the first element in the kit's scrolling
 * content.
 */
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

  /** Closes the keyboard, as the field may be pulled out of view. */
  PullRefresh(): void {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  }

  /** Ignores errors, as the blocks show their own. The gesture ends in any case. */
  doRefresh(event: RefresherCustomEvent): void {
    this._refreshEvents
      .start()
      .pipe(finalize(() => void event.target.complete()))
      .subscribe({ error: () => {} });
  }
}
