/*
 * Supplies `ModalService` wherever `IModalService` is injected, but only through `forRoot()`;
 * importing the bare module registers no provider.
 */
import { ModuleWithProviders, NgModule } from '@angular/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalService } from 'corvane/core/modals/modal.service';

@NgModule()
export class ModalModule {
  static forRoot(): ModuleWithProviders<ModalModule> {
    return { ngModule: ModalModule, providers: [{ provide: IModalService, useClass: ModalService }] };
  }
}
