import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { PlasticCorporateCardCreateFormComponent } from './plastic-corporate-card-create-form.component';
import { VirtualCorporateCardCreateFormComponent } from './virtual-corporate-card-create-form.component';

/** The components that both pages for ordering a card use. */
export const cardIssuePieces = [
  CustomButtonComponent,
  DocumentFormFrameComponent,
  KwNavigateBarModule,
  NotificationAlertComponent,
  PlasticCorporateCardCreateFormComponent,
  TranslatePipe,
  VirtualCorporateCardCreateFormComponent,
];
