/*
 * Prepares the form of a claim for a new card, plastic or virtual, and keeps it up to date while
 * the user works. `fillModel` reads accounts, claims, holders and settings in parallel, puts them
 * on the model and then initialises the form. Subscriptions react to the chosen holder, the typed
 * name and the office, and write their answers back to the model until its `takeUntil$` fires. The
 * state of a form is in the model, not in this service.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, debounceTime, EMPTY, forkJoin, map, merge, Observable, of, switchMap, takeUntil } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { BankService } from 'corvane/contragent/bank.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses, hasFailed, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { EmployeeInfoFormService } from 'corvane/employee/employee-info-form.service';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { OfficeFormControlViewModel } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { B2CService } from '../b2c.service';
import { CardModuleOptions } from '../card-module.options';
import { CardClaimFormManagerService } from '../claims/card-claim-form-manager.service';
import { CorporateCardB2CFormViewModel } from '../claims/corporate-card-b2c-form.view-model';
import { CardAlerts, dataAgreementSetting } from './card-issue.enums';
import { CardIssueConfig, CorporateCardCreateFormViewModel } from './corporate-card-create-form.view-model';
import { DocumentCorporateCardCreateModel } from './document-corporate-card-create.model';
import { PaymentSystemsService } from './payment-systems.service';
import { PlasticCorporateCardCreateFormViewModel } from './plastic-corporate-card-create-form.view-model';
import { VirtualCorporateCardCreateFormViewModel } from './virtual-corporate-card-create-form.view-model';

/**
 * `delete` is a reserved word and can't name a variable, hence `deleted`.
 */
const { card_released, decline, delete: deleted, end, for_cancel, rejected, revoked } = DocumentStatuses;
/**
 * A claim with one of these statuses is over. The type admits `undefined` so that `includes`
 * accepts a claim without a status, which then counts as still in processing.
 */
const ended: (DocumentStatuses | undefined)[] = [end, rejected, deleted, decline, card_released, for_cancel, revoked];
const accountServices = 'Расчетно-кассовое обслуживание,Расчетные счета'; // untranslated
/**
 * In milliseconds. Each change restarts the wait, so a typed name is transliterated when the
 * typing pauses, not letter by letter.
 */
const typingTime = 450;

/** Loads the data for the form of a new card, and looks up the chosen holder. */
@Injectable()
export class CorporateCardCreateFormManagerService extends CardClaimFormManagerService<CorporateCardCreateFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    products: ProductService,
    private readonly _dictionaries: DictionaryService,
    private readonly _user: UserCorporateBaseService,
    private readonly _offices: AtmBaseService,
    private readonly _systems: PaymentSystemsService,
    private readonly _banks: BankService,
    private readonly _employees: EmployeeInfoFormService,
    private readonly _b2c: B2CService,
    private readonly _request: AuthorizedRequestService,
    private readonly _modals: IModalService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService, products);
  }

  override fillModel<T extends CorporateCardCreateFormViewModel>(model: T, config: CardIssueConfig): Observable<T> {
    const isVirtual = model instanceof VirtualCorporateCardCreateFormViewModel;
    const opening = this._readClaims(DocumentTypes.open_acc_card_request);
    // `forkJoin` emits once, after every source has completed, and an error from a source fails
    // the whole load. Only the account claims of a virtual card turn an error into an empty list.
    // The results `virtual` and `plastic` aren't read below, because their methods write straight
    // to the model.
    return forkJoin({
      accounts: this._products.getAccounts(),
      // A virtual card's form only tells of them.
      opening: isVirtual ? opening.pipe(catchError(() => of([]))) : opening,
      categories: this._dictionaries.getDictionary(DictionaryTypes.card_category),
      employeeForm: this._employees.createForm(),
      holders: this._user.getEmployeesNameWithSignCode(),
      organization: this._user.getOrganization(),
      settings: this._documentService.getSettings(model.DocType),
      systems: this._systems.getSystemsOf(config.initViewCard),
      virtual: isVirtual ? this._readVirtual(model) : of(null),
      plastic: model instanceof PlasticCorporateCardCreateFormViewModel ? this._readPlastic(model) : of(null),
      cards: this._products.getCards(),
    }).pipe(
      switchMap(({ accounts, cards, categories, employeeForm, holders, opening, organization, settings, systems }) => {
        const active = accounts.filter(({ Status }) => Status === ProductStatusType.NEW);
        const ofCards = active.filter(({ Type }) => Type === String(AccountTypes.SPECIAL_CARD));
        // `opening` isn't filtered by `isBegun` here, so for a plastic card the user can choose
        // even an account whose claim is an unsigned draft.
        model.userAccounts = [
          ...ofCards.filter((account) => !isVirtual || isForVirtualCards(account)),
          // A virtual card can only be ordered once its account is there.
          ...(isVirtual ? [] : this.convertAccCreateClaimHistoryToAccountModel(opening)),
        ];
        // Here a draft doesn't count: only a claim that is under way does. `_readVirtual` has
        // already assigned `openCardDocuments`, since `forkJoin` waits for it, so the `push` below
        // adds to that list and isn't overwritten.
        model.isAccountOpening = opening.some(isBegun);
        // A virtual card may also have been ordered together with its account.
        if (isVirtual)
          model.openCardDocuments.push(...opening.filter(isBegun).filter((claim) => claim instanceof DocumentCorporateCardCreateModel));
        model.product = active.filter(({ Type }) => Type === String(AccountTypes.PAYMENT));
        model.cardCategories = categories;
        model.organization = organization;
        model.dataAgreement = settings.get(dataAgreementSetting) ?? '';
        model.employeeInfoFormModel = employeeForm;
        model.PaymentSystems = systems;
        // The keys are made strings because a form's value is text, and a `Map` doesn't find the
        // number 7 under '7'.
        model.usersWithOrderOrCharterSignature = new Map(holders.map((holder) => [String(holder.EmployeeId), holder]));
        // Every alert gets an entry, with an empty text where the bank has no such setting.
        if (isVirtual) model.AlertTexts = new Map(Object.values(CardAlerts).map((key) => [key, settings.get(key) ?? '']));
        // Subscribes before the form is initialised, so that a holder chosen during `initialize`
        // is looked up too.
        this.setSubscriptionForEmployeeNameChanges(model);
        model.initialize(config);
        // Comes after `initialize` because it works with the controls of the finished form.
        this._followForm(model);
        // Use the spelling on an existing card, or else the company's English name, or else transliterate the name.
        const known = cards.find(({ EmbossCompany }) => EmbossCompany)?.EmbossCompany || organization.IntName;
        // Both branches give an observable of a text, and a known name saves the request to
        // transliterate.
        return known ? of(known) : this._products.getTranslitText(organization.ShortName).pipe(map(({ result }) => result));
      }),
      map((company) => {
        model.setCompanyEmbossing(company);
        // Comes last, when the lists, the form and the company's name are all in place.
        if (isVirtual) model.analyseFormState();
        return model;
      }),
    );
  }

  isDocumentInProcessing({ Status }: DocumentBaseModel): boolean {
    return !ended.includes(Status.Status);
  }

  /** Asks the bank about the chosen holder. When the user chooses another one, the answer about the former is ignored. */
  setSubscriptionForEmployeeNameChanges(model: CorporateCardCreateFormViewModel): void {
    // The errors are caught inside `switchMap`. Caught outside it, the first failure would end the
    // subscription, and the holders chosen later would not be looked up.
    model.onSelectEmployee$
      .pipe(
        switchMap((employee) =>
          this._user.getEmployeeInfoForVirtualCard(employee).pipe(
            map((information) => model.fillEmployeeInfo(employee, information)),
            catchError((failure) => {
              // Only a virtual card needs the bank's data about its holder.
              if (model instanceof VirtualCorporateCardCreateFormViewModel) {
                // The user sees the error, and the form learns that no data about this holder will
                // come.
                this._modals.showError(failure);
                model.failEmployeeInfo();
              }
              // For a plastic card the failure passes silently, and the user goes on with the
              // form.
              return EMPTY;
            }),
          ),
        ),
        takeUntil(model.takeUntil$),
      )
      .subscribe();
  }

  /** Looks up the bank's branch of the chosen office. */
  checkBanks(model: CorporateCardCreateFormViewModel): void {
    model
      .valueChanges('Atms')
      .pipe(
        switchMap((office) => {
          // Clears the branch of the former office at once. If the new office has no code, or the
          // request fails, the field stays undefined and the claim doesn't get a branch of another
          // office.
          model.csrmBranchCode = undefined;
          const code = office?.RelatedData?.AbsCode;
          return code ? this._banks.getBanks({ abs_code: String(code) }).pipe(catchError(() => EMPTY)) : EMPTY;
        }),
        takeUntil(model.takeUntil$),
      )
      .subscribe(([branch]) => (model.csrmBranchCode = branch?.csrmBranchCode));
  }

  /** The user can also choose an account that is still being opened with another card. The new card then waits for it. */
  convertAccCreateClaimHistoryToAccountModel(claims: DocumentBaseModel[]): AccountModel[] {
    // A claim with the id 15 becomes an account with the `Id` 'opening-15'. The prefix sets it
    // apart from an account whose own id is 15. The plain id of the claim goes to the constructor.
    return claims.map(({ DocDate, DocNumber, Id }) =>
      Object.assign(new AccountModel(null, String(Id)), {
        Id: `opening-${Id}`,
        Title: `Заявление № ${DocNumber} от ${formatDateTostring(DocDate)}`,
      }),
    );
  }

  /** Proposes the name on the card and loads the offices while the user fills in the form. */
  private _followForm(model: CorporateCardCreateFormViewModel): void {
    // Only typing is delayed. A holder chosen from the list is transliterated at once.
    const typed = model.employeeInfoFormModel!.valueChanges('EmployeeFullname').pipe(debounceTime(typingTime));
    const newOwner = model instanceof PlasticCorporateCardCreateFormViewModel ? typed : EMPTY;
    // Both sources share one `switchMap`, so the latest name wins, whether it was chosen or typed,
    // and a late answer about an earlier name is dropped. For a virtual card `EMPTY` adds nothing
    // to the merge.
    merge(model.onSelectEmployee$.pipe(map(({ Fio }) => Fio)), newOwner)
      .pipe(
        switchMap((name) => this._products.getTranslitText(swapNames(String(name ?? '')))),
        takeUntil(model.takeUntil$),
      )
      .subscribe(({ result }) => model.setOwnerEmbossing(result));

    // A form without an office field is done here, since everything below serves that field.
    const offices = model.getControl<OfficeFormControlViewModel>('Atms');
    if (!offices) return;
    // With an existing account the offices depend on it, so the control asks again through the
    // given function as the account changes. The method returns here, so neither the general list
    // of offices nor the branch is looked up.
    if (!model.IsAccCreateMode) {
      offices
        .followAccount(model.ControlsMap.AccId, (query) => this._offices.getAtmWithoutCache({ ...query, abs: 1 }))
        .pipe(takeUntil(model.takeUntil$))
        .subscribe();
      return;
    }
    // A new account has no office yet, so the list contains the offices that serve accounts. An
    // error only marks the field as failed, and the rest of the form goes on working.
    this._offices
      .getAtmWithoutCache({ abs: 1, officeService: accountServices })
      .pipe(takeUntil(model.takeUntil$))
      .subscribe({ next: (found) => offices.setOffices(found), error: () => (offices.Failed = true) });
    this.checkBanks(model);
  }

  /**
   * Fills the virtual form with the current user, the cards including blocked ones, and the card
   * claims under way. Callers use only its completion, not its value.
   */
  private _readVirtual(model: VirtualCorporateCardCreateFormViewModel): Observable<unknown> {
    return forkJoin([
      this._user.getEmployee(),
      this._products.getCards({ withBlocked: true }),
      this._readClaims(DocumentTypes.open_card_request),
    ]).pipe(
      map(([employee, cards, claims]) => {
        model.activeEmployee = employee;
        model.cards = cards;
        // The `instanceof` check also narrows the type, so the list has only claims for a
        // corporate card.
        model.openCardDocuments = claims.filter(isBegun).filter((claim) => claim instanceof DocumentCorporateCardCreateModel);
      }),
    );
  }

  private _readPlastic(model: PlasticCorporateCardCreateFormViewModel): Observable<unknown> {
    return this._b2c.b2cConnected().pipe(
      map((isConnected) => {
        // The form for payments to individuals is created whether or not the service is connected;
        // the flag is kept beside it.
        model.b2cConnected = isConnected;
        model.b2cForm = new CorporateCardB2CFormViewModel();
        model.b2cForm.initialize();
      }),
    );
  }

  /** The claims of a type that the bank hasn't completed, including drafts. */
  private _readClaims(type: DocumentTypes): Observable<DocumentBaseModel[]> {
    // `fillModel` reads the claims that open an account with a card, and `_readVirtual` those for
    // a card alone.
    const params = { doc_module: DocumentModules.rozuvoz, doc_type: type };
    return this._request.getLocked(`${EndPoints.ClientRestPath}document/fordates`, { params }).pipe(
      map(({ Data }) => unwrapResponse<DocumentBaseDto>(Data).map(createDocumentFromDto)),
      map((claims) => claims.filter((claim) => this.isDocumentInProcessing(claim))),
    );
  }
}

/** False for a claim that nobody has signed yet, or that the bank won't carry out any more. */
function isBegun({ Status: { SignStatus, Status } }: DocumentBaseModel): boolean {
  // Checked first, because a refused claim may well be signed and would pass the test below.
  if (hasFailed(Status)) return false;
  // A claim that has left its author has begun. One that is still with the author has begun only
  // if at least one signature is on it.
  return !isWithAuthor(Status) || SignStatus === DocumentSignStatuses.signed || SignStatus === DocumentSignStatuses.partial_signed;
}

function isForVirtualCards({ OpenDate }: AccountModel): boolean {
  const since = parseDate(CardModuleOptions.Instance.VirtualCardAccountsSince);
  // An account without an opening date doesn't qualify, and without a readable date in the options
  // no account does. The comparison is strict, so an account opened exactly at that moment is left
  // out.
  return !!OpenDate && !!since && OpenDate > since;
}

/** A card shows the first name before the surname, without the patronymic. */
function swapNames(fullName: string): string {
  // 'Surname First Patronymic' becomes 'First Surname'. The split takes several spaces as one, a
  // single word stays as it is, and an empty name gives an empty text.
  return fullName.trim().split(/\s+/).slice(0, 2).reverse().join(' ');
}
