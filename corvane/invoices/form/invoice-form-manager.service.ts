/*
 * Loads what an invoice or act form needs and puts it into the view model. fillModel gathers
 * accounts, VAT kinds, counterparties, the next number and the organization, initializes the form
 * with them and then sets the proposed values. intializeModelWithHistory fills the form from an
 * existing document, and loadDefaultValue from the customer or goods the user came from. Goods
 * sold before are requested separately and reach the model through offerGoods, possibly after the
 * form is shown.
 */
import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, takeUntil } from 'rxjs';

import { ContragentService } from 'corvane/contragent/contragent.service';
import { isRuble } from 'corvane/core/models/money';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { AccountService } from 'corvane/products/accounts/account.service';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import type { InvoiceType } from '../archive-documents-filter.model';
import { InvoiceService } from '../invoice.service';
import { InvoiceFormViewModel } from './invoice-form.view-model';

/**
 * contragentId and goods serve a new document, docId and sourceType one that is filled from an
 * existing document.
 */
export interface InvoiceFormConfig extends DocumentFormConfig {
  contragentId?: string;
  /** The name of goods that the company has sold before. */
  goods?: string;
  /** The type of the document that `docId` names: an invoice can be made from an act, and an act from an invoice. */
  sourceType?: InvoiceType;
}

/** Prepares the forms of invoices and acts. These are the company's own documents: the bank only keeps and prints them. */
@Injectable()
export class InvoiceFormManagerService extends DocumentFormManagerService<InvoiceFormViewModel> {
  override UseDeleteOnCancel = false;

  constructor(
    signingFormManager: SigningFormManagerBaseService,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _invoices: InvoiceService,
    private readonly _contragents: ContragentService,
    private readonly _dictionaries: DictionaryService,
    private readonly _accounts: AccountService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  /**
   * forkJoin emits once, when all five sources have completed. Accounts and VAT kinds have no
   * fallback, so a failure of either fails the whole call; the other three are replaced by an
   * empty list or undefined.
   */
  override fillModel<T extends InvoiceFormViewModel>(model: T): Observable<T> {
    return forkJoin({
      accounts: this._accounts
        .getAccounts()
        .pipe(map((all) => all.filter(({ Currency, Status }) => isRuble(Currency) && Status !== ProductStatusType.CLOSE))),
      ndsTypes: this._dictionaries.getDictionary(DictionaryTypes.ru_rko_nds_type),
      // These only save typing, so the form also opens without them.
      contragents: model
        .readList(
          () => this._contragents.getCorrespondentList(),
          (contragents) => model.offerCustomers(contragents),
        )
        .pipe(catchError(() => of([]))),
      number: this._documentService.getNextDocNumber(model.DocType).pipe(catchError(() => of(undefined))),
      organization: this._user.getOrganization().pipe(catchError(() => of(undefined))),
    }).pipe(
      map(({ number, organization, ...data }) => {
        // initialize comes first, because the lines below write to controls that it sets up. A
        // docNumber of 15 is set as '15', and a missing one as an empty string.
        model.initialize(data);
        model.setFormValue('DocNumber', String((number as { docNumber?: number } | undefined)?.docNumber ?? ''), true, false);
        model.setFormValue('DirectorName', organization?.Director, true, false);
        this._offerGoods(model, DateRangeModel.getLastYear());
        return model;
      }),
    );
  }

  /**
   * The source may differ in type from the form: an act form with sourceType invoice requests
   * docId as an invoice. Without sourceType the form's own type is used.
   */
  override intializeModelWithHistory<T extends InvoiceFormViewModel>(model: T, config: InvoiceFormConfig): Observable<T> {
    return this.prepare(model, config, this._invoices.getInvoice(config.docId!, config.sourceType ?? (model.DocType as InvoiceType)));
  }

  /**
   * The name is handed to setGoods before the request starts, so it is already waiting when
   * offerGoods receives the list. No period is passed here, unlike in fillModel, which asks for
   * the last year.
   */
  override loadDefaultValue(model: InvoiceFormViewModel, { contragentId, goods }: InvoiceFormConfig): void {
    model.setCustomer(contragentId);
    if (!goods) return;
    model.setGoods(goods);
    // They may have been sold last long ago.
    this._offerGoods(model);
  }

  /** Thousands of invoices may take long, so the form doesn't wait for them. */
  private _offerGoods(model: InvoiceFormViewModel, period?: DateRangeModel): void {
    // The request is dropped when the model's takeUntil$ emits. An error is swallowed, since the
    // form works without the list; with no handler RxJS would report it as unhandled.
    this._invoices
      .getGoods(period)
      .pipe(takeUntil(model.takeUntil$))
      .subscribe({ next: (goods) => model.offerGoods(goods), error: () => undefined });
  }
}
