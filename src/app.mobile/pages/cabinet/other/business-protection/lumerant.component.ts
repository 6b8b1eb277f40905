import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, map, Observable, of, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { LumerantCreateFormManagerService } from 'corvane/lumerant/lumerant-create-form-manager.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** What the company has of the rating service. */
@Component({
  selector: 'business-protection-lumerant',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContainerWithShadowComponent, CustomButtonComponent, KwNavigateBarModule, RouterLink, TranslatePipe],
  templateUrl: './lumerant.component.html',
  styleUrl: './lumerant.component.scss',
})
export class LumerantComponent implements OnInit {
  /** Unknown until the company has been read. */
  withProlongation$?: Observable<boolean | undefined>;
  request$?: Observable<ErrorModel | null>;
  isSending = false;

  constructor(
    private readonly _user: UserCorporateService,
    private readonly _formManager: LumerantCreateFormManagerService,
  ) {}

  ngOnInit(): void {
    this.withProlongation$ = this._user.getOrganization().pipe(
      catchError(() => of(null)),
      switchMap(() => this._user.userOrganization$),
      map((organization) => organization?.LumerantFCProlongation),
    );
  }

  disableLumerant(): void {
    if (this.isSending) return;
    this.isSending = true;
    this.request$ = this._formManager.getDisableProlongationModel().pipe(
      switchMap(() => {
        NotificationsService.showSuccess('Заявка успешно отправлена в банк!');
        // The claim is with the bank, whether or not the page learns what has become of it.
        return this._user.getOrganization(true).pipe(catchError(() => of(null)));
      }),
      map(() => null),
      catchError((error: ErrorModel) => {
        NotificationsService.showError(error);
        return of(error);
      }),
      finalize(() => (this.isSending = false)),
    );
  }
}
