/*
 * Supplies the own-accounts form with its data and its buttons. fillModel requests everything in
 * parallel, passes the results to the view model in a fixed order and returns that same model.
 * loadDefaultValue then applies the values from the configuration, which needs the controls that
 * fillModel has created through initialize.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { TransferFormConfig, TransferFormManagerService } from 'corvane/payment-order/transfer-form-manager.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { TransferPaySelfCorporateViewModel } from './transfer-pay-self-corporate.view-model';

export interface OwnTransferConfig extends TransferFormConfig {
  /**
   * The priority to preset. If it is left out, the form's own default stays.
   */
  urgentType?: string;
}

/** Loads and saves the form of a transfer between the company's own accounts. */
@Injectable()
export class TransferSelfCorporateFormManagerService extends TransferFormManagerService<TransferPaySelfCorporateViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    private readonly _dictionaryService: DictionaryService,
    private readonly _userService: UserCorporateBaseService,
    historyService: HistoryService,
    @Optional() templateService: TemplateService | null,
    private readonly _productService: ProductService,
  ) {
    super(signingFormManager, documentService, confirmationManager, templateService, historyService);
  }

  override fillModel<T extends TransferPaySelfCorporateViewModel>(model: T, _config: OwnTransferConfig): Observable<T> {
    // forkJoin emits once, after all six requests have completed, and an error in one of them
    // fails the whole. Only the codes and the credits have a fallback, so the form opens without
    // them but not without accounts, company, employee or tax types. An empty code list lets the
    // user type the code by hand.
    return forkJoin({
      products: this._documentService.getAffordableProducts(model.DocType),
      organization: this._userService.getOrganization(),
      employee: this._userService.getEmployee(),
      ndsTypes: this._dictionaryService.getDictionary(DictionaryTypes.ru_rko_nds_type),
      operCodes: this._dictionaryService.getDictionary(DictionaryTypes.curr_oper_code).pipe(catchError(() => of([]))),
      // After a failure payment by credit isn't offered.
      credits: this._productService.getCredits().pipe(catchError(() => of(undefined))),
    }).pipe(
      map(({ products: { AccIdProducts, CorrAccIdProducts }, organization, employee, ndsTypes, operCodes, credits }) => {
        // The company is stored first, then initialize builds the form and starts Credit, and only
        // after that are the credits handed over. After a failed request both Credit and Overdraft
        // are given undefined.
        model.setOrganization(organization);
        model.initialize(AccIdProducts.AllProducts, { targetProducts: CorrAccIdProducts.AllProducts, ndsTypes, operCodes });
        model.Credit.setCreditSelectItems(credits);
        model.Overdraft.initializeWithOverdrafts(credits);
        // An employee whose signature needs a second one can't send the transfer.
        model.overrideButtons(employee.SignatureTypeName === SignatureTypeEnum.Single);
        return model;
      }),
    );
  }

  override loadDefaultValue(model: TransferPaySelfCorporateViewModel, config: OwnTransferConfig): void {
    super.loadDefaultValue(model, config);
    // Runs after the base defaults, so the configured priority replaces theirs.
    if (config.urgentType) model.setUrgentType(config.urgentType);
  }
}
