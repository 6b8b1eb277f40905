import {
  AfterViewInit,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  EventEmitter,
  Input,
  OnDestroy,
  Output,
} from '@angular/core';
import { Subscription } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';

export type SelectableAccount = AccountModel & { selected?: boolean };

/** The company's accounts, of which the user marks some. The mark stands on the account itself. */
@Component({
  selector: 'app-accounts-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormatAccountNumberPipe, LoadStateComponent, MoneyComponent],
  template: `
    <kw-load-state
      failedText="Не удалось загрузить счета"
      emptyText="Подходящих счетов нет"
      [loading]="loading"
      [failed]="failed"
      [empty]="!accounts.length"
      (retry)="read()"
    >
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
      display: block;
      font: var(--font-caption);
      color: var(--text-muted);
    }

    kw-money {
      flex: none;
    }
  `,
})
export class AccountsListComponent implements AfterViewInit, OnDestroy {
  /** The host may give them; otherwise they are the company's. */
  @Input() accounts: SelectableAccount[] = [];
  @Input() currency?: string;
  @Output() readonly onChange = new EventEmitter<SelectableAccount[]>();

  protected loading = false;
  protected failed = false;
  private _reading?: Subscription;

  constructor(
    private readonly _products: ProductService,
    private readonly _changes: ChangeDetectorRef,
  ) {}

  ngAfterViewInit(): void {
    if (this.accounts.length) return;
    this.read();
    this._changes.detectChanges();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  select(account: SelectableAccount): void {
    account.selected = !account.selected;
    this.onChange.emit(this.accounts);
  }

  reset(): void {
    for (const account of this.accounts) account.selected = false;
  }

  protected read(): void {
    this.loading = true;
    this.failed = false;
    this._reading = this._products.getList().subscribe({
      next: ({ Accounts }) => {
        this.accounts = Accounts.filter(({ Currency }) => !this.currency || Currency === this.currency);
        this.loading = false;
      },
      error: () => (this.failed = true),
    });
  }
}
