/*
 * Builds the list from the record's status, accounts and type: a deleted counterparty gets no
 * actions, and the conditional ones come before update, add_account and delete.
 */
import { Injectable } from '@angular/core';

import { assertArray } from 'corvane/core/utils/array.utils';
import { ContragentActionTypes } from './contragent-action-types.enum';
import { availableTypesForEdit, ContragentTypes } from './contragent-types.enum';
import { ContragentDto } from './contragent.dto';

/** The actions in a counterparty's menus, in their order. */
@Injectable({ providedIn: 'root' })
export class ContragentAvailableActionsService {
  getAvailableActions({ status, accList, corrType }: ContragentDto): ContragentActionTypes[] {
    if (status === 'delete') return [];
    const { create_transfer, issue_invoice, update, add_account, delete: remove } = ContragentActionTypes;
    // A missing, zero or non-numeric corrType counts as UL: Number(undefined) is NaN, which is
    // falsy.
    const isCustomer = availableTypesForEdit.includes(Number(corrType) || ContragentTypes.UL);
    return [...(assertArray(accList).length ? [create_transfer] : []), ...(isCustomer ? [issue_invoice] : []), update, add_account, remove];
  }
}
