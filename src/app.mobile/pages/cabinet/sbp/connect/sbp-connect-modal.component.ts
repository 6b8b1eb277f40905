/*
 * Holds a dialog with one button that leads to the connection page and one that declines. Texts
 * and buttons have defaults, so it can be shown without calling initialize, as
 * SbpConnectedGuard.openModal does. Accepting starts a navigation and declining runs the cancel
 * button's callback, but both end in doCancel, which emits on the inherited cancel. The opener has
 * to subscribe to cancel and close the container, since nothing here does so.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ActionButton } from 'corvane/core/modals/action-button';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { sbpAddresses } from '../sbp-addresses';

/** Offers a company to connect it to faster payments. */
@Component({
  selector: 'sbp-connect-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, KwUiButtonComponent, TranslatePipe],
  template: `
    <app-custom-icon name="sbp" width="48" height="48" />
    <h2>{{ title || 'Подключение СБП' | translate }}</h2>
    <p>{{ message | translate }}</p>
    @if (okButton) {
      <kw-ui-button type="primary" fullSize [loading]="!!loading" (onClick)="onComplete()">{{ okButton.title | translate }}</kw-ui-button>
    }
    @if (cancelButton) {
      <kw-ui-button fullSize [type]="isCancelBtnLink ? 'link' : 'secondary'" (onClick)="onCancel()">
        {{ cancelButton.title | translate }}
      </kw-ui-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      text-align: center;
    }

    app-custom-icon {
      justify-self: center;
    }

    h2 {
      font: var(--font-title);
    }

    p {
      margin-bottom: var(--space-3);
      overflow-wrap: anywhere;
    }
  `,
})
export class SbpConnectModalComponent extends ModalBaseComponent {
  title?: string;
  message?: string =
    'Для совершения B2B переводов в адрес юридического лица / индивидуального предпринимателя по QR-коду / платежной ссылке, Вам необходимо подключить сервис СБП.';
  okButton?: ActionButton = new ActionButton('Да');
  cancelButton?: ActionButton = new ActionButton('Отмена');
  loading?: boolean;
  isCancelBtnLink?: boolean = false;

  constructor(private readonly _router: Router) {
    super();
  }

  override initialize(
    title?: string,
    okButton?: ActionButton,
    cancelButton?: ActionButton,
    message?: string,
    loading?: boolean,
    isCancelBtnLink?: boolean,
  ): void {
    // Object.assign also copies undefined, so an omitted argument clears its default instead of
    // keeping it. After initialize('СБП', ok), for example, cancelButton is undefined and the
    // template leaves that button out.
    Object.assign(this, { title, okButton, cancelButton, message, loading, isCancelBtnLink });
  }

  onComplete(): void {
    // The navigation isn't awaited, so the dialog is dismissed without waiting for the page to
    // open. From okButton only the title is used; its onClick isn't called here.
    void this._router.navigateByUrl(sbpAddresses.connect);
    this.doCancel();
  }

  onCancel(): void {
    this.cancelButton?.onClick();
    this.doCancel();
  }

  doCancel(): void {
    this.cancel.next(undefined);
  }
}
