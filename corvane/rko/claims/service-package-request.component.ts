import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { catchError, map, Observable, of, Subscription, switchMap } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { PackageOption } from '../package-option';
import { RkoPackageAccountModel } from '../rko-package-account.model';
import { RkoPackageModel } from '../rko-package.model';
import { RkoService } from '../rko.service';
import { PackageActions } from './service-package-request.dto';
import { ServicePackageRequestModel } from './service-package-request.model';

/** A request for another package. It knows account and packages by their ids: each name stands there once it has been found. */
@Component({
  selector: 'app-service-package-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `
    <app-key-value key="Номер расчетного счета" [value]="accNumber" />
    <app-key-value key="Наименование пакета" [value]="showOldPackage ? oldPackage?.PackageName : isConnected ? newName : ''" />
    @if (newPackage && isChanged) {
      <app-key-value key="Изменить на" [value]="newName" />
    }
    @if (options.length) {
      <app-key-value key="Опции">
        @for (option of options; track option.id) {
          <div>{{ option.optionName }}</div>
        }
      </app-key-value>
    }
  `,
})
export class ServicePackageRequestComponent implements OnDestroy {
  accNumber = '';
  oldPackage?: RkoPackageAccountModel;
  newPackage?: RkoPackageModel;
  /** What was ordered on top of the package. */
  options: PackageOption[] = [];

  private _mode?: PackageActions;
  private _reading = new Subscription();

  constructor(
    private readonly _rko: RkoService,
    private readonly _accounts: AccountService,
  ) {}

  @Input({ required: true }) set claim({ AccId, Mode, OptionIds, ServicePackageIdNew, ServicePackageIdOld }: ServicePackageRequestModel) {
    this._mode = Mode;
    this._reading.unsubscribe();
    this._reading = new Subscription();
    this._read(this._accounts.getAccount(AccId), (account) => (this.accNumber = account.Number));
    if (ServicePackageIdOld)
      this._read(
        this._rko.getAccountPackages(true).pipe(map((packages) => packages.find(({ Id }) => Id === String(ServicePackageIdOld)))),
        (found) => (this.oldPackage = found),
      );
    if (ServicePackageIdNew) this._read(this._rko.getPackageById(ServicePackageIdNew), (found) => (this.newPackage = found));
    if (OptionIds.length) this._read(this._findOptions(String(ServicePackageIdNew), OptionIds), (found) => (this.options = found));
  }

  get showOldPackage(): boolean {
    return this._mode === PackageActions.off || this.isChanged;
  }

  protected get isChanged(): boolean {
    return this._mode === PackageActions.change;
  }

  protected get isConnected(): boolean {
    return this._mode === PackageActions.connect;
  }

  protected get newName(): string {
    const { Name, Period, PeriodType } = this.newPackage ?? {};
    return Name ? `${Name}. ${Period} ${PeriodType ?? ''}` : '';
  }

  ngOnDestroy(): void {
    this._reading.unsubscribe();
  }

  private _findOptions(packageId: string, ids: string[]): Observable<PackageOption[]> {
    return this._rko.getTariffs().pipe(
      map((tariffs) => tariffs.find(({ ServicePackageId }) => String(ServicePackageId) === packageId)),
      switchMap((variant) => (variant ? this._rko.getOptions(variant) : of([]))),
      map((options) => options.filter(({ id }) => ids.includes(String(id)))),
    );
  }

  /** What can't be found leaves its place empty; the rest of the claim stands. */
  private _read<T>(source: Observable<T>, show: (found: T) => void): void {
    this._reading.add(source.pipe(catchError(() => of(undefined))).subscribe((found) => found && show(found)));
  }
}
