import { Injectable, Optional } from '@angular/core';
import { catchError, defaultIfEmpty, defer, forkJoin, map, Observable, of, switchMap, takeUntil, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentService } from 'corvane/document/document.service';
import { SaveRequest } from 'corvane/document/form/document-saving';
import { ComissionTransferResponse } from 'corvane/document/models/transfer-responses';
import { rememberWay } from 'corvane/document/unfinished-documents.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { TransferFormConfig, TransferFormManagerService } from 'corvane/payment-order/transfer-form-manager.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CardTransferService } from './card-transfer.service';
import { TransferPaymentB2COrderMobileViewModel } from './transfer-payment-b2c-order-mobile.view-model';
import { TransferVersion } from './transfer-versions';

const notFound = 404;

export interface CardTransferConfig extends TransferFormConfig {
  /** The card from whose page the form was opened. */
  cardId?: string;
}

/** Loads and saves the form of a transfer to a card. */
@Injectable()
export class PaymentOrderB2cFormManagerService extends TransferFormManagerService<TransferPaymentB2COrderMobileViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    @Optional() templateService: TemplateService | null,
    historyService: HistoryCorporateService,
    private readonly _transfers: CardTransferService,
    private readonly _products: ProductService,
    private readonly _dictionaries: DictionaryService,
    private readonly _users: UserCorporateBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, templateService, historyService);
  }

  override fillModel<T extends TransferPaymentB2COrderMobileViewModel>(model: T, _config: CardTransferConfig): Observable<T> {
    return forkJoin({
      products: this._documentService.getAffordableProducts(model.DocType),
      cards: this._products.getCards({ withBlocked: true }),
      categories: this._dictionaries.getDictionary(DictionaryTypes.card_category),
      keys: this._transfers.getKeys(),
      employee: this._users.getEmployee(),
    }).pipe(
      map(({ products, cards, categories, keys, employee }) => {
        model.keyData = keys;
        model.EmployeeCards = cards;
        model.CardCategories = categories;
        model.initialize(products.AccIdProducts.Cards);
        // An employee whose signature needs a second one can't send the transfer.
        model.overrideButtons(employee.SignatureTypeName === SignatureTypeEnum.Single);
        return model;
      }),
    );
  }

  /** Only the form that makes a template asks for its name. */
  override setOnlySaveMode(model: TransferPaymentB2COrderMobileViewModel): void {
    model.overrideButtons(false);
  }

  override loadDefaultValue(model: TransferPaymentB2COrderMobileViewModel, config: CardTransferConfig): void {
    super.loadDefaultValue(model, config);
    if (config.cardId) model.setCard(config.cardId);
    else if (!model.SrcProducts.length) model.explainNoCard();
  }

  override afterInitialize(model: TransferPaymentB2COrderMobileViewModel): void {
    model.ToCardChanged$.pipe(
      switchMap((number) => this._transfers.getReceivingCard(number)),
      takeUntil(model.takeUntil$),
    ).subscribe((card) => (model.ToCardInfo = card));
    super.afterInitialize(model);
  }

  /** The transfer is only signed with a known commission, so an answer without one counts as a failure, too. */
  override getComission<T extends TransferPaymentB2COrderMobileViewModel>(model: T): Observable<T> {
    return super.getComission(model).pipe(
      tap(() => {
        if (model.CommissionError) model.CommissionErrorText = model._parseError(model.CommissionErrorText).message;
        else if (model.Commission === undefined)
          Object.assign(model, { CommissionError: true, CommissionErrorText: 'Ошибка расчета комиссии' });
      }),
    );
  }

  /** Reads the commission first, so that nobody signs without knowing it. */
  override applyAction(model: TransferPaymentB2COrderMobileViewModel, action: string, isCancelEvent = false): Observable<string> {
    return this.getComission(model).pipe(
      defaultIfEmpty(model),
      switchMap(() => {
        if (model.PayAmountError) return throwError(() => ErrorModel.create('Не хватает денег на перевод с комиссией'));
        if (model.CommissionError) return throwError(() => ErrorModel.create(model.CommissionErrorText));
        return super.applyAction(model, action, isCancelEvent);
      }),
      catchError((failure) => throwError(() => this._explain(model, failure))),
    );
  }

  /**
   * With another type it is another transfer, and the former one is deleted. Until then both can be signed, so the user is told of them also
   * if the session ends before that.
   */
  override submit(
    model: TransferPaymentB2COrderMobileViewModel,
    ...options: [handleWarnings?: boolean, options?: unknown, isCancelEvent?: boolean]
  ): Observable<DocumentBaseModel | null> {
    return defer(() => {
      const { DocModule, Versions } = model;
      const version = Versions.choose(model.getDocType());
      const others = Versions.findOthers(version);
      const save = super
        .submit(model, ...options)
        .pipe(tap({ error: (failure) => isLostAnswer(failure) && (version.findId = this._saving.getLost(model)) }));
      const work = Versions.keepLast(version, save, (former) => this._delete(former));
      const stored = [...others, version].filter(({ Id }) => Id !== undefined);
      const identities = stored.map(({ DocType, Id }) => new DocumentIdentity(DocModule, DocType, Id));
      return others.length ? rememberWay(this._documentService.companyId, identities, work) : work;
    });
  }

  override cancelDocCreating(model?: TransferPaymentB2COrderMobileViewModel | null): Observable<void> {
    const deletion = super.cancelDocCreating(model);
    return model?.Versions.giveUp(model, deletion) ?? deletion;
  }

  /** The bank takes a name inside the transfer for that of a new template, so a changed one is sent by itself. */
  protected override saveTemplate(model: TransferPaymentB2COrderMobileViewModel): Observable<unknown> {
    const saving = super.saveTemplate(model);
    if (!model.EditTemplate) return saving;
    const rename = () => {
      const description = Object.assign(model.TemplateForm.FormModel.toModel(), { Id: model.Id, ClientUuid: undefined });
      return this._templateService!.changeDescription(description);
    };
    return saving.pipe(switchMap(rename));
  }

  /** The commission depends on both cards. The receiving card's number is sent encrypted. */
  protected override askCommission(model: TransferPaymentB2COrderMobileViewModel): Observable<ComissionTransferResponse> {
    return forkJoin([model.encryptReceiver(), this._transfers.getReceivingCard(model.cardReceiver)]).pipe(
      tap(([, card]) => (model.ToCardInfo = card)),
      switchMap(() => super.askCommission(model)),
    );
  }

  unsbscribe(): void {
    this.unsubscribeFromChanges();
  }

  /** The type of the transfer depends on the receiving card. */
  protected override getSaveRequest(model: TransferPaymentB2COrderMobileViewModel, document: DocumentBaseModel): SaveRequest {
    return { ...super.getSaveRequest(model, document), url: this._documentService.getDocTypeString(document.DocType!) };
  }

  private _delete(former: TransferVersion): Observable<unknown> {
    return this._documentService.deleteDocumentById(former.Id!).pipe(
      catchError((failure) => {
        // The bank has deleted it at the last try, but its answer was lost.
        if (Number(ErrorModel.safeCast(failure).StatusCode) === notFound) return of(undefined);
        throw failure;
      }),
      tap(() => this.updateHistory(former)),
    );
  }

  /** Also shows the bank's error at the field of the card that it concerns. */
  private _explain(model: TransferPaymentB2COrderMobileViewModel, failure: unknown): unknown {
    const { control, message } = model._parseError(ErrorModel.safeCast(failure).ErrorText ?? '');
    if (!control) return failure;
    const field = model.ControlsMap[control];
    field.Control.setErrors({ refusal: { message } });
    field.markAsTouched();
    return ErrorModel.create(message);
  }
}
