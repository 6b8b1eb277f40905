import { Observable } from 'rxjs';

/** Back navigation as library components know it; the app fills it with `GoBackService`. */
export abstract class GoBackEventBaseService {
  /** Whoever listens takes over the back action (the hardware button or the edge swipe) for as long as it listens. */
  abstract readonly goBackEvent: Observable<void>;

  abstract goBack(): void;

  /**
   * Switches "back" off until the same holder releases it: a toast that closes late doesn't open the way out of the PIN modal.
   * Callers pass themselves.
   */
  abstract disableGoingBack(holder?: unknown): void;
  abstract enableGoingBack(holder?: unknown): void;
}
