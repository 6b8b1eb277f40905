import { Observable } from 'rxjs';

import type { IModalContainer } from 'corvane/core/modals/i-modal-container';
import type { ConfirmModalCloseState } from './confirm-modal-close-state.enum';
import type { ConfirmationModel } from './confirmation.model';
import type { ConfirmationViewModel, RequisitesResult } from './confirmation.view-model';

/** A confirmation view that the caller drives: it checks the answer itself and closes the modal. */
export interface ConfirmationLayer {
  model: ConfirmationModel | ConfirmationViewModel;
  /** None when there was nothing to ask. */
  modal: IModalContainer | null;
}

/** Through it features have operations confirmed and warnings accepted. */
export abstract class ConfirmationManagerBaseService {
  /** Yields when the operation is confirmed, and ends without a value when the user gives up. */
  abstract openConfirm(documentId: string, requisites?: RequisitesResult | null, autoClose?: boolean): Observable<ConfirmationViewModel>;
  abstract showConfirmationLayer(confirmation: ConfirmationModel): Observable<ConfirmationLayer>;
  abstract showOnlySubmitConfirmation(requisites: RequisitesResult, autoClose?: boolean): Observable<void>;
  /** Confirms a transfer in the PayControl application. */
  abstract confirmPayControl(document: unknown, online: boolean): Observable<void>;
  abstract initialize(viewModel: ConfirmationViewModel): Observable<ConfirmationViewModel>;
  abstract submit(viewModel: ConfirmationViewModel): Observable<ConfirmationViewModel>;

  /**
   * Runs an operation; when the server has only warnings against it, asks the user and repeats it with the warnings ignored.
   * A refusal gives null with `checkCancel`, and nothing without it.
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
