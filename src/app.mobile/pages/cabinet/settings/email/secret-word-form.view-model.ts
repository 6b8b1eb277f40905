/*
 * Takes a new secret word of 4 to 30 Russian or Latin letters and digits and hands it over in
 * upper case.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export interface SecretWordDto {
  secretWord: string;
}

export class SecretWordFormViewModel extends FormBaseViewModel<SecretWordDto> {
  constructor() {
    super(() => ({ secretWord: '' }));
    this.initialize();
  }

  /**
   * The mask matches the characters that are not allowed. The letter ё is listed separately
   * because it lies outside the range а-я, and the flag i covers capitals.
   */
  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('SecretWord', '', {
        label: 'Новое кодовое слово',
        floatLabelMode: true,
        required: true,
        minLength: 4,
        maxLength: 30,
        autocomplete: 'off',
        // The same characters are allowed where users enter the word to identify themselves.
        regexpReplaceMask: /[^а-яёa-z0-9]/gi,
        showValidationIcon: false,
      }),
    ];
  }

  override updateModel(model: SecretWordDto): void {
    // The case in which the word was typed is lost: 'Лето2' becomes 'ЛЕТО2'.
    model.secretWord = String(this.getFormValue('SecretWord') ?? '').toUpperCase();
  }
}
