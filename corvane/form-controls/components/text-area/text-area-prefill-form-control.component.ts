import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { TextAreaPrefillFormControlViewModel } from 'corvane/form-controls/view-models/text-area-prefill-form-control.view-model';
import { AutoHeightDirective } from './auto-height.directive';

/** A text whose beginning belongs to the form: the user writes on from there. */
@Component({
  selector: 'textarea-prefill-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutoHeightDirective, ControlFieldDirective, ControlLayoutComponent, ReactiveFormsModule],
  templateUrl: './text-area-prefill-form-control.component.html',
  styleUrl: './text-area.scss',
})
export class TextAreaPrefillFormControlComponent extends FormControlMobileComponent<TextAreaPrefillFormControlViewModel> {
  @Input() showSymbolsCount?: boolean = false;
  /** The web style: a translated label, and the hint in the interface kit's alert. */
  @Input({ transform: booleanAttribute }) override web = false;
}
