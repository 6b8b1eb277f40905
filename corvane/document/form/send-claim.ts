import { catchError, EMPTY, Observable, switchMap, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { DocumentFormConfig } from './document-form-manager-base.service';
import { DocumentFormManagerService } from './document-form-manager.service';

/**
 * A claim that has nothing to fill in: prepares it, has it signed and sent, and tells the user how that went. Yields when the
 * claim is made; who gives up its signature hears nothing, and a failure has been shown. `whenReady` ends the page's wait, `tell` has
 * other words for the outcome.
 */
export function sendClaim<TForm extends DocumentCreateFormViewModel>(
  manager: Pick<DocumentFormManagerService<TForm>, 'applyAction' | 'initialize' | 'successOrderMessage'>,
  modals: IModalService,
  claim: TForm,
  config: DocumentFormConfig,
  whenReady: () => void = () => undefined,
  tell: () => void = () => modals.showSuccess(manager.successOrderMessage),
): Observable<string> {
  return manager.initialize(claim, config).pipe(
    tap(whenReady),
    switchMap((ready) => manager.applyAction(ready, DocumentActions.save_and_sign)),
    tap(tell),
    catchError((failure) => {
      whenReady();
      modals.showError(failure);
      return EMPTY;
    }),
  );
}
