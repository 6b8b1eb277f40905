import { debounceTime, Observable, Subject } from 'rxjs';

const changes = new Subject<void>();
/** In milliseconds. Several changes within this time cause one new read. */
const changePause = 100;

let factsVersion = 0;

/** Emits when data of the bank may have changed. What pages show is then read again (`Reading`). */
export const factsChange$: Observable<void> = changes.pipe(debounceTime(changePause));

/** Call it after an act of the user that changes data without `DataService.dataChange` and without changing a document. */
export function tellFactsChange(): void {
  outdateReads();
  changes.next();
}

/** From now on, reads don't join those that began earlier, as their answers may be out of date. */
export function outdateReads(): void {
  factsVersion++;
}

/** Changes with every change of the data. */
export const getFactsVersion = (): number => factsVersion;
