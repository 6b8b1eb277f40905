import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

/** The bank's notices to the user. They can't be read yet, so none is new. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly unreadCount$: Observable<number> = of(0);
}
