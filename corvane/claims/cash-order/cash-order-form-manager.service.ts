/*
 * Prepares the cash claim forms and keeps them supplied while they are open. `fillModel` gathers
 * the reference data, initializes the model and then starts subscriptions for offices, calendar
 * and recipients that last until the model's `takeUntil$` fires. A chosen account leads to a list
 * of offices and a city, the city leads to its own offices, and the chosen office decides which
 * region's calendar limits the day. Failures of these later reads are caught inside the streams,
 * so the next choice or retry still works. Stored orders come in through
 * `intializeModelWithHistory`, and `saveAndSign` adds a check for changes.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, distinctUntilChanged, EMPTY, forkJoin, map, Observable, of, skip, startWith, switchMap, take, takeUntil } from 'rxjs';

import { AtmBaseService, AtmQuery } from 'corvane/atm/atm-base.service';
import { AtmCorporateService } from 'corvane/atm/atm-corporate.service';
import { AtmModel } from 'corvane/atm/atm.model';
import { BankService } from 'corvane/contragent/bank.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { CheckDocumentChanged, DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningDocumentChangedData, SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { DocumentCashOrderModel } from './data/document-cash-order.model';
import { CashOffices } from './form/cash-offices';
import { CashOrderBaseViewModel } from './form/cash-order-base.view-model';
import { CashOrderFormData } from './form/cash-order-form-data';
import { RecipientForm } from './form/cash-recipient';

/**
 * What `checkChangeDocWhenSign` yields when the stored order no longer matches the form. The user
 * is told to reload the page, look through the values and sign again.
 */
const changed: SigningDocumentChangedData = {
  title: 'Заявка была изменена',
  text: 'Заявка была изменена, обновите страницу, проверьте значения в заполненных полях и заново подпишите документ',
  button: 'Понятно',
};

/** The region whose calendar is used until an office has been chosen. */
const defaultArea = '1';

/** Drives the forms for claims about cash: loads their lists, the offices and the offices' working days, and sends the claim. */
@Injectable()
export class CashOrderFormManagerService extends DocumentFormManagerService<CashOrderBaseViewModel> {
  /**
   * Angular passes null for the signing manager where none is provided, so it has to be accepted
   * here and handed on to the base class as it is.
   */
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _offices: AtmBaseService,
    private readonly _userService: UserCorporateBaseService,
    private readonly _dictionaryService: DictionaryService,
    private readonly _productService: ProductService,
    private readonly _atmService: AtmCorporateService,
    private readonly _bankService: BankService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends CashOrderBaseViewModel>(model: T): Observable<T> {
    // `forkJoin` waits until the last read has completed and fails as soon as one of them fails,
    // so the model is initialized with the full set of data or not at all.
    return forkJoin({
      accounts: this._documentService.getAffordableProducts(model.DocType).pipe(map(({ AccIdProducts }) => AccIdProducts.Accounts)),
      organization: this._userService.getOrganization(),
      settings: this._documentService.getSettings(model.DocType),
      officeAvailability: this._atmService.getOfficeAvailability(),
      nominals: this._dictionaryService.getDictionary(DictionaryTypes.cash_denomination),
      people: this._readPeople(model),
    }).pipe(
      map(({ accounts, people, ...data }) => {
        // This comes before the subscriptions below, which react to choices made from the lists
        // supplied here. For paper orders and exchanges `people` is an empty object, so its spread
        // adds no fields.
        model.initialize(accounts as AccountModel[], { ...data, ...people });
        this.checkAtms(model);
        this._watchCalendar(model);
        this._watchRecipients(model);
        return model;
      }),
    );
  }

  /** A copy gets no number and no date from the original. */
  override intializeModelWithHistory<T extends CashOrderBaseViewModel>(model: T, config: DocumentFormConfig): Observable<T> {
    const request = new DocumentDetailsRequestModel({ docModule: model.DocModule, docType: model.DocType, ids: config.docId });
    const document = this._documentService.getDocumentByIds(request, false).pipe(
      map(([found]) => {
        // An empty answer leaves `found` undefined. Thrown inside `map`, the error reaches the
        // subscriber as a failure of the stream.
        if (!found) throw ErrorModel.create('Документ не найден');
        return found as DocumentCashOrderModel;
      }),
    );
    return this.prepare(model, config, document, (order) => {
      // Cleared before `fromModel` reads the order, so a copy starts without them. In edit mode it
      // is still the same order and keeps both.
      if (!config.editMode) order.DocNumber = order.IssueDate = undefined;
      model.fromModel(order, config.editMode);
    });
  }

  /** A single account is chosen by itself. */
  override afterInitialize(model: CashOrderBaseViewModel): void {
    // An account that is already set, for instance by a stored order, isn't replaced. With two or
    // more accounts the choice is left to the user.
    if (model.product.length === 1 && !model.account) model.setFormValue('AccId', model.product[0], true, false);
  }

  override saveAndSign(
    model: CashOrderBaseViewModel,
    onCancelEvent = false,
    check?: CheckDocumentChanged<CashOrderBaseViewModel>,
  ): Observable<DocumentBaseModel | null> {
    const isElectronic = model.DocType === DocumentTypes.electronic_checkbook_order;
    // A check passed by the caller wins. Without one, an electronic cheque order gets the
    // comparison with the stored order, and other types are signed without a check from here.
    return super.saveAndSign(model, onCancelEvent, check ?? (isElectronic ? (form) => this.checkChangeDocWhenSign(form) : undefined));
  }

  /** Yields null if the bank's order hasn't changed since the user saw it. */
  checkChangeDocWhenSign(
    viewModel?: CashOrderBaseViewModel,
    toModel?: DocumentCashOrderModel,
  ): Observable<SigningDocumentChangedData | null> {
    // The form's present content is preferred, and `toModel` counts only when no form is given.
    const order = viewModel?.toModel() ?? toModel;
    const request = new DocumentDetailsRequestModel({
      docModule: DocumentModules.rozuvoz,
      docType: DocumentTypes.electronic_checkbook_order,
      ids: order?.Id,
    });
    // Compares the `cashOrderId` of the stored order with that of the form. If both lack one they
    // count as equal, but if the bank has assigned one since, or the order isn't found any more,
    // the result is `changed`.
    return this._documentService
      .getDocumentByIds(request, false)
      .pipe(
        map(([stored]) =>
          stored && ((stored as DocumentCashOrderModel).cashOrderId || '') === (order?.cashOrderId || '') ? null : changed,
        ),
      );
  }

  /** Reads the offices again when the account or the city changes. Only the last change counts. */
  checkAtms(model: CashOrderBaseViewModel): void {
    const { Offices } = model;
    // Tells the account that came with a stored order from one the user picks later. It lives
    // outside the stream because it has to outlast a single emission.
    let isFirst = true;
    model
      .onSelectAcc()
      .pipe(
        switchMap(({ ProductModel }: SelectProductFormControlItemViewModel) => {
          const { NewCity, OfficeCode, OperDepCode, VipBranch } = ProductModel as AccountModel;
          // Example for a stored order: the first emission gives false, so the order's own office
          // may stay, and the second gives true. For a new order even the first emission gives
          // true.
          Offices.isAccIdHasBeenChanged = !(Offices.isInitializeModelWithHistory && isFirst);
          isFirst = false;
          Offices.isAccBusinessCenter = VipBranch;
          Offices.isAccVup = NewCity;
          // The former account's choice is dropped before the request starts, so it can't be taken
          // for a choice among the new offices.
          Offices.forgetChoice();
          // The kind of branch decides which code of the account the offices are searched by:
          // `OperDepCode` for a `VipBranch` account, `OfficeCode` for others.
          const query = VipBranch ? { operDepCode: OperDepCode } : { absCode: OfficeCode };
          // The outer `switchMap` drops a request of the former account, and with it the
          // subscription to that account's cities, so a late answer can't overwrite the newer
          // list.
          return this._loadAtms(Offices, query).pipe(switchMap((atms) => this._followCity(Offices, atms)));
        }),
        takeUntil(model.takeUntil$),
      )
      .subscribe((atms) => Offices.setAtms(atms));
  }

  _getCashSymbols$(isElectronicAnnouncement: boolean, isElectronicCheckbook: boolean): Observable<CashSymbolModel[]> {
    // The electronic cheque is tested first and would win if both flags were set. With neither,
    // the list is empty and no request is made.
    if (isElectronicCheckbook) return this._productService.getElectronicCheckbookCashSymbols();
    return isElectronicAnnouncement ? this._productService.getElectronicContributionCashSymbols() : of([]);
  }

  /** Offers the offices of the account, and reads those of another city when the user chooses one. */
  private _followCity(offices: CashOffices, atms: AtmModel[]): Observable<AtmModel[]> {
    const { City } = offices;
    const isCityNext = offices.setCities(atms);
    // `setAtms` ends the wait, so it has to run before the returned stream is subscribed. That
    // stream may start a request for the city at once and set `Loading` again.
    offices.setAtms(atms);
    // If `setCities` asks for the city's own list, the current city is put in front and read
    // without waiting for a change. Repeating the same city causes no new request, and a cleared
    // city gives an empty list.
    return City.ValueChanges.pipe(
      startWith(...(isCityNext ? [City.CurrentValue] : [])),
      distinctUntilChanged(),
      switchMap((city?: string | null) => (city ? this._loadAtms(offices, { city }) : of([]))),
    );
  }

  /** After a failure the list is empty with a message, and the user can try again. `setAtms` ends the wait. */
  private _loadAtms(offices: CashOffices, query: AtmQuery): Observable<AtmModel[]> {
    const { AccBranchId: control } = offices;
    return control.onRetry.pipe(
      startWith(undefined),
      switchMap(() => {
        control.Failed = false;
        control.Loading = true;
        // The request is built anew for each attempt, so a retry repeats the same query.
        return this._offices.getAtm({ ...query, officeService: offices.services, abs: 1 }).pipe(
          catchError(() => {
            offices.setAtms([]);
            control.Failed = true;
            // Ends this attempt without a value and without an error. The outer stream stays
            // subscribed to `onRetry`, whereas an error would also stop `checkAtms` from following
            // later accounts.
            return EMPTY;
          }),
        );
      }),
      // A later retry belongs to the next list.
      take(1),
    );
  }

  /** Reads the calendar for the region of the chosen office. After a failure the former one stays. */
  private _watchCalendar(model: CashOrderBaseViewModel): void {
    // Starts with no office, so a calendar is there before the user has chosen one. The error is
    // caught inside `switchMap`, otherwise one failed read would end the watch for later offices.
    model.Offices.accBranchId$
      .pipe(
        startWith(undefined),
        switchMap((code) =>
          this._readCalendar(code).pipe(
            map((calendar) => ({ calendar, hasFailed: false })),
            catchError(() => of({ calendar: undefined, hasFailed: true })),
          ),
        ),
        takeUntil(model.takeUntil$),
      )
      .subscribe(({ calendar, hasFailed }) => {
        // Set with each result, so a later success clears the mark of an earlier failure. An
        // answer without a calendar isn't a failure: the flag is false and the former days remain.
        model.hasNoCalendar = hasFailed;
        if (calendar) model.setCalendar(calendar.workingDates, calendar.nonWorkingDates);
      });
  }

  private _readCalendar(officeCode?: string): Observable<WorkingDayCalendar | undefined> {
    // Without an office the region is `defaultArea`. With one, its code is looked up among the
    // banks and the first match gives the region.
    const area = officeCode
      ? this._bankService.getBanks({ abs_code: officeCode }).pipe(map(([branch]) => branch?.areaCode))
      : of(defaultArea);
    // An office without a known region gives an empty list, from which the next step takes
    // undefined.
    return area.pipe(
      switchMap((areaCode) => (areaCode ? this._bankService.getNonWorkingDays({ areaCode }) : of([]))),
      map(([calendar]) => calendar),
    );
  }

  private _readPeople({ DocType }: CashOrderBaseViewModel): Observable<Partial<CashOrderFormData>> {
    const isCheckbook = DocType === DocumentTypes.electronic_checkbook_order;
    const isContribution = DocType === DocumentTypes.electronic_contribution_order;
    // Orders of other types have no recipient data to load, so `fillModel` gets an empty object at
    // once and its `forkJoin` isn't held up.
    if (!isCheckbook && !isContribution) return of({});
    return forkJoin({
      recipients: this._dictionaryService.getRecipientInfoList(),
      countries: this._dictionaryService.getDictionary(DictionaryTypes.country),
      purposes: this._getCashSymbols$(isContribution, isCheckbook),
      requiredClarifications: this._documentService.getElectronicCheckbookRequiredClarifications(),
    });
  }

  /** People may be added or corrected while the form is open. */
  private _watchRecipients(model: CashOrderBaseViewModel): void {
    const { Recipient } = model as Partial<RecipientForm>;
    // `Recipient` exists on some of the forms only, which is why the model is read as a partial
    // one.
    if (!Recipient) return;
    // `skip(1)` passes over the first emission, since `_readPeople` has already loaded the list.
    // If a later read fails, the form keeps the people it has and goes on listening.
    this._dictionaryService._isDictionaryListChange$
      .pipe(
        skip(1),
        switchMap(() => this._dictionaryService.getRecipientInfoList().pipe(catchError(() => EMPTY))),
        takeUntil(model.takeUntil$),
      )
      .subscribe((recipients) => Recipient.setList(recipients));
  }
}
