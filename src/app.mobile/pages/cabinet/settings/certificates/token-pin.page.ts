/*
 * Finds the connected tokens and changes the PIN of one of them. Entering the page starts a search
 * for two token types at once, and choose() then builds the form for one device. submit() hands
 * that form to the manager and, on success, leads back to the certificates. Leaving the page ends
 * the search, cuts off the handling of a running change and drops the form.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, forkJoin, map, Observable, of, Subject, takeUntil } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { ChangePinViewModel } from 'corvane/security/crypto/forms/change-pin.view-model';
import { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import type { DeviceModel } from 'corvane/security/crypto/request/device.model';
import { RutokenCreateError } from 'corvane/security/crypto/request/rutoken-create-error';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

interface ConnectedToken {
  type: SecurityTypes;
  device: DeviceModel;
}

/** Changes the PIN of a connected token. */
@Component({
  selector: 'token-pin',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    PageComponent,
    LoadStateComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './token-pin.page.html',
  styleUrl: './certificates.scss',
})
export class TokenPinPage implements OnDestroy {
  readonly tokens = new Reading(() => this._findAllTokens(), {
    // A single token is chosen without asking. With none or several, form stays undefined until
    // choose() is called.
    show: (tokens) => tokens.length === 1 && this.choose(tokens[0]),
    isFixed: true,
  });
  form?: ChangePinViewModel;
  protected readonly notFound = RutokenCreateError.not_found;

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _crypto: CryptoBaseService,
    private readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
    private readonly _modals: IModalService,
  ) {}

  ionViewWillEnter(): void {
    this.tokens.readAnew();
  }

  /** Drops the form, as the page may be kept alive and then starts anew. */
  ionViewDidLeave(): void {
    this.tokens.end();
    // The subject is signalled but not completed, because the same page may be entered and left
    // again, and a completed subject couldn't stop a later change.
    this._left.next();
    // The form's subscriptions must end before the reference to it is dropped in the next step.
    this.form?.unsubscribeFromChanges();
    this.form = undefined;
  }

  /**
   * Covers a page that is destroyed without being left. After a normal leave the form is already
   * undefined, so nothing is unsubscribed twice.
   */
  ngOnDestroy(): void {
    this.ionViewDidLeave();
  }

  choose({ device, type }: ConnectedToken): void {
    this.form = new ChangePinViewModel(device.Serial, type);
  }

  submit(): void {
    // The local constant keeps hold of the form that was sent: finalize resets Loading on it even
    // when this.form has been dropped in the meantime.
    const { form } = this;
    if (!form || form.Loading || !form.Form.valid) return;
    form.Loading = true;
    form.markAsUsed();
    this._manager
      .changePin(form)
      .pipe(
        finalize(() => (form.Loading = false)),
        takeUntil(this._left),
      )
      .subscribe({
        next: () => {
          this._modals.showSuccess('PIN-код токена изменён');
          void this._router.navigateByUrl('/cabinet/settings/certificates');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  private _findAllTokens(): Observable<ConnectedToken[]> {
    const types = [SecurityTypes.AKTIV_RUTOKEN, SecurityTypes.JACARTA_GOST];
    // The order of types is kept, whichever search ends first: [[a], [b, c]] becomes [a, b, c].
    return forkJoin(types.map((type) => this._findTokens(type))).pipe(map((found) => found.flat()));
  }

  private _findTokens(type: SecurityTypes) {
    // A failed search counts as no devices; otherwise forkJoin would fail as a whole and lose the
    // tokens of the other type. The type is stored beside each device because choose() needs it
    // for the form.
    return this._crypto.getDeviceList(type).pipe(
      map((devices) => (devices ?? []).map((device) => ({ type, device }))),
      catchError(() => of([])),
    );
  }
}
