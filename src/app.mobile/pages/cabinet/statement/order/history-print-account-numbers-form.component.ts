import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, merge, startWith, Subject, takeUntil } from 'rxjs';

import { ScrollAndFocusToFirstInvalidFieldDirective } from 'corvane/core/forms/scroll-to-control/scroll-and-focus-to-first-invalid-field.directive';
import { Reading } from 'corvane/core/http-requests/reading';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { HistoryAccountNumbersFormViewModel } from 'corvane/statement/account-numbers/history-account-numbers-form.view-model';
import { HistoryPrintAccountNumbersFormManagerService } from 'corvane/statement/account-numbers/history-print-account-numbers-form-manager.service';
import { HistoryPrintAccountNumbersFormMobileViewModel } from 'corvane/statement/account-numbers/history-print-account-numbers-form-mobile.view-model';
import { HistoryPrintAccountStatementsActionService } from 'corvane/statement/requested/history-print-account-statements-action.service';
import { FormatTilesComponent, PrintTile } from './format-tiles.component';

const tiles: PrintTile[] = [
  { id: 0, name: 'PDF', value: PrintTypes.Pdf },
  { id: 1, name: 'DOC', value: PrintTypes.Docx },
  { id: 2, name: 'XLSX', value: PrintTypes.Xlsx },
  { id: 3, name: '1C', value: PrintTypes.OneC },
  { id: 4, name: 'SWIFT', value: PrintTypes.Swift },
];
/** What the bank makes for more than a quarter. */
const longPeriodTiles: PrintTile[] = [
  { id: 0, name: 'PDF', value: PrintTypes.Pdf },
  { id: 1, name: 'XLSX', value: PrintTypes.Xlsx },
  { id: 2, name: '1C', value: PrintTypes.OneC },
];

/** Orders the statement of some accounts and hands over its file; that of a long period comes later. */
@Component({
  selector: 'history-print-account-numbers-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomHintComponent,
    DateRangePickerFormControlComponent,
    FormatTilesComponent,
    LoadStateComponent,
    MultiselectProductFormControlComponent,
    RadioButtonFormControlMobileComponent,
    ScrollAndFocusToFirstInvalidFieldDirective,
    SwitchToggleFormControlMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './history-print-account-numbers-form.component.html',
  styleUrl: './history-print-account-numbers-form.component.scss',
})
export class HistoryPrintAccountNumbersFormComponent implements OnInit, OnDestroy {
  /** The order is of this one alone. */
  @Input() account?: AccountModel;
  @Input() isCardMode = false;
  /** The user wants to see what has been ordered before. */
  @Output() readonly showHistory = new EventEmitter<void>();

  readonly reading = new Reading(() => this._manager.prepare(this.account), {
    isFixed: true,
    show: ({ filter, print }) => {
      this._followPeriod(print);
      this._limitPeriod(filter, print);
    },
  });
  printTypes = tiles;
  selectedPrintType = tiles[0];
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
    private readonly _router: Router,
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
    this.printTypes = this.Model?.OverQuarter ? longPeriodTiles : tiles;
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

  goToSelfInkassList(): void {
    void this._router.navigateByUrl('/cabinet/statement/self-collection');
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

  /** The order's own period lies where all chosen accounts were open. */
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
