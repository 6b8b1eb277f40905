/*
 * Carries a claim for notices between the form, the bank's DTO and the rows shown to a user. The
 * old and new settings are kept side by side, so a change can be sent and described with both.
 * `fromDto` parses the bank's texts and codes into typed values, `toDto` turns the kinds back into
 * codes, and `createDetailsTable` adds the former values when the action is a change.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import {
  InformChannel,
  parseInformType,
  parseOperationType,
  parsePeriodType,
  SmsInformOperType,
  SmsInformOperTypesCodeCorporate,
  SmsInformOperTypesCorporate,
  SmsInformPeriodsCorporate,
  SmsPeriodsCorporate,
} from 'corvane/products/accounts/enums/sms-informing';
import type { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { informPeriodTitles, periodTitles } from './inform-titles';
import { SmsInformActions } from './sms-inform-actions.enum';

/**
 * The claim as the bank exchanges it. All fields are plain strings and may be missing.
 */
export interface SmsInformClaimDto {
  accId?: string;
  commissionAccId?: string;
  action?: string;
  oldInformType?: string;
  newInformType?: string;
  /** Codes, joined by commas. */
  oldOperationType?: string;
  /**
   * For example, 1,4 stands for Income and Files.
   */
  newOperationType?: string;
  oldPeriod?: string;
  newPeriod?: string;
  oldContact?: string;
  newContact?: string;
  startDate?: string;
  endDate?: string;
  nextPayDate?: string;
  channel?: string;
}

const titles: Record<SmsInformActions, string> = {
  [SmsInformActions.On]: 'Заявка на подключение услуги "Информирование"',
  [SmsInformActions.Off]: 'Заявка на отключение услуги "Информирование"',
  [SmsInformActions.Change]: 'Заявка на изменение услуги "Информирование"',
};

/** A claim to start, change or end notices by SMS or e-mail about an account. */
export class SmsInformCreateOrderCorporateModel extends DocumentBaseModel {
  AccId?: string;
  /** The account that pays for the service. */
  ComissionAccID?: string;
  /**
   * Decides the title and whether the rows show former values. `fromDto` casts it without a check,
   * so an unknown text from the bank can end up here.
   */
  Action?: SmsInformActions;
  /** The existing settings, for a claim that changes them. */
  OldInformType?: SmsInformPeriodsCorporate;
  OldOperationType?: SmsInformOperType[];
  OldPeriod?: SmsPeriodsCorporate;
  /** A phone without its country code, or an e-mail address. */
  OldContact?: string;
  /**
   * Undefined when the chosen kinds of operations can't be sent at intervals.
   */
  NewInformType?: SmsInformPeriodsCorporate;
  NewOperationType?: SmsInformOperType[];
  NewPeriod?: SmsPeriodsCorporate;
  NewContact?: string;
  StartDate?: string;
  EndDate?: string;
  NextPayDate?: string;
  Channel?: InformChannel;
  /** Only set for existing notices, as claims from the bank just contain the account's id. */
  AccNumber?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.doc_sms_inform);
    // The common title for all three actions. It stays when the action is missing or unknown.
    this.Title = 'Заявление на подключение/изменение/отключение Информирования';
    this.offActions = [DocumentActions.create, DocumentActions.update, DocumentActions.cancel];
  }

  /** Creates a claim with the settings of existing notices. */
  static ofInforming(informing: AccountSmsInformCorporateModel): SmsInformCreateOrderCorporateModel {
    // Fills just the old settings. The action, the account's id and the new settings are left to
    // `updateModel`, which takes them from the form.
    const claim = new SmsInformCreateOrderCorporateModel();
    claim.AccNumber = informing.AccNumber;
    claim.Channel = informing.Channel;
    claim.OldContact = informing.Contact;
    claim.OldInformType = informing.InformType;
    claim.OldOperationType = informing.OperationType;
    claim.OldPeriod = informing.Period;
    return claim;
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const data = dto as SmsInformClaimDto;
    this.AccId = data.accId;
    this.ComissionAccID = data.commissionAccId;
    this.Action = data.action as SmsInformActions;
    // The parsers turn the bank's texts into the typed values that the titles and kinds are looked
    // up by.
    this.OldInformType = parseInformType(data.oldInformType);
    this.NewInformType = parseInformType(data.newInformType);
    this.OldOperationType = parseOperationType(data.oldOperationType);
    this.NewOperationType = parseOperationType(data.newOperationType);
    this.OldPeriod = parsePeriodType(data.oldPeriod);
    this.NewPeriod = parsePeriodType(data.newPeriod);
    this.OldContact = data.oldContact;
    this.NewContact = data.newContact;
    this.StartDate = data.startDate;
    this.EndDate = data.endDate;
    this.NextPayDate = data.nextPayDate;
    // Needs `Action`, so it has to come after that has been read.
    this.Title = this.getTitle();
    // Unlike the other fields, a missing channel doesn't overwrite the one already set.
    if (data.channel) this.Channel = data.channel as InformChannel;
  }

  /**
   * The start, end and next payment dates are read by `fromDto` but not listed here.
   */
  override toDto(noDocType = false): object {
    const claim: SmsInformClaimDto = {
      accId: this.AccId,
      commissionAccId: this.ComissionAccID,
      action: this.Action,
      oldInformType: this.OldInformType,
      newInformType: this.NewInformType,
      oldOperationType: toCodes(this.OldOperationType),
      newOperationType: toCodes(this.NewOperationType),
      oldPeriod: this.OldPeriod,
      newPeriod: this.NewPeriod,
      oldContact: this.OldContact,
      newContact: this.NewContact,
      channel: this.Channel,
    };
    // The claim's fields are spread last, so they win over base fields of the same name, even when
    // they are undefined.
    return { ...super.toDto(noDocType), ...claim };
  }

  getTitle(): string {
    // An action such as "other" has no entry in `titles`, so the current title is kept.
    return (this.Action && titles[this.Action]) || this.Title;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // The account row gets an id instead of a text. A contact of digits alone is marked as a
    // phone; an address or a missing contact gets no type of its own. Rows marked 'always' stay in
    // the table even when they have no value.
    return super.createDetailsTable([
      [this.Action === SmsInformActions.On ? 'Счет подключения информирования' : 'Счет информирования', { accNumberById: this.AccId }],
      new HistoryItemDetailRowViewModel({
        title: 'Контакт',
        body: this.NewContact,
        type: /^\d+$/.test(this.NewContact ?? '') ? HistoryItemDetailTypes.Phone : undefined,
      }),
      ['Периодичность информирования', this.NewInformType && informPeriodTitles[this.NewInformType], 'always'],
      ['Вид информирования', describeKinds(this.NewOperationType), 'always'],
      ['Период взимания комиссии', this.NewPeriod && periodTitles[this.NewPeriod], 'always'],
      ...(this.Action === SmsInformActions.Change ? this._describeFormer() : []),
    ]);
  }

  /** The former values of the settings that the claim changes. */
  private _describeFormer(): DetailRow[] {
    // Each entry holds a title, the former text and the new text. The new text is there just for
    // the comparison.
    const former = [
      ['Прежний контакт', this.OldContact, this.NewContact],
      ['Прежняя периодичность', this.OldInformType && informPeriodTitles[this.OldInformType], informPeriodTitles[this.NewInformType!]],
      ['Прежний вид информирования', describeKinds(this.OldOperationType), describeKinds(this.NewOperationType)],
    ];
    // Keeps what differs. A contact that goes from 1 to 2 gives a row with 1, while equal kinds
    // give none. A setting that is missing on both sides is undefined twice and drops out as well.
    return former.filter(([, before, after]) => before !== after).map(([title = '', before]) => [title, before]);
  }
}

/**
 * Income and Files become 1,4. An empty list gives an empty string, but a missing list stays
 * undefined, so "no kinds" and "not given" remain distinct.
 */
function toCodes(kinds?: SmsInformOperType[]): string | undefined {
  return kinds?.map((kind) => SmsInformOperTypesCodeCorporate[kind]).join(',');
}

/**
 * Income and Arrest become "Зачисления; Аресты и приостановления". A missing list reads like an
 * empty one and gives an empty string.
 */
export function describeKinds(kinds: SmsInformOperType[] = []): string {
  return kinds.map((kind) => SmsInformOperTypesCorporate[kind]).join('; ');
}
