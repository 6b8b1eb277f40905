import { Directive, OnDestroy, OnInit } from '@angular/core';
import { catchError, EMPTY, merge, of, Subject, switchMap, takeUntil } from 'rxjs';

import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';

/** Loads the products of the active company, and again when they change. */
@Directive()
export class ProductListComponent implements OnInit, OnDestroy {
  products: ProductBaseModel[] = [];
  /** The products are there. */
  onLoad = false;

  protected readonly _left = new Subject<void>();

  constructor(protected readonly _productService: ProductService) {}

  ngOnInit(): void {
    merge(of(null), this._productService.onProductChange())
      .pipe(
        switchMap(() => {
          const { ShowBlocked: withBlocked = false } = this._productService.getVisibilityOptions().Value ?? {};
          return this._productService.getList({ withBlocked }).pipe(catchError(() => EMPTY));
        }),
        takeUntil(this._left),
      )
      .subscribe(({ AllProducts }) => {
        this.products = this._productService.getVisibilityOptions().Value?.filterProducts(AllProducts) ?? AllProducts;
        this.onLoad = true;
      });
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }
}
