import { Injectable } from '@angular/core';

import { CardClaimFormManagerService } from './card-claim-form-manager.service';
import { CorporateCardDntFormViewModel } from './corporate-card-dnt-form.view-model';

/** Drives the claims for another trusted phone. */
@Injectable()
export class CorporateCardDntFormManagerService extends CardClaimFormManagerService<CorporateCardDntFormViewModel> {}
