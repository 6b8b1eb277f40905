/*
 * Holds one line of goods: name, price, count, unit and VAT. The lists of VAT kinds and names come
 * in through the constructor, initialize ties the rate field to the chosen kind, and fromModel and
 * updateModel move the values. The amount is derived on request from the current values through
 * getLineAmount, and the invoice form adds these amounts up to its totals.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { getLineAmount, isIndividualVat, LineAmount } from '../line-amount';
import { ProductModel } from '../product.model';

type ProductControl = 'ProductName' | 'Price' | 'Count' | 'UnitOfMeasure' | 'NdsTypeId' | 'IndividualNds';

/** One line of an invoice or an act. */
export class ProductFormViewModel extends FormBaseViewModel<ProductModel, ProductControl> {
  constructor(
    private readonly _ndsTypes: DictionaryNdsTypeModel[],
    /** What the company has sold before. */
    private readonly _names: string[],
  ) {
    // Both lists are assigned only after super() returns, and getControls reads them, so
    // initialize has to run later than this call.
    super(() => new ProductModel());
  }

  /** The kind of VAT leaves the rate to the user. */
  get showIndividualNdsControl(): boolean {
    return isIndividualVat(this._kind);
  }

  /**
   * Nothing is cached: each read builds a model from the fields and calculates again, so a changed
   * price or count shows at once.
   */
  get amount(): LineAmount {
    return getLineAmount(this.toModel(), this._kind);
  }

  private get _kind(): DictionaryNdsTypeModel | undefined {
    const id = this.getFormValue('NdsTypeId');
    return this._ndsTypes.find(({ Id }) => Id === id);
  }

  /**
   * The count takes three decimals and starts at 1; its minimum of 0.001 is the smallest step
   * those decimals allow. IndividualNds takes whole numbers up to 99 and starts disabled, because
   * no VAT kind is chosen yet.
   */
  override getControls(): FormControlViewModel[] {
    const amount = { required: true, showFastButton: false };
    return [
      new AutocompleteInputFormControlViewModel(
        'ProductName',
        '',
        this._names.map((name) => new SelectItemModel(name, name)),
        { required: true, label: 'Работа, услуга или товар', allowInput: true, maxLength: 255 },
      ),
      new AmountFormControlViewModel('Price', null, { ...amount, label: 'Цена', currency: 'RUB', minValue: 0.01 }),
      new AmountFormControlViewModel('Count', 1, {
        ...amount,
        label: 'Количество',
        fractionSize: 3,
        autoFractionZero: false,
        minValue: 0.001,
      }),
      new TextFormControlViewModel('UnitOfMeasure', 'шт.', { required: true, label: 'Единица', maxLength: 20 }),
      new SelectFormControlViewModel(
        'NdsTypeId',
        null,
        this._ndsTypes.map(({ Caption = '', Id }) => new SelectItemModel(Id, Caption)),
        { required: true, label: 'НДС' },
      ),
      new AmountFormControlViewModel('IndividualNds', null, {
        ...amount,
        disabled: true,
        label: 'Ставка НДС, %',
        fractionSize: 0,
        maxValue: 99,
      }),
    ];
  }

  /**
   * Serves lines created before the names were known; newer ones get them through the constructor.
   */
  offerNames(names: string[]): void {
    this.getControl<AutocompleteInputFormControlViewModel>('ProductName')?.setItems(names.map((name) => new SelectItemModel(name, name)));
  }

  override initialize(): void {
    super.initialize();
    // A disabled control doesn't take part in validation, so the required rate can't block a line
    // whose VAT kind leaves no choice of rate.
    this.valueChanges('NdsTypeId').subscribe(() => this.ControlsMap.IndividualNds.setDisabled(!this.showIndividualNdsControl));
  }

  override fromModel(line: ProductModel): void {
    this.setFormValue('ProductName', line.ProductName ?? '', true, false);
    this.setFormValue('Price', line.Price, true, false);
    this.setFormValue('Count', line.Count ?? 1, true, false);
    this.setFormValue('UnitOfMeasure', line.UnitOfMeasure ?? '', true, false);
    this.setFormValue('NdsTypeId', line.NdsTypeId, true, false);
    this.setFormValue('IndividualNds', line.IndividualBid, true, false);
  }

  override updateModel(line: ProductModel): void {
    line.ProductName = this.getFormValue('ProductName')?.trim();
    // A null from an empty amount field is stored as undefined.
    line.Price = this.getFormValue('Price') ?? undefined;
    line.Count = this.getFormValue('Count') ?? undefined;
    line.UnitOfMeasure = this.getFormValue('UnitOfMeasure');
    line.NdsTypeId = this.getFormValue('NdsTypeId') ?? undefined;
    // A rate left over from another kind isn't passed on.
    if (this.showIndividualNdsControl) line.IndividualBid = this.getFormValue('IndividualNds') ?? undefined;
    // Comes last, because it is calculated from the values written above.
    line.Amount = getLineAmount(line).total;
  }
}
