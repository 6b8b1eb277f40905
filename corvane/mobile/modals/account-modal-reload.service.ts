import { EnvironmentInjector, Injectable } from '@angular/core';

import { ModalService } from 'corvane/core/modals/modal.service';
import { MobileModalReloadService } from './mobile-modal-reload.service';

/** The same service for the account area, which needs an instance of its own. */
@Injectable()
export class AccountModalReloadService extends MobileModalReloadService {
  constructor(modalService: ModalService, componentRegistry: EnvironmentInjector) {
    super(modalService, componentRegistry);
  }
}
