import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { HintMarkComponent } from 'corvane/form-controls/components/product-picker/hint-mark.component';
import { HintTextComponent } from 'corvane/form-controls/components/product-picker/hint-text.component';
import { MultiselectProductControlMobileComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-control-mobile.component';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';

/** The choice of several products in the web style. */
@Component({
  selector: 'multiselect-product-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ControlLayoutComponent,
    HintMarkComponent,
    HintTextComponent,
    MultiselectProductControlMobileComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    @if (model) {
      <control-layout web hideHint [model]="model" [fieldId]="fieldId" [focused]="Focused">
        <multiselect-product
          [formControl]="model.Control"
          [options]="model.ListItems"
          [label]="model.Label"
          [placeholder]="model.Placeholder ? (model.Placeholder | translate) : ''"
          [resultValue]="model.ResultValue"
          [textChooseAllOptions]="model.ControlOptions.textChooseAllOptions"
          [isAllowClear]="model.IsAllowClear"
          [readonly]="model.Readonly"
          [fieldId]="fieldId"
          [accessibleName]="accessibleName"
          (focusChange)="$event ? onfocus() : onblur()"
        />
        @if (model.Hint) {
          <hint-mark afterField [shown]="ShowHint" (toggle)="toggleShowHint()" />
        }
        <hint-text belowField [hint]="model.Hint" [shown]="ShowHint" />
      </control-layout>
    }
  `,
})
export class SelectProductMultiFormControlComponent extends FormControlWebComponent<MultiselectProductFormControlViewModel> {}
