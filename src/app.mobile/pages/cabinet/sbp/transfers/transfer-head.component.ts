/*
 * Draws the top of a transfer's details, shared by incoming and outgoing ones: the amount in
 * roubles, the name and the translated status. The parent picks the name, because the two kinds
 * keep it in different fields.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SbpTransferDto } from 'corvane/sbp-b2b/transfers/sbp-transfer.dto';
import { getStatusCaption } from 'corvane/sbp-b2b/transfers/transfer-status';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** The sum, the other party and the status of a transfer. */
@Component({
  selector: 'transfer-head',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, StatusComponent, TranslatePipe],
  template: `
    <kw-money oneLine currency="RUB" [amount]="data.amount" />
    <p>{{ name }}</p>
    <status [status]="data.status" [caption]="statusCaption | translate" />
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--space-3);
    }

    kw-money {
      font: var(--font-display);
    }

    p {
      margin: var(--space-1) 0 var(--space-2);
      font: var(--font-subtitle);
      overflow-wrap: anywhere;
    }
  `,
})
export class TransferHeadComponent {
  @Input({ required: true }) data!: SbpTransferDto;
  /**
   * Incoming details pass `fullname`, outgoing ones the legal or brand name. Without a name the
   * paragraph stays empty.
   */
  @Input() name?: string;

  /**
   * Takes the whole transfer and not just its status; the result goes through the translate pipe
   * in the template.
   */
  protected get statusCaption(): string {
    return getStatusCaption(this.data);
  }
}
