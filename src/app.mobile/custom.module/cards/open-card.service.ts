import { Injectable } from '@angular/core';
import { map, Observable, tap } from 'rxjs';

import { AccountContainerService } from 'corvane/products/accounts/account-container.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';

const currentCard = 'currentCard';

/** The card whose pages are open, shared by these pages. After a reload it is read from the company's list of cards. */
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

  /** Yields nothing when the company no longer has this card. */
  read(id: string): Observable<CardModel | undefined> {
    return this._products.getProductById(id, ProductTypes.Card).pipe(
      map((card) => (card instanceof CardModel ? card : undefined)),
      tap((card) => card && this._container.setModel(currentCard, card)),
    );
  }
}
