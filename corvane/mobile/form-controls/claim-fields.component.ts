/*
 * Turns a list of field names into drawn controls. For each name the template asks getShown() for
 * the view model and picks a component by its `Type`; a type without a case of its own goes to the
 * generic control. The drawn controls share the one `form.Form` of the caller, and this component
 * keeps no values itself. The host has `display: contents`, so the fields are laid out as children
 * of the surrounding container.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';

/** Draws the named fields of a form in the given order. Disabled fields are hidden. */
@Component({
  selector: 'claim-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DatePickerFormControlComponent,
    FileUploadFormControlComponent,
    GenericControlComponent,
    RadioButtonFormControlMobileComponent,
    TextAreaFormControlComponent,
  ],
  template: `
    @for (name of names; track name) {
      @let control = getShown(name);
      @if (control) {
        @switch (control.Type) {
          @case (types.Date) {
            <date-picker-control useScrollToControl [model]="$any(control)" [form]="form.Form" />
          }
          @case (types.RadioButton) {
            <radio-button-control [model]="$any(control)" [form]="form.Form" />
          }
          @case (types.UploadFiles) {
            <file-uploader-control [model]="$any(control)" [form]="form.Form" />
          }
          @case (types.TextArea) {
            <textarea-control useScrollToControl [model]="$any(control)" [form]="form.Form" />
          }
          @default {
            <generic-control [model]="control" [form]="form.Form" />
          }
        }
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ClaimFieldsComponent<TName extends string> {
  /**
   * Narrowed to the two members used here, so an object with just these will do. `TName` ties
   * `names` to the names that getControl() accepts.
   */
  @Input({ required: true }) form!: Pick<FormBaseViewModel<never, TName>, 'Form' | 'getControl'>;
  /**
   * The template tracks the fields by name, so each name should occur once. A changed order moves
   * the drawn fields instead of building them anew.
   */
  @Input({ required: true }) names!: readonly TName[];

  protected readonly types = FormControlTypes;

  /**
   * Runs again with each check of the template, so a field that is disabled or enabled later
   * disappears or appears then.
   */
  protected getShown(name: TName): FormControlViewModel | undefined {
    const control = this.form.getControl(name);
    // A name without a control gives undefined too, and the template skips it without an error.
    return control?.Disabled ? undefined : control;
  }
}
