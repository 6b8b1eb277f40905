/*
 * Turns document records from the server into models and links each to its workflow. The
 * constructor converts the date, the statuses and the data. `Workflow` and `Step` stay undefined
 * until `setWorkflow` is called with a workflow that has the document's step. `updateDocumentData`
 * serves both the first filling and later updates.
 */
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { LkDocumentData, LkDocumentDataDto } from './lk-document-data';
import { LkId } from './lk-types';
import { LkDocumentStatusDto, LkDocumentStatusModel, LkStepModel, LkWorkflowModel } from './lk-workflow.model';

export interface LkDocumentDto {
  Id?: LkId;
  StepId?: LkId;
  WorkflowId?: LkId;
  DateCreate?: string;
  AvailableStatuses?: LkDocumentStatusDto[];
  CurrentStatus?: LkDocumentStatusDto;
  DocumentData?: LkDocumentDataDto[];
}

/** A document that goes through a workflow. */
export class LkDocumentModel {
  Id?: LkId;
  StepId?: LkId;
  WorkflowId?: LkId;
  DateCreate?: Date;
  AvailableStatuses: LkDocumentStatusModel[];
  CurrentStatus: LkDocumentStatusModel;
  DocumentData: LkDocumentData[] = [];
  Workflow?: LkWorkflowModel;
  Step?: LkStepModel;

  constructor(dto: LkDocumentDto) {
    this.Id = dto.Id;
    this.StepId = dto.StepId;
    this.WorkflowId = dto.WorkflowId;
    this.DateCreate = parseDate(dto.DateCreate, true) ?? undefined;
    // A missing list becomes an empty one, so the field can be iterated without a check.
    this.AvailableStatuses = (dto.AvailableStatuses ?? []).map((status) => new LkDocumentStatusModel(status));
    this.CurrentStatus = new LkDocumentStatusModel(dto.CurrentStatus);
    // Uses the same merge as later updates, so repeated names end up in one entry: "Sum" with 1
    // and then "Sum" with 2 leaves a single "Sum" with 2.
    this.updateDocumentData(dto.DocumentData ?? []);
  }

  static prepareData(records: LkDocumentDto[]): LkDocumentModel[] {
    return records.map((dto) => new LkDocumentModel(dto));
  }

  setWorkflow(workflow: LkWorkflowModel): void {
    this.Workflow = workflow;
    const step = workflow.getStepById(this.StepId);
    // An unknown `StepId` raises an error, so after a normal return `Step` is set and comes from
    // this workflow.
    if (!step) throw ErrorModel.create('Не найден шаг воркфлоу');
    this.Step = step;
  }

  /** Does nothing, as only the server moves a document to the next step. */
  changeStep(): void {}

  /** Adds new records; existing ones get only the new value. */
  updateDocumentData(records: LkDocumentDataDto[]): void {
    for (const record of records) {
      const held = this.DocumentData.find((data) => data.exist(record.Name));
      if (held) held.Value = record.Value;
      else this.DocumentData.push(new LkDocumentData(record));
    }
  }
}
