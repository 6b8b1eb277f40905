import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, merge, Observable, of, switchMap, take, takeUntil, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ConfirmPhoneComponent } from './confirm-phone.component';
import { CreatePinModel } from './create-pin.model';
import { UserCreatePinService } from './user-create-pin.service';

/** Registers this phone with the bank for the log-in by PIN. */
@Injectable({ providedIn: 'root' })
export class PhoneRegistrationService {
  constructor(
    private readonly _pins: UserCreatePinService,
    private readonly _platform: IPlatformMobileService,
    private readonly _modalService: IModalService,
  ) {}

  /**
   * Yields true when the phone is registered, and false if the bank doesn't register phones. Completes without a value when
   * the user cancels.
   */
  register(pin: string): Observable<boolean> {
    return this._pins.getPinParams().pipe(
      switchMap((model) => this._pins.registerPin(Object.assign(model, { Pin: pin }))),
      switchMap((model) => this._confirm(model)),
      map(() => true),
      catchError((error: ErrorModel) => (error.StatusCode === 404 ? of(false) : throwError(() => error))),
    );
  }

  /** False after the user has removed the phone from their list. */
  isRegistered(): Observable<boolean> {
    return forkJoin([this._platform.getDeviceInfo().pipe(take(1)), this._pins.getDeviceList().pipe(take(1))]).pipe(
      map(([{ deviceId }, { deviceList }]) => deviceList.some((phone) => phone.deviceId === deviceId)),
    );
  }

  private _confirm(model: CreatePinModel): Observable<unknown> {
    if (!model.ConfirmData?.NeedUserInput) return this._pins.confirmPin(model);
    const container = this._modalService.showModal(ConfirmPhoneComponent);
    const { instance } = container.InnerComponent;
    const close = () => container.close();
    instance.initialize(model);
    void container.open('', { offOverlayClose: true });
    return instance.submit.pipe(takeUntil(merge(instance.cancel, container.onClose)), take(1), tap({ next: close, complete: close }));
  }
}
