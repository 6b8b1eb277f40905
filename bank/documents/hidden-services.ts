/*
 * Refuses with 403 a document whose type belongs to a service hidden in the company's menu. The
 * table links menu items to the document types they cover, and `refuseHidden` looks up the hidden
 * items in it. Hidden items without an entry there block nothing.
 */
import { ElectronicCheckbookActionType } from 'corvane/claims/electronic-checkbook/data/enums/electronic-checkbook-action-type.enum';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { PackageActions } from 'corvane/rko/claims/service-package-request.dto';
import type { MenuDto } from 'corvane/user/menu.service';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { refuse } from '../frame/feature';

const types = DocumentTypes;
const { CurrencyExchange, ElectronicCheckbook, Enquiry, NewCard, Payments, RkoPackages } = VisibilityDBOMenuItems;

/** The documents that a company can't make while its menu lacks the item. */
const documents: Partial<Record<VisibilityDBOMenuItems, DocumentTypes[]>> = {
  [Payments]: [
    types.doc_platpor,
    types.doc_platpor_curr,
    types.card_b2c_transfer,
    types.card_b2b_transfer,
    types.outgoing_sbp_transfers_b2b,
  ],
  [CurrencyExchange]: [types.doc_currbuy, types.doc_currsell, types.doc_platpor_conv],
  [NewCard]: [types.open_card_request, types.open_acc_card_request],
  [Enquiry]: [types.enquiry_request],
  [ElectronicCheckbook]: [types.electronic_checkbook_request, types.electronic_checkbook_order],
  [RkoPackages]: [types.service_package_request],
};

/**
 * Returns silently when the document is allowed. Without `body` neither exception for ending a
 * service can apply, so a call with only the type gets the stricter answer.
 */
export function refuseHidden(hidden: MenuDto['hidden'], type: DocumentTypes, body?: Record<string, unknown>): void {
  // A service that is no longer offered can still be ended.
  if (type === types.electronic_checkbook_request && body?.['actionType'] === ElectronicCheckbookActionType.DELETE) return;
  if (type === types.service_package_request && body?.['actionChoice'] === PackageActions.off) return;
  // One hidden item that covers the type is enough: with `CurrencyExchange` hidden, `doc_currsell`
  // is refused while `doc_platpor` passes.
  if (assertArray(hidden).some((item) => documents[item]?.includes(type))) refuse(403, 4034, 'Банк не предоставляет компании эту услугу');
}
