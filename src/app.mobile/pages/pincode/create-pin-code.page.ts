/*
 * Frames the form that sets a PIN and turns its two events into what happens next. The form's
 * `success` leads to the cabinet, while its `error` shows a message and leaves the user on the
 * page, with the form still there.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SetPinCodeFormComponent } from 'corvane/security/pin/set-pin-code-form.component';

/** The first PIN, right after the log-in. */
@Component({
  selector: 'create-pin-code-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SetPinCodeFormComponent, TranslatePipe],
  template: `
    <main>
      <header>
        <h1>{{ 'Придумайте код доступа' | translate }}</h1>
        <p>{{ 'С ним вы будете входить на этом телефоне без логина и пароля' | translate }}</p>
      </header>
      <kw-set-pin-code-form (success)="enter()" (error)="report()" />
    </main>
  `,
  styles: `
    :host {
      overflow: hidden auto;
      background: var(--surface);
    }

    main {
      display: flex;
      flex-direction: column;
      box-sizing: border-box;
      min-height: 100%;
      padding: calc(var(--space-8) + var(--safe-top)) var(--space-6) calc(var(--space-8) + var(--safe-bottom));
    }

    header {
      margin: auto 0 var(--space-8);
      text-align: center;
    }

    p {
      max-width: 320px;
      margin: var(--space-2) auto 0;
      color: var(--text-muted);
    }

    kw-set-pin-code-form {
      margin-bottom: auto;
    }
  `,
})
export class CreatePinCodePage {
  constructor(
    private readonly _router: Router,
    private readonly _modalService: IModalService,
  ) {}

  /**
   * `replaceUrl` puts the cabinet in this page's place in the browser history, so going back
   * doesn't return to the PIN form.
   */
  enter(): void {
    void this._router.navigateByUrl('/cabinet', { replaceUrl: true });
  }

  /**
   * The template passes no details of the failure, so the user sees the same text whatever went
   * wrong, and nothing navigates away.
   */
  report(): void {
    this._modalService.showError('Не удалось сохранить код доступа. Попробуйте ещё раз');
  }
}
