import { inject } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

import { PackageOption } from '../package-option';
import { RkoTariffModel } from '../rko-tariff.model';
import { RkoService } from '../rko.service';

export interface OrderedPackage {
  options: PackageOption[];
  /** Of the package with its options. No claim keeps it, and a tariff may change: it is looked up until the bank has taken the claim. */
  price: number;
}

/** What a request for a package names by its ids; nothing for a package that the bank no longer offers. */
export function findOrderedPackage(
  packageId: string | number,
  optionIds: string[] = [],
  rko = inject(RkoService),
): Observable<OrderedPackage | undefined> {
  return find(
    rko,
    ({ ServicePackageId }) => String(ServicePackageId) === String(packageId),
    optionIds.length > 0 && (({ id }) => optionIds.includes(String(id))),
  );
}

/** A claim for an account names both by other ids. */
export function findPackageOfNewAccount(
  variantId: string,
  optionIds: string[],
  rko = inject(RkoService),
): Observable<OrderedPackage | undefined> {
  return find(rko, ({ Id }) => String(Id) === variantId, optionIds.length > 0 && (({ absId }) => optionIds.includes(String(absId))));
}

function find(
  rko: RkoService,
  isOrdered: (variant: RkoTariffModel) => boolean,
  isChosen: false | ((option: PackageOption) => boolean),
): Observable<OrderedPackage | undefined> {
  return rko.getTariffs().pipe(
    map((tariffs) => tariffs.find(isOrdered)),
    switchMap((variant) => {
      if (!variant) return of(undefined);
      const chosen = isChosen ? rko.getOptions(variant).pipe(map((options) => options.filter(isChosen))) : of([]);
      return chosen.pipe(map((options) => ({ options, price: variant.getPrice(options) })));
    }),
  );
}
