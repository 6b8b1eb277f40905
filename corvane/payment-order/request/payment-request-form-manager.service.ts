/*
 * Collects what the form of a payment request needs and initializes its view model with it.
 * `fillModel` starts the loads together, waits for them, adds the fixed priorities and returns the
 * same model, now ready for use. Saving and signing rest on the services that the constructor
 * passes to the base class.
 */
import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { TransferFormConfig, TransferFormManagerService } from 'corvane/payment-order/transfer-form-manager.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { PaymentRequestViewModel } from './payment-request.view-model';

/** The five priorities of payments by law. */
const priorities = ['1', '2', '3', '4', '5'];

/** Loads and saves the form of a payment request. */
@Injectable()
export class PaymentRequestFormManagerService extends TransferFormManagerService<PaymentRequestViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    @Optional() templateService: TemplateService | null,
    historyService: HistoryCorporateService,
    private readonly _user: UserCorporateBaseService,
    private readonly _dictionaries: DictionaryService,
    private readonly _contragents: ContragentService,
    private readonly _banks: BankService,
  ) {
    // The base class gets the services for documents, signing, confirmation, templates and
    // history. The other four are kept here, as only `fillModel` reads from them.
    super(signingFormManager, documentService, confirmationManager, templateService, historyService);
  }

  override fillModel<T extends PaymentRequestViewModel>(model: T, _config: TransferFormConfig): Observable<T> {
    // `forkJoin` emits once, after all sources have completed, and fails as soon as one of them
    // fails. A source that never completes would keep the form from opening.
    return forkJoin({
      products: this._documentService.getAffordableProducts(model.DocType),
      organizationInfo: this._user.getOrganization(),
      contragents: model.readList(
        () => this._contragents.getCorrespondentList(),
        (contragents) => (model.AllContragents = contragents),
      ),
      banks: this._banks.getBanksRu(),
      ndsType: this._dictionaries.getDictionary(DictionaryTypes.ru_rko_nds_type),
    }).pipe(
      map(({ products, ...data }) => {
        // The number serves as both the value and the label of an item.
        const priority = priorities.map((order) => new SelectItemModel(order, order));
        // Products go in as a separate argument; the remaining results and the priorities together
        // form `PaymentRequestFormData`. This has to happen before the model is returned, because
        // its controls are built from this data.
        model.initialize(products.AccIdProducts.AllProducts, { ...data, priority });
        return model;
      }),
    );
  }

  /** Empty, as the company pays no commission for a payment request. */
  override afterInitialize(): void {}
}
