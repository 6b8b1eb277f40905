/*
 * Shows a select field in the web layout, with components for a single and for a multiple choice
 * and a validator that follows the options. The class adds one output to what it inherits from
 * `FormControlWebComponent`. The template can use only what `imports` lists, so a new component,
 * directive or pipe must be added there first.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { SelectSimpleMobileComponent } from 'corvane/form-controls/components/select/select-simple-mobile.component';
import { SelectSimpleMultiComponent } from 'corvane/other-front-ends/form-controls/components/select/select-simple-multi.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { OptionsValidatorDirective } from './options-validator.directive';

/** The choice from a list in the web style. With `Multi` the user can choose several options. */
@Component({
  selector: 'select-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ControlLayoutComponent,
    OptionsValidatorDirective,
    ReactiveFormsModule,
    SelectSimpleMobileComponent,
    SelectSimpleMultiComponent,
    TranslatePipe,
  ],
  templateUrl: './select-form-control.component.html',
  styleUrl: './select-form-control.component.scss',
})
export class SelectFormControlComponent extends FormControlWebComponent<SelectFormControlViewModel> {
  /**
   * The payload may be undefined, so a listener must be ready for an event without an item.
   */
  @Output() readonly selectedValueChanged = new EventEmitter<SelectItemModel | undefined>();
}
