/*
 * Puts the shared list of claims on a page of its own, giving it a title, the address to go back
 * to and the two document types that it should show.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SettingsClaimsComponent } from '../settings-claims.component';

/** The user's requests for new certificates and renewals. */
@Component({
  selector: 'certificates-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SettingsClaimsComponent],
  template: `<settings-claims title="Заявки на сертификаты" urlBack="/cabinet/settings/certificates" [types]="types" />`,
})
export class CertificatesHistoryComponent {
  protected readonly types = [DocumentTypes.cert_req, DocumentTypes.cert_regen_req];
}
