/*
 * Renders the mobile confirmation form once for each of four code types and checks that the user
 * gets a single field. The form is built by the real mapping and form manager, while the device,
 * requests, user and SMS reader are stubs.
 */
import { TestBed } from '@angular/core/testing';
import { NoopAnimationsModule } from '@angular/platform-browser/animations';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, NEVER, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { SmsCodeReaderService } from 'corvane/mobile-native/sms/sms-code-reader.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { ConfirmationModel, confirmationTypeResponseToSecurityModel } from './confirmation-mapping';
import { ConfirmationMobileComponent } from './confirmation-mobile.component';
import { ConfirmationViewModel } from './confirmation.view-model';

// Each type name runs as a separate test through the same steps, so a failure names the type whose
// form is wrong.
it.each(['KSK', 'NOTIFY', 'INPUT_CODE', 'OTP_TOKEN'])('an operation can be confirmed by a code of the type %s', async (type) => {
  TestBed.configureTestingModule({
    imports: [NoopAnimationsModule],
    providers: [
      provideTranslateService(),
      { provide: IPlatformMobileService, useValue: { getDeviceInfo: () => of({ platform: 'web' }), isMobile: () => false } },
      { provide: AuthorizedRequestService, useValue: {} },
      { provide: UserCorporateBaseService, useValue: {} },
      { provide: SmsCodeReaderService, useValue: { watch: () => NEVER } },
    ],
  });
  // Only the type is given: the form must also render without a text, an attempt count or tokens.
  const { SecurityModel: security } = confirmationTypeResponseToSecurityModel(new ConfirmationModel(), { type });
  const viewModel = new ConfirmationViewModel();
  viewModel.setSecurityForm(await firstValueFrom(new SecurityFormManagerService(null).createSecurityViewModel(security)));
  const fixture = TestBed.createComponent(ConfirmationMobileComponent);
  // The view model is set before the first detectChanges, so the template has its data at the
  // first rendering.
  fixture.componentInstance.initialize(viewModel);
  fixture.detectChanges();
  // Exactly one match is required: none would leave the user unable to answer, and two would mean
  // that forms of different types are shown together.
  expect(fixture.nativeElement.querySelectorAll('text-control input')).toHaveLength(1);
});
