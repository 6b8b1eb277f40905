/*
 * Turns a workflow from the server into models whose lists and statuses are there even when the
 * data lacks them. One call of the workflow's constructor makes the whole tree, as each step
 * builds its own status and transitions. Both lookups of the workflow rely on that: they go
 * through the steps without checking for missing parts.
 */
import { LkFormDto, LkFormModel } from './lk-form.model';
import { LkId, LkStepType, LkWorkflowType } from './lk-types';

export interface LkDocumentStatusDto {
  Id?: LkId;
  Title?: string;
}

export class LkDocumentStatusModel {
  Id?: LkId;
  Title?: string;

  /**
   * The default lets a step without a status pass undefined. It doesn't cover null, which would
   * throw here.
   */
  constructor({ Id, Title }: LkDocumentStatusDto = {}) {
    this.Id = Id;
    this.Title = Title;
  }
}

export interface LkTransitionDto {
  Id?: LkId;
  NextStepTitle?: string;
  NextStepId?: LkId;
  PrevStepId?: LkId;
  PrevStepTitle?: string;
  Condition?: string;
  Prioriority?: number;
}

/** A transition from one step to another. */
export class LkTransitionModel {
  Id?: LkId;
  NextStepTitle?: string;
  NextStepId?: LkId;
  PrevStepId?: LkId;
  PrevStepTitle?: string;
  Condition?: string;
  Prioriority?: number;

  constructor({ Condition, Id, NextStepId, NextStepTitle, PrevStepId, PrevStepTitle, Prioriority }: LkTransitionDto) {
    // Copies just the named fields, so anything else in the dto isn't carried over.
    Object.assign(this, { Condition, Id, NextStepId, NextStepTitle, PrevStepId, PrevStepTitle, Prioriority });
  }
}

export interface LkStepDto {
  Id?: LkId;
  Title?: string;
  Type?: LkStepType;
  DocumentStatus?: LkDocumentStatusDto;
  Transitions?: LkTransitionDto[];
}

export class LkStepModel {
  Id?: LkId;
  Title?: string;
  Type: LkStepType;
  DocumentStatus: LkDocumentStatusModel;
  Transitions: LkTransitionModel[];

  constructor(dto: LkStepDto) {
    this.Id = dto.Id;
    this.Title = dto.Title;
    this.Type = dto.Type ?? LkStepType.Unknown;
    this.DocumentStatus = new LkDocumentStatusModel(dto.DocumentStatus);
    this.Transitions = (dto.Transitions ?? []).map((transition) => new LkTransitionModel(transition));
  }
}

export interface LkWorkflowDto extends LkFormDto {
  Steps?: LkStepDto[];
}

/** The steps through which a document goes. */
export class LkWorkflowModel extends LkFormModel {
  Type?: LkWorkflowType;
  Steps: LkStepModel[];

  constructor(dto: LkWorkflowDto) {
    super(dto);
    this.Type = dto.Type;
    this.Steps = (dto.Steps ?? []).map((step) => new LkStepModel(step));
  }

  static prepareDate(records: LkWorkflowDto[]): LkWorkflowModel[] {
    return records.map((dto) => new LkWorkflowModel(dto));
  }

  /**
   * Compares strictly: the id "2" doesn't find the step 2. Without an id it finds the first step
   * that has none either.
   */
  getStepById(id?: LkId): LkStepModel | undefined {
    return this.Steps.find((step) => step.Id === id);
  }

  /** Each status once, in the order of the steps. */
  getAllStatusWorkflow(): LkDocumentStatusModel[] {
    // The Map keeps the order of insertion, and the check keeps the first status of an id: new,
    // new, end give new, end. Steps without a status share the key undefined and so yield one
    // entry.
    const statuses = new Map<LkId | undefined, LkDocumentStatusModel>();
    for (const { DocumentStatus } of this.Steps) if (!statuses.has(DocumentStatus.Id)) statuses.set(DocumentStatus.Id, DocumentStatus);
    return [...statuses.values()];
  }
}
