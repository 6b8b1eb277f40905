import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

import { UiButtonModule } from './components/ui-button/ui-button.module';
import { SharedModule } from './shared.module';

/** The components that both the phone's and the desktop's features use. */
@NgModule({ imports: [RouterModule, SharedModule, UiButtonModule], exports: [UiButtonModule] })
export class SharedUniversalModule {}
