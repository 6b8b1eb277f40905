import { EnvironmentInjector, Type } from '@angular/core';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  forkJoin,
  ignoreElements,
  map,
  merge,
  NEVER,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { IModalContainer } from 'corvane/core/modals/i-modal-container';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { runNow } from 'corvane/core/utils/run-now';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { whenModalGone } from 'corvane/security/confirmation/when-modal-gone';
import { isCryptoType, isPayControlType, needsUserInput } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { SecurityFormManagerBaseService } from 'corvane/security/forms/security-form-manager-base.service';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SigningFormViewModel } from 'corvane/signing/form/signing-form.view-model';
import { SignDocumentModel } from 'corvane/signing/sign-document.model';
import { SigningService } from 'corvane/signing/signing.service';
import { createSecurityModel } from './create-sign-document';
import type { SigningFormManagerBaseService, SigningResult } from './signing-form-manager-base.service';
import type { SigningFormView } from './signing-form-manager.options';

export interface SigningDialogueServices {
  modals: IModalService;
  component: Type<SigningFormView>;
  /** Provides the translations that are loaded together with the signing. */
  injector?: EnvironmentInjector | null;
  signing: SigningService;
  forms: SecurityFormManagerBaseService;
  cryptoForms: CryptoFormManagerBaseService | null;
  cryptoLib: CryptoLibService;
  manager: SigningFormManagerBaseService & {
    initialize(viewModel: SigningFormViewModel): Observable<SigningFormViewModel>;
    isAsShown(viewModel: SigningFormViewModel): Observable<boolean>;
    isDone(viewModel: SigningFormViewModel, failure: unknown): Observable<boolean>;
    checkPaycontrolTransaction(transactionId: string): Observable<boolean | null>;
  };
}

const typesWithForm: readonly SecurityTypes[] = [SecurityTypes.KSK, SecurityTypes.NOTIFY, SecurityTypes.INPUT_CODE];

/**
 * One signing on the screen, from the choice of a certificate to the bank's answer (README.md tells the order of events).
 * The user can cancel until the signature has been sent; after that only the bank's answer counts.
 */
export class SigningDialogue {
  private readonly _container: IModalContainer<SigningFormView>;
  private readonly _view: SigningFormView;
  /** Emits when the screen closes, for whatever reason. */
  private readonly _closed = new Subject<void>();
  private _isClosed = false;
  /** The signature has been sent to the bank, or to the crypto token. */
  private _isSent = false;
  /**
   * The last request for a challenge. It isn't cancelled when the user leaves, as the application may ask for a confirmation
   * all the same.
   */
  private _asked: Observable<unknown> = EMPTY;

  constructor(
    private readonly _viewModel: SigningFormViewModel,
    private readonly _services: SigningDialogueServices,
  ) {
    this._container = _services.modals.showModal(_services.component, { injector: _services.injector ?? undefined });
    this._view = this._container.InnerComponent.instance;
  }

  run(): Observable<SigningResult | null> {
    this._open();
    const givenUp = this._closed.pipe(
      filter(() => !this._isSent),
      take(1),
    );
    const signed = this._services.manager.initialize(this._viewModel).pipe(
      // Without documents that can be signed the screen only shows why.
      switchMap(({ IsRefused, SelectSecurityTypeForm }) => (IsRefused ? NEVER : SelectSecurityTypeForm.valueChanges('Certificate'))),
      filter(Boolean),
      exhaustMap((certificate: CertificateModel) =>
        this._signWith(certificate).pipe(takeUntil(this._viewModel.Restarted.pipe(tap(() => this._forgetAsked())))),
      ),
      takeUntil(givenUp),
    );
    return merge(givenUp.pipe(switchMap(() => this._withdraw())), signed).pipe(
      take(1),
      catchError((failure: unknown) => this._findOut(failure)),
      map((model) => model && this._end(model)),
      finalize(() => this._viewModel.IsSending || this._leave()),
    );
  }

  /** The sheet stays open until the documents have been sent, so that the user sees it also on a slow connection. */
  private _end({ Document, sendAfterSign }: SignDocumentModel): SigningResult {
    const isStaying = Boolean(sendAfterSign) && !this._viewModel.IsDelete && !this._isClosed;
    this._viewModel.IsSending = isStaying;
    return { signedIds: Document.Ids ?? undefined, ...(isStaying && { end: () => this._leave() }) };
  }

  /**
   * After a failure the bank may have signed all the same, now or at an earlier attempt. The screen stays until that is known. If nothing
   * was sent and the connection is broken, there is nothing to find out.
   */
  private _findOut(failure: unknown): Observable<SignDocumentModel> {
    if (!this._isSent && isLostAnswer(failure)) return throwError(() => failure);
    this._viewModel.IsChecking = true;
    return this._services.manager.isDone(this._viewModel, failure).pipe(
      map((isDone) => {
        this._viewModel.IsChecking = false;
        if (!isDone) throw failure;
        return this._viewModel.SignDocument;
      }),
    );
  }

  private _open(): void {
    const { _container: container, _view: view } = this;
    view.Model = this._viewModel;
    view.cancelModal = this._closed;
    const close = () => {
      if (this._isClosed) return;
      this._isClosed = true;
      this._closed.next();
    };
    merge(view.cancel, whenModalGone(container)).subscribe(close);
    void container.open();
  }

  /** Closes the screen, unless it is closed already: the container may then show something else. */
  private _leave(): void {
    this._viewModel.SecurityForm?.unsubscribeFromChanges();
    if (this._isClosed) return;
    this._isClosed = true;
    this._container.close();
  }

  private _signWith(certificate: CertificateModel): Observable<SignDocumentModel> {
    const { CryptoTypeCode: type } = certificate;
    const isWithoutForm = isCryptoType(type) || !needsUserInput(type);
    if (!isWithoutForm && !typesWithForm.includes(type) && !isPayControlType(type)) {
      this._services.modals.showError('Этой подписью нельзя подписать документ в приложении. Выберите другую');
      return EMPTY;
    }
    this._viewModel.Loading = true;
    this._viewModel.SignDocument.Certificate = certificate;
    if (!isWithoutForm) return this._ask(certificate);
    this._viewModel.SignDocument.SecurityModel = createSecurityModel(certificate);
    return this._checkShown().pipe(switchMap(() => this._sign()));
  }

  /** Yields only if the documents haven't changed since the user saw them. */
  private _checkShown(): Observable<unknown> {
    return this._services.manager.isAsShown(this._viewModel).pipe(
      filter((isSame) => {
        if (isSame) return true;
        this._viewModel.beginAgain();
        return false;
      }),
    );
  }

  /** Each new challenge has a new form; answers in the former form no longer count. */
  private _ask(certificate: CertificateModel): Observable<SignDocumentModel> {
    const renewed = this._view.refresh.pipe(exhaustMap(() => this._renewChallenge(certificate)));
    return concat(this._requestChallenge(certificate), renewed).pipe(switchMap((form) => this._awaitAnswer(form)));
  }

  private _requestChallenge(certificate: CertificateModel): Observable<SecurityViewModel> {
    const { SignDocument, IsDelete } = this._viewModel;
    const security = createSecurityModel(certificate);
    SignDocument.SecurityModel = security;
    const asked = runNow(this._services.signing.requestChallenge(SignDocument, IsDelete));
    this._asked = asked;
    return asked.pipe(
      switchMap(() => (IsDelete ? of(true) : this._checkShown())),
      switchMap(() => this._services.forms.createSecurityViewModel(security)),
      tap((form) => this._viewModel.setSecurityForm(form)),
    );
  }

  /** If the request for a new code fails, the former code stays valid. */
  private _renewChallenge(certificate: CertificateModel): Observable<SecurityViewModel> {
    const { SignDocument, SecurityForm: form } = this._viewModel;
    const former = SignDocument.SecurityModel;
    form?.setChecking(true);
    return this._requestChallenge(certificate).pipe(
      catchError((failure: unknown) => {
        SignDocument.SecurityModel = former;
        form?.setChecking(false);
        form?.OnRefreshFailed.next();
        this._services.modals.showError(failure);
        return EMPTY;
      }),
    );
  }

  private _awaitAnswer(form: SecurityViewModel): Observable<SignDocumentModel> {
    const security = form.SecurityModel;
    const entered = this._view.submit.pipe(tap(() => form.updateModel(security)));
    const confirmed = security instanceof PayControlSecurityModel ? this._awaitApplication(security) : EMPTY;
    return merge(entered, confirmed).pipe(exhaustMap(() => this._sign()));
  }

  /**
   * Waits for the user's decision in the application. Without a decision the signing fails instead of being cancelled, as the user may
   * still confirm there.
   */
  private _awaitApplication({ Transactions }: PayControlSecurityModel): Observable<unknown> {
    return forkJoin(Transactions.map(({ Id }) => this._services.manager.checkPaycontrolTransaction(Id))).pipe(
      tap((decisions) => {
        if (decisions.includes(false)) throw ErrorModel.create('Операция отклонена в приложении PayControl');
        if (decisions.includes(null)) throw ErrorModel.create('Мы не получили подтверждения из приложения PayControl');
      }),
    );
  }

  private _sign(): Observable<SignDocumentModel> {
    const { signing, cryptoForms } = this._services;
    const { SignDocument, SecurityForm, IsDelete } = this._viewModel;
    const send = () => signing.signDocument(SignDocument, IsDelete);
    return defer(() => {
      this._refuseChangedDocument();
      this._isSent = true;
      SecurityForm?.setChecking(true);
      return send();
    }).pipe(
      // A crypto token may ask for its PIN first.
      catchError((failure: unknown) =>
        SignDocument.IsOnDevice && cryptoForms
          ? cryptoForms.catchTokenPinError(failure).pipe(take(1), switchMap(send))
          : throwError(() => failure),
      ),
      switchMap((model) => (model.SecurityModel?.Success ? of(model) : this._tryAgain(model))),
    );
  }

  private _refuseChangedDocument(): void {
    const notice = this._services.manager.signingDocumentChangedData;
    if (!notice) return;
    this._services.manager.signingDocumentChangedData = null;
    throw Object.assign(ErrorModel.create(notice.text), { ErrorTitle: notice.title });
  }

  /** After a refused answer the user may try again while the form is open and attempts are left. */
  private _tryAgain({ SecurityModel: security }: SignDocumentModel): Observable<never> {
    const { SecurityForm: form } = this._viewModel;
    const isBlocked = security?.LeftAttempts === 0 || security?.BlockingInfo.IsBlocked;
    if (isBlocked) throw ErrorModel.create(security?.ErrorText || 'Заблокирован', ApplicationErrors.UserBlocked);
    if (!security || !form || this._isClosed) throw ErrorModel.create(security?.ErrorText || 'Документ не подписан');
    this._isSent = false;
    form.setChecking(false);
    form.fromModel(security);
    return EMPTY;
  }

  /**
   * Cancels the request in the confirmation application when the user gives up. That fails once they have confirmed there: then the
   * documents are signed, unless some of them are still unconfirmed.
   */
  private _withdraw(): Observable<SignDocumentModel | null> {
    const { SecurityModel: security } = this._viewModel.SignDocument;
    if (!(security instanceof PayControlSecurityModel)) return of(null);
    const asked = this._asked.pipe(
      ignoreElements(),
      catchError(() => EMPTY),
    );
    return concat(
      asked,
      defer(() => this._decline()),
    ).pipe(
      switchMap((refusals) => {
        if (!refusals.length) return of(null);
        return this._findConfirmed(security).pipe(
          switchMap((confirmed) => {
            if (confirmed.length && confirmed.every(Boolean)) return this._sign();
            if (!confirmed.some(Boolean)) throw refusals[0];
            this._services.modals.showWarning('Документы не подписаны: подтверждены не все');
            return of(null);
          }),
        );
      }),
    );
  }

  /** The user starts again, so the request in the application is cancelled. */
  private _forgetAsked(): void {
    if (this._viewModel.SignDocument.SecurityModel instanceof PayControlSecurityModel) this._decline().subscribe();
  }

  /** Cancels the requests in the application. Yields the failures, at most one for each document. */
  private _decline(): Observable<unknown[]> {
    const { Certificate, Document, SecurityModel: security } = this._viewModel.SignDocument;
    // Documents may have been taken out since the application got its request.
    const asked = security instanceof PayControlSecurityModel ? security.Transactions.flatMap(({ DocumentId }) => DocumentId ?? []) : [];
    const requests = (asked.length ? asked : (Document.Ids ?? [])).map((id) =>
      this._services.cryptoLib.payControlDeclineTransaction(Certificate?.Id ?? '', String(id)).pipe(
        map((answer) => (isErrorBody(answer) ? [new ErrorModel(answer)] : [])),
        defaultIfEmpty([]),
        catchError((failure: unknown) => of([failure])),
      ),
    );
    return forkJoin(requests).pipe(
      defaultIfEmpty([]),
      map((refusals) => refusals.flat()),
    );
  }

  private _findConfirmed({ Transactions }: PayControlSecurityModel): Observable<boolean[]> {
    const states = Transactions.map(({ Id }) => this._services.signing.getPaycontrolTransactionStatus(Id));
    return forkJoin(states).pipe(
      map((all) => all.map((state) => state === 'SUCCEEDED')),
      defaultIfEmpty([]),
    );
  }
}
