/*
 * Holds the texts and buttons of a confirmation and carries out the choice. initialize() sets
 * them, then onComplete() or onCancel() runs the handler of its button, and both end in
 * doCancel(). So `cancel` only says that the confirmation is over, and the caller learns the
 * answer from the buttons' `onClick`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ActionButton } from 'corvane/core/modals/action-button';
import { toMarkup } from 'corvane/core/modals/alert-markup';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** A question with two buttons. A tap runs the button's handler and then closes the confirmation. */
@Component({
  selector: 'default-confirm-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, TranslatePipe],
  templateUrl: './default-confirm-mobile.component.html',
  styleUrl: './default-confirm-mobile.component.scss',
})
export class DefaultConfirmMobileComponent extends ModalBaseComponent {
  title = '';
  message?: string | null = '';
  okButton?: ActionButton | null = new ActionButton('Да');
  cancelButton?: ActionButton | null = new ActionButton('Отмена');
  loading?: boolean = false;
  isCancelBtnLink?: boolean = false;
  /**
   * Makes the imported function available to the template.
   */
  readonly toMarkup = toMarkup;

  override initialize(
    title: string,
    okButton?: ActionButton | null,
    cancelButton?: ActionButton | null,
    message?: string | null,
    _css?: string | null,
    loading?: boolean,
    isCancelBtnLink?: boolean,
  ): void {
    this.title = title;
    // An omitted button replaces the default as well: after initialize('Удалить?') both are
    // undefined, and onComplete() only closes.
    this.okButton = okButton;
    this.cancelButton = cancelButton;
    this.message = message;
    this.loading = loading;
    this.isCancelBtnLink = isCancelBtnLink;
  }

  onComplete(): void {
    // The handler isn't awaited, so the confirmation closes while an asynchronous action still
    // runs. When the handler throws, doCancel() isn't reached.
    this.okButton?.onClick();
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
