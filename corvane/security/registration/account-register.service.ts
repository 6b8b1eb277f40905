import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

import { RegisterFormViewModel } from './register-form.view-model';

/** Passes the form from one step to the next. The component with the steps provides it, so that each registration has its own. */
@Injectable()
export class AccountRegisterService {
  private readonly _model = new BehaviorSubject<RegisterFormViewModel | undefined>(undefined);

  getModel(): Observable<RegisterFormViewModel | undefined> {
    return this._model.asObservable();
  }

  setModel(model: RegisterFormViewModel): void {
    this._model.next(model);
  }
}
