/*
 * Turns a contact person into form controls and writes what was entered back into a model. The
 * person passed in stays as it was: the base class gets a factory that makes a copy, and
 * `updateModel` fills the model it is given.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { EntitledPersonModel } from './entitled-person.model';

/**
 * These names serve both as control names and as properties of the model, so the two must stay the
 * same.
 */
const fields = ['Fio', 'FioLatin', 'Position', 'Responsibilities', 'Phone', 'Fax'] as const;

/** The data of a contact person. The bank requires a name and a phone. */
export class EntitledPersonFormViewModel extends FormBaseViewModel<EntitledPersonModel> {
  constructor(private readonly _person: EntitledPersonModel) {
    // The factory uses the parameter, since `this` can't be touched before `super` returns.
    // Copying through the DTO keeps the id, which no control holds.
    super(() => new EntitledPersonModel(_person.toDto()));
    // Must follow `super`: `getControls` reads `this._person`, which is assigned only after the
    // base constructor ends.
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    // `options` is spread last, so a field can override the shared settings.
    const text = (name: (typeof fields)[number], label: string, maxLength: number, options = {}) =>
      new TextFormControlViewModel(name, this._person[name] ?? '', { label, maxLength, floatLabelMode: true, ...options });
    return [
      text('Fio', 'Фамилия, имя и отчество', 150, { required: true }),
      text('FioLatin', 'Имя и фамилия латиницей', 150, { regexpReplaceMask: /[^a-z .'-]/gi }),
      text('Position', 'Должность', 100),
      text('Responsibilities', 'Обязанности', 255),
      new PhoneFormControlViewModel('Phone', this._person.Phone ?? '', { label: 'Телефон', floatLabelMode: true, required: true }),
      text('Fax', 'Факс', 20, { inputType: 'tel', regexpReplaceMask: /[^\d+() -]/g }),
    ];
  }

  override updateModel(model: EntitledPersonModel): void {
    // A missing value becomes an empty text, and outer spaces go: " Anna " is stored as "Anna",
    // and spaces alone as "".
    for (const field of fields) model[field] = String(this.getFormValue(field) ?? '').trim();
  }
}
