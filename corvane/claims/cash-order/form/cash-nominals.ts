import { takeUntil } from 'rxjs';

import { NominalDto, NominalModel } from 'corvane/claims/cash-order/data/nominal.model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { round } from 'corvane/core/utils/number.utils';
import { NominalDictionaryModel } from 'corvane/dictionary/nominal-dictionary.model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { ChooseNominalFormViewModel } from './choose-nominal-form.view-model';

/** The banknotes and coins of an order, with one line for each kind. */
export class CashNominals {
  nominalDictionaryList: NominalDictionaryModel[] = [];
  readonly nominalFroms: LinesFormViewModel<ChooseNominalFormViewModel>;
  disableAddNominalButton = false;
  /** The sum of all lines. */
  denominationAmount = 0;
  /** The sum of the lines differs from the sum of the order. */
  isDenominationInCorrectAmmounts = false;

  private _items: SelectItemModel[] = [];

  constructor(
    owner: FormBaseViewModel,
    /** Yields null if the order has no sum besides that of the banknotes. */
    private readonly _getAmount: () => number | null,
    private readonly _isStopped: () => boolean = () => false,
  ) {
    this.nominalFroms = new LinesFormViewModel<ChooseNominalFormViewModel>(
      owner,
      'Nominals',
      () => new ChooseNominalFormViewModel(() => this.getItemListOfNominal()),
    );
  }

  /** Only possible in a stored order, as the form doesn't offer a banknote twice. */
  get hasDuplicates(): boolean {
    const chosen = this._getChosen();
    return new Set(chosen).size < chosen.length;
  }

  setDictionary(list: NominalDictionaryModel[]): void {
    this.nominalDictionaryList = list;
    this._items = list.map((nominal) => new SelectItemModel(nominal.id, nominal.Name ?? '', undefined, undefined, nominal));
  }

  /** The banknotes that no other line has chosen. */
  getItemListOfNominal(line?: ChooseNominalFormViewModel): SelectItemModel[] {
    const own = (line?.getFormValue('Nominal') as SelectItemModel | null | undefined)?.Value;
    const taken = this._getChosen();
    return this._items.filter(({ Value }) => Value === own || !taken.includes(Value));
  }

  addNominalForm(nominal?: NominalDto): void {
    const line = this.nominalFroms.add();
    if (nominal) {
      // All banknotes are offered here, as a stored order may contain one twice, and the user has to see that.
      line.updateItems(this._items);
      line.fromModel(new NominalModel(nominal));
    }
    const end = takeUntil(line.takeUntil$);
    line
      .valueChanges('Nominal')
      .pipe(end)
      .subscribe(() => this._renewItems());
    line.total$.pipe(end).subscribe(() => this.checkDenominationAmounts());
    this._afterChange();
  }

  removeNominalForm(index?: number): void {
    if (index === undefined) this.nominalFroms.clear();
    else this.nominalFroms.removeAt(index);
    this._afterChange();
  }

  fromDtos(nominals: NominalDto[]): void {
    this.nominalFroms.clear();
    for (const nominal of nominals) this.addNominalForm(nominal);
  }

  toDtos(): NominalDto[] {
    return this.nominalFroms.toModels().map((nominal) => nominal.toDto());
  }

  calculateDenomination(): number {
    return round(
      this.nominalFroms.Lines.reduce((sum, { Total }) => sum + Total, 0),
      2,
    );
  }

  /** Not compared while the lines are empty. */
  checkDenominationAmounts(): void {
    this.denominationAmount = this.calculateDenomination();
    const amount = this._getAmount();
    if (this.denominationAmount && amount !== null) this.isDenominationInCorrectAmmounts = amount !== this.denominationAmount;
  }

  checkAddButtonActivity(): void {
    const { length } = this.nominalFroms.Lines;
    this.disableAddNominalButton = !length || this._isStopped() || length >= this.nominalDictionaryList.length;
  }

  private _getChosen(): unknown[] {
    return this.nominalFroms.getFormValues('Nominal').flatMap((item: SelectItemModel | null) => item?.Value ?? []);
  }

  private _renewItems(): void {
    for (const line of this.nominalFroms.Lines) line.updateItems(this.getItemListOfNominal(line));
  }

  private _afterChange(): void {
    this._renewItems();
    this.checkAddButtonActivity();
    this.checkDenominationAmounts();
  }
}
