/*
 * Turns an accounting program's file into currency transfers by supplying the steps in which
 * `OrderImportService` differs for them. `createTransfer` builds each order but leaves the country
 * and a foreign currency as the file writes them. An order therefore has to pass `_complete`,
 * which looks up the codes, before `_save` sends it. An order that is refused is sent once more as
 * a draft.
 */
import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import type { ExchangeFormat } from 'corvane/payment-order/exchange/exchange-file';
import { OrderImportService, RefusedPayment } from 'corvane/payment-order/exchange/order-import.service';
import { rublePayments } from 'corvane/payment-order/exchange/ruble-payments';
import type { CompanyWork } from 'corvane/user/company-notices.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { DocumentPaymentOrderCurrModel } from '../document-payment-order-curr.model';
import type { PayerInfoDto } from '../payment-order-curr.dto';
import { PaymentOrderCurrOptions } from '../payment-order-curr.options';
import { createTransfer } from './currency-transfers';

/** Creates currency transfers from a file of an accounting program. What the file lacks the user adds to a draft. */
@Injectable({ providedIn: 'root' })
export class CurrencyImportService extends OrderImportService<DocumentPaymentOrderCurrModel> {
  protected override readonly _type = DocumentTypes.doc_platpor_curr;
  protected override readonly _module = DocumentModules.rozuvoz_curr;
  protected override readonly _otherSections = rublePayments.sections;

  constructor(
    accounts: AccountService,
    documents: DocumentService,
    history: HistoryService,
    user: UserCorporateBaseService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(accounts, documents, history, user);
  }

  /**
   * Being a getter, it reads the options at each use. The section names and the names of the lines
   * come from the same `Exchange` object, so they can't diverge.
   */
  protected override get _format(): ExchangeFormat<DocumentPaymentOrderCurrModel> {
    const { Exchange } = PaymentOrderCurrOptions.Instance;
    return { sections: Exchange.sections, create: (record, payer) => createTransfer(record, payer, Exchange) };
  }

  protected override _getPayeeAccount({ CorrAccNumber }: DocumentPaymentOrderCurrModel): string | undefined {
    return CorrAccNumber;
  }

  /** Adds the payer's data for foreign banks, and the codes of currencies and countries, which the file may have in several ways. */
  protected override _complete(orders: DocumentPaymentOrderCurrModel[]): Observable<DocumentPaymentOrderCurrModel[]> {
    const read = (type: DictionaryTypes) => this._dictionaries.getDictionary(type);
    // Emits once, when all three requests have completed. A failed request for the payer's data
    // only leaves those fields empty, but a failed dictionary fails the whole step.
    return forkJoin({
      countries: read(DictionaryTypes.country),
      currencies: read(DictionaryTypes.currency),
      payer: this._documents.getPayerInfo().pipe(catchError(() => of(undefined))),
    }).pipe(
      map(({ countries, currencies, payer }) => {
        const { address, name, place } = (payer ?? {}) as PayerInfoDto;
        // Changes the orders in place. A country that isn't found becomes undefined, whereas an
        // unknown currency keeps the file's text.
        for (const order of orders)
          Object.assign(order, {
            FullName: name,
            PayerAddress: address,
            PayerPlace: place,
            CorrCountryCode: find(countries, order.CorrCountryCode)?.Code,
            CurrCodeIso: find(currencies, order.CurrCodeIso)?.IsoCode ?? order.CurrCodeIso,
          });
        return orders;
      }),
    );
  }

  /** What the bank refuses as a payment it keeps as a draft. */
  protected override _save(order: DocumentPaymentOrderCurrModel, work: CompanyWork): Observable<Omit<RefusedPayment, 'order'> | undefined> {
    return super._save(order, work).pipe(
      switchMap((refused) => {
        // No refusal means there is nothing left to do. An order in doubt isn't sent again, since
        // a second request could leave two documents.
        if (!refused || refused.isInDoubt) return of(refused);
        // Only the request is marked as a draft, not the order itself. If the draft fails too,
        // that failure is reported; otherwise the first refusal is returned with `isDraft`, so its
        // reason isn't lost.
        return this._send({ ...order.toDto(), isDraft: true }, work).pipe(map((failed) => failed ?? { ...refused, isDraft: true }));
      }),
    );
  }
}

/** Finds an entry by its number, its letters or its name. */
function find(entries: DictionaryBaseModel[], text?: string): DictionaryBaseModel | undefined {
  // Without this check a missing text would equal the first missing field of an entry, and a wrong
  // entry would be found.
  if (!text) return undefined;
  // Only the dictionary's side is put into capitals here, so the text must already be in capitals,
  // as `createTransfer` makes the file's words. The first entry with any equal field wins.
  return entries.find(({ Caption, Code, IntName, IsoCode, Mnemo2, Name }) =>
    [Code, IsoCode, Mnemo2, IntName, Caption, Name].some((known) => known?.toUpperCase() === text),
  );
}
