import { Observable } from 'rxjs';

import type { TransactionState } from './transaction-state';

/** Has a transfer confirmed in the PayControl application. A bank that offers this binds a service of its own. */
export abstract class PayControlConfirmTransferService {
  abstract comfirmTransfer(document: unknown, online: boolean): Observable<TransactionState>;
}
