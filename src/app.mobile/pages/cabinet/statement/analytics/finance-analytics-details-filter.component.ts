/*
 * Offers chips for the kinds of operations and a list of accounts, and reports the choice to its
 * parent without changing the filter it was given. The marks of the accounts are kept here, while
 * the chosen kind is read from the filter input, so a chip changes its look once the parent passes
 * a new filter. Each action ends in _tell, which sends both halves of the choice together.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { AccountsListComponent, SelectableAccount } from 'corvane/products/accounts/components/accounts-list.component';
import { AnalyticsFilter, FinanceAnalyticsService } from 'corvane/statement/analytics/finance-analytics.service';

/**
 * The part of the filter that can be changed here; currency, direction and period stay with the
 * parent.
 */
type Choice = Pick<AnalyticsFilter, 'accounts' | 'operationsType'>;

/** Filters the operations by account and kind. */
@Component({
  selector: 'finance-analytics-details-filter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountsListComponent, CustomButtonComponent, CustomChipComponent, TranslatePipe],
  template: `
    <h2>{{ 'Вид операции' | translate }}</h2>
    <div class="chips">
      @for (operation of operations; track operation.Value) {
        <app-custom-chip
          [label]="operation.Name"
          [isActive]="filter.operationsType === operation.Value"
          (click)="selectOperation(operation)"
        />
      }
    </div>
    <h2>{{ 'Счета' | translate }}</h2>
    <app-accounts-list #accountsList [accounts]="accounts" [currency]="filter.currency" (onChange)="onAccountChange($event)" />
    <app-custom-button type="secondary" (click)="reset()">{{ 'Сбросить' | translate }}</app-custom-button>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
    }

    .chips {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
      margin-bottom: var(--space-4);
    }

    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class FinanceAnalyticsDetailsFilterComponent implements OnInit {
  @Input({ required: true }) filter!: AnalyticsFilter;
  @Output() readonly change = new EventEmitter<Choice>();
  @ViewChild('accountsList') accountsList?: AccountsListComponent;

  accounts: SelectableAccount[] = [];
  operations: SelectItemModel[] = [];

  constructor(private readonly _analytics: FinanceAnalyticsService) {}

  /**
   * Object.create makes the shared account the prototype of its copy: its properties are still
   * read through the copy, while the mark is written to the copy alone. Without chosen accounts in
   * the filter, no copy is marked.
   */
  ngOnInit(): void {
    // Marks copies of the accounts, as the accounts themselves are shared.
    this.accounts = this._analytics
      .getAccounts(this.filter.currency)
      .map((account) =>
        Object.assign(Object.create(account) as SelectableAccount, { selected: this.filter.accounts?.includes(account.Number) }),
      );
    this.operations = this._analytics.transactionsTypesWithAmount.map(({ title, type }) => new SelectItemModel(type, title));
  }

  onAccountChange(accounts: SelectableAccount[]): void {
    // Stored before telling, because _tell collects the account numbers from this field.
    this.accounts = accounts;
    this._tell(this.filter.operationsType);
  }

  /** A second tap removes the choice. */
  selectOperation({ Value }: SelectItemModel): void {
    // The kind that is already active becomes undefined, which stands for no limit by kind.
    this._tell(this.filter.operationsType === Value ? undefined : Value);
  }

  reset(): void {
    // _tell builds the choice from the marks in the accounts, so it comes after the list's own
    // reset.
    this.accountsList?.reset();
    this._tell(undefined);
  }

  private _tell(operationsType?: string): void {
    // With no account marked, the list is empty rather than undefined, so the receiver has to
    // treat an empty list as no limit.
    this.change.emit({ accounts: this.accounts.filter(({ selected }) => selected).map(({ Number }) => Number), operationsType });
  }
}
