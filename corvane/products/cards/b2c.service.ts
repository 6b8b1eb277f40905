import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ProductService } from 'corvane/products/core/product.service';

/** Transfers from business cards to the cards of individuals (B2C). */
@Injectable({ providedIn: 'root' })
export class B2CService {
  constructor(private readonly _products: ProductService) {}

  /** Whether B2C transfers are already connected for one of the company's cards. */
  b2cConnected(): Observable<boolean> {
    return this._products.getCards().pipe(map((cards) => cards.some(({ StateB2C }) => StateB2C)));
  }
}
