import { FormControl, ValidatorFn } from '@angular/forms';

import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { patternValidator } from 'corvane/form-controls/view-models/text.validators';

/** A code whose characters are entered into separate cells. */
export class MultiCellInputFormViewModel extends FormControlViewModel {
  IsUpperCaseText = false;
  /** The label is shown above the cells. */
  IsLabelUseAsHeader = true;
  Regexp?: string | RegExp | null;
  readonly Cells: string[];
  readonly PlaceholderCells: string[];
  readonly ControlCells: FormControl<string | null>[];

  constructor(
    name: string,
    defaultValue: FormValue,
    readonly NumberOfFields: number,
    options: FormControlOptions,
  ) {
    super(name, FormControlTypes.MultiCellInput, defaultValue, options);
    this.complete(defaultValue);
    this.PlaceholderCells = this.toCells(this.Placeholder);
    this.Cells = this.toCells(this.getValue());
    this.ControlCells = this.Cells.map((cell) => new FormControl(cell));
  }

  override setOptions(options?: FormControlOptions | null): void {
    if (!options) return;
    super.setOptions(options);
    if (options.isUpperCaseText) this.IsUpperCaseText = true;
    if (options.isLabelUseAsHeader) this.IsLabelUseAsHeader = true;
    if (options.regexp !== undefined) this.Regexp = options.regexp;
  }

  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    return [...super.getValidators(options), ...(options?.regexp ? [patternValidator(options.regexp)] : [])];
  }

  private toCells(text?: string | null): string[] {
    return Array.from({ length: this.NumberOfFields }, (_, index) => text?.[index] ?? '');
  }
}
