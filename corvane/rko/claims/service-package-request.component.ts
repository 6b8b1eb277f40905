/*
 * Shows a package request, filling in names and price as separate readings arrive. Setting the
 * claim stores its mode, drops the readings of the former claim and starts new ones for the
 * account, the old package, the new package and the ordered options. The readings are independent
 * and may finish in any order, so the template copes with fields that are still unset. The mode
 * decides which package name goes in which row.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, Observable, of, Subscription } from 'rxjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { AccountService } from 'corvane/products/accounts/account.service';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { PackageOption } from '../package-option';
import { RkoPackageAccountModel } from '../rko-package-account.model';
import { RkoPackageModel } from '../rko-package.model';
import { RkoService } from '../rko.service';
import { findOrderedPackage } from './find-ordered-package';
import { PackageActions } from './service-package-request.dto';
import { ServicePackageRequestModel } from './service-package-request.model';

/**
 * The Record type makes the compiler demand a label for every action, so a new enum member can't
 * be left without one.
 */
const actions: Record<PackageActions, string> = {
  [PackageActions.connect]: 'Подключить пакет',
  [PackageActions.change]: 'Изменить пакет',
  [PackageActions.off]: 'Отключить пакет',
};

/** A request for another package. It only contains the ids of the account and the packages; their names appear once they are read. */
@Component({
  selector: 'app-service-package-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormatAccountNumberPipe, KeyValueComponent, TranslatePipe],
  template: `
    @if (action) {
      <app-key-value key="Действие">{{ action | translate }}</app-key-value>
    }
    <app-key-value key="Номер расчетного счета" [value]="accNumber | formatAccountNumber" />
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
    @if (price !== undefined) {
      <app-key-value key="Стоимость" currency="RUB" [value]="price" />
    }
  `,
})
export class ServicePackageRequestComponent implements OnDestroy {
  accNumber = '';
  oldPackage?: RkoPackageAccountModel;
  newPackage?: RkoPackageModel;
  /** The options ordered with the package. */
  options: PackageOption[] = [];
  price?: number;

  private _mode?: PackageActions;
  private _reading = new Subscription();

  constructor(
    private readonly _rko: RkoService,
    private readonly _accounts: AccountService,
  ) {}

  @Input({ required: true }) set claim({
    AccId,
    Mode,
    OptionIds,
    ServicePackageIdNew,
    ServicePackageIdOld,
    Status,
  }: ServicePackageRequestModel) {
    this._mode = Mode;
    // An answer still on its way for the former claim must not overwrite the fields of the new
    // one. A closed Subscription can't be used again: it would at once cancel whatever is added to
    // it, hence the new instance.
    this._reading.unsubscribe();
    this._reading = new Subscription();
    this._read(this._accounts.getAccount(AccId), (account) => (this.accNumber = account.Number));
    if (ServicePackageIdOld)
      this._read(
        this._rko.getAccountPackages(true).pipe(map((packages) => packages.find(({ Id }) => Id === String(ServicePackageIdOld)))),
        (found) => (this.oldPackage = found),
      );
    // The readings below all need the id of the new package.
    if (!ServicePackageIdNew) return;
    this._read(this._rko.getPackageById(ServicePackageIdNew), (found) => (this.newPackage = found));
    // The service is passed explicitly because the default inject(RkoService) needs an injection
    // context, such as a constructor, and this setter runs later.
    this._read(findOrderedPackage(ServicePackageIdNew, OptionIds, this._rko), ({ options, price }) => {
      this.options = options;
      // The price is set only if every ordered option was found. With two ids ordered and one
      // option found, 1 differs from 2 and the sum would be too low, so it isn't set; the found
      // option is still listed.
      if (Status.Status !== DocumentStatuses.end && options.length === OptionIds.length) this.price = price;
    });
  }

  /**
   * When changing or leaving a package, the name row shows the old one; when connecting, the same
   * row shows the new name.
   */
  get showOldPackage(): boolean {
    return this._mode === PackageActions.off || this.isChanged;
  }

  protected get action(): string | undefined {
    // Compared with undefined because PackageActions.off is 0, and a truthiness check would lose
    // its label.
    return this._mode === undefined ? undefined : actions[this._mode];
  }

  protected get isChanged(): boolean {
    return this._mode === PackageActions.change;
  }

  protected get isConnected(): boolean {
    return this._mode === PackageActions.connect;
  }

  /**
   * Empty until the package is read. A Name 'Старт' with Period 3 and PeriodType 'мес.' gives
   * 'Старт. 3 мес.'.
   */
  protected get newName(): string {
    const { Name, Period, PeriodType } = this.newPackage ?? {};
    return Name ? `${Name}. ${Period} ${PeriodType ?? ''}` : '';
  }

  ngOnDestroy(): void {
    this._reading.unsubscribe();
  }

  /** A name that can't be read is left out; the rest of the claim is still shown. */
  private _read<T>(source: Observable<T>, show: (found: NonNullable<T>) => void): void {
    // A failed reading turns into undefined, which the check before show skips, so the field keeps
    // its value and the other readings go on.
    this._reading.add(source.pipe(catchError(() => of(undefined))).subscribe((found) => found && show(found)));
  }
}
