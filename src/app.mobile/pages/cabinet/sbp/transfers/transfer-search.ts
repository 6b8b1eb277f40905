import { BehaviorSubject } from 'rxjs';

/** What the user types above the lists of transfers: the list on screen follows it. */
export class TransferSearch {
  readonly text$ = new BehaviorSubject('');
}
