import { Injectable, Optional } from '@angular/core';

import { PayControlConfirmTransferService } from './pay-control-confirm-transfer.service';

/** Lets others depend on the confirmation of transfers where no module offers it. */
@Injectable({ providedIn: 'root' })
export class PayControlWrapperService {
  constructor(@Optional() readonly payControlService: PayControlConfirmTransferService | null) {}
}
