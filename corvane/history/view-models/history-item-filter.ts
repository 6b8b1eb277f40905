/*
 * Decides whether an item of the history passes the user's filter and which tabs it belongs to.
 * The filter functions are independent of each other: each checks one criterion, lets the item
 * pass when that criterion is empty, and is combined with the others by the item itself. Tabs have
 * two entry points, one for showing items and one for counting them, which share the same basic
 * rules but treat special items differently.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { hasNamePart, removeInnCaption } from 'corvane/core/utils/company-name.utils';
import { CorrAccTypes } from 'corvane/document/core/corr-acc-types.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { HistoryDocumentsGroups } from 'corvane/history/options/history-documents-groups.enum';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { DealRates } from './deal-rates.enum';
import type { HistoryFilterModel } from './history-filter.model';
import type { HistoryItemViewModel } from './history-item.view-model';
import type { HistoryTab } from './history-tabs';

const { awaiting_payment, decline, deffered, in_progress, new: isNew, send } = DocumentStatuses;

/** Statuses of documents that the bank is working on. */
export const statusesInProgress: (DocumentStatuses | undefined)[] = [deffered, in_progress, send, awaiting_payment];

/**
 * Each rate covers both directions of an exchange, so choosing one finds purchases as well as
 * sales.
 */
const dealTypes: Record<DealRates, string[]> = {
  [DealRates.orderRate]: ['ToOrder', 'FromOrder'],
  [DealRates.bankRate]: ['ToBank', 'FromBank'],
  [DealRates.dealRate]: ['ToDiling', 'FromDiling'],
  [DealRates.fromOnline]: ['ToOnline', 'FromOnline'],
};

type Item = HistoryItemViewModel;

/** The limits may be in any order. Items without an amount always pass. */
export function filterAmount({ Amount }: Pick<Item, 'Amount'>, { AmountFrom, AmountTo }: HistoryFilterModel): boolean {
  // A limit of 0 counts as not set.
  const bounds = [AmountFrom, AmountTo].filter((bound): bound is number => Boolean(bound));
  if (!bounds.length || Amount === undefined) return true;
  // Outgoing amounts are negative, but the user enters limits without a sign. With limits of 500
  // and 100, an amount of -300 is compared as 300 and passes.
  const amount = Math.abs(Amount);
  if (AmountFrom && AmountTo) return amount >= Math.min(...bounds) && amount <= Math.max(...bounds);
  return AmountFrom ? amount >= AmountFrom : amount <= AmountTo!;
}

export function filterItemName(item: Item, search?: string): boolean {
  if (!search) return true;
  // The options choose which fields are searched. A field that is switched off gives a falsy
  // entry, which is skipped below; with all of them off, no item passes a search.
  const { contragentInn, contragentName, description, fullName, inn, title } =
    HistoryModuleOptions.Instance.historyFilterOptions.filterItemName;
  const texts = [
    contragentInn && item.ContragentInn,
    inn && item.Inn,
    fullName && item.FullName,
    contragentName && item.ContragentName,
    description && item.Description,
    title && (item.Title || item.Model?.Title),
  ];
  // The purpose may name the INN along with its caption.
  return texts.some((text) => text && (hasNamePart(text, search) || hasNamePart(text, removeInnCaption(search))));
}

export function filterItemDocType({ DocType, transactionGroupOptions }: Item, type?: string): boolean {
  // These groups aren't document types of their own, so comparing them with the item's type would
  // reject everything. They let each item through here.
  const isGroup = [HistoryDocumentsGroups.Payments, HistoryDocumentsGroups.SbpB2b].some((group) => group === String(type));
  return isGroup || !type || transactionGroupOptions?.isCurrencyExchange === true || DocType === type;
}

export function filterCorrAccType({ Model }: Item, kind?: ContragentTypes): boolean {
  // Statement lines without a document have no payee type to compare, so they pass.
  if (!kind || !Model) return true;
  const isBudget = kind === ContragentTypes.NALOG || kind === ContragentTypes.TAMOZH;
  // Taxes and customs both count as budget payees; any other kind is compared with `UL`. A
  // document without a payee type matches neither.
  return (Model.CorrDirection as { AccType?: CorrAccTypes } | undefined)?.AccType === (isBudget ? CorrAccTypes.BUDGET : CorrAccTypes.UL);
}

export function filterDealName({ DealType }: Item, rate?: DealRates): boolean {
  // Items that aren't exchanges have no deal type and pass with any rate.
  return !rate || !DealType || (dealTypes[rate]?.includes(DealType) ?? false);
}

export function filterStatusTypes({ SignStatus, Status }: Item, statuses?: string[]): boolean {
  if (!statuses?.length || (Status && statuses.includes(Status))) return true;
  // A new document matches either by its plain status or by one of the two finer names. Any
  // signature status other than signed, including unknown, counts as `new_not_signed`.
  const isSigned = SignStatus === DocumentSignStatuses.signed;
  return Status === isNew && statuses.includes(isSigned ? 'new_signed' : 'new_not_signed');
}

/** Whether the tab shows the item. Claims and exchanges of currency are shown in every tab. */
export function isInTab(item: Item, tab?: HistoryTab): boolean {
  const { ForApproval, Model, transactionGroupOptions } = item;
  // Documents waiting for approval are kept out of "all"; ordinary payments among them appear
  // under "docvisa" through the rules below.
  if (tab === 'all' || Model?.IsOrder || transactionGroupOptions?.isCurrencyExchange) return !ForApproval;
  return fitsTab(item, tab);
}

/** Whether the tab's number includes the item. */
export function isCountedInTab(item: Item, tab: HistoryTab): boolean {
  // Without an amount an item would be taken as 0 and thus as incoming. The list may show it
  // there, but the number leaves it out.
  return (tab !== 'incoming' || item.Amount !== undefined) && fitsTab(item, tab);
}

/**
 * The rules shared by showing and counting. The tabs may overlap: a declined outgoing payment fits
 * both "decline" and "outgoing".
 */
function fitsTab({ Amount = 0, ForApproval, ForSign, SignStatus, Status }: Item, tab?: HistoryTab): boolean {
  switch (tab) {
    case 'incoming':
      return Amount >= 0;
    case 'outgoing':
      // A payment that still waits for the user's signature belongs to "not_signed" instead,
      // although its amount is already negative.
      return Amount < 0 && !ForSign;
    case 'not_signed':
      return ForSign;
    case 'decline':
      return Status === decline;
    case 'to_send':
      // Signed but still new means that the document has yet to be sent.
      return Status === isNew && SignStatus === DocumentSignStatuses.signed;
    case 'in_progress':
      return statusesInProgress.includes(Status);
    case 'docvisa':
      return ForApproval;
    // Reached by "all" and by a missing tab, neither of which restricts the items.
    default:
      return true;
  }
}
