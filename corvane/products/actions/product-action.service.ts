import { Injectable } from '@angular/core';
import { AsyncSubject, EMPTY, Observable } from 'rxjs';

import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductActionTypes } from './product-action-types.enum';

/** Carries out what the user has chosen for a product. The application supplies the steps that lead to its pages. */
@Injectable()
export abstract class ProductActionService {
  /** The application has no page on which a card is ordered: lists don't offer it. */
  readonly WithoutCardOrder: boolean = false;

  constructor(protected readonly _productService: ProductService) {}

  abstract selectProduct(product: ProductBaseModel): void;
  abstract createCard(product?: ProductBaseModel | null): void;
  abstract toggleBlock(product: ProductBaseModel, block: boolean): void;
  abstract copyInterRequisites(productInfo?: string[] | null): Observable<unknown>;
  abstract disableElectronicCheckbook(accId: string): Observable<unknown>;

  /** The actions that only cards have. */
  protected abstract changeCard(card: CardModel, action: string): Observable<unknown> | void;
  /** Opens one of the pages below that of a credit. */
  abstract openCreditPage(credit: ProductBaseModel, page: 'schedule' | 'about'): void;

  /** The action runs once, at the call, whether or not somebody listens; the stream yields and completes when it has ended. */
  handleProductAction(product: ProductBaseModel | null | undefined, action: string, productInfo?: string[] | null): Observable<unknown> {
    const end = new AsyncSubject<void>();
    const finish = () => {
      end.next();
      end.complete();
    };
    (this._run(product, action, productInfo) ?? EMPTY).subscribe({ error: finish, complete: finish });
    return end.asObservable();
  }

  private _run(product: ProductBaseModel | null | undefined, action: string, productInfo?: string[] | null): Observable<unknown> | void {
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
