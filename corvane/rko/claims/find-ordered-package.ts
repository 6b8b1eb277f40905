import { inject } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

import { PackageOption } from '../package-option';
import { RkoService } from '../rko.service';

export interface OrderedPackage {
  options: PackageOption[];
  /** Of the package with its options. No claim keeps it, and a tariff may change: it is looked up until the bank has taken the claim. */
  price: number;
}

/** What a claim names by its ids; nothing for a package that the bank no longer offers. */
export function findOrderedPackage(
  packageId: string | number,
  optionIds: string[] = [],
  rko = inject(RkoService),
): Observable<OrderedPackage | undefined> {
  return rko.getTariffs().pipe(
    map((tariffs) => tariffs.find(({ ServicePackageId }) => String(ServicePackageId) === String(packageId))),
    switchMap((variant) => {
      if (!variant) return of(undefined);
      const offered = optionIds.length ? rko.getOptions(variant) : of([]);
      return offered.pipe(
        map((all) => {
          const options = all.filter(({ id }) => optionIds.includes(String(id)));
          return { options, price: variant.getPrice(options) };
        }),
      );
    }),
  );
}
