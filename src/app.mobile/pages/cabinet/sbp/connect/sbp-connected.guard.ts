import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, map, Observable, of, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { isConnected } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { sbpAddresses } from '../sbp-addresses';
import { SbpConnectModalComponent } from './sbp-connect-modal.component';

/** Lets only companies pass that are connected to faster payments; the others get the offer to connect. */
@Injectable()
export class SbpConnectedGuard {
  constructor(
    private readonly _sbp: SbpB2bService,
    private readonly _modals: IModalService,
    private readonly _router: Router,
  ) {}

  canActivate(): Observable<boolean> {
    return this._sbp.getAccountsList(true).pipe(
      switchMap((services) => (isConnected(services) ? of(true) : this._refuse())),
      // It is unknown whether the company is connected, so it gets an error instead of the offer.
      catchError((failure) => {
        this._modals.showError(failure);
        return of(false);
      }),
    );
  }

  /** The same check for the pages on which the company pays. */
  canPay(): Observable<boolean> {
    const { Enabled, IsOnlyIncomingPayments } = SbpB2bOptions.Instance;
    return Enabled && !IsOnlyIncomingPayments ? this.canActivate() : this._tellClosed();
  }

  openModal(): void {
    const container = this._modals.showModal(SbpConnectModalComponent);
    container.InnerComponent.instance.cancel.subscribe(() => container.close());
    void container.open();
  }

  /** Links from outside, such as that of a payment, also come at a bank without the service. */
  private _tellClosed(): Observable<boolean> {
    this._modals.showError(ErrorModel.create('Банк не проводит оплату через СБП'));
    return of(false);
  }

  /** If a claim is already on its way, shows it instead of the offer, as the bank accepts no second one. */
  private _refuse(): Observable<boolean> {
    return this._sbp.isConnectionPending().pipe(
      catchError(() => of(false)),
      map((isPending) => {
        if (!isPending) this.openModal();
        else {
          NotificationsService.showMessage('Заявка на подключение СБП уже создана');
          void this._router.navigateByUrl(sbpAddresses.applications);
        }
        return false;
      }),
    );
  }
}
