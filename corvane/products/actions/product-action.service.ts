import { Injectable } from '@angular/core';
import { AsyncSubject, EMPTY, Observable } from 'rxjs';

import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductActionTypes } from './product-action-types.enum';

/** The lines of a product's requisites, which the bank may have yet to tell. */
export type ProductInfo = string[] | Observable<string[]> | null;

/** Runs the action that the user has chosen for a product. The application implements the steps that open its pages. */
@Injectable()
export abstract class ProductActionService {
  /** True when the application has no page to order a card: lists then don't offer it. */
  readonly WithoutCardOrder: boolean = false;

  constructor(protected readonly _productService: ProductService) {}

  abstract selectProduct(product: ProductBaseModel): void;
  abstract createCard(product?: ProductBaseModel | null): void;
  abstract toggleBlock(product: ProductBaseModel, block: boolean): void;
  abstract copyInterRequisites(productInfo?: ProductInfo): Observable<unknown>;
  abstract disableElectronicCheckbook(accId: string): Observable<unknown>;

  /** The actions that only cards have. */
  protected abstract changeCard(card: CardModel, action: string): Observable<unknown> | void;
  /** Opens a subpage of a credit. */
  abstract openCreditPage(credit: ProductBaseModel, page: 'schedule' | 'about'): void;

  /** Runs the action at once, also without a subscription. The stream emits and completes when the action has ended. */
  handleProductAction(product: ProductBaseModel | null | undefined, action: string, productInfo?: ProductInfo): Observable<unknown> {
    const end = new AsyncSubject<void>();
    const finish = () => {
      end.next();
      end.complete();
    };
    (this._run(product, action, productInfo) ?? EMPTY).subscribe({ error: finish, complete: finish });
    return end.asObservable();
  }

  private _run(product: ProductBaseModel | null | undefined, action: string, productInfo?: ProductInfo): Observable<unknown> | void {
    if (action === ProductActionTypes.copySwiftRequisites) return this.copyInterRequisites(productInfo);
    if (action === ProductActionTypes.create_card) return this.createCard(product);
    if (!product) return;

    switch (action) {
      case ProductActionTypes.select:
        return this.selectProduct(product);
      case ProductActionTypes.show:
      case ProductActionTypes.hide:
        return this._productService.toggleVisibility(product, action === ProductActionTypes.show);
      case ProductActionTypes.block:
      case ProductActionTypes.lock:
        return this.toggleBlock(product, true);
      case ProductActionTypes.unblock:
      case ProductActionTypes.unblockCard:
      case ProductActionTypes.unlock:
        return this.toggleBlock(product, false);
      case ProductActionTypes.credit_schedule:
        return this.openCreditPage(product, 'schedule');
      case ProductActionTypes.product_info:
        return this.openCreditPage(product, 'about');
      case ProductActionTypes.disable_electronic_checkbook:
        return this.disableElectronicCheckbook(product.Id);
      default:
        if (product instanceof CardModel && cardActions.includes(action)) return this.changeCard(product, action);
    }
  }
}

const cardActions: string[] = [...Object.values(ProductAction), ProductActionTypes.payLoan];
