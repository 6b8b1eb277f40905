/*
 * Puts a simple select into the common field layout and feeds both from one view model. The value
 * passes straight between `model.Control` and `select-simple` through `formControl`, so this class
 * never handles it. Focus takes the other way: `focusChange` calls `onfocus` or `onblur`, and
 * `IsInputFocused` goes on to the layout. Nothing is rendered until there is a model.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectSimpleMobileComponent } from './select-simple-mobile.component';

/** The choice of one option of a list. */
@Component({
  selector: 'select-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, ReactiveFormsModule, SelectSimpleMobileComponent],
  template: `
    @if (model) {
      <control-layout [model]="model" [fieldId]="fieldId" [focused]="IsInputFocused">
        <select-simple
          [formControl]="model.Control"
          [options]="model.ListItems"
          [label]="model.Label"
          [placeholder]="placeholder"
          [resultValue]="model.ResultValue"
          [isAllowClear]="model.IsAllowClear"
          [showDescription]="model.ShowDescription"
          [readonly]="model.Readonly"
          [hideAlias]="hideAlias"
          (focusChange)="$event ? onfocus() : onblur()"
        />
      </control-layout>
    }
  `,
})
export class CustomSelectFormControlComponent extends FormControlMobileComponent<SelectFormControlViewModel> {
  /**
   * Handed on to `select-simple` unchanged; it comes from the parent's template, not from the
   * model.
   */
  @Input({ transform: booleanAttribute }) hideAlias = false;
}
