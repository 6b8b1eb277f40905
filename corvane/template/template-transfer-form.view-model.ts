import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TemplateCreateFormViewModel } from './template-create-form.view-model';
import { TemplateDescriptionModel } from './template-description.model';

const groupName = 'Template';

/** The part of a transfer's form that can also save the transfer as a template. */
export class TemplateTransferFormViewModel extends FormBaseViewModel<TemplateDescriptionModel | undefined, 'NeedCreate'> {
  readonly FormModel = new TemplateCreateFormViewModel();

  private _canCreateTemplate = true;
  private _formAppended = false;

  constructor() {
    super(() => undefined);
    this.initialize();
    this.valueChanges('NeedCreate').subscribe(() => this.setTemplateForm());
  }

  /** False when the form itself was filled from a template. */
  get CanCreateTemplate(): boolean {
    return this._canCreateTemplate;
  }
  set CanCreateTemplate(canCreate: boolean) {
    if (canCreate === this._canCreateTemplate) return;
    this._canCreateTemplate = canCreate;
    this.setTemplateForm();
  }

  /** The user wants a template: its fields then belong to the form and are validated with it. */
  get NeedCreateTemplate(): boolean {
    return this._formAppended;
  }

  override getControls(): FormControlViewModel[] {
    return [new SwitchToggleFormControlViewModel('NeedCreate', false, { label: 'Создать шаблон' })];
  }

  /** For forms whose purpose is a template: the switch is on and can't be changed. */
  setNeedCreate(needCreate: boolean): void {
    this.setFormValue('NeedCreate', needCreate);
    this.getControl('NeedCreate')?.setReadonly(needCreate);
  }

  override toModel(): TemplateDescriptionModel | undefined {
    return this._formAppended ? this.FormModel.toModel() : undefined;
  }

  override fromModel(description?: TemplateDescriptionModel): void {
    if (description) this.setFormValue('NeedCreate', true);
    this.FormModel.fromModel(description);
  }

  override updateModel(description: TemplateDescriptionModel): void {
    this.FormModel.updateModel(description);
  }

  private setTemplateForm(): void {
    const isWanted = this._canCreateTemplate && !!this.getFormValue('NeedCreate');
    if (isWanted === this._formAppended) return;
    this._formAppended = isWanted;
    if (isWanted) this.Form.addControl(groupName, this.FormModel.Form);
    else this.Form.removeControl(groupName);
  }
}
