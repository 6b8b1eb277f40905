import { EnvironmentInjector, Injectable } from '@angular/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';

/**
 * Lets a lazily loaded feature show modals that need the feature's own services. Each feature provides its own instance, and the last call
 * of `reload()` counts. So pages that stay alive call it again each time they are entered.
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
