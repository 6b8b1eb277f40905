/*
 * Translates a regular statement between the server's format and the form, and serves both the
 * listed statements and the claims about them. fromDto reads the fields, derives the titles for
 * display and then reduces the actions to those offered here; toDto writes only the data of a
 * claim. The two directions differ: flags are read as "true" or "false" but written as "1" or "0",
 * so the output of toDto can't be read back with fromDto without losing its flags.
 */
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { AccountNumberHistoryPrintMode, printModeTitles } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import { HistoryRegularStatementPeriod, periodTitles, RegularStatementRequestType } from './regular-statement.enums';

/** A regular statement as the server lists it, or the claim for one. */
export interface RegularStatementDto extends DocumentBaseDto {
  accId?: string;
  accNumber?: string;
  /** "true" or "false". */
  turnoversPerDay?: string;
  leftovers?: string;
  zeroTurnovers?: string;
  generateWhenEmpty?: string;
  format?: PrintTypes;
  unloadType?: AccountNumberHistoryPrintMode;
  periodType?: HistoryRegularStatementPeriod;
  timeIntervalId?: string | number;
  timeInterval?: string;
  emails?: string;
  requestType?: RegularStatementRequestType;
  /** The id of the regular statement. In a claim about it the same id is `requestIdToChange`. */
  requestRef?: string;
  requestIdToChange?: string;
  openDate?: string;
  vizir?: string;
}

/** The data of a claim. Its flags are "1" or "0". */
export interface RegularStatementClaimDto extends Omit<RegularStatementDto, keyof DocumentBaseDto> {
  /**
   * Declared again because Omit removes the keys of DocumentBaseDto, and clientId is one of them.
   */
  clientId?: string;
  requestIdToChange?: string;
}

/**
 * There is no entry for connect, so a claim for a new statement keeps the general title from the
 * constructor.
 */
const titles: Partial<Record<RegularStatementRequestType, string>> = {
  [RegularStatementRequestType.change]: 'Заявление на изменение регулярной выписки',
  [RegularStatementRequestType.disconnect]: 'Заявление на отключение регулярной выписки',
};

/**
 * Actions outside this list, such as print, are dropped from the model even if the server allows
 * them.
 */
const keptActions = [DocumentActions.delete, DocumentActions.sign_and_send, DocumentActions.cancel];

/** A statement that the bank sends regularly by e-mail, or a claim that starts, changes or ends one. */
export class HistoryRegularStatementModel extends DocumentBaseModel {
  /** The company of the account, set only if the user just approves its documents. */
  ClientId?: string;
  AccId?: string;
  AccNumber?: string;
  TurnoversPerDay = false;
  Leftovers = false;
  ZeroTurnovers = false;
  GenerateWhenEmpty = false;
  Format?: PrintTypes;
  FormatTitle = '';
  UnloadType?: AccountNumberHistoryPrintMode;
  UnloadTypeTitle = '';
  PeriodType?: HistoryRegularStatementPeriod;
  PeriodTypeTitle = '';
  TimeIntervalId?: string | number;
  TimeInterval?: string;
  /** Joined by commas. */
  Emails?: string;
  EmailsTitle: string[] = [];
  RequestType?: RegularStatementRequestType;
  /** The id of the regular statement that a claim changes or ends. */
  RequestIdToChange?: string;
  MailingDateBegin?: string;
  IsVisired = false;
  /** The actions on a listed statement. */
  MainActions: HistoryItemActionViewModel[] = [];

  /**
   * The dto is read after super() has returned, because field initializers run at that point and
   * would reset whatever had been read before. The title is set ahead of fromDto, which falls back
   * to it.
   */
  constructor(dto?: RegularStatementDto | null) {
    super(DocumentModules.rozuvoz, DocumentTypes.scheduled_statement_request);
    this.Title = 'Заявление на регулярную выписку';
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: RegularStatementDto): void {
    super.fromDto(dto);
    this.RequestType = dto.requestType;
    this.Title = (dto.requestType && titles[dto.requestType]) ?? this.Title;
    // undefined is kept as it is, since String would turn it into the text 'undefined' and the
    // claim would then name a company.
    this.ClientId = dto.clientId === undefined ? undefined : String(dto.clientId);
    this.AccId = dto.accId;
    this.AccNumber = dto.accNumber;
    this.TurnoversPerDay = isOn(dto.turnoversPerDay);
    this.Leftovers = isOn(dto.leftovers);
    this.ZeroTurnovers = isOn(dto.zeroTurnovers);
    this.GenerateWhenEmpty = isOn(dto.generateWhenEmpty);
    this.Format = dto.format;
    // Only OneC has a title of its own; other formats are shown by their value, and a missing one
    // as an empty text.
    this.FormatTitle = dto.format === PrintTypes.OneC ? '1C (txt)' : (dto.format ?? '');
    this.UnloadType = dto.unloadType;
    // Reads this.UnloadType, so it has to follow the assignment above; the period title depends on
    // PeriodType in the same way.
    this.UnloadTypeTitle = this._getUnloadTypeTitle();
    this.PeriodType = dto.periodType;
    this.PeriodTypeTitle = this._getPeriodTypeTitle();
    this.TimeIntervalId = dto.timeIntervalId;
    this.TimeInterval = dto.timeInterval;
    this.Emails = dto.emails;
    // Split without trimming: if the server puts a space after the comma, the second address keeps
    // it in front.
    this.EmailsTitle = dto.emails?.split(',') ?? [];
    // A listed statement brings its id as requestRef, which wins over requestIdToChange. 'R5' read
    // here is what a later claim to change or end that statement sends.
    this.RequestIdToChange = dto.requestRef ?? dto.requestIdToChange;
    this.MailingDateBegin = dto.openDate;
    this.IsVisired = isOn(dto.vizir);
    this._createMainActions();
  }

  /**
   * Empty values are left out of the claim, but a flag that is off is still sent, because it is
   * the text '0' and not an empty value.
   */
  override toDto(): RegularStatementClaimDto {
    const flag = (isSet: boolean) => (isSet ? '1' : '0');
    return removeEmptyValues({
      accId: this.AccId,
      turnoversPerDay: flag(this.TurnoversPerDay),
      leftovers: flag(this.Leftovers),
      zeroTurnovers: flag(this.ZeroTurnovers),
      format: this.Format,
      unloadType: this.UnloadType,
      emails: this.Emails,
      generateWhenEmpty: flag(this.GenerateWhenEmpty),
      requestType: this.RequestType,
      periodType: this.PeriodType,
      timeIntervalId: this.TimeIntervalId,
      clientId: this.ClientId,
      requestIdToChange: this.RequestType === RegularStatementRequestType.connect ? undefined : this.RequestIdToChange,
    });
  }

  /** The names of the options that are switched on. */
  getRegularSatementRequestDetials(): string[] {
    return [
      this.Leftovers ? 'Остатки на начало/конец дня' : '',
      this.TurnoversPerDay ? 'Обороты за день' : '',
      this.ZeroTurnovers ? 'Нулевые обороты' : '',
    ].filter(Boolean);
  }

  /**
   * TurnoverWithBalance deliberately yields an empty title, as does a missing mode or one without
   * an entry in printModeTitles.
   */
  _getUnloadTypeTitle(): string {
    const { TurnoverWithBalance } = AccountNumberHistoryPrintMode;
    return this.UnloadType && this.UnloadType !== TurnoverWithBalance ? (printModeTitles[this.UnloadType] ?? '') : '';
  }

  _getPeriodTypeTitle(): string {
    return (this.PeriodType && periodTitles[this.PeriodType]) ?? '';
  }

  /**
   * Filters Actions, which must already be filled from the dto. With sign_and_send, print and
   * delete from the server, sign_and_send and delete remain; sign_on_client survives only where
   * sign_and_send is absent.
   */
  _createMainActions(): void {
    // Signing alone is only offered to users who can't sign and send in one step.
    const kept: string[] = this.Actions.includes(DocumentActions.sign_and_send)
      ? keptActions
      : [...keptActions, DocumentActions.sign_on_client];
    this.Actions = this.Actions.filter((action) => kept.includes(action));
    const { OrderActions } = HistoryModuleOptions.Instance.HistoryList;
    // These two don't depend on Actions: update is offered on a listed statement even if the
    // server didn't name it.
    this.MainActions = [DocumentActions.update, DocumentActions.delete].map(
      (action) => new HistoryItemActionViewModel(action, OrderActions[action]),
    );
  }
}

/**
 * Only the exact text 'true' switches an option on; undefined and '1' both count as off.
 */
function isOn(text?: string): boolean {
  return text === 'true';
}
