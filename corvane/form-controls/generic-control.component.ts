/*
 * Looks up the component for the model's type in the mobile factory and hands it the same three
 * inputs that it received itself. Without a model, or for an unregistered kind, it draws nothing.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormControlFactoryMobileService } from './form-control-factory-mobile.service';

/** Draws a control whose kind is known only at run time. */
@Component({
  selector: 'generic-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NgComponentOutlet],
  template: `
    @if (model && factory.getControl(model.Type); as component) {
      <ng-container *ngComponentOutlet="component; inputs: { model, form, options }" />
    }
  `,
})
export class GenericControlComponent {
  @Input() model?: FormControlViewModel | null;
  @Input() form?: FormGroup;
  /**
   * Passed on even when undefined, so each registered component has to declare model, form and
   * options as inputs.
   */
  @Input() options?: FormControlOptions | null;

  constructor(protected readonly factory: FormControlFactoryMobileService) {}
}
