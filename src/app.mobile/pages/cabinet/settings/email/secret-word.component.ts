/*
 * Sends a new secret word as a claim, provided the user has at least one crypto service to sign
 * with. The page's begin starts the reading, whose result opens the form and sets canSign. On
 * submit, the server's reply is turned into a document identity, and the inherited carryOut takes
 * the claim from there; its outcome decides whether the page is left.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SecretWordFormViewModel } from './secret-word-form.view-model';

/** Changes the secret word that identifies the user on the phone. It becomes valid when the user has signed the claim. */
@Component({
  selector: 'app-secret-word',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, PageComponent, TextFormMobileControlComponent, TranslatePipe],
  templateUrl: './secret-word.component.html',
  styleUrl: '../settings-form.scss',
})
export class SecretWordComponent extends KeptFormPage<SecretWordFormViewModel> {
  /** Changing the word needs a means to sign the claim. */
  canSign = false;
  /**
   * Only the presence of a crypto service counts: an empty list gives false, a list of two gives
   * true. The form is opened in both cases; without a signature canSubmit stays false and
   * errorText tells the user why.
   */
  readonly reading = new Reading(() => this._cryptoLib.getCryptoServicesList().pipe(map(({ length }) => length > 0)), {
    show: (canSign) => {
      this.open(() => new SecretWordFormViewModel());
      this.canSign = canSign;
      if (!canSign) this.errorText = 'У вас нет подписи, которой можно подтвердить новое слово';
    },
    isFixed: true,
  });
  errorText = '';

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _cryptoLib: CryptoLibService,
  ) {
    super();
  }

  override begin(): void {
    this.reading.read();
  }

  /**
   * False until the reading has opened a form, and again while a submission is under way, which
   * keeps the same word from being posted twice.
   */
  get canSubmit(): boolean {
    return this.canSign && !!this.Model && !this.Model.isUnderWay && this.Model.Form.valid;
  }

  submit(): void {
    // The separate test of Model is for the type checker, which can't tell from canSubmit that the
    // form exists.
    if (!this.Model || !this.canSubmit) return;
    this.errorText = '';
    const claim = this._userService.postSecretWord(this.Model).pipe(
      map(({ ErrorModel: error, Result }) => {
        // A reply that arrives normally can still carry an error. Throwing it inside map turns it
        // into an error of the stream, so it reaches the same handler as a failed request.
        if (error) throw error;
        return DocumentIdentity.fromDto(Result as object);
      }),
    );
    this.carryOut(this.Model, claim).subscribe({
      // After 'cancelled' the user stays on the form with the word they entered; other outcomes
      // lead to the settings.
      next: (outcome) => outcome !== 'cancelled' && this._ending.goOn(this._page, ['/cabinet/settings']),
      error: ({ ErrorText }: ErrorModel) => (this.errorText = ErrorText || ErrorModel.EmptyErrorText),
    });
  }
}
