import { Directive, Input, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { finalize, merge, startWith, Subject, takeUntil } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { HistoryPrintAccountStatementsActionService } from 'corvane/statement/requested/history-print-account-statements-action.service';
import { HistoryAccountNumbersFormViewModel } from './history-account-numbers-form.view-model';
import { HistoryPrintAccountNumbersFormManagerService } from './history-print-account-numbers-form-manager.service';
import { HistoryPrintAccountNumbersFormMobileViewModel } from './history-print-account-numbers-form-mobile.view-model';
import { longPeriodTiles, PrintTile, printTiles } from './print-tile';

/** Orders the statement of some accounts and hands over its file; that of a long period comes later. */
@Directive()
export class HistoryPrintAccountNumbersBaseComponent implements OnInit, OnDestroy {
  /** The order is of this one alone. */
  @Input() account?: AccountModel;
  @Input() isCardMode = false;

  readonly reading = new Reading(() => this._manager.prepare(this.account), {
    isFixed: true,
    show: ({ filter, print }) => {
      this._followPeriod(print);
      this._limitPeriod(filter, print);
    },
  });
  printTypes = printTiles;
  selectedPrintType = printTiles[0];
  isLoading = false;
  /** Grows with each attempt to send an unfinished order. */
  attempts = 0;
  /** A statement has been ordered that the bank is still making. */
  isPreparing = false;

  readonly submitBtn = new ButtonViewModel('print', 'Получить выписку', 0);
  readonly maxPeriodHint = 'Выписку больше чем за квартал банк подготовит позже — она появится в истории';
  readonly hint =
    '«Обороты за день» - операции будут группироваться по дням, в которых были обороты в выбранном периоде. «Остатки на начало/конец дня» - в дополнение к «Оборотам за день» будут добавлены остатки в выбранном периоде. «Нулевые обороты» - в дополнение к «Оборотам за день» будут добавлены дни выбранного периода, в которых обороты отсутствовали.';

  private readonly _destroyed = new Subject<void>();
  private _isOver = false;

  constructor(
    private readonly _manager: HistoryPrintAccountNumbersFormManagerService,
    private readonly _actions: HistoryPrintAccountStatementsActionService,
    protected readonly _router: Router,
  ) {}

  get Model(): HistoryPrintAccountNumbersFormMobileViewModel | undefined {
    return this.reading.value?.print;
  }
  get ModelAccount(): HistoryAccountNumbersFormViewModel | undefined {
    return this.reading.value?.filter;
  }

  ngOnInit(): void {
    this.reading.read();
  }

  ngOnDestroy(): void {
    this._isOver = true;
    this._destroyed.next();
    this.Model?.unsubscribeFromChanges();
    this.ModelAccount?.unsubscribeFromChanges();
  }

  /** The marked tile is always the one that is ordered, also when others are offered. */
  dateValueChanging(): void {
    this.printTypes = this.Model?.OverQuarter ? longPeriodTiles : printTiles;
    const { value } = this.selectedPrintType;
    this.selectPrintType(this.printTypes.find((tile) => tile.value === value) ?? this.printTypes[0]);
  }

  selectPrintType(printType: PrintTile): void {
    this.selectedPrintType = printType;
    if (this.Model?.getFormValue('PrintType') !== printType.value) this.Model?.setFormValue('PrintType', printType.value);
  }

  applyAction(event: Event | undefined, _action: string, model = this.Model): void {
    event?.stopPropagation();
    if (!model || this.isLoading) return;
    if (!this._takeAccounts(model) || model.Form.invalid) {
      model.markAsTouched();
      this.attempts++;
      return;
    }
    this.isLoading = true;
    this.isPreparing = false;
    const { url } = this._router;
    this._actions
      .order(model.toModel(), () => !this._isOver && this._router.url === url)
      .pipe(finalize(() => (this.isLoading = false)))
      .subscribe((outcome) => (this.isPreparing = outcome === 'preparing'));
  }

  /** False when the user has chosen none. */
  private _takeAccounts(model: HistoryPrintAccountNumbersFormMobileViewModel): boolean {
    const products = this.ModelAccount?.ControlsMap.Products;
    if (!this.account) model.Accounts = products?.getValue() ?? [];
    const own = this.ModelAccount?.OwnCompanies ?? [];
    model.isVisired = model.Accounts.some(({ ProductModel }) => !own.includes((ProductModel as ProductBaseModel).clientId));
    if (!model.Accounts.length) products?.markAsTouched();
    return model.Accounts.length > 0;
  }

  private _followPeriod(print: HistoryPrintAccountNumbersFormMobileViewModel): void {
    print
      .valueChanges('AccountNumbersDateRange')
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => this.dateValueChanging());
    this.dateValueChanging();
  }

  /** The order's own period lies where any of the chosen accounts was open. */
  private _limitPeriod(filter: HistoryAccountNumbersFormViewModel, print: HistoryPrintAccountNumbersFormMobileViewModel): void {
    // Other accounts are offered with nothing chosen, of which the choice itself doesn't tell.
    merge(filter.valueChanges('Products'), filter.valueChanges('ShowCloseAcc'))
      .pipe(startWith(null), takeUntil(this._destroyed))
      .subscribe(() => {
        const accounts: SelectProductFormControlItemViewModel[] = this.account ? print.Accounts : (filter.getFormValue('Products') ?? []);
        print.limitPeriod(filter.getPeriodLimits(accounts));
      });
  }
}
