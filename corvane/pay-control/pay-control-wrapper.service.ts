import { Injectable, Optional } from '@angular/core';

import { PayControlConfirmTransferService } from './pay-control-confirm-transfer.service';

/** Can be injected also where no module offers the confirmation of transfers: `payControlService` is then null. */
@Injectable({ providedIn: 'root' })
export class PayControlWrapperService {
  constructor(@Optional() readonly payControlService: PayControlConfirmTransferService | null) {}
}
