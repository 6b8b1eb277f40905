/*
 * Renders a fixed request text, followed by read-only rows with the client, the contract and the
 * account for the fee. Nothing is computed or sent here: the parent supplies the values through
 * the inputs and has to keep them current.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';

/** The text of the application to have the bank fill in the certificates of supporting documents. */
@Component({
  selector: 'spd-letter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DateFormatPipe, KeyValueComponent, TranslatePipe],
  template: `
    <app-container-with-shadow>
      <h2>{{ 'Заявление на заполнение СПД' | translate }}</h2>
      <p>{{ 'Просим заполнять справки о подтверждающих документах по контракту и списывать комиссию по тарифам банка.' | translate }}</p>
      <app-key-value key="Клиент" [value]="client" />
      <app-key-value key="Номер контракта" [value]="contractNumber" />
      <app-key-value key="Дата контракта" [value]="contractDate | dateFormat" />
      @if (uniqueNumber) {
        <app-key-value key="Уникальный номер контракта" [value]="uniqueNumber" />
      }
      <app-key-value key="Счёт списания комиссии" [value]="account" />
    </app-container-with-shadow>
  `,
  styles: `
    p {
      padding: var(--space-2) 0;
    }
  `,
})
export class SpdLetterComponent {
  @Input() client?: string;
  @Input() contractNumber?: string | null;
  /**
   * Passed as a Date, because the template turns it into text with the dateFormat pipe.
   */
  @Input() contractDate?: Date | null;
  /**
   * An undefined or empty number leaves out the whole row with its label. The other rows have no
   * such condition and are rendered whatever their value is.
   */
  @Input() uniqueNumber?: string;
  @Input() account?: string;
}
