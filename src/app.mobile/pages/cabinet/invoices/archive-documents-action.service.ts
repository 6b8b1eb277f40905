import { Injectable } from '@angular/core';
import { Router } from '@angular/router';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { InvoiceModel } from 'corvane/invoices/invoice.model';
import { InvoiceService } from 'corvane/invoices/invoice.service';
import { pageAddresses } from '../page-addresses';

export type ArchiveAction = 'repeat' | 'print' | 'invoice' | 'completed_works_act';

/** What can be done with an invoice or an act that has been written. */
@Injectable()
export class ArchiveDocumentsActionService {
  constructor(
    private readonly _invoices: InvoiceService,
    private readonly _router: Router,
  ) {}

  handleArchiveDocumentsAction(action: ArchiveAction, document: InvoiceModel): void {
    if (action === 'print') return this._invoices.print(document);
    const isInvoice = action === 'repeat' ? document.isInvoice : action === 'invoice';
    const form = isInvoice ? FormTypes.invoice : FormTypes.act;
    void this._router.navigate([pageAddresses.invoices, form, 'repeat', document.DocType as DocumentTypes, document.Id]);
  }
}
