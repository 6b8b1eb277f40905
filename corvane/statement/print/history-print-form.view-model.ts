/*
 * Builds and reads the form that orders a statement, in two shapes chosen by the type: a checkbox
 * for each account, or one account from a list with an optional card. `initialize` stores its
 * arguments, has the controls made, fills in the accounts and then starts listening. From then on
 * a change of the chosen accounts moves the earliest day of the period and, with checkboxes,
 * updates 'AllSelected'. `fromModel` copies a model's choice into the controls, and `updateModel`
 * copies the controls back into a model.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { takeUntil } from 'rxjs';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { Defaults, PeriodPreset } from 'corvane/form-controls/components/date-range/defaults';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { PrintMods, PrintStatementsTypeEnum, PrintTypes, SignFormats } from 'corvane/history/statements/print-types';
import { StatementDepthConditionsModel } from 'corvane/history/statements/statement-depth-conditions.model';
import type { CardModel } from 'corvane/products/core/models/card.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';

export type PrintFormControls =
  'Accounts' | 'AllSelected' | 'Cards' | 'DateRange' | 'PrintMode' | 'PrintSign' | 'PrintSignFormat' | 'PrintType' | 'Products';

/** An account with its checkbox. */
interface OfferedProduct {
  product: ProductListItemViewModel;
  control: CheckboxFormControlViewModel;
}

/** The form that orders a statement as a file, for some accounts or for one card account. */
export class HistoryPrintFormViewModel extends FormBaseViewModel<HistoryPrintModel, PrintFormControls> {
  Type?: PrintStatementsTypeEnum;
  Products: OfferedProduct[] = [];
  RawProducts: ProductListItemViewModel[] = [];
  Cards: CardModel[] = [];
  CompanyName?: string;
  ShowMode = true;
  /** Off, as the bank no longer signs statements. */
  ShowSign = false;
  ShowSignFormat = false;
  stmntDepthConditions = new StatementDepthConditionsModel();

  /**
   * Holds the account checkboxes under names such as `Product_7`, apart from the controls that
   * `getControls` returns, so one subscription sees a tick in any of them. The Ids must differ,
   * because `setControl` replaces an earlier control of the same name.
   */
  protected readonly productsGroup = new FormGroup<Record<string, FormControl<unknown>>>({});

  constructor() {
    super(() => new HistoryPrintModel());
  }

  /** Periods relative to today. */
  get Defaults(): PeriodPreset[] {
    const { half_year, last_half_year, last_month, last_quarter, last_year, month, quarter, year } = Defaults;
    return [month, quarter, half_year, year, last_month, last_quarter, last_half_year, last_year];
  }

  override initialize(
    products: ProductListItemViewModel[] = [],
    companyName?: string,
    type?: PrintStatementsTypeEnum,
    cards: CardModel[] = [],
    selected = false,
    stmntDepthConditions = new StatementDepthConditionsModel(),
  ): void {
    // `getControls` and `getProductControls` read the type, the cards and the depth conditions, so
    // these fields are filled before the base class sets up the form. The calls after it need the
    // controls, and `followProducts` comes last so that the initial ticks don't run its handlers.
    this.Type = type;
    this.Cards = cards;
    this.RawProducts = products;
    this.stmntDepthConditions = stmntDepthConditions;
    this.ShowMode = type === PrintStatementsTypeEnum.AccNumbers;
    super.initialize();
    this.CompanyName = companyName;
    this.setProducts(products, selected);
    this.updateDateRangeMinDate();
    this.followProducts();
  }

  override getControls(): FormControlViewModel[] {
    const { filterDateRanges, MaxDepth } = this.stmntDepthConditions;
    const modes = [
      { label: 'Выписка', model: PrintMods.OnlyStmnt },
      { label: 'Документы', model: PrintMods.OnlyLines },
      { label: 'Выписка с документами', model: PrintMods.WithLines },
    ];
    return [
      new HiddenFormControlViewModel('PrintType', PrintTypes.Pdf),
      new RadioButtonFormControlViewModel('PrintMode', PrintMods.OnlyStmnt, RadioButtonItemViewModel.initWithTypedObject(modes)),
      new RadioButtonFormControlViewModel('PrintSign', false, [
        new RadioButtonItemViewModel('Без', false),
        new RadioButtonItemViewModel('С подписью', true),
      ]),
      new RadioButtonFormControlViewModel('PrintSignFormat', SignFormats.Binary, [
        new RadioButtonItemViewModel('Бинарный', SignFormats.Binary),
        new RadioButtonItemViewModel('Кодированный в BASE64', SignFormats.Base64),
      ]),
      new DateRangeFormControlViewModel('DateRange', () => DateRangeModel.getLastMonth(), {
        label: 'Период',
        required: true,
        modalMode: true,
        maxDate: getBankNow,
        maxPeriodLength: MaxDepth,
        // Takes month, quarter, half_year and year, the first four that `Defaults` returns, so the
        // order there matters. `filterDateRanges` is called without its object and has to work
        // unbound.
        preDefinedRanges: () => this.Defaults.slice(0, 4).filter(filterDateRanges),
      }),
      ...this.getProductControls(),
    ];
  }

  /** Selects the accounts of the model. */
  override fromModel(model?: HistoryPrintModel): void {
    if (!model) return;
    // Each checkbox is set to true or false, so ticks made by `initialize` for accounts outside
    // the model are cleared. For the Cards type `Products` is empty and the loop does nothing.
    for (const { control, product } of this.Products) control.setValue(model.Products.some(({ Id }) => Id === product.Id));
    if (model.CardId) this.setFormValue('Cards', String(model.CardId));
  }

  override updateModel(model: HistoryPrintModel): void {
    model.PrintType = this.getFormValue('PrintType');
    model.PrintMode = this.getFormValue('PrintMode');
    model.Sign = this.getFormValue('PrintSign');
    model.SignFormat = this.getFormValue('PrintSignFormat');
    if (this.Type) model.Type = this.Type;
    // A period with one end missing becomes a single day: with only From = 3 May the model gets 3
    // May to 3 May. An empty control gives a range with neither end.
    const { From, To }: DateRangeModel = this.getFormValue('DateRange') ?? {};
    model.DateRange = new DateRangeModel({ from: From ?? To, to: To ?? From });
    model.Products = this.getChosenProducts();
    // The card list is keyed by strings, so both sides are compared as strings. With no card
    // chosen nothing matches, and CardId becomes undefined even if the model had one.
    if (this.Type === PrintStatementsTypeEnum.Cards)
      model.CardId = this.Cards.find(({ Id }) => String(Id) === String(this.getFormValue('Cards')))?.Id;
  }

  setAllSelected(value: boolean): void {
    // This has to stay silent for the listener in `followProducts` that copies 'AllSelected' to
    // each account. With accounts 1 and 2 ticked, unticking 2 sets false here, and a notified
    // listener would then untick 1 too.
    this.setFormValue('AllSelected', value, false);
  }

  /** The period can't begin before the first of the accounts was opened. */
  updateDateRangeMinDate(): void {
    const period = this.getControl<DateRangeFormControlViewModel>('DateRange');
    if (!period) return;
    const offered = this.RawProducts.map(({ Model }) => Model);
    // The offered accounts are the fallback when none is chosen or none of the chosen has an
    // opening date. If accounts opened on 5 March 2020 and 1 June 2021 are chosen, the limit is 5
    // March 2020.
    const [earliest] = [this.getChosenProducts(), offered].map(findFirstOpening).filter(Boolean);
    period.setOptions({ minDate: earliest ?? null });
  }

  protected getProductControls(): FormControlViewModel[] {
    if (this.Type !== PrintStatementsTypeEnum.Cards)
      return [new CheckboxFormControlViewModel('AllSelected', false, { label: 'Все счета' })];
    const cards = this.Cards.map(({ Id, Title }) => new SelectItemModel(String(Id), Title));
    return [
      new SelectFormControlViewModel('Accounts', null, [], { label: 'Счёт' }),
      new SelectFormControlViewModel('Cards', null, cards, { label: 'Карта', isAllowClear: true }),
    ];
  }

  protected setProducts(products: ProductListItemViewModel[], selected: boolean): void {
    if (this.Type === PrintStatementsTypeEnum.Cards) {
      // `selected` has no effect here, as one account is picked from a list: the first, or none if
      // there are no accounts. The item key is the product's own Id, because `getChosenProducts`
      // compares it with `===`.
      const accounts = this.getControl<SelectFormControlViewModel>('Accounts');
      accounts?.setItems(products.map(({ Id, Model }) => new SelectItemModel(Id, Model.Info)));
      if (products.length) accounts?.setValue(products[0].Id);
      return;
    }
    this.Products = products.map((product) => {
      const control = new CheckboxFormControlViewModel(`Product_${product.Id}`, selected, { label: product.Title });
      this.productsGroup.setControl(control.Name, control.Control);
      return { product, control };
    });
    this.setAllSelected(selected && products.length > 0);
  }

  protected getChosenProducts(): ProductBaseModel[] {
    if (this.Type === PrintStatementsTypeEnum.Cards)
      return this.RawProducts.filter(({ Id }) => Id === this.getFormValue('Accounts')).map(({ Model }) => Model);
    return this.Products.filter(({ control }) => control.getValue()).map(({ product }) => product.Model);
  }

  private followProducts(): void {
    const end = takeUntil<unknown>(this.takeUntil$);
    // Ticking 'AllSelected' over two unticked accounts sets the first, whereupon the group
    // listener below finds the second unticked and puts 'AllSelected' back to false; after the
    // second it is true again. The loop works with the value it received, so the accounts don't
    // see this flicker. The Cards type has no such control, and `?.` skips it.
    this.getControl('AllSelected')
      ?.ValueChanges.pipe(end)
      .subscribe((isTicked) => this.Products.forEach(({ control }) => control.setValue(Boolean(isTicked))));
    this.productsGroup.valueChanges.pipe(end).subscribe(() => {
      this.setAllSelected(this.Products.every(({ control }) => control.getValue()));
      this.updateDateRangeMinDate();
    });
    for (const name of ['Accounts', 'Products'] as const)
      this.getControl(name)
        ?.ValueChanges.pipe(end)
        .subscribe(() => this.updateDateRangeMinDate());
  }
}

function findFirstOpening(products: ProductBaseModel[]): Date | undefined {
  // Accounts without an opening date add nothing to the list. For an empty list `Math.min` would
  // give Infinity and so an invalid Date, hence undefined.
  const days = products.flatMap(({ OpenDate }) => OpenDate?.getTime() ?? []);
  return days.length ? new Date(Math.min(...days)) : undefined;
}
