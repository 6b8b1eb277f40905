import { ModuleWithProviders, NgModule } from '@angular/core';

import { IModalService, ModalService } from './modal.service';

@NgModule()
export class ModalModule {
  static forRoot(): ModuleWithProviders<ModalModule> {
    return { ngModule: ModalModule, providers: [{ provide: IModalService, useClass: ModalService }] };
  }
}
