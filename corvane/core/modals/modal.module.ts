/*
 * Binds `IModalService` to `ModalService` through `forRoot`, so code that injects the abstract
 * service gets this implementation.
 */
import { ModuleWithProviders, NgModule } from '@angular/core';

import { IModalService } from './i-modal.service';
import { ModalService } from './modal.service';

@NgModule()
export class ModalModule {
  static forRoot(): ModuleWithProviders<ModalModule> {
    return { ngModule: ModalModule, providers: [{ provide: IModalService, useClass: ModalService }] };
  }
}
