import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, map, Observable, of, startWith, switchMap, takeUntil, tap, throwError, timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentAction } from 'corvane/document/core/document-action.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService, SavedCommissionsDto } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService, SaveRequest } from 'corvane/document/form/document-form-manager.service';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { CommissionDescription } from './commission/commission-description';
import { TransferDocument, TransferFormBaseViewModel } from './transfer-form-base.view-model';

export type TransferForm = TransferFormBaseViewModel<TransferDocument, string>;

/** What a page knows of a transfer before the user fills it in. */
export interface TransferFormConfig extends DocumentFormConfig {
  amount?: string | number;
  /** What the new form starts from. */
  doc?: TransferDocument;
  /** The account that pays, by its id or its number. */
  srcId?: DocumentId;
  srcAccNum?: string;
  /** The company's own account that receives. */
  tgtId?: DocumentId;
  tgtAccNum?: string;
}

/** The payment is saved for its signature, and deleted when there is none. */
const signingActions: string[] = [DocumentAction.SaveAndSign, DocumentAction.Sign_without_send];

/** Until then the user may still be typing. */
const quietTime = 1000;

/** Drives the forms of transfers: gives them their accounts and keeps their commission up to date. */
@Injectable()
export class TransferFormManagerService<TForm extends TransferForm = TransferForm> extends DocumentFormManagerService<TForm> {
  /** The commission is not asked for after each change. */
  quick = false;

  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    @Optional() protected readonly _templateService: TemplateService | null,
    historyService: HistoryService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends TForm>(model: T, _config: TransferFormConfig): Observable<T> {
    return this._documentService.getAffordableProducts(model.DocType).pipe(
      map(({ AccIdProducts, CorrAccIdProducts }) => {
        model.initialize(AccIdProducts.AllProducts, { targetProducts: CorrAccIdProducts.AllProducts });
        model.setButtonModel([DocumentAction.Create_new, DocumentAction.Save_template]);
        return model;
      }),
    );
  }

  /** Fails without the template or its payment: an empty form would be taken for it. */
  override intializeModelWithTemplate<T extends TForm>(model: T, config: TransferFormConfig): Observable<T> {
    const template = (this._templateService?.getById(config.templateId!) ?? of(undefined)).pipe(
      tap((found) => {
        if (!found) throw ErrorModel.create('Шаблон не найден');
        if (!found.DocumentDetail) throw ErrorModel.create('Не удалось прочитать платёж');
      }),
    );
    return this.prepare(model, config, template, (found) => model.fromTemplate(found, config.editMode));
  }

  /** An only account has been chosen already; a number counts when nothing else has named the account. */
  override loadDefaultValue(model: TForm, { amount, srcId, srcAccNum, tgtId, tgtAccNum }: TransferFormConfig): void {
    if (amount) model.setAmount(parseNumber(amount));
    if (tgtId) model.setTgtId(tgtId, true);
    if (srcId) model.setAccId(srcId, true);
    if (tgtAccNum) model.setTgtfromAccNum(tgtAccNum, true);
    if (srcAccNum && !model.getFormValue('AccId')) model.setSrcfromAccNum(srcAccNum);
  }

  /** A page may know the order beforehand: it fills a new form. */
  override intializeModel<T extends TForm>(model: T, config: TransferFormConfig): Observable<T> {
    return this.prepare(model, config, of(config.doc ?? null));
  }

  /** Asks for the commission now and each time the form has rested; an answer to former values is not listened to. */
  override afterInitialize(model: TForm): void {
    const rest = (): Observable<unknown> => (this.quick ? EMPTY : timer(quietTime));
    model.Form.valueChanges
      .pipe(
        tap(() => this._forgetCommission(model)),
        map(rest),
        startWith<Observable<unknown>>(of(null)),
        switchMap((rested) => rested.pipe(switchMap(() => this.getComission(model)))),
        takeUntil(model.takeUntil$),
      )
      .subscribe();
  }

  /** Never fails: the form shows what went wrong. Without a valid form there is nothing to ask. */
  getComission<T extends TForm>(model: T): Observable<T> {
    if (!model.Form.valid) return EMPTY;
    model.LoadingComission = true;
    return this._documentService.getCommission(model.toModel()).pipe(
      tap(({ Success, Amount, CommissionInfo }) => {
        model.CommissionError = false;
        if (Success) model.setCommission(Amount, CommissionInfo);
      }),
      catchError((failure) => {
        model.CommissionError = true;
        model.CommissionErrorText = ErrorModel.safeCast(failure).ErrorText || 'Ошибка расчета комиссии';
        return of(null);
      }),
      map(() => {
        model.LoadingComission = false;
        return model;
      }),
    );
  }

  /** A payment may leave a template behind. Who gives up the signature keeps neither. */
  override applyAction(model: TForm, action: string, isCancelEvent = false): Observable<string> {
    return super.applyAction(model, action, isCancelEvent).pipe(
      switchMap((done) => {
        const template = model.TemplateForm.toModel();
        if (!template || !this._templateService || done === 'cancel') return of(done);
        if (!signingActions.includes(action)) {
          this._templateService.templateListChange();
          return of(done);
        }
        return this._templateService.createTemplate(model.toIdentity(), template).pipe(
          catchError((failure) => of(NotificationsService.showError(ErrorModel.safeCast(failure)))),
          map(() => done),
        );
      }),
    );
  }

  /** The template of a payment that is to be signed is made once that has happened. */
  protected override getSaveRequest(model: TForm, document: DocumentBaseModel): SaveRequest {
    const request = super.getSaveRequest(model, document);
    return signingActions.includes(this.activeAction) ? { ...request, body: { ...request.body, template: undefined } } : request;
  }

  prepareCommissionDescription({ commissions = [], calculationTime }: SavedCommissionsDto): CommissionDescription {
    const items = commissions.map(({ summa, title }) => ({ sum: parseNumber(summa), title: title ?? '' }));
    return { totalAmount: items.reduce((total, { sum }) => total + sum, 0), commissions: items, calculationTime };
  }

  /** Takes the amount that the bank has converted. Never fails: without an answer it stays as it was. */
  convertAmount<T extends TForm>(model: T): Observable<T> {
    if (!model.Form.valid) return EMPTY;
    const document = model.toModel();
    document.Amount = undefined;
    return this._documentService.getRate(document).pipe(
      tap((rate) => {
        model.Rate = rate;
        model.setFormValue('Amount', rate.Amount || model.getFormValue('PayAmount'));
      }),
      map(() => model),
      catchError(() => of(model)),
    );
  }

  /** The template alone, without a payment. */
  protected override saveTemplate(model: TForm): Observable<unknown> {
    if (!this._templateService) return super.saveTemplate(model);
    const document = model.toModel();
    if (!model.EditTemplate && !document.Template) {
      // The form now asks for the name.
      model.TemplateForm.setFormValue('NeedCreate', true);
      return throwError(() => ErrorModel.create('Назовите шаблон, чтобы найти его потом'));
    }
    return model.EditTemplate ? this._templateService.updateTemplate(document) : this._templateService.createFromForm(document);
  }

  private _forgetCommission(model: TForm): void {
    model.Commission = undefined;
    model.PayAmountError = false;
    model.CommissionError = false;
    model.setFormValue('PayAmount', 0, false, false);
    model.LoadingComission = !this.quick && model.Form.valid;
  }
}
