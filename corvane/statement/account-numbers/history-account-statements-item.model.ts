import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode } from './account-number-history-print-mode';

/** The state of a statement that was ordered from the bank. */
export enum RequestedStatementStatus {
  InProgress = 'in_progress',
  Ready = 'ready',
  Failed = 'failed',
}

/** A statement by account numbers, both as an order and as an item of the list of ordered ones. */
export interface AccountStatementDto {
  id?: string;
  clientId?: string;
  format: PrintTypes;
  unloadType: AccountNumberHistoryPrintMode;
  accIds: string | string[];
  accNumbers: string | string[];
  /** "YYYY-MM-DD" */
  dateBegin: string;
  dateEnd: string;
  turnoversPerDay: boolean;
  leftovers: boolean;
  zeroTurnovers: boolean;
  sendToEmail: string;
  email: string;
  corrInn?: string;
  corrName?: string;
  onlyIncomingOperation: boolean;
  onlyOutgoingOperation: boolean;
  /** From here on the fields are set by the bank. */
  status?: RequestedStatementStatus;
  createdAt?: string;
  vizir?: boolean | string;
}

export class HistoryAccountStatementsItemModel {
  Id?: string;
  Format = PrintTypes.Pdf;
  UnloadType = AccountNumberHistoryPrintMode.OnlyStmnt;
  AccNumbers: string[] = [];
  AccIds: string[] = [];
  DateBegin = '';
  DateEnd = '';
  PeriodDate = '';
  TurnoversPerDay = false;
  Leftovers = false;
  ZeroTurnovers = false;
  /** "0" when the user wants the file itself. */
  SendToEmail = '0';
  Email = '';
  /** The company that owns the accounts. */
  clientId?: string;
  /** The user only approves the documents of that company. */
  isVisired = false;
  CorrInn?: string;
  CorrName?: string;
  onlyIncomingOperation = false;
  onlyOutgoingOperation = false;
  Status?: RequestedStatementStatus;
  CreatedAt?: Date;

  static fromDto(dto: AccountStatementDto): HistoryAccountStatementsItemModel {
    const model = new HistoryAccountStatementsItemModel();
    model.Id = dto.id;
    model.Format = dto.format;
    model.UnloadType = dto.unloadType;
    model.AccNumbers = assertArray(dto.accNumbers);
    model.AccIds = assertArray(dto.accIds);
    model.DateBegin = dto.dateBegin;
    model.DateEnd = dto.dateEnd;
    model.PeriodDate = model.combinePeriodDate();
    model.TurnoversPerDay = dto.turnoversPerDay;
    model.Leftovers = dto.leftovers;
    model.ZeroTurnovers = dto.zeroTurnovers;
    model.Email = dto.email;
    model.clientId = dto.clientId;
    model.isVisired = isSet(dto.vizir);
    model.CorrInn = dto.corrInn;
    model.CorrName = dto.corrName;
    // Unless the bank says otherwise, the file is there.
    model.Status = findEnumValue(RequestedStatementStatus, dto.status) ?? RequestedStatementStatus.Ready;
    model.CreatedAt = readBankDate(dto.createdAt) ?? undefined;
    return model;
  }

  toDto(): AccountStatementDto {
    return {
      format: this.Format,
      unloadType: this.UnloadType,
      accIds: this.AccIds,
      accNumbers: this.AccNumbers,
      dateBegin: this.DateBegin,
      dateEnd: this.DateEnd,
      turnoversPerDay: this.TurnoversPerDay,
      leftovers: this.Leftovers,
      zeroTurnovers: this.ZeroTurnovers,
      sendToEmail: this.SendToEmail,
      email: this.Email,
      corrInn: this.CorrInn,
      corrName: this.CorrName,
      onlyIncomingOperation: this.onlyIncomingOperation,
      onlyOutgoingOperation: this.onlyOutgoingOperation,
    };
  }

  combinePeriodDate(): string {
    const days = [this.DateBegin, this.DateEnd].map((day) => formatDateTostring(readBankDate(day)));
    return [...new Set(days)].filter(Boolean).join(' - ');
  }
}
