import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { TemplatePlanModel } from './plan/template-plan.model';
import { TemplateDescriptionDto, TemplateDescriptionModel } from './template-description.model';

export enum TemplateStatus {
  valid = 'valid',
  /** The payment can no longer be made unchanged. */
  error = 'error',
}

export interface TemplateDto {
  id?: DocumentId;
  docModule?: string;
  docType?: string;
  corrType?: number | string;
  isPlanned?: boolean | string;
  status?: string;
  errorMessage?: string;
  amount?: number | string;
  currency?: string;
  /** When the payment last changed. */
  changeStamp?: string;
  description?: TemplateDescriptionDto;
}

export type TemplateActionCode = 'pay' | 'edit' | 'plan' | 'delete_plan' | 'history' | 'delete';

export interface TemplateAction {
  Action: TemplateActionCode;
  Title: string;
  /** Disabled actions aren't shown in the menu. */
  Disabled: boolean;
}

/** What a template is made from: a document, or a line of a statement, which has no type. */
export interface TemplateSource {
  Id?: DocumentId;
  DocModule?: DocumentModules;
  DocType?: DocumentTypes;
}

/** A payment that the company has saved to pay it again. */
export class TemplateModel {
  Id?: DocumentId;
  CorrType?: ContragentTypes;
  TemplateDescription = new TemplateDescriptionModel();
  /** The template is paid by a schedule. */
  IsPlanned = false;
  /** The schedule, once it has been loaded. */
  readonly Plan = new TemplatePlanModel();
  Status = TemplateStatus.valid;
  ErrorMessage = '';
  Balance?: number;
  Currency?: string;
  ChangeStamp?: string;
  /** The payment itself, once it has been loaded. */
  DocumentDetail?: DocumentBaseModel | null;

  constructor(
    public DocModule?: DocumentModules,
    public DocType?: DocumentTypes,
  ) {}

  static create(dto: TemplateDto): TemplateModel {
    const template = new TemplateModel(findEnumValue(DocumentModules, dto.docModule), findEnumValue(DocumentTypes, dto.docType));
    template.fromDto(dto);
    return template;
  }

  static fromDocument({ DocModule, DocType, Id }: TemplateSource, description: TemplateDescriptionModel): TemplateModel {
    const template = new TemplateModel(DocModule, DocType);
    template.TemplateDescription = description;
    template._documentId = Id;
    return template;
  }

  /** The document from which the template is being made. */
  private _documentId?: DocumentId;

  /** The name under which lists show the template. */
  get Info(): string {
    return this.TemplateDescription.Name;
  }

  /** The text "true" when the company's other users have it, too. */
  get SharedAccess(): string {
    return String(this.TemplateDescription.SharedAccess);
  }

  /** The payment has changed since the schedule was set: the bank pays nothing by it until the user confirms it again. */
  get IsPlanStopped(): boolean {
    return this.IsPlanned && !!this.Plan.TriggerType && !this.Plan.Planned;
  }

  /** The actions for the template's menu. */
  get ActionsCorporate(): TemplateAction[] {
    // A payment that can't be made by hand can't be made by a schedule either.
    const canBePlanned = !isCardTransfer(this.DocType) && (this.IsPlanned || this.Status !== TemplateStatus.error);
    const create = (Action: TemplateActionCode, Title: string, Disabled = false) => ({ Action, Title, Disabled });
    return [
      create('pay', 'Оплатить'),
      create('edit', 'Изменить'),
      create('plan', this.IsPlanned ? 'Изменить автоплатеж' : 'Создать автоплатеж', !canBePlanned),
      create('delete_plan', 'Удалить автоплатеж', !this.IsPlanned),
      create('history', 'История операций'),
      create('delete', 'Удалить'),
    ];
  }

  fromDto(dto: TemplateDto): void {
    // A text, as page addresses hold the id.
    this.Id = dto.id === undefined ? undefined : String(dto.id);
    this.CorrType = Number(dto.corrType) || undefined;
    this.IsPlanned = isSet(dto.isPlanned);
    this.Status = dto.status === TemplateStatus.error ? TemplateStatus.error : TemplateStatus.valid;
    this.ErrorMessage = dto.errorMessage ?? '';
    this.Balance = dto.amount === undefined ? undefined : parseNumber(dto.amount);
    this.Currency = dto.currency;
    this.ChangeStamp = dto.changeStamp;
    this.TemplateDescription = TemplateDescriptionModel.fromDto(dto.description);
  }

  toCreateQueryParams(): Record<'doc_id' | 'doc_module' | 'doc_type', DocumentId | undefined> {
    return { doc_id: this._documentId, doc_module: this.DocModule, doc_type: this.DocType };
  }

  setTemplateId(id?: DocumentId): void {
    this.Id = id;
  }
}
