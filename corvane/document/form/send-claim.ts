import { catchError, EMPTY, Observable, switchMap, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { DocumentFormConfig } from './document-form-manager-base.service';
import { DocumentFormManagerService } from './document-form-manager.service';

/**
 * For a claim without fields: prepares it, has it signed, sends it, and shows the result. Yields when that is done. A cancelled
 * signature is silent, and failures are shown. `whenReady` is called when the page can stop waiting, and `tell` can replace the notice.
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
