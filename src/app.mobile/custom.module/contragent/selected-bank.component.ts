/*
 * Shows the bank it is given and fetches its logo separately, so the name does not wait for the
 * picture. Without a bank nothing is drawn.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Observable } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { SelectBankModel } from 'corvane/contragent/select-bank.model';

/** The bank found by its BIC: logo, name and correspondent account. */
@Component({
  selector: 'selected-bank',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @if (bank) {
      @if (BankLogoSrc | async; as logo) {
        <img alt="" [src]="'data:image/png;base64,' + logo" />
      }
      <span>
        {{ bank.BankName }}{{ bank.Account ? ', ' : '' }}
        @if (bank.Account) {
          <span class="account">{{ 'К/с: ' | translate }}{{ bank.Account }}</span>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      font: var(--font-small);
      color: var(--text-muted);
      overflow-wrap: anywhere;
    }

    img {
      flex: none;
      width: 24px;
      height: 24px;
    }

    .account {
      white-space: nowrap;
    }
  `,
})
export class SelectedBankComponent {
  bank?: SelectBankModel;
  /**
   * EMPTY completes without a value, so the async pipe yields null and no image is drawn.
   */
  BankLogoSrc: Observable<string> = EMPTY;

  constructor(private readonly _banks: BankService) {}

  @Input('bank') set selectedBank(bank: SelectBankModel | undefined) {
    // Compared before the new bank is stored, as the old one is needed here. A new object with the
    // same Value keeps the same Observable, so the async pipe does not subscribe again; a removed
    // bank resets it to EMPTY.
    if (bank?.Value !== this.bank?.Value) this.BankLogoSrc = bank ? this._banks.getBankLogo(bank.Value) : EMPTY;
    this.bank = bank;
  }
}
