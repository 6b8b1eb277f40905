/*
 * Builds a form from a bank template and keeps its fields' visibility and mandatory flags up to
 * date. initialize() stores the template, creates the controls and listens to the interactive
 * ones; a change there emits the current values through onInteractiveFieldsChange$. Whoever
 * listens passes the answer to applyRecalculation(), which changes flags but not values. Fields
 * and controls are matched by name throughout. On saving, updateModel() copies the form's values
 * into the statement.
 */
import { merge, Subject, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { DictionaryMailTypeModel } from '../mail-dictionaries';
import { GroupFieldsModel } from './group-fields.model';
import { RecalculationDto, TemplateFieldTypes } from './statement-template.dto';
import { StatementTemplateModel, toFilledGroups } from './statement-template.model';
import { TemplateFieldModel } from './template-field.model';

/** Switches of a group: while one is off, the group's other fields are sent empty. */
const parentFields = ['isDocCopies', 'isInfoChange'];

/** A statement whose fields come from the bank; which of them are needed depends on what is filled in. */
export class StatementTemplateFormViewModel extends DocumentCreateFormViewModel<StatementTemplateModel> {
  override ButtonModels = [
    new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить', 2),
    new ButtonViewModel(DocumentActions.only_save, 'Сохранить без подписи', 1),
  ];
  /**
   * These field objects last as long as the template does: applyRecalculation changes their flags
   * in place instead of replacing them.
   */
  groupFields: GroupFieldsModel[] = [];
  /** The bank couldn't be asked which fields are needed now. */
  isOutdated = false;
  /** Emits when the bank should be asked which fields are needed now. */
  readonly onInteractiveFieldsChange$ = new Subject<RecalculationDto>();

  /**
   * Undefined until initialize() runs. updateFields() relies on it being there, so it must not be
   * called earlier.
   */
  private _template?: StatementTemplateModel;
  private _types: DictionaryMailTypeModel[] = [];

  constructor(
    /** The code of the letter type from which the user opened the statement. */
    private readonly _type: string,
    /** The letter from the bank that the statement answers. */
    private readonly _messageId = '',
  ) {
    super(DocumentTypes.vornect_document, DocumentModules.doc_maker, () => new StatementTemplateModel());
  }

  /** The field for files, if the statement has one. */
  get filesControl(): FileUploaderControlViewModel | undefined {
    return this.AttachFieldName ? this.getControl<FileUploaderControlViewModel>(this.AttachFieldName) : undefined;
  }

  /**
   * getControls() reads the types and groups, so both are stored before super.initialize(). Hiding
   * and listening come after it because they need the finished controls.
   */
  override initialize(template: StatementTemplateModel, types: DictionaryMailTypeModel[] = []): void {
    this._template = template;
    this._types = types;
    this.groupFields = template.FieldGroups;
    super.initialize();
    this._disableHidden();
    // Text fields are left out even when they are interactive, so typing doesn't send a request.
    // Fields without a control have nothing to listen to.
    const isSwitch = ({ Interactive, Name, Type }: TemplateFieldModel) =>
      Interactive && Type !== TemplateFieldTypes.string && this.getControl(Name);
    const switches = this._fields.filter(isSwitch).map(({ Name }) => this.valueChanges(Name));
    // With no such fields merge() completes at once, and the form doesn't ask the bank by itself.
    merge(...switches)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.updateFields());
  }

  override getControls(): FormControlViewModel[] {
    const types = this._types.map(({ Caption = '', Code }) => new SelectItemModel(Code, Caption));
    return [
      new SelectFormControlViewModel('Type', this._type, types, { required: true, label: 'Тип', floatLabelMode: true }),
      new TextFormControlViewModel('Caption', '', { required: true, label: 'Тема', maxLength: 255, floatLabelMode: true }),
      ...this.groupFields.flatMap((group) => group.Fields.flatMap((field) => this._createControl(field, group))),
    ];
  }

  /**
   * Sends the values as they stand in the form. Unlike updateModel(), it doesn't empty a group
   * whose switch is off, so the bank sees what has been typed there.
   */
  updateFields(): void {
    const groups = this.groupFields.map((group) => ({ ...group, Fields: group.Fields.map((field) => this._fill(field)) }));
    this.onInteractiveFieldsChange$.next({
      fieldGroups: toFilledGroups(groups),
      templateId: this._template!.TemplateId!,
      docModule: this.DocModule,
      docType: this.DocType,
      actions: [],
      amount: null,
    });
  }

  /** Shows or hides fields and makes them mandatory or not. Controls and typed values stay. */
  applyRecalculation(groups: GroupFieldsModel[]): void {
    // An answer has arrived, so the mark left by an earlier failure no longer holds.
    this.isOutdated = false;
    const answered = new Map(groups.flatMap(({ Fields }) => Fields.map((field) => [field.Name, field] as const)));
    for (const field of this._fields) {
      // A field that the answer doesn't mention keeps its present flags. If a name occurs twice in
      // the answer, the last one counts.
      const { Mandatory, Visible } = answered.get(field.Name) ?? field;
      Object.assign(field, { Mandatory, Visible });
      const control = this.getControl(field.Name);
      // A switch that is off is also an answer. Were a mandatory switch made required, the user
      // couldn't leave it off; _createControl() follows the same rule.
      const required = Mandatory && field.Type !== TemplateFieldTypes.logical;
      // Only real changes touch the control, and without an event: an event from an interactive
      // field would ask the bank again in response to its own answer.
      if (control && control.IsRequired !== required) control.replaceOptions({ required }, { emitEvent: false });
    }
    this._disableHidden();
    // The controls were changed silently, so the form's validity is worked out once, after all of
    // them.
    this.Form.updateValueAndValidity();
  }

  /** The values of a group as they are sent to the bank. */
  checkParentField(fields: TemplateFieldModel[]): TemplateFieldModel[] {
    // A group without one of these switches is sent as filled in. With isInfoChange off, the text
    // 'Устав' becomes '', while a list of files or the number 5 becomes false; the switch itself
    // is false anyway.
    const parent = fields.find(({ Name }) => parentFields.includes(Name));
    const isOff = parent && !this.getFormValue(parent.Name);
    return fields.map((field) => {
      const filled = this._fill(field);
      return isOff ? { ...filled, Value: typeof filled.Value === 'string' ? '' : false } : filled;
    });
  }

  override updateModel(statement: StatementTemplateModel): void {
    // The groups and fields are copied, so the values land in the statement and the template's own
    // fields keep theirs. File values are still File objects here and become names only in
    // toFilledGroups().
    statement.TemplateId = this._template?.TemplateId;
    statement.Subject = this.getFormValue('Caption');
    statement.FieldGroups = this.groupFields.map((group) => ({ ...group, Fields: this.checkParentField(group.Fields) }));
    // The files are uploaded after the save, each to its field.
    this.FieldGroups = statement.FieldGroups;
  }

  /**
   * The list is new at each call but holds the same field objects, so changing a flag through it
   * changes groupFields.
   */
  private get _fields(): TemplateFieldModel[] {
    return this.groupFields.flatMap(({ Fields }) => Fields);
  }

  /** Hidden fields must not make the form invalid. */
  private _disableHidden(): void {
    // Runs after the controls are created and after each recalculation, the two moments when
    // Visible may differ from the control's state. A disabled control keeps its value, so a field
    // shown again still has its text.
    for (const { Name, Visible } of this._fields) {
      const control = this.getControl(Name);
      if (control && control.Enabled !== Visible) control.setDisabled(!Visible, { emitEvent: false });
    }
  }

  /**
   * A field without a control, such as one of type LONG with the value 5, goes back with the value
   * that the template gave it.
   */
  private _fill(field: TemplateFieldModel): TemplateFieldModel {
    return this.getControl(field.Name) ? { ...field, Value: this.getFormValue(field.Name) } : field;
  }

  private _createControl(field: TemplateFieldModel, group: GroupFieldsModel): FormControlViewModel[] {
    const { Caption: label, Mandatory: required, Name: name } = field;
    const options: FormControlOptions = { label, required, floatLabelMode: true };
    // fileMaxSize is in kilobytes and is multiplied into bytes below: 2 becomes 2048. If the
    // template sets no limit, it stays undefined.
    const { fileMaxSize, mask, maxLength, regexp } = field.Properties;
    switch (field.Type) {
      case TemplateFieldTypes.logical:
        return [new SwitchToggleFormControlViewModel(name, false, { label, required: false })];
      case TemplateFieldTypes.attach:
        // Remembered for the upload after the save and for filesControl. There is room for one
        // field, so the last attachment field created is the one that counts.
        this.AttachGroupCode = group.Name;
        this.AttachFieldName = name;
        return [
          new FileUploaderControlViewModel(name, {
            ...options,
            isMultiple: true,
            allowedExtensions: field.FileAvailableExpansion,
            maxFilesSize: fileMaxSize && fileMaxSize * 1024,
          }),
        ];
      case TemplateFieldTypes.string:
        // The phone field is checked by ValidationService, so the template's maxLength and regexp
        // don't apply to it. The mask is passed on only if the template has one.
        if (name === 'isPhoneChange')
          return [
            new PhoneFormControlViewModel(name, '', {
              ...options,
              ...(mask && { kwMask: { mask, unMask: true } }),
              customValidators: ValidationService.validatePhone(true),
            }),
          ];
        // Filled in beforehand with the letter being answered, so the user needn't enter it.
        if (name === 'mailId') return [new TextFormControlViewModel(name, this._messageId, { ...options, maxLength })];
        return [new TextFormControlViewModel(name, '', { ...options, maxLength, regexp: isPattern(regexp) ? regexp : undefined })];
      default:
        // Other types get no control, but they stay in groupFields and are still sent.
        return [];
    }
  }
}

/**
 * RegExp throws on a malformed pattern such as '(['. The field is then created without a pattern,
 * so one bad template entry doesn't stop the whole form from opening. A missing or empty text
 * counts as no pattern.
 */
function isPattern(text?: string): boolean {
  try {
    return Boolean(text && new RegExp(text));
  } catch {
    return false;
  }
}
