/*
 * Holds the form for a new template's name, description and two switches, and carries the values
 * to and from a TemplateDescriptionModel. The constructor builds the form, fromModel fills it, and
 * updateModel writes it back with an id that belongs to this form object.
 * TemplateTransferFormViewModel attaches this form to its own only while a template is wanted, so
 * the required name doesn't hold up a plain transfer.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { TemplateDescriptionModel } from './template-description.model';

/**
 * Has to name the same fields as getControls, as the values are read by these names.
 */
type TemplateField = 'Name' | 'Description' | 'Favourites' | 'SharedAccess';

/** The name of a new template, and who sees it. */
export class TemplateCreateFormViewModel extends FormBaseViewModel<TemplateDescriptionModel, TemplateField> {
  /** Off in forms that describe the template by themselves. */
  ShowDescription = true;
  /** Off where a new template can't become a favourite. */
  SendFavourites = true;

  /**
   * Made once for each form object: saving the same form twice gives the description the same id,
   * and a new form gets another.
   */
  private readonly _clientUuid = guid();

  constructor() {
    super(() => new TemplateDescriptionModel());
    // Runs after super() and thus after the fields above have their values.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Name', '', { required: true, label: 'Название шаблона', maxLength: 100 }),
      new TextFormControlViewModel('Description', '', { label: 'Описание шаблона', maxLength: 210 }),
      new SwitchToggleFormControlViewModel('Favourites', false, { label: 'Добавить в избранное' }),
      new SwitchToggleFormControlViewModel('SharedAccess', false, { label: 'Общий шаблон' }),
    ];
  }

  override fromModel(description?: TemplateDescriptionModel): void {
    // Without a description, what is already in the form stays.
    if (!description) return;
    this.setFormValue('Name', description.Name);
    this.setFormValue('Description', description.Description);
    this.setFormValue('Favourites', description.Favourites);
    this.setFormValue('SharedAccess', description.SharedAccess);
  }

  /** Properties without a field keep their values. */
  override updateModel(description: TemplateDescriptionModel): void {
    // Replaces an id that the description brings along; fromModel doesn't read that one.
    description.ClientUuid = this._clientUuid;
    description.Name = this.getFormValue('Name');
    description.Description = this.getFormValue('Description');
    description.Favourites = this.getFormValue('Favourites');
    description.SharedAccess = this.getFormValue('SharedAccess');
  }
}
