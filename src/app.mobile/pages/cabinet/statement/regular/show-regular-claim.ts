import { Observable } from 'rxjs';

import type { RegularClaimEnding } from 'corvane/statement/regular/regular-statements-action.service';
import type { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/** For a claim of another company the result has no buttons, as the claim's page only shows claims of the active one. */
export function showRegularClaim(ending: DocumentEndingService, { claim, outcome }: RegularClaimEnding): Observable<void> {
  return ending.show(claim, outcome, undefined, claim.clientId ? () => ({ buttons: [] }) : undefined);
}
