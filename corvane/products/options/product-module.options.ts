/*
 * Gathers the product settings in three groups and hands each part of the bank's settings to the
 * group that keeps it. The static setOptions changes the shared Instance. An object made with
 * `new` has groups of its own and doesn't affect it.
 */
import { IProductBasicOptions, ProductBasicOptions } from './product-basic.options';
import { IProductServiceOptions, ProductServiceOptions } from './product-service.options';
import { ProductEndPoints, ProductEndPointsOptions } from './product.end-points';

export interface IProductModuleOptions {
  productServiceOptions?: IProductServiceOptions;
  productEndPoints?: ProductEndPointsOptions;
  productBasicOptions?: IProductBasicOptions;
}

export class ProductModuleOptions {
  static readonly Instance = new ProductModuleOptions();

  /**
   * The groups are changed in place and not replaced, so a reference to one of them also sees
   * later settings.
   */
  readonly ProductServiceOptions = new ProductServiceOptions();
  readonly ProductEndPoints = new ProductEndPoints();
  readonly ProductBasicOptions = new ProductBasicOptions();

  static setOptions(options?: IProductModuleOptions | null): void {
    ProductModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: IProductModuleOptions | null): void {
    // A missing part needs no check here, since each group accepts undefined.
    if (!options) return;
    this.ProductServiceOptions.setOptions(options.productServiceOptions);
    this.ProductEndPoints.setOptions(options.productEndPoints);
    this.ProductBasicOptions.setOptions(options.productBasicOptions);
  }
}
