import { FormArray, FormGroup } from '@angular/forms';
import { Observable } from 'rxjs';

import type { FormValue } from 'corvane/form-controls/view-models/form-value';
import { FormBaseViewModel } from '../base/form-base.view-model';

type ControlName<TLine extends FormBaseViewModel> = Parameters<TLine['getFormValue']>[0];

/**
 * Lines with the same fields in one form: the accounts of a payee, the goods of an order, the banknotes wanted. Each line
 * is a form of its own. The owner's form holds them as an array called `name`, so it is valid only with all its lines,
 * marks them touched with itself, and counts their required fields too.
 *
 *     readonly Banknotes = new LinesFormViewModel(this, 'Banknotes', () => new BanknoteFormViewModel(this.currency));
 *
 * The page shows one `kw-form-group` for each of `Lines`, with the line's own `Form` and `ControlsMap`.
 */
export class LinesFormViewModel<TLine extends FormBaseViewModel> {
  /** In the order of the page. */
  Lines: TLine[] = [];

  private readonly _array = new FormArray<FormGroup>([]);
  /** Emits when a line comes or goes and when a value in one of them changes. */
  readonly Changes: Observable<FormValue> = this._array.valueChanges;

  constructor(
    private readonly _owner: FormBaseViewModel,
    private readonly _name: string,
    private readonly _makeLine: () => TLine,
  ) {
    _owner.takeUntil$.subscribe(() => this.Lines.forEach((line) => line.unsubscribeFromChanges()));
  }

  /** Adds a line at the end: an empty one, or one filled from `model`. */
  add(model?: ReturnType<TLine['toModel']>, editMode = false): TLine {
    const line = this._makeLine();
    if (!line.Initialized) line.initialize();
    if (model) line.fromModel(model, editMode);
    this.Lines = [...this.Lines, line];
    this._array.push(line.Form);
    if (this._owner.Form.get(this._name) !== this._array) this._owner.Form.setControl(this._name, this._array);
    this._owner.ControlCounter?.add(line.Controls.filter(({ IsRequired }) => IsRequired));
    return line;
  }

  removeAt(index: number): void {
    const line = this.Lines[index];
    if (!line) return;
    line.unsubscribeFromChanges();
    this.Lines = this.Lines.filter((other) => other !== line);
    this._owner.ControlCounter?.remove(line.Controls);
    this._array.removeAt(index);
    if (!this.Lines.length) this._owner.Form.removeControl(this._name);
  }

  clear(): void {
    while (this.Lines.length) this.removeAt(this.Lines.length - 1);
  }

  /** Replaces all lines by one line for each model. */
  fromModels(models: ReturnType<TLine['toModel']>[] = [], editMode = false): void {
    this.clear();
    for (const model of models) this.add(model, editMode);
  }

  toModels(): ReturnType<TLine['toModel']>[] {
    return this.Lines.map((line) => line.toModel());
  }

  /** The values of one field in all lines, as for a total or to see which choices are taken. */
  getFormValues(name: ControlName<TLine>): FormValue[] {
    return this.Lines.map((line) => line.getFormValue(name));
  }

  /** Validates all lines again, after something has changed that their rules depend on. */
  checkFormValidation(): void {
    for (const line of this.Lines) line.checkFormValidation();
  }
}
