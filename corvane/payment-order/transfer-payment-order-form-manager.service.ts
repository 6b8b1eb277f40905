import { Injectable, Optional } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  forkJoin,
  map,
  merge,
  NEVER,
  Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentDaDataManagerService } from 'corvane/contragent/contragent-dadata-manager.service';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { LocalStorageService } from 'corvane/core/storage/local-storage.service';
import { runNow } from 'corvane/core/utils/run-now';
import { filterCondition, filterIds } from 'corvane/core/utils/filter-expression';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService, SavedCommissionsDto } from 'corvane/document/document.service';
import { CheckDocumentChanged } from 'corvane/document/form/document-form-manager.service';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { PricedDraftsService } from 'corvane/document/priced-drafts.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { DocSettingsServicesUL } from 'corvane/user/models/doc-settings-services-ul';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { BankruptPaymentService } from './bankrupt/bankrupt-payment.service';
import { ChargesService } from './charges/charges.service';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { toContractItem } from './form/currency-control';
import { readPaymentLimit } from './form/payment-order-form-data';
import { PaymentOrderFormOptions } from './form/payment-order-form.options';
import { TransferPaymentOrderViewModel } from './form/transfer-payment-order.view-model';
import { GisGmpClientChoice, GisGmpStatuses } from './gis-gmp.enums';
import { GisGmpCheckDto } from './reconciliation/gis-gmp-check';
import { ReconcilationChoice } from './reconciliation/modal-reconcilation-details-base.component';
import { PaymentReconcilationDetailsComponent } from './reconciliation/payment-reconcilation-details.component';
import { ModalRedirectComponent } from './redirect/modal-redirect.component';
import { TransferFormConfig, TransferFormManagerService } from './transfer-form-manager.service';

/** What a ruble payment can start from, besides a template or a stored document. */
export interface PaymentOrderFormConfig extends TransferFormConfig {
  doc?: DocumentPaymentOrderModel;
  /** Empty fields of the order still have to be filled in. */
  isHalfFilled?: boolean;
  /** The statement's line whose sender gets the money back. */
  transactionId?: DocumentId;
  /** The counterparty, and the account to pay to. */
  contragentId?: string;
  /** The charge to pay. */
  chargeId?: DocumentId;
  contragentAcc?: string;
  corrType?: ContragentTypes;
  urgentType?: string;
  tgtNumber?: string;
  tgtBankBik?: string;
  /** The single tax payment (ЕНП), whose payee is known. */
  isEnpPayment?: boolean;
  /** Accounts that another form has already read. */
  affordableProducts?: ProductBaseModel[];
  docSettings?: DocSettings;
}

/** The form to which an order is moved: the kind of its payee and, for the budget, the form. */
export interface FormRedirect {
  directCorrType: ContragentTypes.NALOG | ContragentTypes.UL;
  formType?: string;
}

const sendingActions: string[] = [DocumentActions.save_and_sign, DocumentActions.save_template_and_sign];
const urgent = '4';
/** The key under which the last layout of the form is stored. */
const layoutKey = 'formClassic';
/** The area of the head office, whose calendar is used. */
const bankArea = '1';

/** Loads and saves the form of a ruble payment order. */
@Injectable()
export class TransferPaymentOrderFormManagerService extends TransferFormManagerService<TransferPaymentOrderViewModel> {
  /** The charge to which the user's last decision belongs. For another one they are asked again. */
  private _answeredUin?: string;
  /** Forms that the user has left: the draft of their commission isn't needed any more. */
  private readonly _left = new WeakSet<TransferPaymentOrderViewModel>();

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
    private readonly _modalService: IModalService,
    private readonly _suggestions: ContragentDaDataManagerService,
    @Optional() private readonly _currencyControl: CurrencyControlService | null,
    private readonly _chargesService: ChargesService,
    private readonly _bankruptService: BankruptPaymentService,
    private readonly _router: Router,
    private readonly _localStorage: LocalStorageService,
    private readonly _priced: PricedDraftsService,
  ) {
    super(signingFormManager, documentService, confirmationManager, templateService, _statements);
  }

  override initialize<T extends TransferPaymentOrderViewModel>(model: T, config: PaymentOrderFormConfig = {}): Observable<T> {
    if (config.transactionId) return this.intializeModelForOpposite(model, config);
    if (config.chargeId) return this.intializeModelForCharge(model, config);
    if (!config.contragentId) return super.initialize(model, config);
    return this._contragentService
      .getById(config.contragentId)
      .pipe(switchMap((contragent) => super.initialize(model, { ...config, doc: createOrder(contragent, config) })));
  }

  override fillModel<T extends TransferPaymentOrderViewModel>(model: T, config: PaymentOrderFormConfig): Observable<T> {
    const corrType = config.corrType ?? config.doc?.CorrType;
    const { affordableProducts, docSettings } = config;
    // Without these lists the user can type the codes.
    const readCodes = (type: DictionaryTypes): Observable<DictionaryBaseModel[]> =>
      this._dictionaryService.getDictionary(type).pipe(catchError(() => of([])));
    return forkJoin({
      products: affordableProducts
        ? of(affordableProducts)
        : this._documentService.getAffordableProducts(model.DocType).pipe(map(({ AccIdProducts }) => AccIdProducts.AllProducts)),
      employee: this._userService.getEmployee(),
      organization: this._userService.getOrganization(),
      contragents: model.readList(
        () => this._contragentService.getCorrespondentList(),
        (contragents) => model.Payee.renew(contragents),
      ),
      banks: this._bankService.getBanksRu(),
      ndsTypes: this._dictionaryService.getDictionary(DictionaryTypes.ru_rko_nds_type),
      settings: docSettings ? of(docSettings) : this._documentService.getSettings(model.DocType),
      calendar: this._getCalendar(),
      currOperCodes: isBudgetType(corrType) ? of([]) : readCodes(DictionaryTypes.curr_oper_code),
      kbk: isBudgetType(corrType) ? readCodes(DictionaryTypes.kbk) : of([]),
      // The kind of a stored order is only known when it has been read.
      isPaymentForBankrupt: (corrType ?? ContragentTypes.UL) === ContragentTypes.UL ? this._isForBankrupt() : of(false),
    }).pipe(
      map(({ products, employee, kbk, ...data }) => {
        const paymentLimitInfo = readPaymentLimit(data.settings);
        model.initialize(products, { ...data, corrType, paymentLimitInfo, kbk: this.getFilteredKbk(kbk, corrType) });
        this.setCurrencyContracts(model);
        if (model.ContragentType === ContragentTypes.UL) {
          const suggestions = this._suggestions.suggest(model, 'CorrFullName');
          model.takeUntil$.pipe(take(1)).subscribe(() => suggestions.unsubscribe());
        }
        model.overrideButtons(true);
        // An employee whose signature needs a second one can't send the payment.
        if (employee.SignatureTypeName !== SignatureTypeEnum.Single)
          model.ButtonModels = model.ButtonModels.filter(({ Action }) => !sendingActions.includes(Action));
        return model;
      }),
    );
  }

  /** Opens the same order in the other layout of the form, with the data that has been read. */
  changeFormType(model: TransferPaymentOrderViewModel): Observable<TransferPaymentOrderViewModel> {
    const { doc, corrType, affordableProducts, docSettings } = model.toModelConfig();
    const other = new TransferPaymentOrderViewModel(!model.FormClassic, model.TemplateForm.NeedCreateTemplate);
    other.ClientUuid = model.ClientUuid;
    return super.initialize(other, { doc, corrType, affordableProducts, docSettings, editMode: model.isEditMode }).pipe(
      tap(() => {
        // Each form deletes its draft when the user leaves it, so only the new one may know it.
        [other.PricedId, model.PricedId] = [model.PricedId, undefined];
        other.Id = doc.Id;
        other.TemplateId = model.TemplateId;
        if (model.Readonly) other.setFormReadonly(true);
        other.ButtonModels = model.ButtonModels;
        this._localStorage.setItem(layoutKey, String(other.FormClassic));
      }),
    );
  }

  /** Payments to customs only need the codes of customs, and those to the tax service only the others. */
  getFilteredKbk(items?: DictionaryBaseModel[] | null, corrType?: ContragentTypes): DictionaryBaseModel[] | undefined {
    if (!items?.length) return undefined;
    const isOfCustoms = ({ Code = '' }: DictionaryBaseModel) =>
      PaymentOrderFormOptions.Instance.KbkTamozhRegExp.some((pattern) => new RegExp(pattern).test(Code));
    if (corrType === ContragentTypes.TAMOZH) return items.filter(isOfCustoms);
    return corrType === ContragentTypes.NALOG ? items.filter((item) => !isOfCustoms(item)) : items;
  }

  /** Reads the company's contracts with foreign partners once a payment needs one. */
  setCurrencyContracts({ Currency, takeUntil$ }: TransferPaymentOrderViewModel): void {
    Currency.ToggleCorrOpCode.pipe(
      switchMap(() => this._currencyControl?.getContractList(false, false).pipe(catchError(() => EMPTY)) ?? EMPTY),
      takeUntil(takeUntil$),
    ).subscribe((contracts) => Currency.setCurrencyContracts(contracts.filter(({ DpNum }) => DpNum).map(toContractItem)));
  }

  /** Saves a stored order with the form's current values. */
  updatePlatPor(model?: TransferPaymentOrderViewModel | null): Observable<void> {
    if (!model?.Id) return NEVER;
    return this._documentService.saveDocument(model.DocType, model.toModel().toDto()).pipe(map(() => this.updateHistory(model)));
  }

  /** Fills the order with the charge's data. The user only has to choose the account. */
  intializeModelForCharge<T extends TransferPaymentOrderViewModel>(model: T, config: PaymentOrderFormConfig): Observable<T> {
    const id = String(config.chargeId);
    const charges = /^\d+$/.test(id)
      ? this._chargesService.getChargesBC2ListPageable({
          page: { number: 0, size: 1 },
          filter: { additional: filterCondition`id = ${filterIds([id])}` },
        })
      : of([]);
    return forkJoin([charges, this._dictionaryService.getDictionary(DictionaryTypes.ru_rko_nds_type)]).pipe(
      switchMap(([[charge], ndsTypes]) => {
        if (!charge) throw ErrorModel.create('Начисление не найдено: возможно, оно уже оплачено');
        const doc = new DocumentPaymentOrderModel();
        doc.fromChargeDto(charge, ndsTypes);
        return this.intializeModel(model, { ...config, corrType: doc.CorrType, doc });
      }),
    );
  }

  /** Returns the money to the sender of a statement's line. The bank fills in the order. */
  intializeModelForOpposite<T extends TransferPaymentOrderViewModel>(model: T, config: PaymentOrderFormConfig): Observable<T> {
    return this._statements
      .getStatementDocumentById<DocumentPaymentOrderModel>(config.transactionId!)
      .pipe(switchMap((doc) => this.intializeModel(model, { ...config, doc })));
  }

  /** The draft for the commission is only deleted after the action, as it may have become the payment. */
  override applyAction(model: TransferPaymentOrderViewModel, action: string, isCancelEvent = false): Observable<string> {
    return super.applyAction(model, action, isCancelEvent).pipe(finalize(() => this._left.has(model) && this.dropPriced(model)));
  }

  override submit(
    model: TransferPaymentOrderViewModel,
    handleWarnings?: boolean,
    options?: unknown,
    isCancelEvent?: boolean,
  ): Observable<DocumentBaseModel | null> {
    return defer(() => {
      this._notePriced(model, true);
      const answered = () => this._notePriced(model, false);
      return super.submit(model, handleWarnings, options, isCancelEvent).pipe(tap({ next: answered, error: answered }));
    });
  }

  override loadDefaultValue(model: TransferPaymentOrderViewModel, config: PaymentOrderFormConfig): void {
    if (config.isEnpPayment) model.SingleTax.fill();
    super.loadDefaultValue(model, config);
    const { doc, isHalfFilled, tgtNumber, tgtBankBik, urgentType } = config;
    if (isHalfFilled) model.Payee.ContragentRequisites.setFormValue('Kpp', doc?.Contragent.Kpp ?? '');
    // A link may bring an account, but not beside a payee whom the user knows by name.
    const isPayeeKnown = Boolean(model.getFormValue('CorrFullName'));
    if (tgtNumber && !isPayeeKnown) model.setTgtNumber(tgtNumber);
    if (tgtBankBik && !isPayeeKnown) model.setTgtBankBik(tgtBankBik);
    if (urgentType) model.setUrgentType(urgentType);
  }

  /** Compares a payment to the budget with its charge before it is signed. */
  override signAndSend(
    model: TransferPaymentOrderViewModel,
    check?: CheckDocumentChanged<TransferPaymentOrderViewModel>,
  ): Observable<boolean> {
    return this._differsFromCharge(model).pipe(
      switchMap((isDifferent) => (isDifferent && !model.isAway ? this.showReconcilationDetails(model.Id!) : of('sign' as const))),
      switchMap((choice) => (choice === 'sign' ? super.signAndSend(model, check) : this._followChoice(model, choice, check))),
    );
  }

  /** Emits the user's choice, or undefined when they close the window. */
  showReconcilationDetails(docId: DocumentId): Observable<ReconcilationChoice | undefined> {
    const container = this._modalService.showModal(PaymentReconcilationDetailsComponent, { useV2: true });
    const { instance } = container.InnerComponent;
    instance.initialize(docId);
    void container.open();
    return merge(instance.submit as Observable<ReconcilationChoice>, container.onClose.pipe(map(() => undefined))).pipe(
      take(1),
      tap(() => container.close()),
    );
  }

  /** The account needs the form for another kind of payee. Emits when the user agrees to move the order there. */
  handleFormTypeRedirect(directCorrType: FormRedirect['directCorrType']): Observable<FormRedirect> {
    const message =
      directCorrType === ContragentTypes.UL
        ? 'Платежи на счета организаций в коммерческие банки необходимо создавать через форму Контрагенту.'
        : 'Платежи на данный счет необходимо создавать через форму В бюджет.';
    return this.showRedirect(message, directCorrType).pipe(map((formType) => ({ directCorrType, formType })));
  }

  showRedirect(message: string, directContragentType: ContragentTypes): Observable<string | undefined> {
    const container = this._modalService.showModal(ModalRedirectComponent);
    const { instance } = container.InnerComponent;
    instance.initialize(message, directContragentType);
    void container.open('modal_size-l');
    return (instance.submit as Observable<string | undefined>).pipe(
      take(1),
      tap(() => container.close()),
      takeUntil(container.onClose),
    );
  }

  /** Asks whether to go to another page. */
  openRedirectModal(title: string, text: string, path: string): void {
    this._modalService.ask({ title, text, yes: 'Перейти' }).subscribe((agrees) => agrees && void this._router.navigateByUrl(path));
  }

  /** Doesn't request the commission by itself: this form has a button for it. */
  override afterInitialize(model: TransferPaymentOrderViewModel): void {
    const { Bankrupt, takeUntil$ } = model;
    // Whoever opens a priced draft to change it takes it for a payment.
    if (model.Id) this._priced.forget(model.Id);
    takeUntil$.pipe(take(1)).subscribe(() => this.dropPriced(model));
    model
      .valueChanges('IsBankruptPayment')
      .pipe(
        startWith(model.isBankruptPayment),
        filter(Boolean),
        // Without the bank's list the user can type the purpose.
        exhaustMap(() => this._bankruptService.getInformation().pipe(catchError(() => EMPTY))),
        take(1),
        takeUntil(takeUntil$),
      )
      .subscribe((information) => Bankrupt.setInformation(information));
  }

  /**
   * The bank only calculates the commission of a saved payment, so a draft is saved. It has the form's `ClientUuid`, so that a new
   * payment takes its place when the user saves it. A stored payment stays unchanged.
   */
  getComissionDescription(model: TransferPaymentOrderViewModel): Observable<SavedCommissionsDto> {
    const order = model.toModel();
    order.Id = order.Template = undefined;
    order.IgnoreWarnings ||= order.Sendtype === urgent;
    const { companyId } = this._documentService;
    const keep = (Id = model.PricedId) => {
      const former = model.PricedId;
      if (former && ![Id, model.Id].map(String).includes(String(former))) this._priced.drop(former);
      model.PricedId = Id;
      // Without its record the draft has become the user's own.
      if (Id && (String(Id) !== String(former) || this._priced.knows(Id)))
        this._priced.keep({ DocModule: model.DocModule, DocType: model.DocType, Id, clientId: companyId });
      this._notePriced(model, model.run.isRunning);
      if (this._left.has(model)) this.dropPriced(model);
    };
    const priced = this._documentService
      .saveDocumentReceiveCommissions(model.DocType, { ...order.toDto(), clientUuid: model.ClientUuid })
      // After a lost answer an earlier draft may have got the new values.
      .pipe(tap({ next: ({ id }) => keep(id ?? undefined), error: (failure) => isLostAnswer(failure) && keep() }));
    // Runs to its end even if nobody waits for the answer, as the id is needed to delete the draft.
    return runNow(priced);
  }

  /** Deletes the draft for the commission when the user leaves the form, also one that is still being saved. */
  dropPriced(model: TransferPaymentOrderViewModel): void {
    this._left.add(model);
    const { PricedId, Id } = model;
    if (PricedId && PricedId !== Id && !model.run.isRunning) this._priced.drop(PricedId);
  }

  /** The save of a new payment takes the draft's place, also when the app is closed before the answer. */
  private _notePriced(model: TransferPaymentOrderViewModel, isSaving: boolean): void {
    const { PricedId, Id } = model;
    if (!PricedId) return;
    if (String(PricedId) === String(Id)) this._priced.forget(PricedId);
    else this._priced.setMayBeSaved(PricedId, !Id && (isSaving || !!this._saving.getLost(model)));
  }

  /** False when the register doesn't answer: the bank compares the payment later, too. */
  private _differsFromCharge({ Id, GisGmpClientChoice, Payee, ControlsMap }: TransferPaymentOrderViewModel): Observable<boolean> {
    const uin = textOf(ControlsMap.Uin.getValue());
    const isAnswered = !!GisGmpClientChoice && (this._answeredUin ?? uin) === uin;
    if (!Payee.IsBudget || !uin || uin === '0' || isAnswered) return of(false);
    return this._documentService.getDocumentFromGisGmp(Id!).pipe(
      map((answer) => (answer as GisGmpCheckDto).gisGmpStatus === GisGmpStatuses.details_didnt_match),
      catchError(() => of(false)),
    );
  }

  /** After taking over the charge's data the user has to check the form before signing. */
  private _followChoice(
    model: TransferPaymentOrderViewModel,
    choice: ReconcilationChoice | undefined,
    check?: CheckDocumentChanged<TransferPaymentOrderViewModel>,
  ): Observable<boolean> {
    const { CLIENT_ACCEPTED_DATA, CLEINT_CHOSE_OWN_DATA, REPEAT_GIS_GMP_REQUEST } = GisGmpClientChoice;
    if (choice?.action === 'change_details') {
      model.State.setFormValueFromGisGmp(choice.value ?? []);
      model.GisGmpClientChoice = CLIENT_ACCEPTED_DATA;
    }
    this._answeredUin = textOf(model.ControlsMap.Uin.getValue());
    if (!choice || choice.action === 'change_details') return of(false);
    const isSigned = choice.action === DocumentActions.save_and_sign;
    model.GisGmpClientChoice = isSigned ? CLEINT_CHOSE_OWN_DATA : REPEAT_GIS_GMP_REQUEST;
    return this.submit(model, true, undefined, true).pipe(
      switchMap((saved) => {
        if (saved && isSigned) return super.signAndSend(model, check);
        if (saved) model.run.action = DocumentActions.only_save;
        return of(!!saved);
      }),
    );
  }

  private _isForBankrupt(): Observable<boolean> {
    return this._userService.getDocSettings().pipe(
      map((settings) => !!new DocSettingsServicesUL(settings).isPaymentForBankrupt),
      catchError(() => of(false)),
    );
  }

  /** Only used for a warning about non-working days, so a failure is ignored. */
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
