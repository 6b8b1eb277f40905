import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { ProductService } from 'corvane/products/core/product.service';
import { CardTransferKeysDto } from './card-transfer.dto';
import { CardTransferEndPoints } from './card-transfer.end-points';
import { ReceivingCard } from './transfer-payment-b2c-order.view-model';

/** Enough to tell the card's bank and kind, and no more than that. */
const binLength = { least: 6, most: 8 };

/** What a transfer to a card asks of the bank beside its document. */
@Injectable({ providedIn: 'root' })
export class CardTransferService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _products: ProductService,
  ) {}

  /** Anew for each form: it names the order, too. */
  getKeys(): Observable<CardTransferKeysDto> {
    return this._request.get(CardTransferEndPoints.Instance.Keys).pipe(map(readAnswer<CardTransferKeysDto>));
  }

  /** Nothing for a number that is still too short, and for a card that the bank doesn't know. */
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
