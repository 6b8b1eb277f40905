/*
 * Draws the fields of a new template from the view model it is given: the name and the switch for
 * shared access always, the other two by the model's flags. A hidden field is still a control of
 * the form, so updateModel writes its value, too: a description that was never shown is written as
 * '' unless fromModel has filled it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { TemplateCreateFormViewModel } from './template-create-form.view-model';

@Component({
  selector: 'kw-template-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SwitchToggleFormControlMobileComponent, TextFormMobileControlComponent],
  template: `
    @let fields = model.ControlsMap;
    <text-control useScrollToControl [model]="fields.Name" [form]="model.Form" />
    @if (model.ShowDescription) {
      <text-control useScrollToControl [model]="fields.Description" [form]="model.Form" />
    }
    @if (model.SendFavourites) {
      <switch-toggle-control [model]="fields.Favourites" [form]="model.Form" />
    }
    <switch-toggle-control [model]="fields.SharedAccess" [form]="model.Form" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TemplateCreateFormComponent {
  /**
   * In a transfer's form this is the FormModel of TemplateTransferFormViewModel.
   */
  @Input({ required: true }) model!: TemplateCreateFormViewModel;
}
