/*
 * Displays a failure message as markup, with a single button to dismiss it. The caller fills it
 * through initialize and subscribes to the inherited cancel to close the container. Pressing the
 * button runs the callback of cancelButton and then emits on cancel, so the caller's own step
 * comes before the closing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ActionButton } from 'corvane/core/modals/action-button';
import { toMarkup } from 'corvane/core/modals/alert-markup';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** Shows why a QR code can't be paid. */
@Component({
  selector: 'sbp-error-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, KwUiButtonComponent, TranslatePipe],
  template: `
    <h2>{{ 'Ошибка' | translate }}</h2>
    <app-custom-icon name="sbp_error" width="99" height="50" />
    <p [innerHTML]="toMarkup(message | translate)"></p>
    @if (cancelButton) {
      <kw-ui-button type="primary" fullSize [loading]="!!loading" (onClick)="onCancel()">{{ ' Ок' | translate }}</kw-ui-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      text-align: center;
    }

    h2 {
      font: var(--font-title);
    }

    app-custom-icon {
      justify-self: center;
    }

    p {
      overflow-wrap: anywhere;
    }
  `,
})
export class SbpErrorModalComponent extends ModalBaseComponent {
  title?: string;
  message = '';
  /**
   * Decides whether the button is shown and what it does, but not its caption, which the template
   * fixes.
   */
  cancelButton?: ActionButton = new ActionButton('Отмена');
  loading?: boolean;
  isCancelBtnLink?: boolean = false;

  /** The result may contain the server's words, but Angular sanitises it when it is shown. */
  protected readonly toMarkup = toMarkup;

  /**
   * Keeps the argument order of the other dialogs, but ignores the OK button. An action passed in
   * its place would never run.
   */
  override initialize(
    title?: string,
    _okButton?: ActionButton,
    cancelButton?: ActionButton,
    message = '',
    loading?: boolean,
    isCancelBtnLink?: boolean,
  ): void {
    // An omitted message arrives as '' through its default, so the template gets a string. An
    // omitted cancelButton, however, overwrites the default with undefined, and the dialog then
    // has no button.
    Object.assign(this, { title, cancelButton, message, loading, isCancelBtnLink });
  }

  onCancel(): void {
    this.cancelButton?.onClick();
    this.doCancel();
  }

  /**
   * Emits without running the button's callback, so calling it directly dismisses the dialog and
   * nothing more.
   */
  doCancel(): void {
    this.cancel.next(undefined);
  }
}
