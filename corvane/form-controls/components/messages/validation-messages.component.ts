/*
 * Turns the errors of a control into translated paragraphs. The getters keep no copy, so each
 * check of the template reads the control's present state. The template tracks messages by their
 * text, which relies on getErrorTexts dropping repeated ones.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { ErrorText, getErrorTexts, quoteLabel } from './error-texts';

/** The errors of a field after the user has left it. A read-only field shows none, as the user can't correct it. */
@Component({
  selector: 'control-messages',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @for (message of messages; track message.text) {
      <p>{{ message.text | translate: { field, ...message.params } }}</p>
    }
  `,
  styleUrl: './validation-messages.component.scss',
  host: { 'aria-live': 'polite' },
})
export class ValidationMessagesComponent {
  @Input() control?: AbstractControl | null;
  @Input() labelName?: string | null;
  @Input() readonly?: boolean | null;

  constructor(private readonly _translate: TranslateService) {}

  get messages(): ErrorText[] {
    const errors = this.control?.touched && !this.readonly && this.control.errors;
    if (!errors) return [];
    // Without a label there is no field name to pass to the translation, so a full sentence
    // replaces the key "required".
    return errors['required'] && !this.labelName ? [{ text: 'Заполните поле' }] : getErrorTexts(errors);
  }

  get field(): string {
    return quoteLabel(this.labelName, this._translate);
  }
}
