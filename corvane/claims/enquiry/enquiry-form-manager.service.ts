/*
 * Loads what the enquiry form needs and carries out its actions. `fillModel` reads accounts,
 * dictionaries, offices and settings in parallel and starts the order with them, which adds the
 * first enquiry. `applyAction` later passes all enquiries of that order to the base class in one
 * call. Orders of another class keep the base behaviour for actions.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { EnquiryOrderViewModel } from './enquiry-order.view-model';
import { EnquiryService } from './enquiry.service';

/** What the form for enquiries is opened with. */
export interface EnquiryFormConfig extends DocumentFormConfig {
  /**
   * The type to preselect in the first enquiry; enquiries added later start without it.
   */
  initialEnquiryCode?: string;
}

/** Drives the form for several enquiries. Each is a separate document, and all are signed with one signature. */
@Injectable()
export class EnquiryFormManagerService extends DocumentFormManagerService {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _dictionaries: DictionaryService,
    private readonly _enquiries: EnquiryService,
    private readonly _products: ProductService,
    private readonly _offices: AtmBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends DocumentCreateFormViewModel>(order: T, { initialEnquiryCode }: EnquiryFormConfig): Observable<T> {
    // `forkJoin` emits once, when all requests have completed. If any of them fails, the form
    // isn't filled; only the offices have a fallback, an empty list.
    return forkJoin({
      products: this._products.getAccounts({ catchErrors: false, withBlocked: true }),
      enquiryTypes: this._dictionaries.getDictionary(DictionaryTypes.request_type),
      deliveryTypes: this._dictionaries.getDictionary(DictionaryTypes.request_delivery_type),
      deliveryTimes: this._dictionaries.getDictionary(DictionaryTypes.request_delivery_time),
      // Without this list, papers can only be sent to the company's address.
      offices: this._offices.getAtm({ abs: 1 }).pipe(catchError(() => of([]))),
      requestTypeProperties: this._enquiries.getTypeProperties(),
      docSettings: this._documentService.getSettings(order.DocType),
    }).pipe(
      map(({ products, ...data }) => {
        // Splits the products in two by status, in the order of the flags: the pass with `true`
        // keeps the closed accounts, the pass with `false` all others. Swapping the flags would
        // swap the two lists.
        const [closedAccounts, accounts] = [true, false].map((isClosed) =>
          products.filter(({ Status }) => (Status === ProductStatusType.CLOSE) === isClosed),
        );
        // Runs before the order is emitted, so subscribers receive a form that already has its
        // first enquiry. An order of another class is returned as it came.
        if (order instanceof EnquiryOrderViewModel) order.start({ ...data, accounts, closedAccounts }, this._enquiries, initialEnquiryCode);
        return order;
      }),
    );
  }

  override applyAction(order: DocumentCreateFormViewModel, action: string, isCancelEvent = false): Observable<string> {
    if (!(order instanceof EnquiryOrderViewModel)) return super.applyAction(order, action, isCancelEvent);
    const { only_save, save_and_sign } = DocumentActions;
    // Only `only_save` is kept as it is. Any other action becomes `save_and_sign`, so no further
    // action reaches the enquiries.
    return this.applyActionToAll(order.EnquiryForms, action === only_save ? only_save : save_and_sign, isCancelEvent, order);
  }
}
