/*
 * Holds several types of card claims in one document class, together with the code tables they
 * use. The document type given to the constructor decides how the action codes are read:
 * _getAction turns them into a product action, and initTitle looks up the title for that action in
 * the list of claim types. fromDto copies the whole transfer object and works out the title again,
 * because the action is known only then. toDto writes the same fields back without checking which
 * of them suit the type.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from 'corvane/document/models/document-order.model';
import { blockReasonCodes } from '../enums/block-reason-title.enum';
import { CardSmsInformAction } from '../enums/card-sms-inform-action.enum';
import { ProductAction } from '../enums/product-action.enum';
import { CardChangeDto } from './card-claim.dto';
import { CorporateCardChangeClaimTypes, SmsInformProductAction } from './corporate-card-change-claim-types';

/**
 * The codes are strings and are compared strictly, so a number 0 would not count as a block.
 */
export const blockAction = { block: '0', unblock: '1' };
export const limitAction = { set: '1', restore: '2' };

export const lostReason = '1';
export const pinReason = '4';

/**
 * Codes that look like whole numbers are listed in ascending order by Object.keys, whatever order
 * they are written in here.
 */
export const reissueReasons: Record<string, string> = {
  [lostReason]: 'Кража/утеря',
  '2': 'Порча пластика',
  '3': 'Смена ФИО',
  [pinReason]: 'Смена/утрата PIN',
  '5': 'Окончание срока действия карты',
};

export const unblockReasons: Record<string, string> = {
  '1': 'Карта была утеряна и нашлась',
  '2': 'Картой временно не пользовались',
  '3': 'Карту заблокировали по ошибке',
};

/**
 * initTitle looks this up with the claim's blockAction, so a phone request carries its SMS action
 * in that field and not a code from the block table above.
 */
const smsActions: Record<string, SmsInformProductAction> = {
  [CardSmsInformAction.Enable]: SmsInformProductAction.Enable,
  [CardSmsInformAction.Change]: SmsInformProductAction.Change,
  [CardSmsInformAction.Disable]: SmsInformProductAction.Disable,
};

/** A claim to change an existing card. Each type of claim uses a few of the fields. */
export class DocumentCorporateCardChangeModel extends DocumentOrderModel {
  CorpAccId?: DocumentId;
  BlockAction?: string;
  BlockReason?: string;
  UnblockReason?: string;
  CloseDate?: string;
  LimitAction?: string;
  RemoveLimit?: boolean;
  /**
   * Kept by reference: fromDto stores the received value and toDto hands the same one out, so
   * changing it in place also changes the transfer object it came from.
   */
  Limits?: CardChangeDto['limits'];
  SmsPhone?: string;
  SmsWhoInform?: string;
  Reason?: string;
  IsNewPin?: boolean;
  IsNewDate?: boolean;
  OwnerEmbosName?: string;
  CompanyEmbosName?: string;
  TrustedSmsPhone?: string;

  constructor(docType: DocumentTypes) {
    super(docType);
    // Has to follow super, as initTitle reads DocType. The empty claim gives a first title: a
    // limit claim, for example, starts with the one looked up for SetLimitsCard.
    this.Title = this.initTitle({});
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.create, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const claim = dto as CardChangeDto;
    this.Title = this.initTitle(claim);
    this.CorpAccId = claim.corpAccId;
    this.BlockAction = claim.blockAction;
    this.BlockReason = claim.blockReason;
    this.UnblockReason = claim.unblockReason;
    this.CloseDate = claim.closeDate;
    this.LimitAction = claim.limitAction;
    this.RemoveLimit = isSet(claim.removeLimit);
    this.Limits = claim.limits;
    this.SmsPhone = claim.smsPhone;
    this.SmsWhoInform = claim.smsWhoInform;
    this.Reason = claim.reason;
    // A flag that was not sent stays undefined and so differs from one sent as false. RemoveLimit
    // above goes straight through isSet and makes no such difference.
    this.IsNewPin = flagOrNone(claim.isNewPin);
    this.IsNewDate = flagOrNone(claim.isNewDate);
    this.OwnerEmbosName = claim.ownerEmbosName;
    this.CompanyEmbosName = claim.companyEmbosName;
    this.TrustedSmsPhone = claim.trustedSmsPhone;
  }

  override toDto(noDocType = false): object {
    return {
      ...super.toDto(noDocType),
      corpAccId: this.CorpAccId,
      blockAction: this.BlockAction,
      blockReason: this.BlockReason,
      unblockReason: this.UnblockReason,
      closeDate: this.CloseDate,
      limitAction: this.LimitAction,
      removeLimit: this.RemoveLimit,
      limits: this.Limits,
      smsPhone: this.SmsPhone,
      smsWhoInform: this.SmsWhoInform,
      reason: this.Reason,
      isNewPin: this.IsNewPin,
      isNewDate: this.IsNewDate,
      ownerEmbosName: this.OwnerEmbosName,
      companyEmbosName: this.CompanyEmbosName,
      trustedSmsPhone: this.TrustedSmsPhone,
    } satisfies CardChangeDto;
  }

  /** The action, for types of claims that have several. */
  get ProductAction(): ProductAction | undefined {
    // Worked out from the current fields on each read, so it follows later changes to BlockAction
    // and LimitAction. Title does not: this class sets it only in the constructor and in fromDto.
    return this._getAction({ blockAction: this.BlockAction, limitAction: this.LimitAction });
  }

  /** The title depends on the action of the claim. */
  initTitle(claim: Pick<CardChangeDto, 'blockAction' | 'limitAction'>): string {
    // A phone request looks up its SMS action and falls back to the first entry of the list. The
    // other types look up their product action and fall back to the entry for their document type.
    // A fallback is used only when the lookup finds nothing.
    const entry =
      this.DocType === DocumentTypes.card_phone_request
        ? (findByAction(smsActions[claim.blockAction ?? '']) ?? CorporateCardChangeClaimTypes[0])
        : (findByAction(this._getAction(claim)) ?? CorporateCardChangeClaimTypes.find(({ doctype }) => doctype === this.DocType));
    return entry?.title ?? '';
  }

  parseBlockReason(code?: string): string {
    return blockReasonCodes[code ?? ''] ?? '';
  }

  /**
   * Code '4' gives 'Смена/утрата PIN'; a missing code or one outside the table, such as '9', gives
   * an empty string.
   */
  parseRecreateReason(code?: string): string {
    return reissueReasons[code ?? ''] ?? '';
  }

  private _getAction(claim: Pick<CardChangeDto, 'blockAction' | 'limitAction'>): ProductAction | undefined {
    switch (this.DocType) {
      case DocumentTypes.card_expense_limit:
        // Only '2' means restoring. With '1', an unknown code or none the claim counts as setting
        // limits.
        return claim.limitAction === limitAction.restore ? ProductAction.RestoreLimitsCard : ProductAction.SetLimitsCard;
      case DocumentTypes.card_block_request:
        // Only '0' means blocking, so a claim without a blockAction counts as unblocking.
        return claim.blockAction === blockAction.block ? ProductAction.BlockCard : ProductAction.UnblockCard;
      default:
        return undefined;
    }
  }
}

/**
 * The first entry with this action wins, so the order of the list matters if an action occurs
 * twice.
 */
function findByAction(action?: ProductAction | SmsInformProductAction) {
  return CorporateCardChangeClaimTypes.find(({ productAction }) => productAction === action);
}

function flagOrNone(flag?: boolean | string | null): boolean | undefined {
  return flag === undefined || flag === null ? undefined : isSet(flag);
}
