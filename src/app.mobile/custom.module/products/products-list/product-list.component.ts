/*
 * Keeps a list of products current for the components that extend this class. The start, a product
 * change and a retry all feed one stream, which asks the service for the list, filters it by the
 * visibility options and stores it. The public fields tell a template whether to show the list or
 * an error.
 */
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
  /** The bank could not tell which there are. */
  hasFailed = false;

  /**
   * Ends the stream of ngOnInit. A subclass can use it for its own subscriptions too.
   */
  protected readonly _left = new Subject<void>();
  private readonly _retries = new Subject<void>();

  constructor(protected readonly _productService: ProductService) {}

  ngOnInit(): void {
    // `of(null)` starts the first load at once. A new trigger makes switchMap drop the load in
    // progress, so an older answer can't overwrite a newer one.
    merge(of(null), this._productService.onProductChange(), this._retries)
      .pipe(
        switchMap(() => {
          this.hasFailed = false;
          // The options are read again for each load. If there are none, or ShowBlocked is
          // undefined, blocked products aren't asked for.
          const { ShowBlocked: withBlocked = false } = this._productService.getVisibilityOptions().Value ?? {};
          // The error is caught inside switchMap: if it reached the outer stream, that would end,
          // and neither a change nor retry() would load anything again. EMPTY leaves the products
          // of the last good load in place.
          return this._productService.getList({ withBlocked }).pipe(
            catchError(() => {
              this.hasFailed = true;
              return EMPTY;
            }),
          );
        }),
        takeUntil(this._left),
      )
      .subscribe(({ AllProducts }) => {
        // Without visibility options the whole list is shown.
        this.products = this._productService.getVisibilityOptions().Value?.filterProducts(AllProducts) ?? AllProducts;
        this.onLoad = true;
      });
  }

  retry(): void {
    this._retries.next();
  }

  /**
   * A subclass with its own ngOnDestroy has to call this one, or the stream goes on after the
   * component is gone.
   */
  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }
}
