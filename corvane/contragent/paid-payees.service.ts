import { Injectable } from '@angular/core';
import { timer } from 'rxjs';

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

  remember(payee: ContragentRequisitesModel, account: Partial<CorrDirectionModel>): void {
    const work = this._notices.follow();
    const adding = this._contragents.createContragentIfNotExist(payee, account, (news) =>
      timer(readingTime).subscribe(() => work.tell(news)),
    );
    // The payment is made, with or without its payee in the directory.
    adding.subscribe({ error: () => undefined });
  }
}
