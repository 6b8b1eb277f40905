import { Injectable } from '@angular/core';
import { forkJoin, map, Observable, tap } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService, SavedDocumentDto } from 'corvane/document/document.service';
import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ServicePackageRequestDto } from './claims/service-package-request.dto';
import { PackageOption } from './package-option';
import { RkoPackageAccountModel } from './rko-package-account.model';
import { RkoTariffModel } from './rko-tariff.model';
import { RkoService } from './rko.service';

/** An account with a package. */
export interface TariffAccount {
  Id: string;
  TypeCaption: string;
  Number: string;
  /** The bank takes its fee soon. */
  PaymentDayIsSoon: boolean;
  Package: RkoPackageAccountModel;
  /** The variant that the account pays for; undefined when the bank no longer sells it. */
  Variant?: RkoTariffModel;
}

/** A package with those of the company's accounts that have it. */
export type CompanyTariff = RkoTariffModel & {
  Accounts: TariffAccount[];
  /** The bank no longer sells it, but still serves these accounts and takes its fee. */
  isWithdrawn?: boolean;
};

export interface CompanyTariffs {
  withAccounts: CompanyTariff[];
  withoutAccounts: CompanyTariff[];
}

const soon = 7 * 86_400_000;

/** The packages of the company and those on offer, for the pages that show and change them. */
@Injectable({ providedIn: 'root' })
export class TariffsService {
  private readonly _state = keepForCompany(() => ({
    accountsWithPackage: [] as RkoPackageAccountModel[],
    selectedAccountId: undefined as string | undefined,
    selectedTariff: undefined as CompanyTariff | undefined,
  }));

  constructor(
    private readonly _rko: RkoService,
    private readonly _accounts: AccountService,
    private readonly _documents: DocumentService,
  ) {}

  /** The accounts' records from the last reading. */
  get accountsWithPackage(): RkoPackageAccountModel[] {
    return this._state.value.accountsWithPackage;
  }

  /** The account for which the user is choosing a package. */
  get selectedAccountId(): string | undefined {
    return this._state.value.selectedAccountId;
  }
  set selectedAccountId(id: string | undefined) {
    this._state.value.selectedAccountId = id;
  }

  getSelectedTariff(): CompanyTariff | undefined {
    return this._state.value.selectedTariff;
  }

  selectTariff(tariff: CompanyTariff | undefined): void {
    this._state.value.selectedTariff = tariff;
  }

  /** One entry for each package: the variant that the accounts have, or else the first one. Packages that are no longer sold come last. */
  getTariffs(): Observable<CompanyTariffs> {
    return forkJoin([this._rko.getTariffs(), this.getAccounts()]).pipe(
      map(([tariffs, accounts]) => {
        const entries = getPackages(tariffs).map((variants) => this._toEntry(variants, accounts));
        return {
          withAccounts: [...entries.filter(({ Accounts }) => Accounts.length), ...this._getWithdrawn(tariffs, accounts)],
          withoutAccounts: entries.filter(({ Accounts }) => !Accounts.length),
        };
      }),
    );
  }

  /** The variants of the package to which a tariff belongs; empty when the bank no longer offers it. */
  getVariants(tariffId: string): Observable<RkoTariffModel[]> {
    return this._rko
      .getTariffs()
      .pipe(map((tariffs) => getPackages(tariffs).find((variants) => variants.some(({ Id }) => String(Id) === tariffId)) ?? []));
  }

  getOptions(variant: RkoTariffModel): Observable<PackageOption[]> {
    return this._rko.getOptions(variant);
  }

  /** The open accounts that can have a package. */
  getAccounts(): Observable<AccountModel[]> {
    const state = this._state.value;
    return forkJoin([this._accounts.getAccounts(), this._rko.getAccountPackages()]).pipe(
      tap(([, records]) => (state.accountsWithPackage = records)),
      map(([accounts, records]) => accounts.filter((account) => !account.IsClosed && findPackage(records, account.Id))),
    );
  }

  /** The package record of an account; an account without a package has one, too. */
  findPackage(accountId: string | number): RkoPackageAccountModel | undefined {
    return findPackage(this.accountsWithPackage, accountId);
  }

  /** `clientUuid` names the claim, so that a second try doesn't create a second claim. */
  save(request: ServicePackageRequestDto, clientUuid: string): Observable<SavedDocumentDto> {
    return this._documents.saveDocument(DocumentTypes.service_package_request, { ...request, clientUuid });
  }

  private _getWithdrawn(tariffs: RkoTariffModel[], accounts: AccountModel[]): CompanyTariff[] {
    const sold = new Set(tariffs.map(({ ServicePackageId }) => String(ServicePackageId)));
    const entries = new Map<string, CompanyTariff>();
    for (const account of accounts) {
      const record = this.findPackage(account.Id);
      if (!record?.PackageId || sold.has(record.PackageId)) continue;
      const { PackageId: id, PackageName: name } = record;
      const tariff = new RkoTariffModel({ packagePrefix: `withdrawn-${id}`, servicePackageId: id, servicePackageName: name });
      const entry = entries.get(id) ?? Object.assign(tariff, { Accounts: [], isWithdrawn: true });
      entries.set(id, entry);
      entry.Accounts.push(toTariffAccount(account, record));
    }
    return [...entries.values()];
  }

  private _toEntry(variants: RkoTariffModel[], accounts: AccountModel[]): CompanyTariff {
    const served = accounts.flatMap((account) => {
      const record = this.findPackage(account.Id);
      const variant = record && variants.find(({ ServicePackageId }) => String(ServicePackageId) === record.PackageId);
      return variant ? toTariffAccount(account, record, variant) : [];
    });
    return Object.assign(new RkoTariffModel(), served[0]?.Variant ?? variants[0], { Accounts: served });
  }
}

function getPackages(tariffs: RkoTariffModel[]): RkoTariffModel[][] {
  const packages = new Map<string | undefined, RkoTariffModel[]>();
  for (const tariff of tariffs) packages.set(tariff.PackagePrefix, [...(packages.get(tariff.PackagePrefix) ?? []), tariff]);
  return [...packages.values()];
}

function findPackage(records: RkoPackageAccountModel[], accountId: string | number): RkoPackageAccountModel | undefined {
  return records.find(({ AccId }) => AccId === String(accountId));
}

function toTariffAccount(
  { Alias, Id, Number: accountNumber, Title, TypeCaption }: AccountModel,
  record: RkoPackageAccountModel,
  variant?: RkoTariffModel,
): TariffAccount {
  const { KomPacketDate } = record;
  return {
    Id,
    TypeCaption: Alias || TypeCaption || Title,
    Number: accountNumber,
    PaymentDayIsSoon: !!KomPacketDate && KomPacketDate.getTime() - Date.now() < soon,
    Package: record,
    Variant: variant,
  };
}
