/*
 * Hands Angular's common directives, translation, validation messages and the privacy warning to
 * the modules that import it.
 */
import { CommonModule } from '@angular/common';
import { ModuleWithProviders, NgModule } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ValidationMessagesComponent } from 'corvane/form-controls/components/messages/validation-messages.component';
import { PrivacyWarningModule } from './components/privacy-warning/privacy-warning.module';

/**
 * One list serves as both imports and exports, so whatever is added here reaches the importers
 * too.
 */
const pieces = [CommonModule, PrivacyWarningModule, TranslatePipe, ValidationMessagesComponent];

/** The components that all features need. */
@NgModule({ imports: pieces, exports: pieces })
export class SharedModule {
  /**
   * Brings no providers of its own.
   */
  static forRoot(): ModuleWithProviders<SharedModule> {
    return { ngModule: SharedModule };
  }
}
