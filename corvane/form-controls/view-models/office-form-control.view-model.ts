import { catchError, distinctUntilChanged, EMPTY, finalize, map, Observable, startWith, Subject, switchMap } from 'rxjs';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { SelectFormControlViewModel } from './select-form-control.view-model';
import { SelectItemModel } from './select-item.model';
import { SelectProductFormControlItemViewModel } from './select-product-form-control-item.view-model';

/** What the field needs to know of a bank office. */
export interface PickableOffice {
  /** The office's code in the bank; text or number. */
  AbsCode?: string | number;
  Objname?: string;
  Addr?: string;
  Worktime?: string;
}

/** The parameters for searching the office directory (`getAtm`) for the offices that serve an account. */
export interface OfficeQuery {
  absCode: string;
  /** Names of services, joined by a comma. */
  officeService: string;
  abs: 1;
}

export type OfficeSearch = (query: OfficeQuery, account: SelectProductFormControlItemViewModel) => Observable<PickableOffice[]>;

const accountServices = 'Расчетно-кассовое обслуживание,Расчетные счета'; // untranslated

/** An office as an item of a choice list. */
export function toOfficeItem(office: PickableOffice): SelectItemModel {
  return new SelectItemModel(office.AbsCode, office.Objname ?? '', office.Addr, office.Worktime, office);
}

/**
 * Lets the user choose the office that serves an account. The value is the office's item. It can be set by the item or by the office's
 * code, even before the offices are loaded. A single office is chosen by itself and locked.
 *
 *     office.followAccount(this.ControlsMap.AccId, (query) => this._atms.getAtm(query)).pipe(takeUntil(this.takeUntil$)).subscribe();
 */
export class OfficeFormControlViewModel extends SelectFormControlViewModel {
  /** The offices of the chosen account are being loaded. */
  Loading = false;
  /** The offices couldn't be loaded; `retry` tries again. */
  Failed = false;

  /** There is no office to choose, so the bank chooses one itself. */
  IsLeftToBank = false;

  private readonly _retries = new Subject<void>();
  private _isOnlyOffice = false;
  private _isReadonly?: boolean;

  /** With `canLeaveToBank` the field isn't required when the directory has no office for the account. */
  constructor(
    name: string,
    defaultValue?: FormValue,
    options?: FormControlOptions | null,
    private readonly _canLeaveToBank = false,
  ) {
    super(name, defaultValue, [], { showDescription: true, ...options, resultValue: 'object' });
  }

  /** Offers the offices of the account that is chosen in the given control, also after each change. The caller has to unsubscribe. */
  followAccount({ CurrentValue, ValueChanges }: FormControlViewModel, search: OfficeSearch): Observable<void> {
    return ValueChanges.pipe(
      startWith(CurrentValue),
      distinctUntilChanged((one, other) => one?.Id === other?.Id),
      switchMap((account) =>
        this._retries.pipe(
          startWith(undefined),
          switchMap(() => this.load(account, search)),
        ),
      ),
    );
  }

  retry(): void {
    this._retries.next();
  }

  /** When the account's own office is among them, only that one is offered. The present choice stays if it is still offered. */
  setOffices(offices: PickableOffice[], accountOffice?: string | number): void {
    const own = offices.filter(({ AbsCode }) => isSameCode(AbsCode, accountOffice));
    this.ListItems = (own.length ? own : offices).map(toOfficeItem);
    this._isOnlyOffice = this.ListItems.length === 1;
    if (this._isOnlyOffice && !this.getSelectedItem()) this.setValue(this.ListItems[0], true, false);
    super.setReadonly(!!this._isReadonly || this._isOnlyOffice, { emitEvent: false });
    if (!this._canLeaveToBank) return;
    this.IsLeftToBank = !this.ListItems.length && !this.Loading;
    this.replaceOptions({ required: !this.IsLeftToBank }, { emitEvent: false });
  }

  override setReadonly(readonly: boolean, opts?: ControlEventOptions): void {
    this._isReadonly = readonly;
    super.setReadonly(readonly || this._isOnlyOffice, opts);
  }

  protected override findItem(value: FormValue): SelectItemModel | undefined {
    const code = getCode(value);
    return this.ListItems.find((item) => item === value || isSameCode(item.Value, code));
  }

  private load(account: SelectProductFormControlItemViewModel | null | undefined, search: OfficeSearch): Observable<void> {
    const { OfficeCode, OperDepCode } = account?.ProductModel ?? {};
    const chosen = getCode(this.Control.value);
    this.Failed = false;
    this.Loading = !!OfficeCode;
    this.setOffices([]);
    this.setValue(chosen, false, false);
    if (!account || !OfficeCode) return EMPTY;

    return search({ absCode: OfficeCode, officeService: accountServices, abs: 1 }, account).pipe(
      map((offices) => {
        this.Loading = false;
        this.setOffices(offices, OperDepCode);
      }),
      catchError(() => {
        this.Failed = true;
        return EMPTY;
      }),
      finalize(() => (this.Loading = false)),
    );
  }
}

function getCode(value: FormValue): FormValue {
  return typeof value === 'object' ? value?.Value : value;
}

/** Codes may be texts or numbers, in the directory as well as in the accounts. */
function isSameCode(one: FormValue, other: FormValue): boolean {
  return one !== undefined && one !== null && String(one) === String(other);
}
