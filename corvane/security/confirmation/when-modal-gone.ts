import { merge, Observable, take } from 'rxjs';

import { IModalContainer } from 'corvane/core/modals/i-modal-container';

/** Once the content is gone: the user has closed the modal, or somebody has cleared all of them away. */
export function whenModalGone(modal: IModalContainer): Observable<void> {
  const destroyed = new Observable<void>((listener) => modal.InnerComponent.onDestroy?.(() => listener.next()));
  return merge(modal.onClose, destroyed).pipe(take(1));
}
