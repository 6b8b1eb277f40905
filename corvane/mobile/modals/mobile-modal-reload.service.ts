import { EnvironmentInjector, Injectable } from '@angular/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';

/**
 * Lets a lazily loaded feature show modals that need the feature's own services. Each feature provides an instance of its own;
 * the last `reload()` decides, so pages that the app keeps alive call it again whenever they are entered.
 */
@Injectable()
export class MobileModalReloadService {
  constructor(
    protected readonly _modalService: IModalService,
    protected readonly _componentRegistry: EnvironmentInjector,
  ) {}

  reload(): void {
    this._modalService.componentFactoryResolver = this._componentRegistry;
  }
}
