import { Observable } from 'rxjs';

import { ActionButton } from './action-button';
import { AlertTypes } from './alert-types';
import type { IModalService } from './i-modal.service';

/**
 * A question to the user. The texts are translated when they are shown, `text` line by line (`<br>`). `text` may hold markup, so escape
 * what somebody has typed.
 */
export interface Question {
  title?: string;
  text?: string;
  /** The text of the confirm button. */
  yes?: string;
  /** The text of the other button; null for a notice, which has only one. */
  no?: string | null;
  look?: AlertTypes;
}

/** Emits true for "yes", and false for "no" and for every other way to close the question. Unsubscribing closes it. */
export function askBy(
  showConfirm: IModalService['showConfirm'],
  { look, no = 'Отмена', text, title = '', yes = 'Да' }: Question,
): Observable<boolean> {
  return new Observable<boolean>((asker) => {
    const answer = (agrees: boolean) => {
      asker.next(agrees);
      asker.complete();
    };
    const button = (caption: string, agrees: boolean) => Object.assign(new ActionButton(caption), { onClick: () => answer(agrees) });
    const dialog = showConfirm(title, button(yes, true), no === null ? null : button(no, false), text, look);
    dialog.onClose.subscribe(() => answer(false));
    return () => dialog.close();
  });
}
