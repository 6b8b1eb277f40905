import { Directive } from '@angular/core';

import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { editAmount, readTypedGroups } from './amount-edit';

/**
 * The typing of amounts: digits are grouped while the user types, and the fraction is completed when they leave the field.
 * The control holds the shown text; the view model reads the number from it.
 */
@Directive()
export abstract class AmountFormControlBaseComponent extends FormControlMobileComponent<AmountFormControlViewModel> {
  /** All that the user has typed since the field was empty, also characters that the field has dropped. */
  private _typed = '';

  formattingInputValue(event: Event): void {
    const field = event.target as HTMLInputElement;
    if (!this.model) return;
    const { Control } = this.model;
    const previous = String(Control.value ?? '');
    const written = this.followTyping(field.value, previous);
    const edit = written
      ? { text: written, caret: written.length }
      : { text: field.value, caret: field.selectionEnd ?? field.value.length };
    const change = editAmount(edit, previous, event as InputEvent, this.model);
    const { text, caret } = change ?? { text: previous, caret: previous.length };

    field.value = text;
    field.setSelectionRange(caret, caret);
    if (!change) {
      // The old amount stays, so an error tells the user that their text wasn't pasted.
      Control.markAsTouched();
      Control.setErrors({ unreadable: { message: 'Вставленный текст не похож на сумму. Введите её цифрами' } });
    }
    if (text === (Control.value ?? '')) return;
    Control.markAsDirty();
    Control.setValue(text, { emitModelToViewChange: false });
  }

  /** Moves the caret over the space between two groups, so that Backspace and Delete remove a digit. */
  deleteCahrAfterDeleteSpace(event: KeyboardEvent): void {
    const field = event.target as HTMLInputElement;
    const caret = field.selectionStart ?? 0;
    if (caret !== field.selectionEnd) return;
    if (event.key === 'Backspace' && field.value[caret - 1] === ' ') field.setSelectionRange(caret - 1, caret - 1);
    if (event.key === 'Delete' && field.value[caret] === ' ') field.setSelectionRange(caret + 1, caret + 1);
  }

  /** Hides ",00", so that the user can go on typing at the end. It waits, as a tap sets the caret only after this event. */
  override onfocus(event?: Event): void {
    super.onfocus(event);
    const field = event?.target as HTMLInputElement | undefined;
    setTimeout(() => {
      if (!field || !this.model || !this.IsInputFocused || this.model.Readonly) return;
      // Keeps the selection, as the Tab key selects the whole amount.
      const { selectionStart, selectionEnd } = field;
      this.show(this.model.hideZeroFraction(field.value));
      field.setSelectionRange(selectionStart, selectionEnd);
    });
  }

  override onblur(event?: Event): void {
    this._typed = '';
    if (this.model && !this.model.Readonly) {
      this.show(this.model.viewFormat(this.model.Control.value));
      // Removes the error of a refused paste.
      this.model.Control.updateValueAndValidity({ emitEvent: false });
    }
    super.onblur(event);
  }

  /** The amount that was meant by the typed characters, when the field shows another one. */
  private followTyping(text: string, previous: string): string | undefined {
    const isNext = !!this._typed && text.length === previous.length + 1 && text.startsWith(previous);
    this._typed = text.length === 1 ? text : isNext ? this._typed + text.slice(-1) : '';
    const written = readTypedGroups(this._typed, this.model!);
    if (written) this._typed = written;
    return written;
  }

  /** Emits no event, as only the way of writing changes. */
  private show(text: string): void {
    const { Control } = this.model!;
    if (text !== (Control.value ?? '')) Control.setValue(text, { emitEvent: false });
  }
}
