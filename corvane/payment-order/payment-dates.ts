/*
 * Decides by whole days, on the bank's calendar, whether a payment order has become too old to be
 * signed.
 */
import { inject } from '@angular/core';
import dayjs from 'dayjs';
import { map, Observable } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import type { Obstacle } from 'corvane/document/kinds/signing-terms';
import type { DocSettings } from 'corvane/document/models/doc-settings';
import type { DocumentPaymentOrderModel } from './document-payment-order.model';

/** The bank no longer accepts an order with this date. */
export function isOutdated(date?: Date, settings?: DocSettings): boolean {
  // With a limit of 10 days and today the 20th, the 10th is still accepted and the 9th is
  // outdated. A missing or zero limit means that no date is too old.
  return !!date && !!settings?.DocBeforeDays && dayjs(date).isBefore(dayjs(getBankToday()).subtract(settings.DocBeforeDays, 'day'), 'day');
}

/** The reason if the payment has waited for its signatures for too long. */
export function findOldDate({ clientId, DocDate, FuturePaymentDate }: DocumentPaymentOrderModel): Obstacle | Observable<Obstacle> {
  // The day itself already counts as reached.
  if (FuturePaymentDate && !dayjs(FuturePaymentDate).isAfter(getBankToday(), 'day'))
    return 'День, до которого отложен платёж, уже наступил';
  if (!DocDate || dayjs(DocDate).isSame(getBankToday(), 'day')) return undefined;
  // The settings are requested only for a date other than today's. inject needs an injection
  // context, so the function must be called within one.
  return inject(DocumentService)
    .getSettings(DocumentTypes.doc_platpor, clientId)
    .pipe(map((settings) => (isOutdated(DocDate, settings) ? 'Дата платежа устарела: банк его не примет' : undefined)));
}
