/*
 * Decides which actions an invoice or an act offers and carries them out. `getArchiveActions`
 * filters one ordered list, and the chosen code then goes to `handleArchiveDocumentsAction`. That
 * method prints through the invoice service, opens a dialog for mailing, asks before deleting, and
 * turns the remaining codes into a navigation to the invoice or act form.
 */
import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, exhaustMap, map, Observable, of, takeUntil } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { InvoiceModel } from 'corvane/invoices/invoice.model';
import { InvoiceService } from 'corvane/invoices/invoice.service';
import { FormTypes, InvoiceActionsType } from 'corvane/invoices/invoices.enum';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { pageAddresses } from '../page-addresses';
import { MailAddress, MailDocumentComponent } from './mail-document.component';

/**
 * `delete` is a reserved word and can't name a constant, hence `remove`.
 */
const { createAct, createInvoice, delete: remove, print, repeat, sendToEmail, update } = InvoiceActionsType;

export interface ArchiveAction {
  code: InvoiceActionsType;
  title: string;
}

const actions: ArchiveAction[] = [
  { code: print, title: 'Скачать' },
  { code: sendToEmail, title: 'Отправить на e-mail' },
  { code: update, title: 'Изменить' },
  { code: repeat, title: 'Повторить операцию' },
  { code: createInvoice, title: 'Создать счет' },
  { code: createAct, title: 'Создать акт' },
  { code: remove, title: 'Удалить' },
];
/** Actions that need the bank's permission for the document. */
const allowed: InvoiceActionsType[] = [sendToEmail, update, remove];

/** The actions for an invoice or an act. "Create" for its own type is left out, as "repeat" does the same. */
export function getArchiveActions({ Actions, isInvoice }: InvoiceModel): ArchiveAction[] {
  const same = isInvoice ? createInvoice : createAct;
  // Codes outside `allowed` are offered whatever `Actions` holds. An invoice with empty `Actions`
  // therefore gets three entries: print, repeat and create act.
  return actions.filter(({ code }) => code !== same && (!allowed.includes(code) || Actions.includes(code)));
}

/** Carries out these actions. */
@Injectable()
export class ArchiveDocumentsActionService {
  constructor(
    private readonly _invoices: InvoiceService,
    private readonly _router: Router,
    private readonly _contragents: ContragentService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _history: HistoryService,
    private readonly _modals: IModalService,
    private readonly _notices: CompanyNoticesService,
    private readonly _ending: DocumentEndingService,
  ) {}

  handleArchiveDocumentsAction(action: InvoiceActionsType, document: InvoiceModel): void {
    if (action === print) return this._invoices.print(document);
    if (action === sendToEmail) return this._mail(document);
    if (action === remove) return this._delete(document);
    // The two "create" codes name the target type themselves, the others keep the document's own.
    // For an invoice `createAct` gives the act form, while `repeat` gives the invoice form.
    const isInvoice = action === createInvoice || (action !== createAct && document.isInvoice);
    const form = [pageAddresses.invoices, isInvoice ? FormTypes.invoice : FormTypes.act];
    // An update needs just the id. The other codes share the `repeat` segment and also pass the
    // type of the source, which can differ from the form: an act made from an invoice carries the
    // invoice's `DocType`.
    if (action === update) void this._router.navigate([...form, update, document.Id]);
    else void this._router.navigate([...form, repeat, document.DocType as DocumentTypes, document.Id]);
  }

  private _mail(document: InvoiceModel): void {
    const container = this._modals.showModal(MailDocumentComponent);
    const { instance } = container.InnerComponent;
    // The dialog doesn't wait for the address. It is filled in when the lookup answers, and an
    // answer that comes after closing is dropped.
    this._findAddress(document)
      .pipe(takeUntil(container.onClose))
      .subscribe((email) => instance.initialize(email));
    instance.submit
      .pipe(
        takeUntil(container.onClose),
        exhaustMap(({ comment, email }: MailAddress) => {
          // `exhaustMap` ignores further submissions until the current request has completed, so a
          // repeated tap doesn't send the letter twice.
          instance.isSending = true;
          return this._documents.sendDocumentToEmails(document.Id, [email], comment);
        }),
      )
      .subscribe((isSent) => {
        instance.isSending = false;
        // A negative result leaves the dialog open, so the user can submit again.
        if (isSent) container.close();
      });
    void container.open();
  }

  /** The customer's e-mail address, if the company's directory has it. */
  private _findAddress({ CorrFullname, CorrInn }: InvoiceModel): Observable<string | undefined> {
    // If `CorrInn` is there, it alone decides, with no second try by name; otherwise `Name` must
    // equal the full name exactly. A failed lookup counts as no address and so doesn't disturb the
    // dialog.
    return this._contragents.getCorrespondentList().pipe(
      map((all) => all.find(({ Inn, Name }) => (CorrInn ? Inn === CorrInn : Name === CorrFullname))?.Email),
      catchError(() => of(undefined)),
    );
  }

  private _delete(document: InvoiceModel): void {
    const title = document.isInvoice ? 'Удалить счёт?' : 'Удалить акт?';
    const name = `№ ${document.DocNumber}, ${document.CorrFullname}`;
    // The name comes from document data, so it is escaped: a `<` in it must not be read as markup.
    this._modals.ask({ title, text: escapeHtml(name), yes: 'Удалить' }).subscribe((agrees) => {
      if (!agrees) return;
      const work = this._notices.follow();
      // Created before the request starts, so it belongs to the moment of the confirmation and not
      // to that of the answer, when the user may have moved on.
      const page = new OpenPage();
      this._history.deleteDocument(document.Id ?? '').subscribe({
        next: () => {
          work.tell(document.isInvoice ? 'Счёт удалён' : 'Акт удалён');
          // The deleted document's own page has nothing left to show.
          if (page.path.includes(`/documents/${document.DocType}/`)) this._ending.goOn(page, [pageAddresses.invoices, FormTypes.archive]);
        },
        error: (failure) => work.fail(failure),
      });
    });
  }
}
