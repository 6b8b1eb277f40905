import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { htmlToPlaintext } from 'corvane/core/utils/html.utils';
import { ErrorText, getErrorTexts } from './error-texts';

/** What is wrong with a field, once the user has been there. A read-only field can't be mended, so it says nothing. */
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

  get messages(): ErrorText[] {
    const errors = this.control?.touched && !this.readonly && this.control.errors;
    return errors ? getErrorTexts(errors) : [];
  }

  /** A checkbox's label may hold markup. */
  get field(): string {
    return htmlToPlaintext(this.labelName ?? '') ?? '';
  }
}
