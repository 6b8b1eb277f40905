import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of, startWith, Subscription, switchMap } from 'rxjs';

import { factsChange$ } from 'corvane/core/storage/changes';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/**
 * Tells users who have no means of signing that they can't confirm a claim. It stands above the fields, so that nobody fills them in for
 * nothing. For forms that have to be signed and aren't in a `document-form-frame`; `canSign` is for their button.
 */
@Component({
  selector: 'means-notice',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NotificationAlertComponent, TranslatePipe],
  template: `
    @if (!canSign) {
      <kw-notification-alert type="default">
        {{ 'У вас нет подписи, которой можно подтвердить заявление' | translate }}
      </kw-notification-alert>
    }
  `,
  styles: `
    kw-notification-alert {
      margin-bottom: var(--space-3);
    }
  `,
})
export class MeansNoticeComponent implements OnInit, OnDestroy {
  canSign = true;
  private _asking?: Subscription;

  constructor(private readonly _cryptoLib: CryptoLibService) {}

  ngOnInit(): void {
    this._asking = factsChange$
      .pipe(
        startWith(undefined),
        // After a failure the signature's own screen tells.
        switchMap(() =>
          this._cryptoLib.getCryptoServicesList().pipe(
            map(({ length }) => length > 0),
            catchError(() => of(true)),
          ),
        ),
      )
      .subscribe((canSign) => (this.canSign = canSign));
  }

  ngOnDestroy(): void {
    this._asking?.unsubscribe();
  }
}
