/*
 * Makes the two mobile wrapper components available to any module that imports this one.
 */
import { ModuleWithProviders, NgModule } from '@angular/core';

import { FormControlContainerMobileComponent } from 'corvane/form-controls/components/base/form-control-container-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';

/** The components that surround the fields. */
@NgModule({
  imports: [FormControlContainerMobileComponent, KwFormGroupMobileComponent],
  exports: [FormControlContainerMobileComponent, KwFormGroupMobileComponent],
})
export class FormControlsWrappersMobileModule {
  /**
   * The result has no providers, so importing through `forRoot()` has the same effect as importing
   * the class itself.
   */
  static forRoot(): ModuleWithProviders<FormControlsWrappersMobileModule> {
    return { ngModule: FormControlsWrappersMobileModule };
  }
}
