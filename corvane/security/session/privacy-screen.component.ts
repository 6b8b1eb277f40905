import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, ChangeDetectorRef, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { asapScheduler, Observable, observeOn, skip } from 'rxjs';

import { AppVisibilityService } from './app-visibility.service';

/** Hides the user's data in the phone's list of recent apps. */
@Component({
  selector: 'privacy-screen',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe],
  template: `
    @if (showBlur$ | async) {
      <div id="privacy-screen" class="hidden-overlay"></div>
    }
  `,
  styles: `
    .hidden-overlay {
      position: fixed;
      top: 0;
      left: 0;
      z-index: 99999;
      width: 100vw;
      height: 100vh;
      backdrop-filter: blur(15px);
    }
  `,
})
export class PrivacyScreenComponent {
  readonly showBlur$: Observable<boolean>;

  constructor(visibility: AppVisibilityService, changes: ChangeDetectorRef) {
    this.showBlur$ = visibility.isPaused$.asObservable();
    // Updated without waiting for an animation frame: the phone takes its picture of the app at once, and there may be no further frame.
    this.showBlur$.pipe(skip(1), observeOn(asapScheduler), takeUntilDestroyed()).subscribe(() => changes.detectChanges());
  }
}
