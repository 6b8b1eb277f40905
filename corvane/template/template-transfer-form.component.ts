import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TemplateCreateFormComponent } from './template-create-form.component';
import { TemplateTransferFormViewModel } from './template-transfer-form.view-model';

/** The part of a transfer's form that offers to keep it as a template. Not shown in a form that was filled from a template. */
@Component({
  selector: 'kw-template-transfer-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SwitchToggleFormControlMobileComponent, TemplateCreateFormComponent],
  template: `
    @if (model.CanCreateTemplate) {
      @if (!model.ControlsMap.NeedCreate.Readonly) {
        <switch-toggle-control [model]="model.ControlsMap.NeedCreate" [form]="model.Form" />
      }
      @if (model.NeedCreateTemplate) {
        <kw-template-create-form [model]="model.FormModel" />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TemplateTransferFormComponent {
  @Input({ required: true }) model!: TemplateTransferFormViewModel;
}
