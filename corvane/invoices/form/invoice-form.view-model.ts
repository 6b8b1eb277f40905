/*
 * Holds the state of an invoice or act form: the document's own fields, the customer's requisites,
 * the stamps and the lines of goods, each of the last three in a sub-form. initialize takes the
 * dictionaries, builds the controls and starts listening; after that fromModel, setCustomer and
 * setGoods fill the form and updateModel writes it back to a document. The chosen customer is kept
 * in _customer, which decides, together with the typed INN, which requisites are required or
 * shown. Goods may arrive late, so a requested name waits in _wantedGoods until offerGoods brings
 * the list.
 */
import { takeUntil } from 'rxjs';

import {
  contragentSelectItemFactory,
  contragetAutocompleteFilterFn,
  contragetAutocompleteSortFn,
} from 'corvane/contragent/contragent-select-items';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentUlFormViewModel } from 'corvane/contragent/payee-form/contragent-ul-form.view-model';
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { round } from 'corvane/core/utils/number.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { InvoiceType } from '../archive-documents-filter.model';
import { InvoiceModel } from '../invoice.model';
import { ProductModel } from '../product.model';
import { InvoiceStampsFormViewModel } from './invoice-stamps-form.view-model';
import { ProductFormViewModel } from './product-form.view-model';

export type InvoiceControl = 'DocNumber' | 'DocDate' | 'AccId' | 'CorrFullname' | 'DirectorName' | 'AccountantName';

export interface InvoiceFormData {
  contragents: ContragentModel[];
  ndsTypes: DictionaryNdsTypeModel[];
  accounts: AccountModel[];
}

const customers = [ContragentTypes.FL, ContragentTypes.IP, ContragentTypes.UL];
const isCustomer = ({ CorrType }: ContragentModel) => customers.includes(CorrType);

/** An invoice or an act: the customer and the goods. */
export class InvoiceFormViewModel extends DocumentCreateFormViewModel<InvoiceModel, InvoiceControl> {
  /** The customer's INN and KPP. */
  readonly Requisites = new ContragentUlFormViewModel();
  /**
   * Field initializers run after super() has received docType, so isInvoice can already be read
   * here.
   */
  readonly stampsForm = new InvoiceStampsFormViewModel(this.isInvoice);
  /**
   * The factory reads _data and _goods at the moment a line is created, so lines added later get
   * the current lists. Lines that already exist are updated by offerGoods.
   */
  readonly productsForm = new LinesFormViewModel(
    this,
    'Products',
    () =>
      new ProductFormViewModel(
        this._data.ndsTypes,
        this._goods.flatMap(({ ProductName }) => ProductName ?? []),
      ),
  );

  private _data: InvoiceFormData = { contragents: [], ndsTypes: [], accounts: [] };
  /** What the company has sold before. */
  private _goods: ProductModel[] = [];
  /** The goods from whose page the form was opened, until their data are known. */
  private _wantedGoods?: string;
  private _customer?: ContragentModel;

  constructor(docType: InvoiceType) {
    super(docType, DocumentModules.rozuvoz, () => new InvoiceModel(docType));
    this.ButtonModels = [new ButtonViewModel(DocumentActions.only_save, this.isInvoice ? 'Выставить счёт' : 'Выставить акт', 1)];
  }

  get isInvoice(): boolean {
    return this.DocType === DocumentTypes.invoice;
  }

  /** Private persons and sole proprietors have no KPP. */
  get showCorrCppControl(): boolean {
    // The INN's length covers a name that isn't in the directory: with no known customer, an INN
    // of 12 characters hides the KPP and one of 10 shows it.
    const { CorrType } = this._customer ?? {};
    return CorrType !== ContragentTypes.FL && CorrType !== ContragentTypes.IP && this.Requisites.getFormValue('Inn')?.length !== 12;
  }

  /**
   * Added up anew from the lines at each read. Rounding removes binary drift: 0.1 + 0.2 gives
   * 0.30000000000000004 and becomes 0.3.
   */
  get totalAmount(): number {
    return round(
      this.productsForm.Lines.reduce((sum, { amount }) => sum + amount.total, 0),
      2,
    );
  }

  get totalNds(): number {
    return round(
      this.productsForm.Lines.reduce((sum, { amount }) => sum + amount.vat, 0),
      2,
    );
  }

  /** Whether the first page of the form is valid. */
  get isFirstStepValid(): boolean {
    // The controls are checked one by one instead of through Form, so errors in the product lines
    // or stamps don't hold back the first page.
    return this.Controls.every(({ Control }) => !Control.invalid) && !this.Requisites.Form.invalid;
  }

  override initialize(data: InvoiceFormData): void {
    // Set before super.initialize, because getControls builds the account and customer lists from
    // it. The first product line is added later for the same reason: its factory needs the VAT
    // kinds.
    this._data = { ...data, contragents: data.contragents.filter(isCustomer) };
    super.initialize();
    this.Form.setControl('Requisites', this.Requisites.Form);
    this.Form.setControl('Stamps', this.stampsForm.Form);
    this.productsForm.add();
    this.valueChanges('CorrFullname')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((item: SelectItemModel | null) => this._takeCustomer(item));
    this.Requisites.valueChanges('Inn')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.setShowCorrInnCorrCpp());
  }

  /**
   * An act gets no account or signer fields. The first account is preselected, and with no
   * accounts AccId starts undefined.
   */
  override getControls(): FormControlViewModel[] {
    const { accounts } = this._data;
    const items = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    const signer = { required: false, maxLength: 150 };
    return [
      new TextFormControlViewModel('DocNumber', '', { required: true, label: 'Номер', maxLength: 20 }),
      new DateFormControlViewModel('DocDate', getBankNow, { required: true, label: 'Дата', showClearDateBtn: false }),
      this.getCorrFullNameControl(),
      ...(this.isInvoice
        ? [
            new SelectProductFormControlViewModel('AccId', accounts[0]?.Id, items, { required: true, label: 'Счёт зачисления' }),
            new TextFormControlViewModel('DirectorName', '', { ...signer, label: 'Руководитель' }),
            new TextFormControlViewModel('AccountantName', '', { ...signer, label: 'Главный бухгалтер' }),
          ]
        : []),
    ];
  }

  /**
   * allowInput lets the user enter a name that isn't in the directory. The value is the whole
   * select item, so readers of this field take its Name or RelatedData.
   */
  getCorrFullNameControl(): AutocompleteInputFormControlViewModel {
    return new AutocompleteInputFormControlViewModel('CorrFullname', null, this._getCustomerItems(), {
      label: 'Наименование контрагента',
      placeholder: 'Наименование контрагента или ИНН',
      required: true,
      textarea: true,
      allowInput: true,
      highlightSearch: true,
      enableGroupingOptions: true,
      showTextInsteadRawValue: true,
      resultValue: 'object',
      filterFn: contragetAutocompleteFilterFn,
      sortFn: contragetAutocompleteSortFn,
      setSelectedItemWhenUnfocused: false,
      maxLength: 160,
    });
  }

  /** Offers the counterparties as they are now. Whoever has been chosen stays as they are. */
  offerCustomers(contragents: ContragentModel[]): void {
    // The list is replaced in _data as well, so later lookups by name or id use the same customers
    // as the suggestions.
    this._data.contragents = contragents.filter(isCustomer);
    this.getControl<AutocompleteInputFormControlViewModel>('CorrFullname')?.setItems(this._getCustomerItems());
  }

  /** Chooses the customer from whose page the form was opened. */
  setCustomer(id?: string): void {
    const customer = this._data.contragents.find(({ Id }) => Id === id);
    if (customer) this.setFormValue('CorrFullname', contragentSelectItemFactory(customer, 'Контрагенты'), true, false);
  }

  /** Fills the first line as these goods were sold the last time. */
  setGoods(name?: string): void {
    // The name is stored first, since the goods may not have been loaded. It is cleared only once
    // the line is filled, so offerGoods can try again with a later list. A line that is already
    // filled stops this, so the user's entry isn't overwritten.
    this._wantedGoods = name;
    const goods = name ? this._goods.find(({ ProductName }) => ProductName === name) : undefined;
    if (!goods || this.productsForm.Lines.some(({ isFilled }) => isFilled)) return;
    this.productsForm.fromModels([goods]);
    this._wantedGoods = undefined;
  }

  /** Proposes what the company has sold before. The form is open by then. */
  offerGoods(goods: ProductModel[]): void {
    this._goods = goods;
    const names = goods.flatMap(({ ProductName }) => ProductName ?? []);
    for (const line of this.productsForm.Lines) line.offerNames(names);
    if (this._wantedGoods) this.setGoods(this._wantedGoods);
  }

  /** Keeps the form's own account when the document has none, as an invoice made from an act. */
  override fromModel(document?: InvoiceModel, editMode = false): void {
    if (!document) return;
    super.fromModel(document, editMode);
    const { AccId, AccountantName, CorrCpp: Kpp, CorrFullname = '', CorrInn: Inn, DirectorName, Products } = document;
    // Both name and INN have to match, so a namesake isn't taken. readInn turns "0" into an empty
    // string, and a document without an INN counts as empty too, so those two match.
    const known = this._data.contragents.find((contragent) => contragent.Name === CorrFullname && readInn(contragent) === (Inn ?? ''));
    const item = known ? contragentSelectItemFactory(known, 'Контрагенты') : new SelectItemModel(CorrFullname, CorrFullname);
    this._put('CorrFullname', item);
    // Set after the name, so the match by name and INN has the last word over a choice made from
    // the name alone.
    this._customer = known;
    // The requisites of the document are kept, even if the directory has newer ones.
    this.Requisites.fromModel(Object.assign(new ContragentRequisitesModel(), { Inn, Kpp }), true);
    // Only an edited document brings its number and date; a copy keeps the ones the form already
    // proposes.
    if (editMode) {
      this.ButtonModels = [new ButtonViewModel(DocumentActions.only_save, 'Сохранить изменения', 1)];
      this._put('DocNumber', document.DocNumber);
      this._put('DocDate', document.DocDate);
    }
    if (AccId) this._put('AccId', AccId);
    // An act names no director, so the proposed one stays.
    if (document.isInvoice) this._put('DirectorName', DirectorName ?? '');
    if (AccountantName) this._put('AccountantName', AccountantName);
    this.stampsForm.fromModel(document);
    // A document without lines still gives one empty line to fill in.
    this.productsForm.fromModels(Products.length ? Products : [new ProductModel()]);
  }

  override updateModel(document: InvoiceModel): void {
    document.DocNumber = this.getFormValue('DocNumber');
    document.DocDate = this.getFormValue('DocDate');
    document.CorrFullname = this.getFormValue('CorrFullname')?.Name;
    const { Inn, Kpp } = this.Requisites.toModel();
    document.CorrInn = Inn;
    // Left out here too, so a KPP that doesn't apply isn't written to the document.
    document.CorrCpp = this.showCorrCppControl ? Kpp : undefined;
    document.Products = this.productsForm.toModels();
    this.stampsForm.updateModel(document);
    // The three fields below have no controls in an act.
    if (!this.isInvoice) return;
    document.AccId = this.getFormValue('AccId')?.Id;
    document.DirectorName = this.getFormValue('DirectorName');
    document.AccountantName = this.getFormValue('AccountantName');
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this.Requisites.unsubscribeFromChanges();
    this.stampsForm.unsubscribeFromChanges();
  }

  /**
   * Without a customer both requisites are emptied.
   */
  selectAgent(customer?: ContragentModel): void {
    const requisites = { Inn: readInn(customer), Kpp: customer?.Kpp ?? '' };
    this.Requisites.fromModel(Object.assign(new ContragentRequisitesModel(), requisites), true);
  }

  /** A person needs no INN. A hidden KPP is emptied and doesn't count. */
  setShowCorrInnCorrCpp(): void {
    const isPerson = this._customer?.CorrType === ContragentTypes.FL;
    const { Inn, Kpp } = this.Requisites.ControlsMap;
    // Options are replaced only on a real change. For a private person neither field is required,
    // for a sole proprietor only the INN, and for a company with an INN of 10 characters both.
    for (const [control, required] of [[Inn, !isPerson] as const, [Kpp, !isPerson && this.showCorrCppControl] as const])
      if (control.IsRequired !== required) control.replaceOptions({ required });
    if (!this.showCorrCppControl) Kpp.resetValue();
    Kpp.setDisabled(!this.showCorrCppControl);
  }

  /** A customer from the directory brings their requisites; any other name keeps those in the form. */
  private _takeCustomer(item: SelectItemModel | null): void {
    // An item picked from the list carries its ContragentModel; typed text is looked up by name.
    const customer = item?.RelatedData instanceof ContragentModel ? item.RelatedData : this._findNamed(item?.Name);
    const hadCustomer = Boolean(this._customer);
    // Assigned before the requisites change, because the handler of the INN reads it.
    this._customer = customer;
    // The requisites are rewritten in three cases: a customer was found, the field was emptied, or
    // the previous name belonged to a known customer whose requisites no longer apply. A typed
    // name that follows another unknown name leaves them alone.
    if (customer || !item || hadCustomer) this.selectAgent(customer);
    this.setShowCorrInnCorrCpp();
  }

  /** The customer whose name has been typed out. An INN in the form may be that of a namesake. */
  private _findNamed(name?: string): ContragentModel | undefined {
    // Retyping the current customer's name keeps them, even when the directory has a namesake.
    if (this._customer?.Name === name) return this._customer;
    if (this.Requisites.getFormValue('Inn')) return undefined;
    // Exactly one match counts: two customers with the same name give undefined, as the name can't
    // tell them apart.
    const [found, ...others] = this._data.contragents.filter(({ Name }) => Name === name);
    return others.length ? undefined : found;
  }

  private _getCustomerItems(): SelectItemModel[] {
    return this._data.contragents.map((contragent) => contragentSelectItemFactory(contragent, 'Контрагенты'));
  }

  private _put(name: InvoiceControl, value: unknown): void {
    this.setFormValue(name, value, true, false);
  }
}

/** In the directory, "0" stands for an unknown INN. */
function readInn(customer?: ContragentModel): string {
  return customer && customer.Inn !== '0' ? customer.Inn : '';
}
