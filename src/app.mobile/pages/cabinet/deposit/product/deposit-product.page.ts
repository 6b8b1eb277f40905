import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { map, Observable } from 'rxjs';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about a deposit of the company. */
@Directive()
export abstract class DepositProductPage extends RecordPage<DepositModel> {
  protected readonly goneText = 'Этого депозита у компании больше нет';

  constructor(
    protected readonly _products: ProductService,
    route: ActivatedRoute,
    protected readonly _router: Router,
  ) {
    super(route);
  }

  protected find(id: string): Observable<DepositModel | undefined> {
    return this._products
      .getProductById(id, ProductTypes.Deposit)
      .pipe(map((deposit) => (deposit instanceof DepositModel ? deposit : undefined)));
  }

  protected open(...path: string[]): void {
    void this._router.navigate(['/cabinet/deposit', this.id, ...path]);
  }
}
