import { guid } from 'corvane/core/utils/guid';
import { FormValue } from './form-value';

/** One button of a radio group. */
export class RadioButtonItemViewModel {
  /** Ties the button to its label. */
  readonly Guid = guid();
  Disabled?: boolean;

  constructor(
    public Label: string,
    public Model: FormValue,
    public Description = '',
    public Hint = '',
  ) {}

  static initWithTypedObject(list: { label: string; model: FormValue }[]): RadioButtonItemViewModel[] {
    return list.map(({ label, model }) => new RadioButtonItemViewModel(label, model));
  }
}
