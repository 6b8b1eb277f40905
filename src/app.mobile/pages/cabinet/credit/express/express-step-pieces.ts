import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CreditPrerequisitesComponent } from 'corvane/products/credits/components/credit-prerequisites.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ClaimStepButtonsComponent } from '../claims/claim-step-buttons.component';
import { ExpressCreditRecomendationsModalComponent } from './express-credit-recomendations-modal.component';

/** The components of the template that the pages of all steps share. */
export const expressStepPieces = [
  ClaimStepButtonsComponent,
  ContainerWithShadowComponent,
  CreditPrerequisitesComponent,
  CustomButtonComponent,
  CustomModalComponent,
  ExpressCreditRecomendationsModalComponent,
  PageComponent,
  TranslatePipe,
];
