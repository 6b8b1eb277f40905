import { ChangeDetectionStrategy, Component, OnDestroy, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { Observable, Subject, switchMap, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DeeplinkService } from 'corvane/mobile-native/services/deeplink.service';
import { PinCodeLoginComponent } from 'corvane/security/pin/pin-code-login.component';

/** Where the app begins for a user whom the phone knows. */
@Component({
  selector: 'pin-code-login-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PinCodeLoginComponent],
  template: `<pin-code-login (login)="enter($event)" />`,
  styles: `
    :host {
      overflow: hidden auto;
      background: var(--surface);
    }
  `,
})
export class PinCodeLoginPage implements OnDestroy {
  @ViewChild(PinCodeLoginComponent, { static: true }) pin!: PinCodeLoginComponent;

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _router: Router,
    private readonly _deeplinks: DeeplinkService,
    private readonly _modalService: IModalService,
  ) {}

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  /** The cabinet's pages ask the bank at once, so the session comes first. */
  enter(session: Observable<void>): void {
    session
      .pipe(
        switchMap(() => this._router.navigateByUrl(this._deeplinks.takeWantedPage(), { replaceUrl: true })),
        takeUntil(this._left),
      )
      .subscribe({
        error: (error: ErrorModel) => {
          this._modalService.showError(error);
          this.pin.entry?.restart();
        },
      });
  }
}
