import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AtmBaseService } from './atm-base.service';
import { AtmModel } from './atm.model';

/** Finds the office that a claim or an account names by its code. */
@Injectable({ providedIn: 'root' })
export class AtmService {
  constructor(private readonly _atms: AtmBaseService) {}

  /** Undefined when the directory has no such office. */
  getBranchByAbsCode(code: string | number): Observable<AtmModel | undefined> {
    return this._atms.getAtm().pipe(map((atms) => atms.find(({ AbsCode }) => AbsCode !== undefined && String(AbsCode) === String(code))));
  }
}
