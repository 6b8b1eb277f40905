/*
 * Converts the server's record of an employee in the salary project into a model for display. The
 * constructor does all the work: missing texts become empty strings, dates become Date objects,
 * and the status decides whether the employee counts as dismissed. The full name isn't stored but
 * put together on each read.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';

export interface SalaryEmployeeDto {
  id: string;
  personnelNumber?: string;
  surname: string;
  name: string;
  patronymic?: string;
  resident?: boolean | string;
  cardNumber?: string;
  paymentSystemName?: string;
  accNumber?: string;
  /** The account for the last wages after a dismissal. */
  dismissAccNumber?: string;
  status?: string;
  statusCaption?: string;
  hiringDate?: string;
  terminationDate?: string;
}

/**
 * The one status value that marks a dismissal; with any other, or with none, IsFired is false.
 */
const fired = 'inactive';

/** An employee in the salary project. */
export class SalaryProjectEmployeeModel {
  Id: string;
  PersonnelNumber: string;
  Surname: string;
  Name: string;
  PatronymicName: string;
  IsFired: boolean;
  IsResident: boolean;
  CardNumber: string;
  PaymentSystemName: string;
  AccNumber: string;
  DismissAccNumber: string;
  Status?: string;
  StatusCaption: string;
  HiringDate?: Date;
  TerminationDate?: Date;

  constructor(dto: SalaryEmployeeDto) {
    this.Id = String(dto.id);
    this.PersonnelNumber = dto.personnelNumber ?? '';
    this.Surname = dto.surname;
    this.Name = dto.name;
    this.PatronymicName = dto.patronymic ?? '';
    this.IsFired = dto.status === fired;
    this.IsResident = isSet(dto.resident);
    this.CardNumber = dto.cardNumber ?? '';
    this.PaymentSystemName = dto.paymentSystemName ?? '';
    this.AccNumber = dto.accNumber ?? '';
    this.DismissAccNumber = dto.dismissAccNumber ?? '';
    this.Status = dto.status;
    // The server's caption wins; the status picks a text only when the caption is missing or
    // empty. IsFired must already be set at this point. For example, status 'inactive' with an
    // empty caption gives 'Уволен'.
    this.StatusCaption = dto.statusCaption || (this.IsFired ? 'Уволен' : 'Работает');
    // A date that parseDate returns as null is stored as undefined, to fit the optional field.
    this.HiringDate = parseDate(dto.hiringDate) ?? undefined;
    this.TerminationDate = parseDate(dto.terminationDate) ?? undefined;
  }

  static prepareData(list?: SalaryEmployeeDto | SalaryEmployeeDto[] | null): SalaryProjectEmployeeModel[] {
    return assertArray<SalaryEmployeeDto>(list).map((dto) => new SalaryProjectEmployeeModel(dto));
  }

  get FullName(): string {
    return this.getFullName();
  }

  /**
   * Empty parts are dropped before joining, so an employee without a patronymic gets no trailing
   * space.
   */
  getFullName(): string {
    return [this.Surname, this.Name, this.PatronymicName].filter(Boolean).join(' ');
  }
}
