import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, Observable, of, switchMap, tap } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService, SavedCommissionsDto } from 'corvane/document/document.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { TransferPaymentOrderViewModel } from './form/transfer-payment-order.view-model';
import { TransferFormConfig, TransferFormManagerService } from './transfer-form-manager.service';

/** From what a ruble payment starts, beside a template, a stored document or nothing. */
export interface PaymentOrderFormConfig extends TransferFormConfig {
  doc?: DocumentPaymentOrderModel;
  /** The line of a statement whose sender gets the money back. */
  transactionId?: DocumentId;
  /** A counterparty, and which of its accounts is paid. */
  contragentId?: string;
  contragentAcc?: string;
  corrType?: ContragentTypes;
  urgentType?: string;
  tgtNumber?: string;
  tgtBankBik?: string;
}

const urgent = '4';
/** The head office keeps the common calendar. */
const bankArea = '1';

/** Drives the form of a ruble payment order. */
@Injectable()
export class TransferPaymentOrderFormManagerService extends TransferFormManagerService<TransferPaymentOrderViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    @Optional() templateService: TemplateService | null,
    private readonly _statements: HistoryCorporateService,
    private readonly _userService: UserCorporateBaseService,
    private readonly _dictionaryService: DictionaryService,
    private readonly _contragentService: ContragentService,
    private readonly _bankService: BankService,
  ) {
    super(signingFormManager, documentService, confirmationManager, templateService, _statements);
  }

  override initialize<T extends TransferPaymentOrderViewModel>(model: T, config: PaymentOrderFormConfig = {}): Observable<T> {
    if (config.transactionId) return this.intializeModelForOpposite(model, config);
    if (!config.contragentId) return super.initialize(model, config);
    return this._contragentService
      .getById(config.contragentId)
      .pipe(switchMap((contragent) => super.initialize(model, { ...config, doc: createOrder(contragent, config) })));
  }

  override fillModel<T extends TransferPaymentOrderViewModel>(model: T, { corrType, doc }: PaymentOrderFormConfig): Observable<T> {
    return forkJoin({
      products: this._documentService.getAffordableProducts(model.DocType),
      employee: this._userService.getEmployee(),
      organization: this._userService.getOrganization(),
      contragents: this._contragentService.getCorrespondentList(),
      banks: this._bankService.getBanksRu(),
      ndsTypes: this._dictionaryService.getDictionary(DictionaryTypes.ru_rko_nds_type),
      settings: this._documentService.getSettings(model.DocType),
      calendar: this._getCalendar(),
    }).pipe(
      map(({ products, employee, ...data }) => {
        model.initialize(products.AccIdProducts.AllProducts, { ...data, corrType: corrType ?? doc?.CorrType });
        model.overrideButtons(true);
        // Whose signature needs another one beside it can't send alone.
        if (employee.SignatureTypeName !== SignatureTypeEnum.Single)
          model.ButtonModels = model.ButtonModels.filter(({ Action }) => Action !== DocumentActions.save_and_sign);
        return model;
      }),
    );
  }

  /** The payment goes back to the sender of a statement's line; the bank itself fills it in. */
  intializeModelForOpposite<T extends TransferPaymentOrderViewModel>(model: T, config: PaymentOrderFormConfig): Observable<T> {
    return this._statements
      .getStatementDocumentById<DocumentPaymentOrderModel>(config.transactionId!)
      .pipe(switchMap((doc) => this.intializeModel(model, { ...config, doc })));
  }

  override loadDefaultValue(model: TransferPaymentOrderViewModel, config: PaymentOrderFormConfig): void {
    super.loadDefaultValue(model, config);
    const { tgtNumber, tgtBankBik, urgentType } = config;
    if (tgtNumber) model.setTgtNumber(tgtNumber);
    if (tgtBankBik) model.setTgtBankBik(tgtBankBik);
    if (urgentType) model.setUrgentType(urgentType);
  }

  /** The user asks for the commission by a button; the form never does so by itself. */
  override afterInitialize(): void {}

  /**
   * The bank prices only what it has saved. The draft has the form's own name, so a new payment becomes that document when
   * it is saved, and a stored one stays as it was.
   */
  getComissionDescription(model: TransferPaymentOrderViewModel): Observable<SavedCommissionsDto> {
    const order = model.toModel();
    order.Id = order.Template = undefined;
    order.IgnoreWarnings ||= order.Sendtype === urgent;
    return this._documentService
      .saveDocumentReceiveCommissions(model.DocType, { ...order.toDto(), clientUuid: model.ClientUuid })
      .pipe(tap(({ id }) => (model.PricedId = id ?? model.PricedId)));
  }

  /** Leaves nothing of a payment that was only priced. */
  dropPriced({ PricedId, Id }: TransferPaymentOrderViewModel): void {
    if (!PricedId || PricedId === Id) return;
    this._documentService
      .deleteDocumentById(PricedId)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }

  /** It only warns of the days on which the bank rests. */
  private _getCalendar(): Observable<WorkingDayCalendar> {
    return this._bankService.getNonWorkingDays({ areaCode: bankArea }).pipe(
      map(([calendar]) => calendar ?? new WorkingDayCalendar()),
      catchError(() => of(new WorkingDayCalendar())),
    );
  }
}

function createOrder(contragent: ContragentModel, { corrType, srcId, contragentAcc }: PaymentOrderFormConfig): DocumentPaymentOrderModel {
  const { Fullname, Firstname, Secondname, Inn, Kpp, CorrType, Accounts } = contragent;
  const order = new DocumentPaymentOrderModel();
  order.CorrType = corrType ?? CorrType;
  order.AccId = srcId;
  order.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname, Firstname, Secondname, Inn, Kpp });
  order.CorrDirection = Accounts.find(({ Id }) => String(Id) === String(contragentAcc)) ?? order.CorrDirection;
  return order;
}
