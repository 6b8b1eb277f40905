import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { TextAreaPrefillFormControlViewModel } from 'corvane/form-controls/view-models/text-area-prefill-form-control.view-model';
import { AutoHeightDirective } from './auto-height.directive';

/** A text with a fixed beginning, after which the user writes on. */
@Component({
  selector: 'textarea-prefill-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutoHeightDirective, ControlFieldDirective, ControlLayoutComponent, ReactiveFormsModule],
  templateUrl: './text-area-prefill-form-control.component.html',
  styleUrl: './text-area.scss',
})
export class TextAreaPrefillFormControlComponent extends FormControlMobileComponent<TextAreaPrefillFormControlViewModel> {
  @Input() showSymbolsCount?: boolean = false;
  /** In the web style the label is translated, and the hint opens in the interface kit's alert. */
  @Input({ transform: booleanAttribute }) override web = false;
}
