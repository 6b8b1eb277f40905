/*
 * Routes the user to the pages that show, edit or pay from a template, and runs the dialogs that
 * create or delete templates and autopayment schedules. The methods that take a template id go
 * through _find, which reads the template anew and completes silently when there is nothing to
 * work with, so the steps after it can rely on a template. The navigating methods subscribe by
 * themselves and return nothing. Creating and deleting return the observable that runNow gives
 * back.
 */
import { Injectable } from '@angular/core';
import { catchError, EMPTY, filter, map, Observable, switchMap, take, takeUntil, tap } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { answerToTap } from 'corvane/core/application/back/answer-to-tap';
import { AlertTypes } from 'corvane/core/modals/alert-types';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { getPaymentForm } from 'corvane/payment-order/payment-forms';
import { TemplateModel } from 'corvane/template/template.model';
import { CreateTemplateModalComponent } from 'src/app.mobile/custom.module/template/create-template-modal.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { tellFailure } from './actions/document-dialog';
import { DocumentRouteResolver } from './document-route.resolver';
import { getRouteToDocument } from './get-route-to-document';

/** Adds the actions of templates, and new payments that start from existing ones. */
@Injectable()
export class TemplateRouteResolver extends DocumentRouteResolver {
  toPayment(templateId?: DocumentId): void {
    // The template has enough data to choose the form; the form then reads the payment itself.
    this._find(templateId).subscribe((template) =>
      this._navigation.open(getRouteToDocument(template.DocumentDetail ?? template, true, undefined, template.Id)),
    );
  }

  /**
   * The type of the template's document picks the page. Service documents open through their own
   * document route, card transfers through the b2c page with the type in the path, and the rest on
   * the details page: Id 15 gives /cabinet/template/details/15/edit.
   */
  toEdit(templateId?: DocumentId): void {
    this._find(templateId).subscribe((template) => {
      // A template without a DocType counts as unknown, so isCardTransfer gets a defined value.
      const { DocType = DocumentTypes.unknown, Id } = template;
      if (DocType === DocumentTypes.doc_service) this._navigation.open(getRouteToDocument(template.DocumentDetail, true));
      else if (isCardTransfer(DocType)) this._navigation.open(['/cabinet/template/create/b2c', String(Id), DocType], { template: 'edit' });
      else this._navigation.open(['/cabinet/template/details', String(Id), 'edit']);
    });
  }

  toDetail(templateId?: DocumentId): void {
    this._find(templateId).subscribe(({ Id }) => this._navigation.open(['/cabinet/template/details', String(Id)]));
  }

  /**
   * Shows the template form for the document and reports a successful save. The modal's life
   * bounds both subscriptions: takeUntil(container.onClose) ends them however the modal is closed,
   * so none outlives it.
   */
  createTemplate(document: DocumentReference): Observable<void> {
    const container = this._modals.showModal(CreateTemplateModalComponent);
    const { instance } = container.InnerComponent;
    // The form receives its document before the modal opens.
    instance.initialize(document);
    void container.open();
    const result = runNow(
      (instance.submit as Observable<TemplateModel>).pipe(
        take(1),
        tap(({ Info }) => {
          container.close();
          // The name is typed by the user and ends up in message markup, hence escapeHtml.
          NotificationsService.showSuccess(`${this._dialog.text('Шаблон')} «${escapeHtml(Info)}» ${this._dialog.text('сохранен')}`);
        }),
        map(() => undefined),
        takeUntil(container.onClose),
      ),
    );
    // Cancelling only closes the modal. The onClose that follows then completes the result, so the
    // caller sees completion without a value.
    instance.cancel.pipe(takeUntil(container.onClose)).subscribe(() => container.close());
    return result;
  }

  /**
   * A service document is scheduled in its own form, so it leaves by the same route as in toEdit.
   * Other types go to the autopay page with the template's Id.
   */
  createTemplatePlan(templateId?: DocumentId): void {
    this._find(templateId).subscribe(({ DocType, DocumentDetail, Id }) => {
      if (DocType === DocumentTypes.doc_service) this._navigation.open(getRouteToDocument(DocumentDetail, true));
      else this._navigation.open(['/cabinet/template/autopay/create', String(Id)]);
    });
  }

  /**
   * The template is read first because the question quotes its name. A refusal stops at
   * filter(Boolean), so no delete request is made and the result completes empty. The success
   * message needs a value from deleteTemplate, so a failed request never reaches it.
   */
  deleteTemplate(templateId?: DocumentId): Observable<void> {
    const deletion = this._find(templateId).pipe(
      switchMap(({ TemplateDescription }) =>
        this._dialog.modals.ask({
          title: 'Удаление шаблона',
          text: `Вы действительно хотите удалить шаблон "${escapeHtml(TemplateDescription.Name)}"?`,
          yes: 'Да, удалить',
          look: AlertTypes.Deletion,
        }),
      ),
      filter(Boolean),
      switchMap(() => this._templates.deleteTemplate(templateId!).pipe(tellFailure())),
      tap(() => NotificationsService.showSuccess('Шаблон удален.')),
    );
    return runNow(deletion);
  }

  /**
   * Follows the same steps as deleteTemplate, but removes only the schedule through
   * deleteRegularTemplate. The assertion on templateId holds because _find emits nothing for a
   * missing id.
   */
  deleteTemplatePlan(templateId?: DocumentId): Observable<void> {
    const deletion = this._find(templateId).pipe(
      switchMap(({ TemplateDescription }) =>
        this._dialog.modals.ask({
          title: 'Удаление графика автоплатежа',
          text: `Вы действительно хотите удалить график автоплатежа "${escapeHtml(TemplateDescription.Name)}"?`,
          yes: 'Да, удалить',
        }),
      ),
      filter(Boolean),
      switchMap(() => this._templates.deleteRegularTemplate(templateId!).pipe(tellFailure())),
      tap(() => {
        // Announces the change to the template list before the user reads the success message.
        this._templates.templateListChange();
        NotificationsService.showSuccess('График автоплатежа удален.');
      }),
    );
    return runNow(deletion);
  }

  /**
   * Starts from a document in the history, not a template, so it doesn't use _find. The document
   * is fetched first, and the page gets the id of what was found; a failed or empty answer leaves
   * the user where they are.
   */
  toCreateRegularPayment(document?: DocumentReference | null): void {
    if (!document) return;
    this._history
      .getDocument(document, true)
      .pipe(
        answerToTap,
        tellFailure(),
        catchError(() => EMPTY),
      )
      .subscribe((found) => found && this._navigation.open([pageAddresses.regularPayment], { id: found.Id }));
  }

  /** Opens the payment's form, which reads the scanned data itself. */
  createPaymentFromQr(payment?: { CorrType?: ContragentTypes } | null): void {
    // A missing payment, or a CorrType that has no form, leaves this empty and nothing opens.
    const form = payment && getPaymentForm(payment.CorrType);
    if (form) this._navigation.open([form], { fromQrCode: true });
  }

  /**
   * Works for rouble payments only, under either code. With 'USD', or with no currency, which
   * defaults to an empty string, the call does nothing.
   */
  toOppositeTransfer({ Currency = '', Id }: { Id?: DocumentId; Currency?: string }): void {
    if (['RUB', 'RUR'].includes(Currency)) this._navigation.open([pageAddresses.newPayment, 'opposite', String(Id)], { fromHistory: true });
  }

  /** Completes without a value if there is no such template. A failure is shown to the user. */
  private _find(id?: DocumentId): Observable<TemplateModel> {
    // Without an id no request is made, and callers simply get completion.
    if (!id) return EMPTY;
    // Another user of the company may have changed the template since the list was read.
    this._templates.forgetList();
    // The error is shown by tellFailure before catchError swallows it; in the reverse order there
    // would be nothing left to show. Subscribers therefore need no error handler. The one-element
    // array makes switchMap emit the template once.
    return this._templates.getById(id).pipe(
      answerToTap,
      tellFailure(),
      catchError(() => EMPTY),
      switchMap((template) => (template ? [template] : EMPTY)),
    );
  }
}
