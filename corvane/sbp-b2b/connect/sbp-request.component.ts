/*
 * Shows a claim in up to two parts. The type of transfers and the accounts appear if the claim has
 * accounts. Below them comes a section for each trade point, with rows from `describe`, or, if
 * there are no trade points, the changes from `DetailsForChangeClaim`. A claim with accounts but
 * no trade points therefore shows its accounts and its changes.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import type { SbpTradePointDto } from './sbp-claim.dto';
import type { SbpConnectRequestOrderModel } from './sbp-connect-request-order.model';

/** A claim about faster payments in the list of claims: its accounts and trade points, or what it changes. */
@Component({
  selector: 'app-sbp-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormatAccountNumberPipe, KeyValueComponent],
  template: `
    @if (claim.accounts.length) {
      <app-key-value key="Тип переводов" [value]="claim.IncomingPayments === 'true' ? 'Входящие/Исходящие' : 'Исходящие'" />
      <app-key-value key="Счёт списания">
        @for (account of claim.accounts; track $index) {
          <div>{{ account.accNumber | formatAccountNumber }}</div>
        }
      </app-key-value>
    }
    @for (point of claim.tspList; track $index) {
      <section>
        @for (row of describe(point); track row[0]) {
          <app-key-value [key]="row[0]" [value]="row[1]" />
        }
      </section>
    } @empty {
      @for (row of claim.DetailsForChangeClaim; track $index) {
        <app-key-value [key]="row.Title ?? ''">{{ row.Body }}</app-key-value>
      }
    }
  `,
  styles: `
    section {
      padding-top: var(--space-3);
      margin-top: var(--space-3);
      border-top: 1px solid var(--border);
    }
  `,
})
export class SbpRequestComponent {
  /**
   * `IncomingPayments` has to hold the text "true" for the template to show both directions; other
   * values show outgoing transfers alone.
   */
  @Input({ required: true }) claim!: SbpConnectRequestOrderModel;

  /**
   * The titles have to differ from one another, as the template tracks the rows by them.
   */
  protected describe(point: SbpTradePointDto): [string, string | undefined][] {
    const rows: [string, string | undefined][] = [
      ['Торговая точка', point.nameTtTsp],
      ['Адрес', point.addressTsp],
      ['Сфера деятельности', point.activitySphere],
      ['Код MCC', point.activityType],
      ['Контактное лицо', point.contactPersonTsp],
      ['Контактный телефон', point.contactPhoneTsp],
      ['Адрес электронный почты', point.contactEmail],
    ];
    // Undefined and empty values lose their row: a point with just a name and an MCC code gives
    // two rows.
    return rows.filter(([, value]) => value);
  }
}
