import { Observable } from 'rxjs';

/** Back navigation as library components know it; the app fills it with `GoBackService`. */
export abstract class GoBackEventBaseService {
  /** While a page listens to it, the back action (the hardware button or the edge swipe) does only what that page does. */
  abstract readonly goBackEvent: Observable<void>;

  abstract goBack(): void;

  /**
   * Switches "back" off until the same holder switches it on again. Callers pass themselves, so that a toast that closes late doesn't
   * switch "back" on while the PIN modal is open.
   */
  abstract disableGoingBack(holder?: unknown): void;
  abstract enableGoingBack(holder?: unknown): void;
}
