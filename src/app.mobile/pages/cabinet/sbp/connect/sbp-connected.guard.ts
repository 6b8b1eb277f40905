import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { isConnected } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { SbpConnectModalComponent } from './sbp-connect-modal.component';

/** Only companies that have connected faster payments come further; the others are offered to connect them. */
@Injectable()
export class SbpConnectedGuard {
  constructor(
    private readonly _sbp: SbpB2bService,
    private readonly _modals: IModalService,
  ) {}

  canActivate(): Observable<boolean> {
    if (!SbpB2bOptions.Instance.Enabled) return of(false);
    return this._sbp.getAccountsList(true).pipe(
      map((services) => {
        if (isConnected(services)) return true;
        this.openModal();
        return false;
      }),
      // Nobody knows whether the company is connected: it must not be offered what it may have.
      catchError((failure) => {
        this._modals.showError(failure);
        return of(false);
      }),
    );
  }

  openModal(): void {
    const container = this._modals.showModal(SbpConnectModalComponent);
    container.InnerComponent.instance.cancel.subscribe(() => container.close());
    void container.open();
  }
}
