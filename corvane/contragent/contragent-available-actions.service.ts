import { Injectable } from '@angular/core';

import { assertArray } from 'corvane/core/utils/array.utils';
import { ContragentActionTypes } from './contragent-action-types.enum';
import { ContragentDto } from './contragent.dto';

/** What a counterparty's menus offer, in their order. */
@Injectable({ providedIn: 'root' })
export class ContragentAvailableActionsService {
  getAvailableActions({ status, accList }: ContragentDto): ContragentActionTypes[] {
    if (status === 'delete') return [];
    const { create_transfer, update, add_account, delete: remove } = ContragentActionTypes;
    return [...(assertArray(accList).length ? [create_transfer] : []), update, add_account, remove];
  }
}
