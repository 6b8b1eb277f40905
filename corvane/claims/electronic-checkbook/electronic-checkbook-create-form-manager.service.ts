import { Injectable } from '@angular/core';
import { Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ElectronicCheckbookCreateViewModel } from './electronic-checkbook-create.view-model';

/** The claims of this service can't be sent yet, and it says so. */
@Injectable({ providedIn: 'root' })
export class ElectronicCheckbookCreateFormManagerService {
  successOrderMessage = '';

  initialize(viewModel: ElectronicCheckbookCreateViewModel, { accId }: { accId: string }): Observable<ElectronicCheckbookCreateViewModel> {
    viewModel.accId = accId;
    return of(viewModel);
  }

  applyAction(_viewModel: ElectronicCheckbookCreateViewModel, _action: string): Observable<unknown> {
    return throwError(() => ErrorModel.create('Раздел в разработке'));
  }
}
