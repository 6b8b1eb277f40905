/*
 * Gets the bank's question for an operation, shows it in a modal and sends the user's answer back.
 * One ConfirmationViewModel carries the state of a confirmation: _ask fills it from each question,
 * submit updates it from each answer, and its Loading flag keeps submit and initialize from
 * overlapping. openConfirm runs the whole exchange itself, while showConfirmationLayer leaves
 * checking the answer and closing the modal to the caller. Cancelling generally shows up as a
 * stream that completes without a value, not as an error.
 */
import { Inject, Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defer,
  delay,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  from,
  ignoreElements,
  map,
  merge,
  mergeMap,
  NEVER,
  Observable,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalContainer } from 'corvane/core/modals/i-modal-container';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { runNow } from 'corvane/core/utils/run-now';
import { PayControlWrapperService } from 'corvane/pay-control/pay-control-wrapper.service';
import { TransactionStateTypes } from 'corvane/pay-control/transaction-state';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SecurityFormManagerBaseService } from 'corvane/security/forms/security-form-manager-base.service';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { ConfirmModalCloseState } from './confirm-modal-close-state.enum';
import { ConfirmationLayer, ConfirmationManagerBaseService } from './confirmation-manager-base.service';
import { ConfirmationModel } from './confirmation.model';
import { CONFIRMATION_OPTIONS, ConfirmationView, IConfirmationOptions } from './confirmation.options';
import { ConfirmationService } from './confirmation.service';
import { ConfirmationViewModel, RequisitesResult } from './confirmation.view-model';
import { whenModalGone } from './when-modal-gone';

/** Asks the user to confirm operations that the server doesn't carry out without it. */
@Injectable()
export class ConfirmationManagerService extends ConfirmationManagerBaseService {
  constructor(
    private readonly _modals: IModalService,
    private readonly _confirmation: ConfirmationService,
    private readonly _forms: SecurityFormManagerBaseService,
    private readonly _payControl: PayControlWrapperService,
    @Inject(CONFIRMATION_OPTIONS) private readonly _options: IConfirmationOptions,
  ) {
    super();
  }

  openConfirm(documentId: string, requisites?: RequisitesResult | null, autoClose = true): Observable<ConfirmationViewModel> {
    // Deferred, so each subscription starts with its own view model and asks the server anew. When
    // the server wants no input, the view model is yielded without opening a modal.
    return defer(() => {
      const viewModel = new ConfirmationViewModel(documentId);
      viewModel.RequisitesResult = requisites;
      return this.initialize(viewModel);
    }).pipe(switchMap((viewModel) => (viewModel.NeedUserInput ? this._askUser(viewModel, autoClose) : of(viewModel))));
  }

  showConfirmationLayer(confirmation: ConfirmationModel, renew: () => Observable<ConfirmationModel>): Observable<ConfirmationLayer> {
    if (!confirmation.SecurityModel.NeedUserInput) return of({ model: confirmation, modal: null });
    // The new view model has no document id yet; _ask takes it from the confirmation.
    return this._ask(new ConfirmationViewModel(), confirmation).pipe(
      switchMap((viewModel) => {
        const modal = this._show(viewModel);
        const { close, refresh } = modal.InnerComponent.instance;
        const gone = whenModalGone(modal);
        // The new question goes into the same view model, so the open modal stays in place. The
        // error is caught inside this inner stream; otherwise one failed renewal would end the
        // refresh subscription, and later requests for a code would do nothing.
        const renewed = () =>
          this._whileLoading(viewModel, renew().pipe(switchMap((challenge) => this._ask(viewModel, challenge)))).pipe(
            catchError((failure: unknown) => this._keepFormerCode(viewModel, failure)),
          );
        // While a renewal is running, exhaustMap drops further requests, so quick repeated presses
        // ask for one code. The subscription belongs to the modal and not to the caller, and ends
        // when the modal closes.
        refresh.pipe(exhaustMap(renewed), takeUntil(merge(close, gone))).subscribe();
        // Closes the modal also when the caller has unsubscribed.
        close.pipe(takeUntil(gone)).subscribe(() => modal.close());
        const opened = from(modal.open()).pipe(map(() => ({ model: viewModel, modal })));
        // NEVER keeps the stream open after the layer is yielded, so its completion tells the
        // caller that the user has closed the modal. Without it the stream would complete as soon
        // as the modal had opened.
        return concat(opened, NEVER).pipe(takeUntil(merge(close, gone)));
      }),
    );
  }

  showOnlySubmitConfirmation(requisites: RequisitesResult, autoClose = true): Observable<void> {
    return defer(() => {
      const component = this._options.confirmationWithoutSMSComponent;
      // Thrown inside defer, so the caller gets it as an error of the stream and not as an
      // exception from the call.
      if (!component) throw ErrorModel.create('Этот способ подтверждения не поддерживается');
      const viewModel = new ConfirmationViewModel();
      viewModel.RequisitesResult = requisites;
      const modal = this._show(viewModel, component);
      viewModel.Loading = true;
      void modal.open();
      // The first submit from the view is the whole answer; nothing is sent to the server here.
      // Loading is reset however the stream ends, be it by an answer, by closing or by
      // unsubscribing.
      return this._untilLeft(modal, modal.InnerComponent.instance.submit.pipe(map(() => undefined)), autoClose).pipe(
        finalize(() => (viewModel.Loading = false)),
      );
    });
  }

  confirmPayControl(document: unknown, online: boolean): Observable<void> {
    const service = this._payControl.payControlService;
    if (!service) return throwError(() => ErrorModel.create('Module corvane/pay-control not found'));
    // The service reports a series of states. A sent push only shows a message and the wait goes
    // on, a declined transfer becomes an error with the service's description, and the first
    // confirmed state yields once and ends the stream.
    return service.comfirmTransfer(document, online).pipe(
      tap(({ State, StateDescription }) => {
        if (State === TransactionStateTypes.pushSent) this._modals.showSuccess('Push уведомление отправлено');
        if (State === TransactionStateTypes.declined) throw ErrorModel.create(StateDescription ?? '');
      }),
      filter(({ State }) => State === TransactionStateTypes.confirmed),
      take(1),
      map(() => undefined),
    );
  }

  /** Returns a silent stream while another request of this confirmation is running. */
  initialize(viewModel: ConfirmationViewModel): Observable<ConfirmationViewModel> {
    if (viewModel.Loading) return NEVER;
    const { DocumentId, isRestart } = viewModel;
    return this._whileLoading(
      viewModel,
      this._confirmation.getConfirmationModel(DocumentId, isRestart).pipe(switchMap((challenge) => this._ask(viewModel, challenge))),
    );
  }

  submit(viewModel: ConfirmationViewModel): Observable<ConfirmationViewModel> {
    // NEVER neither yields nor completes, so in _askUser a press with an invalid form or during a
    // request has no effect, and the modal keeps waiting for the next one.
    if (viewModel.Loading || viewModel.Form.invalid) return NEVER;
    const model = viewModel.toModel();
    // This type has nothing to send: Success is set after 10 ms without a request, which lets the
    // view model through the filter in _askUser.
    if (model.SecurityModel.Type === SecurityTypes.NONE) {
      return this._whileLoading(
        viewModel,
        of(viewModel).pipe(
          delay(10),
          tap(() => (viewModel.Success = true)),
        ),
      );
    }
    return this._whileLoading(
      viewModel,
      this._confirmation.sendConfirmation(model).pipe(
        map((result) => {
          viewModel.fromModel(result);
          // Checked after fromModel, which takes over the server's result. A wrong code with 2
          // attempts left is yielded with Success unset, and _askUser goes on waiting; with 0 left
          // the error ends the confirmation and closes its modal. Only an exact 0 counts, not a
          // missing number.
          if (viewModel.LeftAttempts === 0 && !viewModel.Success) throw ErrorModel.create('Заблокирован', ApplicationErrors.UserBlocked);
          return viewModel;
        }),
      ),
    );
  }

  handleWarnings<TModel extends { IgnoreWarnings?: boolean }, T>(
    request: (model: TModel) => Observable<T>,
    model: TModel,
    checkCancel = false,
  ): Observable<T> {
    return defer(() => request(model)).pipe(
      catchError((failure: unknown) => {
        // An answer that has an error text besides the warning can't be overridden by the user, so
        // it goes to the caller like any other failure.
        const isWarning = failure instanceof ErrorModel && failure.WarningText && !failure.ErrorText;
        if (!isWarning) return throwError(() => failure);
        return this.showWarningConfirmation(failure).pipe(
          switchMap((choice) => {
            if (choice !== ConfirmModalCloseState.Accept) return checkCancel ? of(null as T) : EMPTY;
            // Set on the caller's own object, so the flag stays there for later requests with the
            // same model. The repeated request runs outside this catchError: if it fails, even
            // with a new warning, the user isn't asked again.
            model.IgnoreWarnings = true;
            return request(model);
          }),
        );
      }),
    );
  }

  showWarningConfirmation(error: { WarningText?: string }): Observable<ConfirmModalCloseState> {
    // Other modals are closed first, and the warning is shown only after that.
    return defer(() => from(this._modals.closeAll())).pipe(
      switchMap(() => {
        const modal = this._modals.showModal(this._options.confirmationComponent, { useV2: true });
        const view = modal.InnerComponent.instance;
        void modal.open();
        // Each line of the text becomes a separate warning, without blank ones: 'A\r\n\r\nB\n'
        // gives 'A' and 'B'.
        view.initialize(error.WarningText?.split(/[\r\n]+/).filter(Boolean) ?? []);
        // The first of the three outcomes wins. Closing the modal below may make it report that it
        // is gone, but take(1) no longer lets that through, so an accepted warning isn't followed
        // by Close.
        return merge(
          view.submit.pipe(map(() => ConfirmModalCloseState.Accept)),
          view.cancel.pipe(map(() => ConfirmModalCloseState.Cancel)),
          whenModalGone(modal).pipe(map(() => ConfirmModalCloseState.Close)),
        ).pipe(
          take(1),
          tap(() => modal.close()),
        );
      }),
    );
  }

  /** Puts the bank's question into the form. */
  private _ask(viewModel: ConfirmationViewModel, challenge: ConfirmationModel): Observable<ConfirmationViewModel> {
    const { DocumentId, SecurityModel: security } = challenge;
    // When no input is needed, no form is created and the view model keeps the one it has.
    const form: Observable<SecurityViewModel | null> = security.NeedUserInput ? this._forms.createSecurityViewModel(security) : of(null);
    return form.pipe(
      map((securityForm) => {
        if (securityForm) viewModel.setSecurityForm(securityForm);
        // A question without an id, as a renewed one may be, leaves the known id in place.
        viewModel.DocumentId = DocumentId ?? viewModel.DocumentId;
        viewModel.fromModel(challenge);
        return viewModel;
      }),
    );
  }

  private _askUser(viewModel: ConfirmationViewModel, autoClose: boolean): Observable<ConfirmationViewModel> {
    const modal = this._show(viewModel);
    const view = modal.InnerComponent.instance;
    void modal.open();
    // Runs until an answer succeeds: unsuccessful ones are filtered out and the modal stays open
    // for another try. An error from submit isn't caught here, so it reaches the caller and the
    // modal closes.
    const confirmed = view.submit.pipe(
      mergeMap(() => this.submit(viewModel)),
      filter(({ Success }) => Success),
    );
    // A new code isn't a confirmation, so its values are dropped; otherwise _untilLeft would take
    // the renewed view model for the final answer. Failures are caught for each renewal, so the
    // modal stays usable.
    const renewed = view.refresh.pipe(
      mergeMap(() => this.initialize(viewModel).pipe(catchError((failure: unknown) => this._keepFormerCode(viewModel, failure)))),
      ignoreElements(),
    );
    return this._untilLeft(modal, merge(confirmed, renewed), autoClose);
  }

  /** Keeps the present form, and shows the user why there is no new code. */
  private _keepFormerCode(viewModel: ConfirmationViewModel, failure: unknown): Observable<never> {
    viewModel.SecurityForm?.OnRefreshFailed.next();
    this._modals.showError(failure);
    // Completes without a value, so the refresh streams that use this method carry on after the
    // failure.
    return EMPTY;
  }

  /**
   * Hands the view model to the view but doesn't open the modal; that is left to the caller, which
   * can subscribe to the view's outputs or set the state first.
   */
  private _show(viewModel: ConfirmationViewModel, component = this._options.component): IModalContainer<ConfirmationView> {
    const modal = this._modals.showModal(component, { useV2: true });
    modal.InnerComponent.instance.initialize(viewModel);
    return modal;
  }

  /** Yields once, or completes without a value when the user closes the view. Closes the view unless `autoClose` is false. */
  private _untilLeft<T>(modal: IModalContainer<ConfirmationView>, result: Observable<T>, autoClose: boolean): Observable<T> {
    // True when finalize must leave the modal alone: it has already gone, or the caller closes it
    // after an answer because `autoClose` is false. An error, a cancel or an early unsubscribe
    // leaves it false, so the modal is closed in those cases even without `autoClose`.
    let isLeft = false;
    const gone = whenModalGone(modal).pipe(tap(() => (isLeft = true)));
    return result.pipe(
      take(1),
      tap(() => (isLeft = !autoClose)),
      takeUntil(merge(modal.InnerComponent.instance.close, gone)),
      finalize(() => !isLeft && modal.close()),
    );
  }

  /** Starts the work at once, also without a subscriber, as the view model needs its end. */
  private _whileLoading<T>(viewModel: ConfirmationViewModel, work: Observable<T>): Observable<T> {
    // The form is taken before the work starts, as _ask may put another one into the view model
    // meanwhile. The form that was marked as checking is thus also the one that is released. On
    // the first question there is no form yet.
    const { SecurityForm: form } = viewModel;
    const setLoading = (loading: boolean) => {
      viewModel.Loading = loading;
      form?.setChecking(loading);
    };
    // Set before the work starts and not on subscription, so a second submit or initialize called
    // right after already sees Loading. The flag is cleared by a value or an error.
    setLoading(true);
    return runNow(work.pipe(tap({ next: () => setLoading(false), error: () => setLoading(false) })));
  }
}
