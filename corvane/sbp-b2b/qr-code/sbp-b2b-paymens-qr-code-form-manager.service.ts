/*
 * Loads the data for the form of a QR code and tells where the finished request is sent.
 * `fillModel` gathers products, SBP services and kinds of VAT, derives accounts and trade points
 * from them and starts the form with the result. When the form is saved, `getSaveRequest` supplies
 * the endpoint and takes the body from the request model.
 */
import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { SaveRequest } from 'corvane/document/form/document-saving';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { getConnectedAccounts, getMerchants } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { SbpPaymentQrCodeViewModel } from './sbp-payment-qr-code.view-model';

export interface QrCodeFormConfig extends DocumentFormConfig {
  /** The code can only be paid once. */
  isSingle?: boolean;
}

/** Fills the form of a QR code with the company's connected accounts and trade points. */
@Injectable()
export class SbpB2bPaymensQrCodeFormManagerService extends DocumentFormManagerService<SbpPaymentQrCodeViewModel> {
  /**
   * Angular passes null for the signing manager when none is provided, and the base class receives
   * that null.
   */
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _products: ProductService,
    private readonly _sbp: SbpB2bService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SbpPaymentQrCodeViewModel>(form: T, { isSingle }: QrCodeFormConfig): Observable<T> {
    // `forkJoin` emits once, after all three requests have completed. If one of them fails, the
    // error goes to the subscriber and the form isn't initialized.
    return forkJoin([
      this._products.getList(),
      this._sbp.getAccountsList(),
      this._dictionaries.getDictionary(DictionaryTypes.ru_rko_nds_type),
    ]).pipe(
      map(([{ Accounts }, services, ndsTypes]) => {
        // Filtered before the form sees the list, so this kind also stays away when the form
        // returns to its full list later.
        const offered = ndsTypes.filter(({ UniqueCode }) => UniqueCode !== NdsTypesUniqueCodes.NDS_FROM_TAX_AGENT);
        // An undefined `isSingle` falls back to false in `initialize`, which gives a code that can
        // be paid repeatedly.
        form.initialize(getConnectedAccounts(services, Accounts), getMerchants(services), offered, isSingle);
        return form;
      }),
    );
  }

  /**
   * The form itself isn't read here: a new field reaches the server only if `updateModel` copies
   * it into the model and `toDto` lists it.
   */
  protected override getSaveRequest(_form: SbpPaymentQrCodeViewModel, request: DocumentBaseModel): SaveRequest {
    return { url: SbpB2bModuleOptions.Instance.EndPoints.SbpPaymentQrCodeRequest, body: request.toDto() };
  }
}
