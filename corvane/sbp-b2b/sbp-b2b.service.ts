import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

/** Faster payments between companies. No company of the bank is connected to them yet. */
@Injectable({ providedIn: 'root' })
export class SbpB2bService {
  /** Whether the bank offers them to the company. */
  isOffered(): Observable<boolean> {
    return of(false);
  }
}
