/*
 * Models the claims that connect an employee, disconnect one or extend an employee's powers. A
 * shared abstract class reads the name and the signing code from the DTO, and each subclass calls
 * it first and then reads its own fields. For sending, disconnection and extension build a small
 * body of their own, while connection keeps the inherited `toDto`. Each subclass hands its rows to
 * the base to build the details table.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

interface EmployeeDto {
  lastname?: string;
  firstname?: string;
  secondname?: string;
  typeSign?: string;
}

/** A claim about one of the company's employees. */
abstract class EmployeeOrderModel extends ServiceOrderModel {
  LastNameEmployee?: string;
  FirstNameEmployee?: string;
  SecondNameEmployee?: string;
  /** The server's code for the employee's right to sign. */
  TypeSign?: string;

  protected get _fullName(): string {
    // Missing parts are dropped before joining, so a claim without a second name gets no trailing
    // space. With no parts at all the result is an empty text.
    return [this.LastNameEmployee, this.FirstNameEmployee, this.SecondNameEmployee].filter(Boolean).join(' ');
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { firstname, lastname, secondname, typeSign } = dto as EmployeeDto;
    this.LastNameEmployee = lastname;
    this.FirstNameEmployee = firstname;
    this.SecondNameEmployee = secondname;
    this.TypeSign = typeSign;
  }
}

/** A claim to give an employee access to the company's accounts. */
export class ConnectionApplicationModel extends EmployeeOrderModel {
  /** Scans of the employee's passport. */
  Attaches: { filename?: string }[] = [];

  constructor() {
    super(DocumentTypes.connection_employee_ul, 'Заявление на подключение сотрудника');
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    // The details table maps over this list, so it has to be an array even when the DTO has no
    // attachments.
    this.Attaches = assertArray((dto as { attaches?: { filename?: string }[] }).attaches);
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // The role is passed as an object with the code to look up, not as text. Without a code the
    // value stays empty and no lookup is requested.
    return super.createDetailsTable([
      ['ФИО пользователя', this._fullName],
      ['Роль в системе', this.TypeSign && { mapTypesSignes: this.TypeSign }],
      ['Наименования приложенных файлов (скан/фото ДУЛ)', this.Attaches.map(({ filename }) => filename).join(', ')],
    ]);
  }
}

/** A claim to end an employee's access. */
export class DisconnectionApplicationModel extends EmployeeOrderModel {
  /**
   * `fromDto` doesn't fill this. The caller has to set it before `toDto`, or the body goes out
   * without `clientId`.
   */
  activeCompanyId?: string;
  ExtRefEmployee?: string;

  constructor() {
    super(DocumentTypes.disconnecting_employee_ul, 'Заявление на отключение сотрудника');
    this.offActions = [DocumentActions.create, DocumentActions.update];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    // The reference has a different key here than in `ExtendPowersModel`, so the two conversions
    // can't be shared as they are.
    this.ExtRefEmployee = (dto as { employeeToDisableExtRef?: string }).employeeToDisableExtRef;
  }

  override toDto(): object {
    // Doesn't call the base, so the body consists of these two keys at most, without the
    // document's common fields.
    return withoutEmpty({ clientId: this.activeCompanyId, employeeToDisableExtRef: this.ExtRefEmployee });
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([['ФИО пользователя', this._fullName]]);
  }
}

interface ExtendPowersDto {
  empExtensionPowerExtRef?: string;
  actsOnBasis?: string;
  datePowersEnd?: string;
}

/** A claim to extend the time for which an employee may act for the company. */
export class ExtendPowersModel extends EmployeeOrderModel {
  /**
   * As with disconnection, the caller sets this before sending, since `fromDto` leaves it alone.
   */
  activeCompanyId?: string;
  ExtRefEmployee?: string;
  ActsOnBasis?: string;
  /** In the server's format. */
  DatePowersEnd?: string;

  constructor() {
    super(DocumentTypes.extension_powers, 'Заявление на продление полномочий сотрудника');
    this.offActions = [DocumentActions.create, DocumentActions.update];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { actsOnBasis, datePowersEnd, empExtensionPowerExtRef } = dto as ExtendPowersDto;
    this.ExtRefEmployee = empExtensionPowerExtRef;
    this.ActsOnBasis = actsOnBasis;
    this.DatePowersEnd = datePowersEnd;
  }

  override toDto(): object {
    const { activeCompanyId: clientId, ActsOnBasis: actsOnBasis, DatePowersEnd: datePowersEnd, ExtRefEmployee } = this;
    // Replaces the inherited body too. The end date goes back exactly as it was read or set, with
    // no conversion.
    return withoutEmpty({ clientId, empExtensionPowerExtRef: ExtRefEmployee, datePowersEnd, actsOnBasis });
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Доверенное лицо', this._fullName],
      ['Роль в системе', this.TypeSign && { mapTypesSignes: this.TypeSign }],
      ['Дата окончания срока действия полномочий', this.DatePowersEnd],
    ]);
  }
}

function withoutEmpty(dto: Record<string, string | undefined>): object {
  // Drops undefined and empty texts alike: `{ clientId: '7', actsOnBasis: '' }` becomes `{
  // clientId: '7' }`. A field therefore can't be cleared by sending an empty text.
  return Object.fromEntries(Object.entries(dto).filter(([, value]) => value));
}
