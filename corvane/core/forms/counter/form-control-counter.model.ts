import { isBlank } from 'corvane/core/forms/validation/validation.utils';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

type Controls = (FormControlViewModel | null | undefined)[];

/** How many of a form's required fields are filled. A field counts once, however often it is added. */
export class FormControlCounterModel {
  Controls: FormControlViewModel[] = [];
  /** Tracked fields that hold a valid value. */
  Filled = 0;
  Total = 0;
  /** The whole form is valid. */
  Valid = false;

  init(controls: Controls, _options?: { checkOnlyUniqueControls?: boolean }): void {
    this.track(controls);
  }

  add(controls: Controls, _refresh?: boolean): void {
    this.track([...this.Controls, ...controls]);
  }

  remove(controls: Controls, _refresh?: boolean): void {
    this.track(this.Controls.filter((control) => !controls.includes(control)));
  }

  /** For an optional field whose row stays in the form. */
  specificRemove(controls: Controls, _refresh?: boolean): void {
    this.remove(controls);
  }

  refresh(valid: boolean): void {
    this.Valid = valid;
    this.count();
  }

  refreshCounterWithNewControls(controls: Controls, valid: boolean): void {
    this.Valid = valid;
    this.track(controls);
  }

  /** Counts the fields of all these counters together. */
  clone(counters: (FormControlCounterModel | null | undefined)[]): this {
    this.track(counters.flatMap((counter) => counter?.Controls ?? []));
    return this;
  }

  private track(controls: Controls): void {
    this.Controls = [...new Set(controls)].filter((control) => !!control);
    this.count();
  }

  private count(): void {
    this.Total = this.Controls.length;
    this.Filled = this.Controls.filter(isFilled).length;
  }
}

/** `false` counts as an answer: a checkbox that must be ticked is invalid without its tick. */
function isFilled({ CurrentValue, Control }: FormControlViewModel): boolean {
  return !isBlank(CurrentValue) && CurrentValue.length !== 0 && !Control.invalid;
}
