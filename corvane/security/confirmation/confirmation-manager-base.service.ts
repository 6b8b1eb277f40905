import { Observable } from 'rxjs';

import type { IModalContainer } from 'corvane/core/modals/i-modal-container';
import type { ConfirmModalCloseState } from './confirm-modal-close-state.enum';
import type { ConfirmationModel } from './confirmation.model';
import type { ConfirmationViewModel, RequisitesResult } from './confirmation.view-model';

/** An open confirmation whose answer the caller checks; the caller also closes the modal. */
export interface ConfirmationLayer {
  model: ConfirmationModel | ConfirmationViewModel;
  /** `null` when the bank needs no confirmation. */
  modal: IModalContainer | null;
}

/** Asks the user to confirm operations and to accept the bank's warnings. */
export abstract class ConfirmationManagerBaseService {
  /** Yields when the operation is confirmed, and completes without a value when the user cancels. */
  abstract openConfirm(documentId: string, requisites?: RequisitesResult | null, autoClose?: boolean): Observable<ConfirmationViewModel>;
  /** `renew` asks the bank for a new code, when the user wants one. */
  abstract showConfirmationLayer(
    confirmation: ConfirmationModel,
    renew: () => Observable<ConfirmationModel>,
  ): Observable<ConfirmationLayer>;
  abstract showOnlySubmitConfirmation(requisites: RequisitesResult, autoClose?: boolean): Observable<void>;
  /** Confirms a transfer in the PayControl application. */
  abstract confirmPayControl(document: unknown, online: boolean): Observable<void>;
  abstract initialize(viewModel: ConfirmationViewModel): Observable<ConfirmationViewModel>;
  abstract submit(viewModel: ConfirmationViewModel): Observable<ConfirmationViewModel>;

  /**
   * Runs an operation. If the server only has warnings, the user is asked, and the operation is repeated with the warnings ignored. When
   * the user refuses, it yields null with `checkCancel`, and otherwise completes without a value.
   */
  abstract handleWarnings<TModel extends { IgnoreWarnings?: boolean }, T>(
    request: (model: TModel) => Observable<T>,
    model: TModel,
    checkCancel: true,
  ): Observable<T | null>;
  abstract handleWarnings<TModel extends { IgnoreWarnings?: boolean }, T>(
    request: (model: TModel) => Observable<T>,
    model: TModel,
    checkCancel?: boolean,
  ): Observable<T>;

  abstract showWarningConfirmation(error: { WarningText?: string }): Observable<ConfirmModalCloseState>;

  openSecurity(_viewModel: ConfirmationViewModel): Observable<never> {
    throw new Error('Method not implemented.');
  }
}
