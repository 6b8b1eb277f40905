/*
 * Prepares the model from which the headers of a digest log-in are written. One model object is
 * created per call and filled in steps, first with the device and then with the user, and it is
 * emitted when the last step is done.
 */
import { Injectable, Optional } from '@angular/core';
import { map, Observable, of, switchMap, take } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { guid } from 'corvane/core/utils/guid';
import { NotAuthorizedErrorModel } from '../models/not-authorized-error.model';
import { DigestHeaders } from './digest-headers';
import { DigestTypes } from './digest-types';

@Injectable({ providedIn: 'root' })
export class DigestHeadersService {
  /**
   * Shared by the exchanges of every digest type: the first model gets 0, the next one 1.
   */
  private _nc = 0;
  private readonly _sessionId = CoreModuleOptions.Instance.CoreOptions.SendSessionId ? guid() : undefined;

  constructor(
    private readonly _credentials: UserCredentialsService,
    @Optional() private readonly _platform?: IPlatformMobileService | null,
  ) {}

  /** A model for one exchange. With `withCredentials` it has the stored user, and fails when there is none. */
  getDigestModel(digestType: DigestTypes, withCredentials = false): Observable<DigestHeaders> {
    // The number is taken at the call, not at the subscription. Subscribing twice to one result
    // gives the same model and number, so a new exchange needs a new call.
    const model = new DigestHeaders(digestType, this._nc++);
    model.sessionId = this._sessionId;
    // Without a platform service the model goes on with no device, and its header then leaves
    // those fields out.
    const ready = digestType === DigestTypes.SPINDigest && this._platform ? this.describeDevice(model, this._platform) : of(model);
    // The emitted value can be ignored, as both steps fill the same `model`.
    return withCredentials ? ready.pipe(switchMap(() => this.nameUser(model))) : ready;
  }

  private describeDevice(model: DigestHeaders, platform: IPlatformMobileService): Observable<DigestHeaders> {
    // One value is enough: later ones would change a model that is already in use.
    return platform.getDeviceInfo().pipe(
      take(1),
      map((info) => {
        model.setDeviceInfo(info);
        return model;
      }),
    );
  }

  private nameUser(model: DigestHeaders): Observable<DigestHeaders> {
    return this._credentials.get().pipe(
      take(1),
      map((user) => {
        // Thrown within `map`, this reaches the subscriber as a failure of the stream, not the
        // caller of `getDigestModel`.
        if (!user) throw new NotAuthorizedErrorModel();
        model.setUserCredentials(user);
        return model;
      }),
    );
  }
}
