/*
 * Collects in one go what the form for currency operations needs, checks the ids with which the
 * form was opened, and hands the result to the view model's `initialize`. A contract that is no
 * longer listed is only announced through a subject, and filling goes on. A notice that already
 * has a claim about it ends filling with an error instead.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable, of, Subject } from 'rxjs';

import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { isAbout } from 'corvane/document/awaited-claims.service';
import { nameReceipt } from '../claim-subjects';
import { CurrencyClaimFormManagerService, onlyRuble } from '../form/currency-claim-form-manager.service';
import type { CurrencyNoticeModel } from '../receipts/currency-notice.model';
import { ClaimIsThereError } from '../unfinished-claims';
import { ContractInqCurrFormViewModel } from './contract-inq-curr-form.view-model';

/** Loads and saves the information on currency operations. */
@Injectable()
export class ContractInqCurrFormManagerService extends CurrencyClaimFormManagerService<ContractInqCurrFormViewModel> {
  /** The contract for which the form was opened no longer exists. */
  readonly ChangeContractId = new Subject<void>();

  override fillModel<T extends ContractInqCurrFormViewModel>(model: T): Observable<T> {
    // `forkJoin` gives its single result once all the requests have completed, and one failure
    // fails the whole filling. Without a notice, `of([])` takes the place of two requests, so the
    // result still has these keys.
    return forkJoin({
      // Money from abroad is first credited to a transit account.
      accounts: this._getAccounts([AccountTypes.PAYMENT, AccountTypes.TRANSIT_CURRENCY]),
      countries: this._dictionaries.getDictionary(DictionaryTypes.country),
      currencies: this._dictionaries.getDictionary(DictionaryTypes.currency),
      dealPasses: this._control.getContractListWithoutCache(),
      employees: this._control.getEntitledPerson(),
      known: model.ReceiptDocId ? this._control.getWrittenClaims(model.DocType) : of([]),
      notices: model.ReceiptDocId ? this._getNotices() : of([]),
      operCodes: this._dictionaries.getDictionary(DictionaryTypes.curr_oper_code),
      settings: this._documentService.getSettings(model.DocType),
    }).pipe(
      map(({ accounts, known, notices, settings, ...options }) => {
        const { ContractId, ReceiptDocId } = model;
        // Ids are compared as strings, so 15 and '15' are the same contract. A `Subject` keeps
        // nothing for late subscribers, so a listener has to be there before filling ends.
        if (ContractId && !options.dealPasses.some(({ Id }) => String(Id) === String(ContractId))) this.ChangeContractId.next();
        const receipt = notices.find(({ Id }) => String(Id) === String(ReceiptDocId));
        const answer = receipt && known.find((claim) => isAbout(claim, { of: nameReceipt(receipt.DocNumber, receipt.ReceiptDate) }));
        // Thrown inside `map`, this reaches the subscriber as the stream's error, and the model
        // isn't initialized.
        if (answer) throw new ClaimIsThereError(answer);
        model.initialize({ ...options, accounts, feeAccounts: onlyRuble(accounts), receipt, limits: settings.attachmentLimits });
        return model;
      }),
    );
  }

  private _getNotices(): Observable<CurrencyNoticeModel[]> {
    return forkJoin([this._control.getReceiptNonResidents(), this._control.getTransferToTransit()]).pipe(map((lists) => lists.flat()));
  }
}
