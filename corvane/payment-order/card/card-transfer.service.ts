import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { ProductService } from 'corvane/products/core/product.service';
import { CardTransferKeysDto } from './card-transfer.dto';
import { CardTransferEndPoints } from './card-transfer.end-points';
import { ReceivingCard } from './transfer-payment-b2c-order.view-model';

/** The digits that are sent to find out the card's bank and kind; the rest of the number isn't needed. */
const binLength = { least: 6, most: 8 };

/** Requests for a transfer to a card, besides those for its document. */
@Injectable({ providedIn: 'root' })
export class CardTransferService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _products: ProductService,
  ) {}

  /** Read for each form, as the answer also contains the id of the order. */
  getKeys(): Observable<CardTransferKeysDto> {
    return this._request.get(CardTransferEndPoints.Instance.Keys).pipe(map(readAnswer<CardTransferKeysDto>));
  }

  /** Undefined while the number is too short, or for an unknown card. */
  getReceivingCard(number: string): Observable<ReceivingCard | undefined> {
    if (number.length < binLength.least) return of(undefined);
    return this._products.getInfoByBin(number.slice(0, binLength.most)).pipe(
      map(({ Bin, PaySystemName, ProductCode, ImageUrl, BankName }) =>
        Bin ? { paymentSystem: PaySystemName?.toLowerCase(), productCode: ProductCode, logoMini: ImageUrl, name: BankName } : undefined,
      ),
      catchError(() => of(undefined)),
    );
  }
}
