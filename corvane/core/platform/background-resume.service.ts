import { Injectable } from '@angular/core';

/** In milliseconds. Within this time a return from the phone's own dialogs, such as "share", needs no PIN. */
const longestWork = 3 * 60_000;

/** Tells a return from one of the phone's own dialogs apart from a return to the app. */
@Injectable({ providedIn: 'root' })
export class CordovaBackGroundResumeService {
  private _end = 0;

  /** True while a page shows the share sheet. It becomes false by itself, as a sheet may never report its end. */
  get BackGroundWork(): boolean {
    return Date.now() < this._end;
  }

  set BackGroundWork(works: boolean) {
    this._end = works ? Date.now() + longestWork : 0;
  }
}
