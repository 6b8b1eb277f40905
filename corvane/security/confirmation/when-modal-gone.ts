import { merge, Observable, take } from 'rxjs';

import { IModalContainer } from 'corvane/core/modals/i-modal-container';

/** Emits when the modal's content has gone, because the user has closed it or all modals were closed. */
export function whenModalGone(modal: IModalContainer): Observable<void> {
  const destroyed = new Observable<void>((listener) => modal.InnerComponent.onDestroy?.(() => listener.next()));
  return merge(modal.onClose, destroyed).pipe(take(1));
}
