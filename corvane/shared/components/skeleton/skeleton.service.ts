import { Injectable, signal } from '@angular/core';

/** Whether placeholders shimmer while a page loads. They don't for users who prefer less motion. */
@Injectable({ providedIn: 'root' })
export class SkeletonService {
  readonly animated = signal(!window.matchMedia?.('(prefers-reduced-motion: reduce)').matches);
}
