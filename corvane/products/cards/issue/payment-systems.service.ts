import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryPaymentSystemModel } from 'corvane/dictionary/dictionary-payment-system.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ViewCard } from '../enums/view-card.enum';

/** The payment systems of the cards that the company can order. */
@Injectable()
export class PaymentSystemsService {
  constructor(
    private readonly _accounts: AccountService,
    private readonly _dictionaries: DictionaryService,
  ) {}

  /** The bank's new branches don't support all payment systems. */
  getPaymentSystems(): Observable<DictionaryPaymentSystemModel[]> {
    return forkJoin([this._accounts.getAccounts(), this._dictionaries.getDictionary(DictionaryTypes.card_payment_sys)]).pipe(
      map(([accounts, systems]) => {
        const ofCards = accounts.filter(({ Type }) => Type === String(AccountTypes.SPECIAL_CARD));
        const isNewCity = ofCards.length > 0 && ofCards.every(({ NewCity }) => NewCity);
        return isNewCity ? systems.filter(({ NewCity }) => NewCity) : systems;
      }),
    );
  }

  /** The payment systems of one kind of cards. The kind is a number here, but a text in the server's data. */
  getSystemsOf(view: ViewCard): Observable<DictionaryPaymentSystemModel[]> {
    return this.getPaymentSystems().pipe(map((systems) => systems.filter(({ CardMode }) => CardMode === String(view))));
  }
}
