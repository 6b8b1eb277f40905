/*
 * Shows a text of several lines and, if asked, takes the focus once its view exists. The counting
 * and the subscription to the model come from the base class.
 */
import { AfterViewInit, booleanAttribute, ChangeDetectionStrategy, Component, Input, numberAttribute } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { AutoHeightDirective } from './auto-height.directive';
import { TextAreaFormControlBaseComponent } from './text-area-form-control-base.component';

/** A text of several lines. */
@Component({
  selector: 'textarea-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutoHeightDirective, ControlFieldDirective, ControlLayoutComponent, ReactiveFormsModule],
  templateUrl: './text-area-form-control.component.html',
  styleUrl: './text-area.scss',
})
export class TextAreaFormControlComponent extends TextAreaFormControlBaseComponent implements AfterViewInit {
  /** The field takes the focus when it appears. */
  @Input({ transform: booleanAttribute }) focus = false;
  @Input({ transform: booleanAttribute }) showAsterisk = false;
  /**
   * `numberAttribute` lets a template give the number as plain attribute text, such as "40".
   */
  @Input({ transform: numberAttribute }) minHeight = 0;

  ngAfterViewInit(): void {
    this.checkForFocus();
  }

  checkForFocus(): void {
    // The timer lets the present rendering finish before the focus moves. `textArea` is looked up
    // when the timer fires, and a missing field is passed over.
    if (this.focus) setTimeout(() => this.textArea?.nativeElement.focus());
  }
}
