/*
 * Lays out the requisites in up to two sections, first the bank with the deposit's account and
 * then the company. The bank's name is always drawn as the heading, while rows with an empty value
 * are left out. Nothing is loaded or computed here: both inputs come from the parent.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DepositDetailsViewModel } from '../details/deposit-details.view-model';

/** The company that owns a deposit. */
export interface DepositOwner {
  /**
   * Required, as it is the heading of the company's section.
   */
  Name: string;
  /**
   * Without it the row for the tax number is omitted.
   */
  Inn?: string;
  LegalAddress?: string;
}

/** The requisites for transfers to a deposit: the bank, the account and the company. */
@Component({
  selector: 'deposit-requisites',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentNameFormatDirective, KeyValueComponent],
  template: `
    <section>
      <h2>{{ model.BankName }}</h2>
      @if (model.BankBik) {
        <app-key-value key="БИК банка" [value]="model.BankBik" />
      }
      @if (model.BankCorrAcc) {
        <app-key-value key="Корр. счет" [value]="model.BankCorrAcc" />
      }
      @if (model.Number) {
        <app-key-value key="Депозитный счет" [value]="model.Number" />
      }
    </section>
    @if (user) {
      <section>
        <h2><span [contragentNameFormat]="user.Name"></span></h2>
        @if (user.Inn) {
          <app-key-value key="ИНН" [value]="user.Inn" />
        }
        @if (user.LegalAddress) {
          <app-key-value key="Юридический адрес компании" [value]="user.LegalAddress" />
        }
      </section>
    }
  `,
  styles: `
    h2 {
      overflow-wrap: anywhere;
    }

    section + section {
      padding-top: var(--space-3);
      margin-top: var(--space-3);
      border-top: 1px solid var(--border);
    }
  `,
})
export class DepositRequisitesComponent {
  /**
   * Supplies both the bank's data and the deposit's account number.
   */
  @Input({ required: true }) model!: DepositDetailsViewModel;
  /**
   * May be set later than model. Until then the company's section and the line above it aren't
   * drawn.
   */
  @Input() user?: DepositOwner;
}
