/*
 * Holds the form for ordering a delivery of documents and folds its eight fields into the text of
 * one letter. `getControls` describes the fields, and `updateModel` builds `message`, the one
 * property of the model, from their current values.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

/** The subject of the letter. */
export const docDelivery = 'Доставка документов';

export interface DocDelivery {
  /** The text of the letter to the bank. */
  message: string;
}

type DocDeliveryControl = 'documents' | 'zip' | 'state' | 'city' | 'street' | 'house' | 'build' | 'flat';

/** The documents that the bank should deliver, and the address. */
export class DocDeliveryFormViewModel extends FormBaseViewModel<DocDelivery, DocDeliveryControl> {
  constructor() {
    super(() => ({ message: '' }));
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    // `more` is spread last and so overrides the shared settings: `house` stays required but takes
    // 10 characters instead of 100, and `build` and `flat` become optional.
    const text = (name: DocDeliveryControl, label: string, more = {}) =>
      new TextFormControlViewModel(name, '', { label, required: true, maxLength: 100, floatLabelMode: true, ...more });
    return [
      new TextAreaFormControlViewModel('documents', '', { required: true, label: 'Какие документы привезти', maxLength: 1000, minRows: 2 }),
      text('zip', 'Индекс', { maxLength: 6, inputMode: 'numeric', regexp: String.raw`^\d{6}$` }),
      text('state', 'Регион'),
      text('city', 'Город'),
      text('street', 'Улица'),
      text('house', 'Дом', { maxLength: 10 }),
      text('build', 'Корпус', { maxLength: 10, required: false }),
      text('flat', 'Офис', { maxLength: 10, required: false }),
    ];
  }

  override updateModel(delivery: DocDelivery): void {
    const read = (name: DocDeliveryControl) => String(this.getFormValue(name) ?? '').trim();
    // An empty field gives an empty array, which vanishes when spread, so no prefix is left
    // without its value.
    const part = (prefix: string, name: DocDeliveryControl) => (read(name) ? [`${prefix} ${read(name)}`] : []);
    const places = (['zip', 'state', 'city', 'street'] as const).map(read);
    // With 123456, A, B, C, house 5, no `build` and flat 12 the joined address reads "123456, A,
    // B, C, д. 5, оф. 12".
    const address = [...places, ...part('д.', 'house'), ...part('корп.', 'build'), ...part('оф.', 'flat')];
    delivery.message = `Просим доставить документы: ${read('documents')}\nАдрес доставки: ${address.join(', ')}`; // untranslated
  }
}
