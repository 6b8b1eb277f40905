import { Provider } from '@angular/core';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalService } from 'corvane/core/modals/modal.service';
import { MobileModalService } from './mobile-modal.service';

/** One modal service for the whole app, whatever name it is asked for by, and the back action that closes what it shows. */
export function provideMobileModals(): Provider[] {
  return [
    MobileModalService,
    { provide: IModalService, useExisting: MobileModalService },
    { provide: ModalService, useExisting: MobileModalService },
    { provide: GoBackEventBaseService, useExisting: GoBackService },
  ];
}
