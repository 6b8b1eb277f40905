import { merge, Subject, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel, FieldGroup } from 'corvane/document/form/document-create-form.view-model';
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
import {
  FieldGroupDto,
  FilledGroupDto,
  RecalculationDto,
  StatementTemplateDto,
  TemplateFieldDto,
  TemplateFieldTypes,
} from './statement-template.dto';
import { StatementTemplateModel } from './statement-template.model';

/** While the switch of a group is off, the bank gets nothing of it. */
const parentFields = ['isDocCopies', 'isInfoChange'];

/** A statement whose fields the bank gives, and changes as they are filled in. */
export class StatementTemplateFormViewModel extends DocumentCreateFormViewModel<StatementTemplateModel> {
  override ButtonModels = [
    new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить', 2),
    new ButtonViewModel(DocumentActions.only_save, 'Сохранить без подписи', 1),
  ];
  groupFields: FieldGroupDto[] = [];
  /** The bank hasn't said which fields it wants now. */
  isOutdated = false;
  /** Asks what the bank wants now. */
  readonly onInteractiveFieldsChange$ = new Subject<RecalculationDto>();

  private _template?: StatementTemplateDto;
  private _types: DictionaryMailTypeModel[] = [];

  constructor(
    /** The code of the letter type that has led here. */
    private readonly _type: string,
    /** The bank's letter that the statement answers. */
    private readonly _messageId = '',
  ) {
    super(DocumentTypes.vornect_document, DocumentModules.doc_maker, () => new StatementTemplateModel());
  }

  /** Where the statement has files, whether or not any has been added. */
  get filesControl(): FileUploaderControlViewModel | undefined {
    return this.AttachFieldName ? this.getControl<FileUploaderControlViewModel>(this.AttachFieldName) : undefined;
  }

  override initialize(template: StatementTemplateDto, types: DictionaryMailTypeModel[] = []): void {
    this._template = template;
    this._types = types;
    this.groupFields = template.fieldGroups ?? [];
    super.initialize();
    const isSwitch = ({ interactive, name, type }: TemplateFieldDto) =>
      interactive && type !== TemplateFieldTypes.string && this.getControl(name);
    const switches = this._fields.filter(isSwitch).map(({ name }) => this.valueChanges(name));
    merge(...switches)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.updateFields());
  }

  override getControls(): FormControlViewModel[] {
    const types = this._types.map(({ Caption = '', Code }) => new SelectItemModel(Code, Caption));
    return [
      new SelectFormControlViewModel('Type', this._type, types, { required: true, label: 'Тип', floatLabelMode: true }),
      new TextFormControlViewModel('Caption', '', { required: true, label: 'Тема', maxLength: 255, floatLabelMode: true }),
      ...this.groupFields.flatMap((group) => (group.fields ?? []).flatMap((field) => this._createControl(field, group))),
    ];
  }

  updateFields(): void {
    const fieldGroups = this._fill(
      this.groupFields.map(({ fields = [], ...group }) => ({ ...group, fields: fields.map((field) => this._read(field)) })),
    );
    this.onInteractiveFieldsChange$.next({
      fieldGroups,
      templateId: this._template!.templateId,
      docModule: this.DocModule,
      docType: this.DocType,
      actions: [],
      amount: null,
    });
  }

  /** The fields keep their controls and what has been typed; they only come, go, and become mandatory. */
  applyRecalculation(groups: FieldGroupDto[]): void {
    this.isOutdated = false;
    const answered = new Map(groups.flatMap(({ fields = [] }) => fields.map((field) => [field.name, field] as const)));
    for (const field of this._fields) {
      const { mandatory, visible } = answered.get(field.name) ?? field;
      Object.assign(field, { mandatory, visible });
      const control = this.getControl(field.name);
      const required = Boolean(mandatory) && field.type !== TemplateFieldTypes.logical;
      if (control && control.IsRequired !== required) control.replaceOptions({ required }, { emitEvent: false });
    }
    this.Form.updateValueAndValidity();
  }

  /** What the bank gets of a group. */
  checkParentField(fields: TemplateFieldDto[]): { name: string; value: unknown }[] {
    const parent = fields.find(({ name }) => parentFields.includes(name));
    const isOff = parent && !this.getFormValue(parent.name);
    return fields.map((field) => {
      const { name, value } = this._read(field);
      return { name, value: isOff ? (typeof value === 'string' ? '' : false) : value };
    });
  }

  override updateModel(statement: StatementTemplateModel): void {
    const groups = this.groupFields.map(({ fields = [], ...group }) => ({ ...group, fields: this.checkParentField(fields) }));
    statement.TemplateId = this._template?.templateId;
    statement.Subject = this.getFormValue('Caption');
    statement.FieldGroups = this._fill(groups);
    // The files go up after the save, each to its field.
    this.FieldGroups = groups.map(({ fields, index, name }): FieldGroup => ({
      Name: name,
      Index: index,
      Fields: fields.map((field) => ({ Name: field.name, Value: field.value })),
    }));
  }

  private get _fields(): TemplateFieldDto[] {
    return this.groupFields.flatMap(({ fields }) => fields ?? []);
  }

  private _read({ name, value }: TemplateFieldDto): { name: string; value: unknown } {
    return { name, value: this.getControl(name) ? this.getFormValue(name) : value };
  }

  /** JSON knows no files: their names stand for them. */
  private _fill(groups: FilledGroupDto[]): FilledGroupDto[] {
    return groups.map(({ fields, index, name }) => ({
      name,
      index,
      fields: fields.map((field) => ({
        name: field.name,
        value: Array.isArray(field.value) ? field.value.map((file: File) => file.name).join(', ') : field.value,
      })),
    }));
  }

  private _createControl(
    { caption: label, mandatory, name, properties = {}, type }: TemplateFieldDto,
    group: FieldGroupDto,
  ): FormControlViewModel[] {
    const options: FormControlOptions = { label, required: Boolean(mandatory), floatLabelMode: true };
    const { fileAvailableExpansion, fileMaxSize, mask, maxLength, regexp } = properties;
    switch (type) {
      case TemplateFieldTypes.logical:
        return [new SwitchToggleFormControlViewModel(name, false, { label, required: false })];
      case TemplateFieldTypes.attach:
        this.AttachGroupCode = group.name;
        this.AttachFieldName = name;
        return [
          new FileUploaderControlViewModel(name, {
            ...options,
            isMultiple: true,
            allowedExtensions: fileAvailableExpansion?.split(','),
            maxFilesSize: fileMaxSize && fileMaxSize * 1024,
          }),
        ];
      case TemplateFieldTypes.string:
        if (name === 'isPhoneChange')
          return [
            new PhoneFormControlViewModel(name, '', {
              ...options,
              ...(mask && { kwMask: { mask, unMask: true } }),
              customValidators: ValidationService.validatePhone(true),
            }),
          ];
        if (name === 'mailId') return [new TextFormControlViewModel(name, this._messageId, { ...options, maxLength })];
        return [new TextFormControlViewModel(name, '', { ...options, maxLength, regexp: isPattern(regexp) ? regexp : undefined })];
      default:
        return [];
    }
  }
}

function isPattern(text?: string): boolean {
  try {
    return Boolean(text && new RegExp(text));
  } catch {
    return false;
  }
}
