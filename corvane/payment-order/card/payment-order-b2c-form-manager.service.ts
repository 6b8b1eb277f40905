import { Injectable, Optional } from '@angular/core';
import { catchError, defaultIfEmpty, defer, EMPTY, forkJoin, map, Observable, of, switchMap, takeUntil, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { guid } from 'corvane/core/utils/guid';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentService, SavedDocumentDto } from 'corvane/document/document.service';
import { SaveRequest } from 'corvane/document/form/document-saving';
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

const notFound = 404;
const formerMayRemain = 'Прежний вариант перевода мог остаться в документах. Повторите, чтобы не заплатить дважды';

export interface CardTransferConfig extends TransferFormConfig {
  /** The card from whose page the form was opened. */
  cardId?: string;
}

interface Successor {
  DocType: DocumentTypes;
  ask: () => Observable<Pick<SavedDocumentDto, 'id'>>;
}

/** Loads and saves the form of a transfer to a card. */
@Injectable()
export class PaymentOrderB2cFormManagerService extends TransferFormManagerService<TransferPaymentB2COrderMobileViewModel> {
  /** Transfers that shall take the place of a stored one, until that is deleted. If an answer was lost, the bank is asked again for the id. */
  private readonly _successors = new WeakMap<TransferPaymentB2COrderMobileViewModel, Successor>();
  /** Forms whose stored transfer may be deleted already, as the bank's answer was lost: it can't be changed any more, only replaced. */
  private readonly _mayBeGone = new WeakSet<TransferPaymentB2COrderMobileViewModel>();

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

  /**
   * The commission depends on both cards. The receiving card's number is sent encrypted. The transfer is only signed with a known
   * commission, so an answer without one counts as a failure, too.
   */
  override getComission<T extends TransferPaymentB2COrderMobileViewModel>(model: T): Observable<T> {
    return forkJoin([model.encryptReceiver(), this._transfers.getReceivingCard(model.cardReceiver)]).pipe(
      tap(([, card]) => (model.ToCardInfo = card)),
      switchMap(() => super.getComission(model)),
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

  /** When the new receiving card needs a transfer of the other type, it takes the place of the stored one. */
  override submit(
    model: TransferPaymentB2COrderMobileViewModel,
    ...options: [handleWarnings?: boolean, options?: unknown, isCancelEvent?: boolean]
  ): Observable<DocumentBaseModel | null> {
    return defer(() => this._dropSuccessor(model)).pipe(
      switchMap(() => {
        const { replaced } = model;
        const save = super.submit(model, ...options);
        return replaced ? this._replace(model, replaced, save) : save;
      }),
      tap((saved) => {
        if (!saved) return;
        this._successors.delete(model);
        this._mayBeGone.delete(model);
        model.Stored = { Id: model.Id, DocType: model.DocType };
        model.ClientUuid = guid();
      }),
    );
  }

  unsbscribe(): void {
    this.unsubscribeFromChanges();
  }

  /** The type of the transfer depends on the receiving card. */
  protected override getSaveRequest(model: TransferPaymentB2COrderMobileViewModel, document: DocumentBaseModel): SaveRequest {
    return { ...super.getSaveRequest(model, document), url: this._documentService.getDocTypeString(document.DocType!) };
  }

  /** The bank may have the transfer. When it is asked again, it recognises it by the `clientUuid`. */
  private _noteSuccessor(model: TransferPaymentB2COrderMobileViewModel): void {
    const { body, url } = this.getSaveRequest(model, model.toModel());
    const dto = { ...body, clientUuid: model.ClientUuid };
    const ask = () => this._documentService.saveDocumentwhithFullUrl(dto, url) as Observable<SavedDocumentDto>;
    this._successors.set(model, { DocType: model.getDocType(), ask });
  }

  /** The user has changed the receiving card back, so the stored transfer stays, and the one that was to replace it goes first. */
  private _dropSuccessor(model: TransferPaymentB2COrderMobileViewModel): Observable<unknown> {
    const successor = this._successors.get(model);
    if (!successor || model.Stored?.DocType !== model.getDocType()) return of(undefined);
    return successor.ask().pipe(
      catchError((failure) => (isLostAnswer(failure) ? throwError(() => ErrorModel.create(formerMayRemain)) : EMPTY)),
      switchMap(({ id }) => this._deleteFormer({ Id: id, DocType: successor.DocType })),
      defaultIfEmpty(undefined),
      tap(() => {
        this._successors.delete(model);
        model.Id = this._mayBeGone.has(model) ? undefined : model.Stored?.Id;
        model.ClientUuid = guid();
      }),
    );
  }

  /** Until the former transfer is deleted both can be signed, so the user is told of it also if the session ends before that. */
  private _replace(
    model: TransferPaymentB2COrderMobileViewModel,
    former: NonNullable<TransferPaymentB2COrderMobileViewModel['replaced']>,
    save: Observable<DocumentBaseModel | null>,
  ): Observable<DocumentBaseModel | null> {
    const work = save.pipe(
      catchError((failure) => {
        if (!isLostAnswer(failure)) throw failure;
        this._noteSuccessor(model);
        throw ErrorModel.create(formerMayRemain);
      }),
      switchMap((saved) => {
        const { Id: id } = model;
        if (saved && id) this._successors.set(model, { DocType: model.getDocType(), ask: () => of({ id }) });
        if (!saved) return of(saved);
        return this._deleteFormer(former).pipe(
          tap({ error: () => this._mayBeGone.add(model) }),
          map(() => saved),
        );
      }),
    );
    const identity = new DocumentIdentity(model.DocModule, former.DocType, former.Id);
    const own = model.Id === undefined ? [] : [model.toIdentity()];
    return rememberWay(this._documentService.companyId, [identity, ...own], work);
  }

  private _deleteFormer(former: NonNullable<TransferPaymentB2COrderMobileViewModel['replaced']>): Observable<unknown> {
    return this._documentService.deleteDocumentById(former.Id!).pipe(
      catchError((failure) => {
        // The bank has deleted it at the last try, but its answer was lost.
        if (Number(ErrorModel.safeCast(failure).StatusCode) === notFound) return of(undefined);
        return throwError(() => ErrorModel.create(formerMayRemain));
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
