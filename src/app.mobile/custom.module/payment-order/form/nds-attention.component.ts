/*
 * Shows an attention alert that joins a translated phrase with the readable form of the given VAT
 * text.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { toReadableNds } from 'corvane/payment-order/form/purpose/nds-text';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/** Names the text of the chosen kind of VAT, which the form couldn't put into the purpose. */
@Component({
  selector: 'nds-attention',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NotificationAlertComponent, TranslatePipe],
  template: `
    <kw-notification-alert type="attention" withIcon>
      {{ 'Проверьте НДС в назначении. По выбранной ставке:' | translate }} {{ toReadableNds(text) }}
    </kw-notification-alert>
  `,
  styles: ':host { display: block; }',
})
export class NdsAttentionComponent {
  /**
   * Passed in raw: the template converts it, so the host shouldn't do so beforehand.
   */
  @Input({ required: true }) text!: string;

  /**
   * A template can call only what its class exposes, so the imported function is repeated as a
   * member.
   */
  protected readonly toReadableNds = toReadableNds;
}
