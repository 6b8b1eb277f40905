import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** Tells the blocks of a page to show fresh data. */
@Injectable({ providedIn: 'root' })
export class GlobalRefreshService {
  private readonly _refresh = new Subject<void>();

  readonly onRefresh$: Observable<void> = this._refresh.asObservable();

  refresh(): void {
    this._refresh.next();
  }
}
