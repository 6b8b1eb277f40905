import { Injectable } from '@angular/core';

/** How long the phone's own dialogs, such as "share", may keep the user away before the app asks for the PIN. */
const longestWork = 3 * 60_000;

/** Tells a return from the phone's own dialogs from a return to the app. */
@Injectable({ providedIn: 'root' })
export class CordovaBackGroundResumeService {
  private _end = 0;

  /** True while a page has handed the screen to the share sheet. A sheet that never reports its end doesn't keep the PIN away. */
  get BackGroundWork(): boolean {
    return Date.now() < this._end;
  }

  set BackGroundWork(works: boolean) {
    this._end = works ? Date.now() + longestWork : 0;
  }
}
