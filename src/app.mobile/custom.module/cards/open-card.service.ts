import { Injectable } from '@angular/core';
import { concat, defer, EMPTY, map, Observable, of, startWith, switchMap, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { AccountContainerService } from 'corvane/products/accounts/account-container.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';

const currentCard = 'currentCard';

/** The card whose pages are open. They hand it to one another; after a reload the company's list has it. */
@Injectable()
export class OpenCardService {
  constructor(
    private readonly _container: AccountContainerService,
    private readonly _products: ProductService,
  ) {}

  /** Yields the card, and again whenever it may have changed. */
  watch(id: string): Observable<CardModel> {
    return defer(() => {
      const held = this._container.getModelSync<CardModel>(currentCard);
      const changes = this._products.onProductChange().pipe(startWith(null));
      return concat(held?.Id === id ? of(held) : EMPTY, changes.pipe(switchMap(() => this._read(id))));
    });
  }

  private _read(id: string): Observable<CardModel> {
    return this._products.getProductById(id, ProductTypes.Card).pipe(
      map((card) => {
        if (card instanceof CardModel) return card;
        throw ErrorModel.create('Этой карты у компании больше нет');
      }),
      tap((card) => this._container.setModel(currentCard, card)),
    );
  }
}
