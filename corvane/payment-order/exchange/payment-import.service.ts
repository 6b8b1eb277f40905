/*
 * Gives the base import what differs for ruble payments: the type and module of the documents, the
 * format that builds orders from the file, and the payee's account.
 */
import { Injectable } from '@angular/core';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderCurrOptions } from 'corvane/payment-order-curr/payment-order-curr.options';
import { OrderImportService } from './order-import.service';
import { rublePayments } from './ruble-payments';

/** Creates ruble payments from a file of an accounting program. */
@Injectable({ providedIn: 'root' })
export class PaymentImportService extends OrderImportService<DocumentPaymentOrderModel> {
  protected override readonly _type = DocumentTypes.doc_platpor;
  protected override readonly _module = DocumentModules.rozuvoz;
  protected override readonly _format = rublePayments;

  /**
   * The base class asks for these only when the file yields no ruble payments.
   */
  protected override get _otherSections(): string[] {
    return PaymentOrderCurrOptions.Instance.Exchange.sections;
  }

  /**
   * If the file's order has no account here, known payments are matched without comparing
   * accounts.
   */
  protected override _getPayeeAccount({ CorrDirection }: DocumentPaymentOrderModel): string | undefined {
    return CorrDirection.CorrAccNumber;
  }
}
