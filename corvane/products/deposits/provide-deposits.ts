import { Provider } from '@angular/core';

import { DepositFormManagerService } from './deposit-form-manager.service';
import { DepositsService } from './deposits.service';

/** The catalogue of deposits and the claims to open one, for the screens below the injector that signs. */
export function provideDeposits(): Provider[] {
  return [DepositFormManagerService, DepositsService];
}
