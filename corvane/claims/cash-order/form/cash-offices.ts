import { distinctUntilChanged, map, Observable, Subject } from 'rxjs';

import { AtmModel } from 'corvane/atm/atm.model';
import { ProductOfficeModel } from 'corvane/atm/product-office.model';
import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { OfficeFormControlViewModel, toOfficeItem } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The choice of an office. Its list depends on the account and the city; after a failure the user can load it again. */
export class CashOfficeFormControlViewModel extends OfficeFormControlViewModel {
  readonly onRetry = new Subject<void>();

  override retry(): void {
    this.onRetry.next();
  }
}

/** The city and the office where the company withdraws cash or pays it in. */
export class CashOffices {
  readonly City = new SelectFormControlViewModel('City', undefined, [], {
    label: 'Населенный пункт',
    required: false,
    floatLabelMode: true,
  });
  readonly AccBranchId: CashOfficeFormControlViewModel;
  /** The code of the chosen office. */
  readonly accBranchId$: Observable<string | undefined>;

  atms: AtmModel[] = [];
  /** The kinds of offices that offer the services for this claim. */
  officeAvailability: ProductOfficeModel[] = [];
  /** The office of the document with which the form was opened. */
  branchCode?: string;
  /** The office to which the chosen account belongs. */
  operDepCode?: string;
  isAccBusinessCenter = false;
  isAccVup = false;
  /** The chosen account can't be used for this kind of claim. */
  isElectronicCheckbookStopped = false;
  isInitializeModelWithHistory = false;
  /** The user has chosen another account than that of the document, so the document's office no longer counts. */
  isAccIdHasBeenChanged = false;

  /** The office that the form has chosen by itself; the next list may replace it. */
  private _proposal?: SelectItemModel['Value'];

  constructor(options: FormControlOptions) {
    this.AccBranchId = new CashOfficeFormControlViewModel('AccBranchId', undefined, { ...options, required: true, floatLabelMode: true });
    this.accBranchId$ = this.AccBranchId.ValueChanges.pipe(
      map((item: SelectItemModel | null) => item?.Value),
      distinctUntilChanged(),
    );
  }

  get banksItems(): SelectItemModel[] {
    return this.AccBranchId.ListItems;
  }

  /** The chosen office. */
  get office(): AtmModel | undefined {
    return this.atms.find(({ AbsCode }) => isSame(AbsCode, this.AccBranchId.CurrentValue?.Value));
  }

  /** The codes of the services by which the directory is searched, joined by commas. */
  get services(): string {
    return [...new Set(this.officeAvailability.flatMap(({ Services }) => Services))].join(',');
  }

  setAvailability(offices: ProductOfficeModel[], kind: CashTransactionsTypes): void {
    this.officeAvailability = offices.filter(({ Code }) => Number(Code) === kind);
  }

  /** Called when the account changes: the next list may replace the chosen office. */
  forgetChoice(): void {
    this._proposal = this.AccBranchId.CurrentValue?.Value;
  }

  /** Keeps the user's choice as long as the new list contains it. */
  setAtms(atms?: AtmModel[] | null): void {
    this.AccBranchId.Loading = false;
    const cities = this.City.ListItems.map(({ Value }) => Value);
    this.atms = (atms ?? []).filter((atm) => this._isSuitable(atm) && cities.includes(atm.City));
    this.AccBranchId.ListItems = this.atms.map(toOfficeItem);
    const chosen = this._findChosen();
    const choice = this.City.CurrentValue ? (chosen ?? this._findDefault()) : undefined;
    if (!chosen) this._proposal = choice?.Value;
    this.AccBranchId.setValue(choice ?? null, true, false);
    const isLocked = !this.City.CurrentValue || this.isElectronicCheckbookStopped || this.banksItems.length === 1;
    this.AccBranchId.setReadonly(isLocked, { emitEvent: false });
  }

  /** Returns true when the offices of the chosen city must still be read. */
  setCities(atms: AtmModel[]): boolean {
    const names = [...new Set(atms.map(({ City }) => City ?? '').filter(Boolean))];
    this.City.ListItems = names.map((name) => new SelectItemModel(name, name));
    this.City.setReadonly(this.isAccBusinessCenter, { emitEvent: false });
    this.setDefaultCity(atms);
    return Boolean(this.City.CurrentValue) && !this.isAccBusinessCenter;
  }

  /** Without an event, as the caller reads the offices itself. */
  setDefaultCity(atms: AtmModel[]): void {
    if (!atms.length) return;
    const code = this._isAsStored ? this.branchCode : this.operDepCode;
    const office = this.City.ListItems.length === 1 ? atms[0] : atms.find(({ AbsCode }) => isSame(AbsCode, code));
    this.City.setValue(this.isAccVup && !this._isAsStored ? null : (office?.City ?? null), false, false);
  }

  /** Chooses an office that the user has picked on the map, for example. */
  selectAtm(atm: AtmModel): void {
    this.City.setValue(atm.City, false, false);
    this.AccBranchId.setValue(this.banksItems.find(({ Value }) => isSame(Value, atm.AbsCode)));
  }

  private get _isAsStored(): boolean {
    return this.isInitializeModelWithHistory && !this.isAccIdHasBeenChanged;
  }

  private _findChosen(): SelectItemModel | undefined {
    const chosen = this.AccBranchId.CurrentValue?.Value;
    return isSame(chosen, this._proposal) ? undefined : this.banksItems.find(({ Value }) => isSame(Value, chosen));
  }

  /** The document's own office is preferred as long as the account hasn't changed. */
  private _findDefault(): SelectItemModel | undefined {
    const items = this.banksItems;
    if (items.length === 1) return items[0];
    if (this.isAccVup && !this._isAsStored) return undefined;
    const find = (code?: string) => items.find(({ Value }) => isSame(Value, code));
    return (this._isAsStored ? find(this.branchCode) : undefined) ?? find(this.operDepCode) ?? items[0];
  }

  private _isSuitable({ Services, TypeCaption }: AtmModel): boolean {
    return this.officeAvailability.some(
      (kind) => kind.OfficeType === TypeCaption && kind.Services.some((service) => Services?.includes(service)),
    );
  }
}

/** Codes may be texts or numbers. */
function isSame(one?: string | number, other?: string | number): boolean {
  return one !== undefined && other !== undefined && String(one) === String(other);
}
