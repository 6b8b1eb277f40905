import { Injectable } from '@angular/core';
import { timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { runNow } from 'corvane/core/utils/run-now';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { ContragentRequisitesModel } from './contragent-requisites.model';
import { ContragentService } from './contragent.service';
import { CorrDirectionModel } from './corr-direction.model';

/** A new notice replaces the previous one, so the user first gets this time to read the result of the payment. */
const readingTime = 3000;

/** Adds the payee of a payment to the paying company's directory, even if the user has gone to another page or company. */
@Injectable({ providedIn: 'root' })
export class PaidPayeesService {
  constructor(
    private readonly _contragents: ContragentService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  /** `work` is the payment's own, if it was started before. */
  remember(payee: ContragentRequisitesModel, account: Partial<CorrDirectionModel>, work = this._notices.follow()): void {
    const tell = (news: string | ErrorModel) => timer(readingTime).subscribe(() => work.tell(news));
    const adding = work.act(() => runNow(this._contragents.createContragentIfNotExist(payee, account, tell)));
    // The payment was made, so a failure to add the payee is ignored.
    adding.subscribe({ error: () => undefined });
  }
}
