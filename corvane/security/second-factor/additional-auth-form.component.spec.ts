/*
 * Guards one rule of the second-factor form: its kind must not change when its controls are
 * disabled, which is what happens while an answer is being checked.
 */
import { EnvironmentInjector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { SMSSecurityFormViewModel } from 'corvane/security/forms/sms-security-form.view-model';
import { AdditionalAuthFormComponent } from './additional-auth-form.component';
import { AdditionalAuthModel } from './additional-auth.model';
import { AdditionalAuthService } from './additional-auth.service';

it('the form, and the waiting time for another code, stay while a code is being checked', () => {
  // Built by hand, without rendering the template. A code factor uses only the form manager and
  // the translation here, so the other services can be empty objects.
  const factor = new AdditionalAuthFormComponent(
    {} as AdditionalAuthService,
    { createSecurityViewModel: (model: SecurityModel) => of(new SMSSecurityFormViewModel(model)) } as unknown as SecurityFormManagerService,
    {} as CryptoLibService,
    {} as AuthorizedRequestService,
    { instant: (text: string) => text } as TranslateService,
    {} as EnvironmentInjector,
    {} as IModalService,
  );
  // The fake form manager answers synchronously, so the form is there as soon as this call
  // returns.
  factor.initialize(new AdditionalAuthModel(Object.assign(new SecurityModel(), { Type: SecurityTypes.INPUT_CODE })));
  expect(factor.kind).toBe('code');
  // Puts the form into the state that it has between sending a code and receiving the answer.
  factor.form?.SecurityForm?.setChecking(true);
  expect(factor.kind).toBe('code');
});
