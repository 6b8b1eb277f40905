import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, map, Observable, of, startWith, switchMap, takeUntil, tap, throwError, timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService, SavedCommissionsDto } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { SaveRequest } from 'corvane/document/form/document-saving';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ComissionTransferResponse } from 'corvane/document/models/transfer-responses';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { CommissionDescription } from './commission/commission-description';
import { TransferDocument, TransferFormBaseViewModel } from './transfer-form-base.view-model';

export type TransferForm = TransferFormBaseViewModel<TransferDocument, string>;

/** The values with which a page opens a new transfer. */
export interface TransferFormConfig extends DocumentFormConfig {
  amount?: string | number;
  /** The document with which the form is filled. */
  doc?: TransferDocument;
  /** The paying account, by id or number. */
  srcId?: DocumentId;
  srcAccNum?: string;
  /** The receiving account of the company. */
  tgtId?: DocumentId;
  tgtAccNum?: string;
}

/** Actions that save the payment for the signature, and delete it if the user doesn't sign. */
const signingActions: string[] = [DocumentActions.save_and_sign, DocumentActions.sign_without_send];

/** The commission is requested after a pause of so many milliseconds in typing. */
const quietTime = 1000;

/** Base for the managers of transfer forms: loads the accounts and keeps the commission up to date. */
@Injectable()
export class TransferFormManagerService<TForm extends TransferForm = TransferForm> extends DocumentFormManagerService<TForm> {
  /** Requests the commission only at the start, not after each change. */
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
        model.setButtonModel([DocumentActions.create_new, DocumentActions.save_template]);
        return model;
      }),
    );
  }

  /** Fails if the template or its payment is missing, instead of opening an empty form. */
  override intializeModelWithTemplate<T extends TForm>(model: T, config: TransferFormConfig): Observable<T> {
    const template = (this._templateService?.getById(config.templateId!) ?? of(undefined)).pipe(
      tap((found) => {
        if (!found) throw ErrorModel.create('Шаблон не найден');
        if (!found.DocumentDetail) throw ErrorModel.create('Не удалось прочитать платёж');
      }),
    );
    return this.prepare(model, config, template, (found) => model.fromTemplate(found, config.editMode));
  }

  /** If there is only one account, it is already chosen. The number is only used if no account has been chosen by its id. */
  override loadDefaultValue(model: TForm, { amount, srcId, srcAccNum, tgtId, tgtAccNum }: TransferFormConfig): void {
    if (amount) model.setAmount(parseNumber(amount));
    if (tgtId) model.setTgtId(tgtId, true);
    if (srcId) model.setAccId(srcId, true);
    if (tgtAccNum) model.setTgtfromAccNum(tgtAccNum, true);
    if (srcAccNum && !model.getFormValue('AccId')) model.setSrcfromAccNum(srcAccNum);
  }

  /** Fills the new form with the order that the page provides. */
  override intializeModel<T extends TForm>(model: T, config: TransferFormConfig): Observable<T> {
    return this.prepare(model, config, of(config.doc ?? null));
  }

  /** Requests the commission now, and after each pause in changing the form. An answer for former values is ignored. */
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

  /** Never fails, as the form shows the error. An invalid form has no commission. */
  getComission<T extends TForm>(model: T): Observable<T> {
    if (!model.Form.valid) return EMPTY;
    model.LoadingComission = true;
    return this.askCommission(model).pipe(
      tap(({ Success, Amount, CommissionInfo }) => {
        model.CommissionError = false;
        if (Success) model.setCommission(Amount, CommissionInfo);
        else model.Commission = undefined;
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

  protected askCommission(model: TForm): Observable<ComissionTransferResponse> {
    return this._documentService.getCommission(model.toModel());
  }

  /** Creates the template of a payment. If the user doesn't sign, neither the payment nor the template is kept. */
  override applyAction(model: TForm, action: string, isCancelEvent = false): Observable<string> {
    return super.applyAction(model, action, isCancelEvent).pipe(
      switchMap((done) => {
        const template = model.TemplateForm.toModel();
        if (!template || !this._templateService || done === DocumentActions.cancel) return of(done);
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

  /** For an action with a signature the template is only created after signing. */
  protected override getSaveRequest(model: TForm, document: DocumentBaseModel): SaveRequest {
    const request = super.getSaveRequest(model, document);
    return signingActions.includes(model.run.action) ? { ...request, body: { ...request.body, template: undefined } } : request;
  }

  prepareCommissionDescription({ commissions, calculationTime }: SavedCommissionsDto): CommissionDescription {
    const items = assertArray(commissions).map(({ summa, title }) => ({ sum: parseNumber(summa), title: title ?? '' }));
    return { totalAmount: items.reduce((total, { sum }) => total + sum, 0), commissions: items, calculationTime };
  }

  /** Takes the amount that the bank has converted. Never fails: without an answer the amount stays. */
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

  /** Saves the template without a payment. */
  protected override saveTemplate(model: TForm): Observable<unknown> {
    if (!this._templateService) return super.saveTemplate(model);
    const document = model.toModel();
    if (!model.EditTemplate && !document.Template) {
      // Shows the field for the name.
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
