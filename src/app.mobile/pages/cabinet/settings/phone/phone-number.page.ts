/*
 * Shows the phone number change on mobile. The steps, the requests and the state come from
 * PhoneNumberBaseComponent; this class adds the template, the components for it and the type of
 * claim that the page deals with.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { UserProfileIconComponent } from 'corvane/user/components/user-profile-icon.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PendingClaimService } from '../pending-claim.service';
import { PhoneNumberBaseComponent } from './phone-number-base.component';

/**
 * PendingClaimService is provided here, so Angular destroys it together with the page, and its
 * ngOnDestroy deletes a claim left unsigned. The base class changes plain fields in its
 * subscriptions without marking the view, so a view that waits for a mark could stay out of date.
 */
@Component({
  selector: 'phone-number',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomAlertComponent,
    CustomButtonComponent,
    KeyValueComponent,
    FormatPhoneNumberPipe,
    PageComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
    UserProfileIconComponent,
  ],
  templateUrl: './phone-number.page.html',
  styleUrl: '../settings-form.scss',
  providers: [PendingClaimService],
})
export class PhoneNumberPage extends PhoneNumberBaseComponent {
  /**
   * A list with a single type, public so that the template can read it.
   */
  readonly claimTypes = [DocumentTypes.change_number];
}
