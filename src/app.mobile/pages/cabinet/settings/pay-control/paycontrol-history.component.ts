/*
 * Shows the shared claims list, narrowed to the claims of this section.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SettingsClaimsComponent } from '../settings-claims.component';
import { paycontrolActions } from './paycontrol-actions';

/** The user's claims about the confirmation application. */
@Component({
  selector: 'paycontrol-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SettingsClaimsComponent],
  template: `<settings-claims title="История заявок" urlBack="/cabinet/settings/pay-control/info" [types]="types" />`,
})
export class PaycontrolHistoryComponent {
  /**
   * Taken from the action table, so an action added there also appears in the history. Now it
   * holds the types for on, off and renew.
   */
  protected readonly types = Object.values(paycontrolActions).map(({ docType }) => docType);
}
