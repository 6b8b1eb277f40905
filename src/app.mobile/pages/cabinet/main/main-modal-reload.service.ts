import { EnvironmentInjector, Injectable } from '@angular/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { MobileModalReloadService } from 'corvane/mobile/modals/mobile-modal-reload.service';

/** Modals opened from the main page find its services. */
@Injectable()
export class MainModalReloadService extends MobileModalReloadService {
  constructor(modalService: IModalService, registry: EnvironmentInjector) {
    super(modalService, registry);
  }
}
