import { EnvironmentInjector, Injectable } from '@angular/core';

import { ModalService } from 'corvane/core/modals/modal.service';
import { MobileModalReloadService } from './mobile-modal-reload.service';

/** The account area's own. */
@Injectable()
export class AccountModalReloadService extends MobileModalReloadService {
  constructor(modalService: ModalService, componentRegistry: EnvironmentInjector) {
    super(modalService, componentRegistry);
  }
}
