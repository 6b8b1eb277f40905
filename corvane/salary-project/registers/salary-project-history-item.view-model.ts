/*
 * Wraps a register for display, either as an entry of the list or in full with its employees.
 * fromModel stores the register and switchState separately picks the titles and endpoint for its
 * kind, so both calls are needed for a complete item. The full variant also copies the lines, and
 * setStatuses then turns their raw statuses into captions.
 */
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import type { RegisterState } from 'corvane/salary-project/data/register-kinds';
import { SalaryProjectRegisterLineModel } from 'corvane/salary-project/data/salary-project-register-line.model';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import {
  RegisterInfoCreateEmployeeState,
  RegisterInfoDismissalState,
  RegisterInfoSalaryState,
  RegisterInfoState,
  RegisterOrderInfoSalaryState,
} from './register-states';

/** A register in the list. */
export class SalaryProjectHistoryItemViewModel {
  Model!: SalaryProjectRegisterModel;
  /**
   * Undefined until switchState is called; fromModel does not set it.
   */
  StateModel?: RegisterInfoState;

  /** Shows the state of the signatures until the register has been sent to the bank. */
  get StatusCaption(): string {
    const { Status } = this.Model;
    return isWithAuthor(Status.Status) ? getMergedStatusCaption(Status) : Status.StatusCaption;
  }

  fromModel(model: SalaryProjectRegisterModel): void {
    this.Model = model;
  }

  switchState(state?: RegisterState): void {
    this.StateModel = this.createState(state);
  }

  /**
   * Creates a new object on each call, so a Type set through setType belongs to one item and is
   * lost at the next switchState. An unknown or missing state falls back to the salary register.
   */
  createState(state?: RegisterState): RegisterInfoState {
    if (state === 'salary-order') return new RegisterOrderInfoSalaryState();
    if (state === 'dismissal') return new RegisterInfoDismissalState();
    return state === 'create-employee' ? new RegisterInfoCreateEmployeeState() : new RegisterInfoSalaryState();
  }
}

export interface RegisterLineStatus extends SalaryProjectRegisterLineModel {
  StatusCaption: string;
}

const captions: Partial<Record<DocumentStatuses, string>> = {
  decline: 'Отказ банка',
  end: 'Исполнен',
  error: 'Ошибка',
  delete: 'Удален',
  send: 'В обработке',
};

/** A register with its employees and the status of each. */
export class SalaryProjectHistoryItemFullViewModel extends SalaryProjectHistoryItemViewModel {
  /**
   * Neither fromModel nor setStatuses changes this, so the code that loads the statuses has to
   * clear it.
   */
  Loading = true;
  Lines: RegisterLineStatus[] = [];

  override fromModel(model: SalaryProjectRegisterModel): void {
    super.fromModel(model);
    // Each line is copied, so setStatuses changes the copies and leaves the Status in the model's
    // lines as it was. The empty caption comes last and wins over one in the source.
    this.Lines = model.Lines.map((line) => Object.assign(new SalaryProjectRegisterLineModel(), line, { StatusCaption: '' }));
  }

  /**
   * Call it once the lines have their statuses. A repeated call gives the same result, as send
   * stays send.
   */
  setStatuses(): void {
    for (const line of this.Lines) {
      line.Status = this.parseStatus(line.Status);
      line.StatusCaption = this.parseStatusCaption(line.Status);
    }
  }

  parseStatus(status?: string): string | undefined {
    // A line with the status new is shown as being processed: it becomes send, and its caption is
    // 'В обработке'.
    return status === DocumentStatuses.new ? DocumentStatuses.send : status;
  }

  parseStatusCaption(status?: string): string {
    // A status that the enum doesn't have is looked up as load_error. If captions has no entry,
    // the result is an empty string rather than undefined.
    return captions[findEnumValue(DocumentStatuses, status) ?? DocumentStatuses.load_error] ?? '';
  }
}
