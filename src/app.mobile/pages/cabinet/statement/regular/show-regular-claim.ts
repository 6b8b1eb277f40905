import { Observable } from 'rxjs';

import type { RegularClaimEnding } from 'corvane/statement/regular/regular-statements-action.service';
import type { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/** The claim's page shows the active company's claims: for another company the result stands alone. */
export function showRegularClaim(ending: DocumentEndingService, { claim, outcome }: RegularClaimEnding): Observable<void> {
  return ending.show(claim, outcome, undefined, claim.clientId ? () => ({ buttons: [] }) : undefined);
}
