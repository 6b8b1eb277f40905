/*
 * Describes how each kind of register is titled and where the statuses of its employees are read.
 * The classes share one interface, so a view can use them without knowing the kind. Dismissals and
 * card issues have a fixed Type, while salary registers receive theirs later through setType.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SalaryEndPoint } from 'corvane/salary-project/options/salary-project.end-points';

/** The titles of a kind of register, and the address for the status of its employees. */
export interface RegisterInfoState {
  readonly DocType: DocumentTypes;
  readonly Title: string;
  Type?: string;
  readonly StatusEndpoint: SalaryEndPoint;
  /** The title of the column with the accounts or the cards. */
  readonly AccColumnTitle: string;
  /**
   * Missing for the kinds with a fixed Type, so a caller has to check for it or use an optional
   * call.
   */
  setType?(register: { PaymentType?: string }): void;
}

export class RegisterInfoSalaryState implements RegisterInfoState {
  /**
   * The wide type is needed here and on StatusEndpoint. Without it TypeScript would infer the
   * exact value, and the subclass could not override it with another one.
   */
  readonly DocType: DocumentTypes = DocumentTypes.salary_reg_trans_money;
  readonly Title = 'Зарплатный реестр';
  Type?: string;
  readonly StatusEndpoint: SalaryEndPoint = 'GetRegisterEmpStatuses';
  readonly AccColumnTitle = 'Счет';

  /**
   * Replaces the earlier Type, also with undefined when the register has no PaymentType.
   */
  setType({ PaymentType }: { PaymentType?: string }): void {
    this.Type = PaymentType;
  }
}

/**
 * Differs in the document type and the endpoint; the titles and setType are inherited.
 */
export class RegisterOrderInfoSalaryState extends RegisterInfoSalaryState {
  override readonly DocType = DocumentTypes.salary_reg_trans_money_order;
  override readonly StatusEndpoint = 'GetRegisterOrderEmpStatuses';
}

export class RegisterInfoDismissalState implements RegisterInfoState {
  readonly DocType = DocumentTypes.salary_reg_dismissal;
  readonly Title = 'Реестр на увольнение сотрудников';
  readonly Type = 'Увольнение сотрудников';
  readonly StatusEndpoint = 'GetRegisterDismissalEmpStatuses';
  readonly AccColumnTitle = 'Счет';
}

export class RegisterInfoCreateEmployeeState implements RegisterInfoState {
  readonly DocType = DocumentTypes.salary_employee_card_req;
  readonly Title = 'Реестр на выпуск карт сотрудникам';
  readonly Type = 'Выпуск карт сотрудникам';
  readonly StatusEndpoint = 'GetEmployeesCreateOrderStatuses';
  readonly AccColumnTitle = 'Карта';
}
