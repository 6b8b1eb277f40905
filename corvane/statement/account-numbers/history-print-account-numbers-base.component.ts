import { Directive, Input } from '@angular/core';
import { Router } from '@angular/router';
import { finalize, merge, startWith, Subscription } from 'rxjs';

import { FormKeeper } from 'corvane/core/application/back/form-keeper';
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

/** Orders the statement of some accounts and gives the user its file. For a long period the bank prepares the file later. */
@Directive()
export class HistoryPrintAccountNumbersBaseComponent extends FormKeeper<HistoryPrintAccountNumbersFormMobileViewModel> {
  /** When set, the statement covers only this account. */
  @Input() account?: AccountModel;
  @Input() isCardMode = false;

  readonly reading = new Reading(() => this._manager.prepare(this.account), {
    isFixed: true,
    show: (form) => this.open(() => form),
  });
  printTypes = printTiles;
  selectedPrintType = printTiles[0];
  /** Counts the attempts to send the form while it was incomplete. */
  attempts = 0;

  readonly submitBtn = new ButtonViewModel('print', 'Получить выписку', 0);
  readonly maxPeriodHint = 'Выписку больше чем за квартал банк подготовит позже — она появится в истории';
  readonly hint =
    '«Обороты за день» - операции будут группироваться по дням, в которых были обороты в выбранном периоде. «Остатки на начало/конец дня» - в дополнение к «Оборотам за день» будут добавлены остатки в выбранном периоде. «Нулевые обороты» - в дополнение к «Оборотам за день» будут добавлены дни выбранного периода, в которых обороты отсутствовали.';

  constructor(
    private readonly _manager: HistoryPrintAccountNumbersFormManagerService,
    private readonly _actions: HistoryPrintAccountStatementsActionService,
    protected readonly _router: Router,
  ) {
    super();
  }

  get ModelAccount(): HistoryAccountNumbersFormViewModel | undefined {
    return this.Model?.Filter;
  }

  get isLoading(): boolean {
    return !!this.Model?.isUnderWay;
  }

  override begin(): void {
    if (!this.resume()) this.reading.readAnew();
  }

  /** Long periods allow other formats, so the selection is matched with the tiles that are offered now. */
  dateValueChanging(): void {
    this.printTypes = this.Model?.OverQuarter ? longPeriodTiles : printTiles;
    const format = this.Model?.getFormValue('PrintType');
    this.selectPrintType(this.printTypes.find(({ value }) => value === format) ?? this.printTypes[0]);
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
    model.isUnderWay = true;
    this._actions
      .order(model.toModel(), () => this._drafts.isSeen(model))
      .pipe(finalize(() => (model.isUnderWay = false)))
      .subscribe((outcome) => {
        if (outcome === 'refused') return;
        // The form stays filled in for the next order.
        if (this._drafts.isSeen(model)) model.markAsUsed();
        else this._drafts.end(model);
      });
  }

  protected override follow(form: HistoryPrintAccountNumbersFormMobileViewModel): Subscription {
    const following = form.valueChanges('AccountNumbersDateRange').subscribe(() => this.dateValueChanging());
    this.dateValueChanging();
    if (form.Filter) following.add(this._limitPeriod(form.Filter, form));
    return following;
  }

  /** Copies the chosen accounts to the order; false when there are none. */
  private _takeAccounts(model: HistoryPrintAccountNumbersFormMobileViewModel): boolean {
    const products = this.ModelAccount?.ControlsMap.Products;
    if (!this.account) model.Accounts = products?.getValue() ?? [];
    const own = this.ModelAccount?.OwnCompanies ?? [];
    model.isVisired = model.Accounts.some(({ ProductModel }) => !own.includes((ProductModel as ProductBaseModel).clientId));
    if (!model.Accounts.length) products?.markAsTouched();
    return model.Accounts.length > 0;
  }

  /** Limits the period to the time in which at least one of the chosen accounts was open. */
  private _limitPeriod(filter: HistoryAccountNumbersFormViewModel, print: HistoryPrintAccountNumbersFormMobileViewModel): Subscription {
    // Switching to the closed accounts empties the choice without an event from `Products`.
    return merge(filter.valueChanges('Products'), filter.valueChanges('ShowCloseAcc'))
      .pipe(startWith(null))
      .subscribe(() => {
        const accounts: SelectProductFormControlItemViewModel[] = this.account ? print.Accounts : (filter.getFormValue('Products') ?? []);
        print.limitPeriod(filter.getPeriodLimits(accounts));
      });
  }
}
