/*
 * Edits the name and the shared flag of an item and keeps ready whether the new name can be
 * submitted. The constructor initializes the form and then listens to its changes, so AliasChanged
 * and CanSubmit are worked out anew at each of them. They compare the field with the item that
 * fromModel has stored.
 */
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { FormBaseViewModel } from '../base/form-base.view-model';

/** The present name of a product or a template. */
export interface RenamedItem {
  Title?: string;
  /** "true" or "false"; not set when the item can't be shared. */
  sharedAccess?: string;
}

/** Renames a product or a template. */
export class RenameExecutorFormViewModel extends FormBaseViewModel<string> {
  InitialeValue?: RenamedItem;
  AliasChanged = false;
  CanSubmit = false;

  constructor() {
    super(() => '');
    this.initialize();
    this.Form.valueChanges.subscribe(() => {
      this.AliasChanged = this.getFormValue('Alias') !== this.InitialeValue?.Title;
      this.CanSubmit = this.Form.valid && this.AliasChanged;
    });
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Alias', '', { required: false, maxLength: 255, label: 'Имя', showLabel: false, autofocus: true }),
      new CheckboxFormControlViewModel('SharedAccess', '', { label: 'Общий' }),
    ];
  }

  override fromModel(model?: RenamedItem): void {
    this.CanSubmit = false;
    // Must be stored before the fields are set, as each setting triggers the comparison with it.
    this.InitialeValue = model;
    if (!model) return;
    // The string 'false' is truthy, so it unticks the box, while a missing flag leaves the box as
    // it is.
    if (model.sharedAccess) this.setFormValue('SharedAccess', model.sharedAccess === 'true');
    // Comes last: the change of the checkbox is still compared with the former alias and may set
    // CanSubmit to true, which this change corrects.
    this.setFormValue('Alias', model.Title);
  }

  override toModel(): string {
    return (this.getFormValue('Alias') ?? '').trim();
  }

  getSharedAccessValue(): boolean {
    return this.getFormValue('SharedAccess');
  }
}
