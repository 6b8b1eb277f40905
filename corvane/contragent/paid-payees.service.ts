import { Injectable } from '@angular/core';
import { timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { runNow } from 'corvane/core/utils/run-now';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { ContragentRequisitesModel } from './contragent-requisites.model';
import { ContragentService } from './contragent.service';
import { CorrDirectionModel } from './corr-direction.model';

/** Until then the user reads what has become of the payment: another notice would drive that one away. */
const readingTime = 3000;

/** Puts whom a company has paid into its directory, wherever the user has gone meanwhile. */
@Injectable({ providedIn: 'root' })
export class PaidPayeesService {
  constructor(
    private readonly _contragents: ContragentService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  /** `work` is that of the payment, where it has begun before. */
  remember(payee: ContragentRequisitesModel, account: Partial<CorrDirectionModel>, work = this._notices.follow()): void {
    const tell = (news: string | ErrorModel) => timer(readingTime).subscribe(() => work.tell(news));
    const adding = work.act(() => runNow(this._contragents.createContragentIfNotExist(payee, account, tell)));
    // The payment is made, with or without its payee in the directory.
    adding.subscribe({ error: () => undefined });
  }
}
