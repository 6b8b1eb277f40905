import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Through it other screens speak to the history list. */
@Injectable({ providedIn: 'root' })
export class HistoryListService {
  /** The tab that another screen wants to be open. */
  readonly selectedTab$ = new BehaviorSubject<string>('');
}
