/*
 * Gives the pages about one deposit a common way to look it up by id and to move between each
 * other. The pages extend this class and take over the found deposit in their own `show`.
 */
import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { map, Observable } from 'rxjs';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about a deposit of the company. */
@Directive()
export abstract class DepositProductPage extends RecordPage<DepositModel> {
  protected readonly goneText = 'Этого депозита у компании больше нет';
  protected readonly _products = inject(ProductService);
  protected readonly _router = inject(Router);

  /**
   * A product that isn't a DepositModel becomes undefined, so subclasses can rely on the type.
   */
  protected find(id: string): Observable<DepositModel | undefined> {
    return this._products
      .getProductById(id, ProductTypes.Deposit)
      .pipe(map((deposit) => (deposit instanceof DepositModel ? deposit : undefined)));
  }

  /**
   * Builds an address below the current deposit: with id 5, `open('requisites')` leads to
   * /cabinet/deposit/5/requisites.
   */
  protected open(...path: string[]): void {
    void this._router.navigate(['/cabinet/deposit', this.id, ...path]);
  }
}
