/*
 * Holds the server's description of a form with its fields and turns it back into plain objects
 * for sending. `LkFormDetailsModel` builds the field models, sorts them and keeps changes in
 * separate lists. Its `toDto` sends only `Fields`, so `applyChanges` must run first if the updated
 * fields are to be included.
 */
import { LkFieldTypes, LkId, LkWorkflowType } from './lk-types';
import { LkFieldValidatorDto, LkFieldValidatorModel } from './lk-field-validator.model';

export interface LkFormDto {
  Id?: LkId;
  Title?: string;
  Type?: LkWorkflowType;
}

/** The server's description of a form or of a whole workflow. */
export class LkFormModel {
  Id?: LkId;
  Title?: string;
  IsCreateAccount = false;

  constructor(dto?: LkFormDto) {
    // `LkFormDetailsModel` takes this path, so its id is undefined until `setFormId` is called.
    if (!dto) return;
    this.Id = dto.Id;
    this.Title = dto.Title;
    this.IsCreateAccount = dto.Type === LkWorkflowType.CreateAccount;
  }

  toDto(): object {
    return { Id: this.Id, Title: this.Title };
  }
}

export interface LkFormFieldDto {
  Id?: LkId;
  Name?: string;
  Title?: string;
  Type?: LkFieldTypes;
  Order?: number;
  StepFormId?: LkId;
  GroupId?: LkId;
  Validators?: LkFieldValidatorDto[];
}

export class LkFormFieldModel {
  Id?: LkId;
  Name?: string;
  Title?: string;
  Type?: LkFieldTypes;
  Order = 0;
  StepFormId?: LkId;
  GroupId?: LkId;
  readonly Validators: LkFieldValidatorModel[];

  constructor(private readonly _dto: LkFormFieldDto) {
    this.Id = _dto.Id;
    this.Name = _dto.Name;
    this.Title = _dto.Title;
    this.Type = _dto.Type;
    this.Order = _dto.Order ?? 0;
    this.StepFormId = _dto.StepFormId;
    this.GroupId = _dto.GroupId;
    this.Validators = (_dto.Validators ?? []).map((validator) => new LkFieldValidatorModel(validator));
  }

  toDto(): LkFormFieldDto {
    const { GroupId, Id, Name, Order, StepFormId, Title, Type } = this;
    // The kept record comes first, so `Validators` and any further properties go back as they were
    // received, while the current values of the named fields override the old ones.
    return { ...this._dto, GroupId, Id, Name, Order, StepFormId, Title, Type };
  }
}

/** The fields of a step's form and their changes. */
export class LkFormDetailsModel extends LkFormModel {
  Fields: LkFormFieldModel[] = [];
  DeletedFields: LkFormFieldModel[] = [];
  UpdatedFields: LkFormFieldModel[] = [];

  constructor(dto?: { StepFormFields?: LkFormFieldDto[] }) {
    super();
    // A missing order counts as 0: orders 2, none and 1 come out as none, 1, 2. Fields with equal
    // orders keep the server's sequence, as the sort is stable.
    this.Fields = (dto?.StepFormFields ?? []).map((field) => new LkFormFieldModel(field)).sort((a, b) => a.Order - b.Order);
  }

  applyChanges(): void {
    // Creates a new array, so code that holds the former one does not see the added fields.
    this.Fields = [...this.Fields, ...this.UpdatedFields];
    this.DeletedFields = [];
    this.UpdatedFields = [];
  }

  setFormId(id: LkId): void {
    this.Id = id;
    // Reaches only the fields already in `Fields`; pending ones get the id only if `applyChanges`
    // ran before.
    for (const field of this.Fields) field.StepFormId = id;
  }

  override toDto(): object {
    return { ...super.toDto(), StepFormFields: this.Fields.map((field) => field.toDto()) };
  }
}
