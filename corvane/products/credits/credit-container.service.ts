import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';

export interface FoundCredit {
  credit: CreditModel;
  /** The credit line, if the credit is one of its tranches. */
  line?: CreditLineModel;
}

/** Finds the credit for the pages below "/cabinet/credit". Tranches are part of their credit line, not of the list of credits. */
@Injectable({ providedIn: 'root' })
export class CreditContainerService {
  constructor(private readonly _products: ProductService) {}

  /** Undefined when the company has no such credit. Fails when the list couldn't be read. */
  init(id: string): Observable<FoundCredit | undefined> {
    return this._products.getList().pipe(
      map((list) => {
        const { CreditLines, Credits } = list;
        const credit = Credits.find(({ Id }) => Id === id);
        if (credit) return { credit };
        const tranches = CreditLines.flatMap((line) => line.Credits.map((tranche) => ({ credit: tranche, line })));
        const tranche = tranches.find(({ credit: { Id } }) => Id === id);
        if (!tranche) list.refuseUnknown(ProductTypes.Credit, ProductTypes.CreditLine);
        return tranche;
      }),
    );
  }

  getLine(id: string): Observable<CreditLineModel | undefined> {
    return this._products.getList().pipe(
      map((list) => {
        const line = list.CreditLines.find(({ Id }) => Id === id);
        if (!line) list.refuseUnknown(ProductTypes.CreditLine);
        return line;
      }),
    );
  }
}
