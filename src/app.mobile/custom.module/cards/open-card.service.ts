import { Injectable } from '@angular/core';
import { map, Observable, tap } from 'rxjs';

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

  getHeld(id: string): CardModel | undefined {
    const held = this._container.getModelSync<CardModel>(currentCard);
    return held?.Id === id ? held : undefined;
  }

  /** Nothing when the company has no such card any more. */
  read(id: string): Observable<CardModel | undefined> {
    return this._products.getProductById(id, ProductTypes.Card).pipe(
      map((card) => (card instanceof CardModel ? card : undefined)),
      tap((card) => card && this._container.setModel(currentCard, card)),
    );
  }
}
