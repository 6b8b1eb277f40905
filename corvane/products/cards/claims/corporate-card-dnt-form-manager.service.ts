import { Injectable } from '@angular/core';

import { CardClaimFormManagerService } from './card-claim-form-manager.service';
import { CorporateCardDntFormViewModel } from './corporate-card-dnt-form.view-model';

/** Saves and signs the claims to change the trusted phone of a card. */
@Injectable()
export class CorporateCardDntFormManagerService extends CardClaimFormManagerService<CorporateCardDntFormViewModel> {}
