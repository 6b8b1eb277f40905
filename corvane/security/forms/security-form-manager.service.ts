/*
 * Turns a security model into the form view model that fits it. The model's class is looked at
 * first and its `Type` second. The result is an observable because the form for crypto tokens may
 * have to wait for a list of devices, while the other forms are ready at once. A model that fits
 * no form ends in an error inside the stream, so a caller handles it where it subscribes.
 */
import { Injectable, Optional } from '@angular/core';
import { map, Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import { CryptoSecurityFormViewModel } from './crypto-security-form.view-model';
import { KskSecurityFormViewModel } from './ksk-security-form.view-model';
import { OtpSecurityFormViewModel } from './otp-security-form.view-model';
import { PayControlSecurityFormViewModel } from './pay-control-security-form.view-model';
import { SecurityFormManagerBaseService } from './security-form-manager-base.service';
import { SecurityViewModel } from './security.view-model';
import { SMSSecurityFormViewModel } from './sms-security-form.view-model';

@Injectable()
export class SecurityFormManagerService extends SecurityFormManagerBaseService {
  /**
   * Angular passes null here when nothing provides `CryptoBaseService`. The crypto form then opens
   * with an empty device list.
   */
  constructor(@Optional() private readonly _crypto: CryptoBaseService | null) {
    super();
  }

  createSecurityViewModel(model: SecurityModel): Observable<SecurityViewModel> {
    if (model instanceof CryptoSecurityModel) return this._withDevices(model);
    const form = createForm(model);
    return form ? of(form) : throwError(() => ErrorModel.create('Этот способ подтверждения не поддерживается'));
  }

  private _withDevices(model: CryptoSecurityModel): Observable<SecurityViewModel> {
    const devices = model.Type && this._crypto ? this._crypto.getDeviceList(model.Type) : of([]);
    return devices.pipe(
      map((found) => {
        const form = new CryptoSecurityFormViewModel(model);
        // The devices are set before the form is emitted, so a subscriber gets it already
        // initialized. A null list counts as an empty one.
        form.initialize(found ?? []);
        return form;
      }),
    );
  }
}

function createForm(model: SecurityModel): SecurityViewModel | undefined {
  // The class checks stand before the switch, so for these two models the value of `Type` plays no
  // part in the choice.
  if (model instanceof OtpSecurityModel) return new OtpSecurityFormViewModel(model);
  if (model instanceof PayControlSecurityModel) return new PayControlSecurityFormViewModel(model);
  switch (model.Type) {
    case SecurityTypes.KSK:
      return new KskSecurityFormViewModel(model);
    case SecurityTypes.NOTIFY:
    case SecurityTypes.INPUT_CODE:
      return new SMSSecurityFormViewModel(model);
    default:
      return undefined;
  }
}
