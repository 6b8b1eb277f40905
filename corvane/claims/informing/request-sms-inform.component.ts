/*
 * Turns a claim for notices into the rows of its detail view. `describe` formats the old and new
 * values as text first, and the inner `compare` decides from those texts whether a setting takes
 * one row, two or none. Comparing texts means that two values which read the same count as
 * unchanged.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { informPeriodTitles, periodTitles } from './inform-titles';
import { SmsInformActions } from './sms-inform-actions.enum';
import { describeKinds, SmsInformCreateOrderCorporateModel } from './sms-inform-create-order-corporate.model';

/**
 * `transform` is taken off the instance and called without `this`, so it has to stay independent
 * of the pipe's state.
 */
const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();

/** A claim for notices about an account. If it changes existing notices, the former settings are shown, too. */
@Component({
  selector: 'app-request-sms-inform',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class RequestSmsInformComponent extends ClaimView<SmsInformCreateOrderCorporateModel> {
  protected describe(claim: SmsInformCreateOrderCorporateModel): DetailRow[] {
    const { AccId, Action, NewContact, NewInformType, NewOperationType, NewPeriod, OldContact, OldInformType, OldOperationType } = claim;
    // Without a new value there is no row. For a change from DAY to HOUR it returns the title with
    // "1 раз в день", then "Изменить на" with "Каждый час"; for equal values, or an action other
    // than Change, just the new value.
    const compare = (title: string, before?: string, after?: string): DetailRow[] => {
      if (!after) return [];
      if (Action !== SmsInformActions.Change || !before || before === after) return [[title, after]];
      return [
        [title, before],
        ['Изменить на', after],
      ];
    };
    return [
      ['Счет информирования', { accNumberById: AccId }],
      ...compare('Контакт', toContact(OldContact), toContact(NewContact)),
      ...compare(
        'Периодичность информирования',
        OldInformType && informPeriodTitles[OldInformType],
        NewInformType && informPeriodTitles[NewInformType],
      ),
      ...compare('Вид информирования', describeKinds(OldOperationType), describeKinds(NewOperationType)),
      ['Период взимания комиссии', NewPeriod && periodTitles[NewPeriod]],
    ];
  }
}

/** A phone, or an e-mail address. */
function toContact(contact = ''): string {
  // Digits alone mean a phone. An address or the empty default is returned as it is, and `compare`
  // treats the empty text as no value.
  return /^\d+$/.test(contact) ? formatPhoneNumber(contact) : contact;
}
