import { Directive, inject } from '@angular/core';
import { Observable } from 'rxjs';

import { DepositsService } from 'corvane/products/deposits/deposits.service';
import { DepositProgramGroup } from 'corvane/products/deposits/programs/deposit-program-group';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about a deposit that the bank offers. The address has its code, and also its group if several groups have the same code. */
@Directive()
export abstract class DepositGroupPage extends RecordPage<DepositProgramGroup> {
  protected readonly goneText = 'Банк больше не предлагает этот депозит';
  protected readonly _deposits = inject(DepositsService);

  get group(): DepositProgramGroup | undefined {
    return this.record;
  }

  protected find(): Observable<DepositProgramGroup | undefined> {
    const { params, queryParams } = this._route.snapshot;
    return this._deposits.getProgramByCode(params['code'], queryParams['group']);
  }
}
