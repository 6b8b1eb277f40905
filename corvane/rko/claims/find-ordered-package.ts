import { inject } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

import { PackageOption } from '../package-option';
import { RkoTariffModel } from '../rko-tariff.model';
import { RkoService } from '../rko.service';

export interface OrderedPackage {
  variant: RkoTariffModel;
  options: PackageOption[];
  /** The price of the package with its options, by today's tariff: the claim doesn't store it. Only needed until the bank has taken the claim. */
  price: number;
}

/** Finds the package and the options by the ids in a request; undefined when the bank no longer offers the package. */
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

/** The same for a claim for a new account, which uses other ids. */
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
      return chosen.pipe(map((options) => ({ variant, options, price: variant.getPrice(options) })));
    }),
  );
}
