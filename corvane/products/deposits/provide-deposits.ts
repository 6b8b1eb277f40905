import { Provider } from '@angular/core';

import { DepositFormManagerService } from './deposit-form-manager.service';
import { DepositsService } from './deposits.service';

/** The services for deposits and claims to open one. Provide them where documents can be signed. */
export function provideDeposits(): Provider[] {
  return [DepositFormManagerService, DepositsService];
}
