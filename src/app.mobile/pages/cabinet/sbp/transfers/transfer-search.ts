import { BehaviorSubject } from 'rxjs';

/** The search text above the tabs of transfers: the list that is shown follows it. */
export class TransferSearch {
  readonly text$ = new BehaviorSubject('');
}
