import { Directive, OnInit } from '@angular/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';

/** Loads the products of the active company, and loads them again when they change. */
@Directive()
export class ProductListComponent implements OnInit {
  readonly reading = new Reading(
    () => this._productService.getList({ withBlocked: this._productService.getVisibilityOptions().Value?.ShowBlocked ?? false }),
    {
      show: ({ AllProducts }) =>
        (this.products = this._productService.getVisibilityOptions().Value?.filterProducts(AllProducts) ?? AllProducts),
    },
  );
  products: ProductBaseModel[] = [];

  constructor(protected readonly _productService: ProductService) {}

  /** True when the products have been loaded. */
  get onLoad(): boolean {
    return !!this.reading.value;
  }

  ngOnInit(): void {
    this.reading.read();
  }
}
