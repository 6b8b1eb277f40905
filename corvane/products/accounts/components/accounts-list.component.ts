/*
 * Lets the user tick accounts, either those from the host or those loaded from the company's
 * products. `ngOnInit` starts the reading, `_find` picks the source, and the `show` callback puts
 * the result into `accounts`, which the template lists. From then on that array is the shared
 * state: `select` and `reset` change flags on its items, and listeners receive the array itself.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { unifyRuble } from 'corvane/core/models/money';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';

export type SelectableAccount = AccountModel & { selected?: boolean };

/** A list in which the user selects accounts of the company. The selection is a flag of the account itself. */
@Component({
  selector: 'app-accounts-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormatAccountNumberPipe, LoadStateComponent, MoneyComponent],
  template: `
    <kw-load-state failedText="Не удалось загрузить счета" emptyText="Подходящих счетов нет" [of]="reading">
      @for (account of accounts; track account.Id) {
        <button type="button" role="checkbox" [attr.aria-checked]="!!account.selected" (click)="select(account)">
          <span>
            {{ account.Alias || account.Title }}
            <small>{{ account.Number | formatAccountNumber }}</small>
          </span>
          <kw-money [amount]="account.Balance" [currency]="account.Currency" />
        </button>
      }
    </kw-load-state>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--touch-target);
      padding: var(--space-2) var(--space-3);
      text-align: start;
      border-radius: var(--radius-m);
    }

    button[aria-checked='true'] {
      background: var(--brand-soft);
    }

    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    small {
      font: var(--font-caption);
    }

    kw-money {
      flex: none;
    }
  `,
})
export class AccountsListComponent implements OnInit {
  /** If empty, all accounts of the company are shown. */
  @Input() accounts: SelectableAccount[] = [];
  /**
   * Filters only the loaded accounts; a list from the host is shown as it is.
   */
  @Input() currency?: string;
  /**
   * Emits the whole list, not just the ticked accounts, so a listener has to look at `selected`.
   */
  @Output() readonly onChange = new EventEmitter<SelectableAccount[]>();

  protected readonly reading = new Reading(() => this._find(), { isFixed: true, show: (accounts) => (this.accounts = accounts) });

  constructor(private readonly _products: ProductService) {}

  ngOnInit(): void {
    // The inputs are set by now. In the constructor `accounts` and `currency` would still have
    // their defaults.
    this.reading.read();
  }

  select(account: SelectableAccount): void {
    // A missing flag counts as not selected, so the first click gives true and the second false.
    account.selected = !account.selected;
    this.onChange.emit(this.accounts);
  }

  /**
   * Clears the flags without emitting `onChange`, so a caller that keeps its own copy of the
   * selection has to clear that too.
   */
  reset(): void {
    for (const account of this.accounts) account.selected = false;
  }

  private _find(): Observable<SelectableAccount[]> {
    // An empty array from the host can't be told from no array, and both lead to loading.
    if (this.accounts.length) return of(this.accounts);
    // Both currencies pass through `unifyRuble`, so codes that it unifies count as equal. Without
    // a `currency` the filter keeps every account.
    return this._products
      .getList()
      .pipe(map(({ Accounts }) => Accounts.filter(({ Currency }) => !this.currency || unifyRuble(Currency) === unifyRuble(this.currency))));
  }
}
