import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';

/** Whether notices of one kind are sent through one channel, such as SMS or push. */
export interface NotificationSetup {
  Gate: { Id: string | number };
  Editable: boolean;
  SendOn: boolean;
  IsChanged: boolean;
}

export interface NotificationTemplate {
  Code: string;
  Name: string;
  Setups: NotificationSetup[];
}

export class NotificationControlViewModel {
  constructor(
    public readonly Control: SwitchToggleFormControlViewModel,
    public readonly Template: NotificationTemplate,
  ) {}
}

/** A group of notices, with a switch for each, for one channel. */
export class NotificationGroupViewModel {
  readonly ControlModels: NotificationControlViewModel[];

  constructor(
    public readonly Name: string,
    templates: NotificationTemplate[],
    gateId: string | number,
    groupCode: string,
  ) {
    this.ControlModels = templates.map((template) => {
      const setup = template.Setups.find(({ Gate }) => Gate.Id === gateId);
      const control = new SwitchToggleFormControlViewModel(`${groupCode}_${template.Code}`, Boolean(setup?.SendOn), {
        label: template.Name,
        required: true,
        disabled: !setup?.Editable,
      });
      // The control also reports when only its validity has changed.
      control.ValueChanges.subscribe((isOn) => {
        if (!setup || setup.SendOn === isOn) return;
        setup.SendOn = Boolean(isOn);
        setup.IsChanged = !setup.IsChanged;
      });
      return new NotificationControlViewModel(control, template);
    });
  }
}
