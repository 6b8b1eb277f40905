import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { getConnectedAccounts, getMerchants } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { SbpPaymentQrCodeViewModel } from './sbp-payment-qr-code.view-model';

/** Gives the form of a QR code what the company has connected. */
@Injectable()
export class SbpB2bPaymensQrCodeFormManagerService {
  constructor(
    private readonly _products: ProductService,
    private readonly _sbp: SbpB2bService,
    private readonly _dictionaries: DictionaryService,
  ) {}

  initialize(form: SbpPaymentQrCodeViewModel, isSingle: boolean): Observable<SbpPaymentQrCodeViewModel> {
    return forkJoin([
      this._products.getList(),
      this._sbp.getAccountsList(),
      this._dictionaries.getDictionary(DictionaryTypes.ru_rko_nds_type),
    ]).pipe(
      map(([{ Accounts }, services, ndsTypes]) => {
        const offered = ndsTypes.filter(({ UniqueCode }) => UniqueCode !== NdsTypesUniqueCodes.NDS_FROM_TAX_AGENT);
        form.initialize(getConnectedAccounts(services, Accounts), getMerchants(services), offered, isSingle);
        return form;
      }),
    );
  }
}
