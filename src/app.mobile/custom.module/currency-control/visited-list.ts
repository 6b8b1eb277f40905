import { Directive, OnDestroy } from '@angular/core';

import type { Reading } from 'corvane/core/http-requests/reading';

/** A list that is read whenever the user opens its page. */
@Directive()
export abstract class VisitedList implements OnDestroy {
  abstract readonly Model: { unsubscribeFromChanges(): void };
  abstract readonly reading: Pick<Reading<unknown>, 'end' | 'resume'>;

  ngOnDestroy(): void {
    this.Model.unsubscribeFromChanges();
  }

  load(): void {
    this.reading.resume();
  }

  leave(): void {
    this.reading.end();
  }
}
