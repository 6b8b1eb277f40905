import { debounceTime, Observable, Subject } from 'rxjs';

const changes = new Subject<void>();
/** Several changes at once are one reason to read again. */
const changePause = 100;

let factsVersion = 0;

/** Something that the bank has told may no longer be so. What pages show is then read again (`Reading`). */
export const factsChange$: Observable<void> = changes.pipe(debounceTime(changePause));

/** After an act of the user's that no `DataService.dataChange` and no changed document tells of already. */
export function tellFactsChange(): void {
  outdateReads();
  changes.next();
}

/** What has been asked for so far may be answered with what held before: whoever asks from now on asks anew. */
export function outdateReads(): void {
  factsVersion++;
}

/** Another number after each change. */
export const getFactsVersion = (): number => factsVersion;
