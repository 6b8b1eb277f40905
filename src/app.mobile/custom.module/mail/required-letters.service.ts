import { Injectable } from '@angular/core';
import { filter, map, Observable, switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { runNow } from 'corvane/core/utils/run-now';
import { MailService } from 'corvane/mail/mail.service';
import { MailRequiredListModal } from './mail-required-list-modal.component';

/** Shows the letters that the user must read. */
@Injectable({ providedIn: 'root' })
export class RequiredLettersService {
  constructor(
    private readonly _mail: MailService,
    private readonly _modals: IModalService,
  ) {}

  show(): Observable<void> {
    return this._mail.getRequiredMessages().pipe(
      filter((letters) => letters.length > 0),
      // Waits until no other modal is open: the user may be entering the code of a signature.
      switchMap((letters) => this._modals.whenFree().pipe(map(() => letters))),
      map((letters) => {
        const container = this._modals.showModal(MailRequiredListModal);
        const { instance } = container.InnerComponent;
        instance.submit.subscribe((id: string) => runNow(this._mail.notifyReadMessage(id)));
        instance.cancel.subscribe(() => container.close());
        instance.initialize(letters);
        void container.open('', { offOverlayClose: true });
      }),
    );
  }
}
