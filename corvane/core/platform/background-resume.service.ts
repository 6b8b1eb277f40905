import { Injectable } from '@angular/core';

/** Tells a return from the phone's own dialogs from a return to the app. */
@Injectable({ providedIn: 'root' })
export class CordovaBackGroundResumeService {
  /** True while a page has handed the screen to the share sheet. */
  BackGroundWork = false;
}
