/*
 * Keeps the kind of banknote or coin, their number and their sum in step within one line of an
 * order. A change of the kind or the number writes the sum, and a change of the sum writes the
 * number, or clears it when the sum doesn't divide evenly. After a recalculation total$ sends the
 * line's sum to whoever adds up the lines. The model gets the finished values through updateModel,
 * while fromModel restores a line from its kind and number.
 */
import { filter, merge, Subject, takeUntil } from 'rxjs';

import { NominalModel } from 'corvane/claims/cash-order/data/nominal.model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { NominalDictionaryModel } from 'corvane/dictionary/nominal-dictionary.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** A number of banknotes or coins of one kind. A change of their number also changes their sum, and the other way round. */
export class ChooseNominalFormViewModel extends FormBaseViewModel<NominalModel, 'Nominal' | 'Count' | 'Amount'> {
  /**
   * A plain Subject doesn't replay, so a listener that subscribes late has to read Total for the
   * current sum.
   */
  readonly total$ = new Subject<number>();

  /**
   * The function is assigned after super() returns, so it can't be used while the base constructor
   * runs. getControls calls it for the items when it builds the select.
   */
  constructor(private readonly _getItemListOfNominal: () => SelectItemModel[]) {
    super(() => new NominalModel());
  }

  get Total(): number {
    return this.getFormValue('Amount') ?? 0;
  }

  /** The value of one banknote; 0 until one is chosen. */
  get Denomination(): number {
    const chosen: SelectItemModel | null = this.getFormValue('Nominal');
    return parseNumber((chosen?.RelatedData as NominalDictionaryModel | undefined)?.denominations);
  }

  override getControls(): FormControlViewModel[] {
    const options = { required: true, showFastButton: false, maxLength: 15 };
    return [
      new SelectFormControlViewModel('Nominal', undefined, this._getItemListOfNominal(), {
        required: true,
        resultValue: 'object',
        label: 'Номинал',
      }),
      new AmountFormControlViewModel('Count', undefined, { ...options, label: 'Количество, шт.', fractionSize: 0, minValue: 1 }),
      new AmountFormControlViewModel('Amount', undefined, {
        ...options,
        label: 'Сумма',
        currency: 'RUB',
        // Compares in whole kopecks, because 0.3 % 0.1 isn't 0 in floating point, while 30 % 10
        // is. Until a kind is chosen the value is 0 and the check passes.
        customValidators: ({ value }) => {
          const inKopecks = (sum: number) => Math.round(sum * 100);
          const rest = this.Denomination && inKopecks(parseNumber(value)) % inKopecks(this.Denomination);
          return rest ? { multiple: { message: 'Сумма должна быть кратна номиналу' } } : null;
        },
      }),
    ];
  }

  override initialize(): void {
    super.initialize();
    const { Amount, Count, Nominal } = this.ControlsMap;
    merge(Nominal.ValueChanges, Count.ValueChanges)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        const count = Count.CurrentValue;
        // Without a kind the value is 0, and multiplying by it would wipe out a sum that was typed
        // first.
        if (!this.Denomination || count === null) return;
        // Rounding removes floating-point tails: 3 * 0.1 gives 0.30000000000000004, which becomes
        // 0.3.
        Amount.setValue(round(count * this.Denomination, 2), false, false);
        this.total$.next(this.Total);
      });
    // The sum may have been typed first, or checked against another kind.
    Nominal.ValueChanges.pipe(
      filter(() => Count.CurrentValue === null),
      takeUntil(this.takeUntil$),
    ).subscribe(() => Amount.setValue(Amount.CurrentValue, true, false));
    Amount.ValueChanges.pipe(takeUntil(this.takeUntil$)).subscribe((amount) => {
      // With a kind of 1000, a sum of 5000 gives 5, while 5500 gives 5.5 and clears the number.
      // Without a kind the result is 0 and the number stays as it was.
      const count = this.Denomination && amount / this.Denomination;
      if (count) Count.setValue(Number.isInteger(round(count, 6)) ? count : null, false, false);
      this.total$.next(this.Total);
    });
  }

  /** Offers only banknotes that no other line has chosen. */
  updateItems(items: SelectItemModel[]): void {
    (this.ControlsMap.Nominal as SelectFormControlViewModel).ListItems = items;
  }

  override fromModel(nominal?: NominalModel): void {
    if (!nominal) return;
    const items = (this.ControlsMap.Nominal as SelectFormControlViewModel).ListItems;
    // Both sides are parsed, so the value matches whether it is stored as text or as a number. The
    // first item with that value wins, and no match leaves the kind empty.
    const item = items.find(({ RelatedData }) => parseNumber(RelatedData.denominations) === parseNumber(nominal.Denomination));
    this.setFormValue('Nominal', item ?? null, true, false);
    this.setFormValue('Count', parseNumber(nominal.Count) || null, true, false);
  }

  /**
   * A line without a kind is written with a Denomination of 0 and without Value and
   * denominationId.
   */
  override updateModel(nominal: NominalModel): void {
    const kind = (this.getFormValue('Nominal') as SelectItemModel | null)?.RelatedData as NominalDictionaryModel | undefined;
    nominal.Count = this.getFormValue('Count') ?? 0;
    nominal.Denomination = this.Denomination;
    nominal.Total = this.Total;
    nominal.Value = kind?.value;
    nominal.denominationId = kind?.id;
  }
}
