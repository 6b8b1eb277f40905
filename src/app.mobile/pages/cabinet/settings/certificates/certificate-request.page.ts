import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, map, Observable, Subscription, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CryptoProviderCreateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-create-csr.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { CertificateClaimPage } from './certificate-claim.page';

/** Requests a certificate for a key that the user's token creates. */
@Component({
  selector: 'certificate-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    PageComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './certificate-request.page.html',
  styleUrl: './certificates.scss',
})
export class CertificateRequestPage extends CertificateClaimPage<CryptoProviderCreateCSRViewModel> {
  /** The bank is still working on an earlier request, or the user already has a certificate. */
  isClosed = false;
  protected readonly commonFields = ['Name', 'Inn', 'Email', 'CountryCode', 'Region', 'City'];

  constructor(private readonly _translate: TranslateService) {
    super();
  }

  submit(): void {
    if (this.Model && !this.isClosed) this._send(this.Model, DocumentTypes.cert_req);
  }

  /** The kind of certificate is passed as a parameter, so that it can stand at another place in a translated sentence. */
  protected getExistingText(text: string): string {
    const [, kind = ''] = /"(.*)"/.exec(text) ?? [];
    return this._translate.instant('Сертификат типа "{{kind}}" уже существует в системе', { kind });
  }

  protected _fill(): Observable<CryptoProviderCreateCSRViewModel> {
    const form = new CryptoProviderCreateCSRViewModel();
    // The field shows its items untranslated, so they are translated here.
    for (const item of form.SubjectTypeItems) item.Name = this._translate.instant(item.Name);
    return this._manager.setupCreateCSRModel(form).pipe(map(() => form));
  }

  protected override show(form: CryptoProviderCreateCSRViewModel): void {
    super.show(form);
    this.isClosed = form.disableCreateButton() || Boolean(form.IsReject);
  }

  /** Looks for the user's tokens when another crypto library is chosen, as each library has its own. */
  protected override follow(form: CryptoProviderCreateCSRViewModel): Subscription {
    return form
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
      )
      .subscribe();
  }
}
