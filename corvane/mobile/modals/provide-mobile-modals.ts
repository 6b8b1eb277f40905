import { Provider } from '@angular/core';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalService } from 'corvane/core/modals/modal.service';
import { MobileModalService } from './mobile-modal.service';

/** Provides one modal service for the whole app under all its names, and the back action that closes its modals. */
export function provideMobileModals(): Provider[] {
  return [
    MobileModalService,
    { provide: IModalService, useExisting: MobileModalService },
    { provide: ModalService, useExisting: MobileModalService },
    { provide: GoBackEventBaseService, useExisting: GoBackService },
  ];
}
