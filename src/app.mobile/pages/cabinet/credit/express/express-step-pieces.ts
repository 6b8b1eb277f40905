import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CreditPrerequisitesComponent } from 'corvane/products/credits/components/credit-prerequisites.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** What the pages of all steps draw: they share a template. */
export const expressStepPieces = [
  ContainerWithShadowComponent,
  CreditPrerequisitesComponent,
  CustomButtonComponent,
  KwNavigateBarModule,
  LoadStateComponent,
  TranslatePipe,
];
