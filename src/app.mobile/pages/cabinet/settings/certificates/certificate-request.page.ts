import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, Subject, switchMap, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CryptoProviderCreateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-create-csr.view-model';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';

/** Asks the bank for a certificate for the key that the user's token makes. */
@Component({
  selector: 'certificate-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    KwNavigateBarModule,
    LoaderComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './certificate-request.page.html',
  styleUrls: ['../settings-page.scss', './certificates.scss'],
})
export class CertificateRequestPage implements OnDestroy {
  form?: CryptoProviderCreateCSRViewModel;
  /** The bank still works on a former request, or the user has a certificate. */
  isClosed = false;
  protected readonly commonFields = ['Name', 'Inn', 'Email', 'CountryCode', 'Region', 'City'];

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
    private readonly _translate: TranslateService,
  ) {}

  ionViewWillEnter(): void {
    const form = new CryptoProviderCreateCSRViewModel();
    // The choice shows its items as they are.
    for (const item of form.SubjectTypeItems) item.Name = this._translate.instant(item.Name);
    this._manager
      .setupCreateCSRModel(form)
      .pipe(takeUntil(this._left))
      .subscribe({
        next: () => {
          this.form = form;
          this.isClosed = form.disableCreateButton() || Boolean(form.IsReject);
          this._findTokens(form);
        },
        error: (failure) => this._giveUp(failure),
      });
  }

  /** The page may be kept: who comes back begins anew. */
  ionViewDidLeave(): void {
    this._left.next();
    this.form?.unsubscribeFromChanges();
    this.form = undefined;
  }

  ngOnDestroy(): void {
    this.ionViewDidLeave();
  }

  submit(): void {
    if (!this.form || this.isClosed) return;
    this._manager
      .createCSR(this.form)
      .pipe(takeUntil(this._left))
      .subscribe({
        next: () => {
          NotificationsService.showSuccess('Заявка на сертификат отправлена в банк');
          void this._router.navigateByUrl('/cabinet/settings/certificates');
        },
        error: (failure) => NotificationsService.showError(failure),
      });
  }

  /** The kind of certificate apart from the words, so that other languages can put it into a sentence of their own. */
  protected getExistingText(text: string): string {
    const [, kind = ''] = /"(.*)"/.exec(text) ?? [];
    return this._translate.instant('Сертификат типа "{{kind}}" уже существует в системе', { kind });
  }

  /** Each library has tokens of its own. */
  private _findTokens(form: CryptoProviderCreateCSRViewModel): void {
    form
      .getProviderChange()
      .pipe(
        filter((library) => !!library),
        switchMap((library) => {
          form.errorToken.set('');
          form.checkIfExistProvide(library);
          return this._manager.setupCSRForm(form, library.Type, library.LibId).pipe(
            catchError((failure: unknown) => {
              form.errorToken.set(ErrorModel.safeCast(failure).toString());
              return EMPTY;
            }),
          );
        }),
        takeUntil(this._left),
      )
      .subscribe();
  }

  private _giveUp(failure: ErrorModel): void {
    NotificationsService.showError(failure);
    void this._router.navigateByUrl('/cabinet/settings/certificates');
  }
}
