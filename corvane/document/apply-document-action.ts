import { defaultIfEmpty, map, Observable, of, tap } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentTypes } from './core/document-types.enum';
import { describeAwaitingOthers, DocumentOutcome } from './form/document-outcome';
import { getDocumentKind } from './kinds/document-kind';
import type { DocumentReference, ITemplateRouteResolver } from './i-template-route.resolver';

/** A document, with data that only a history's entry has. */
type Target = DocumentReference & { ShortName?: string; accCurrIso?: string };
type Act = (router: ITemplateRouteResolver, document: Target) => Observable<unknown> | void;

/** The bank fills in a payment from the statement line: back to the payer of incoming money, or again to the payee of outgoing money. */
const payFromLine: Act = (router, { accCurrIso, Id }) => router.toOppositeTransfer({ Id, Currency: accCurrIso });

const { payroll, salary_employee_card_req, salary_reg_dismissal, salary_reg_trans_money, salary_reg_trans_money_order } = DocumentTypes;
const salaryTypes = [payroll, salary_employee_card_req, salary_reg_dismissal, salary_reg_trans_money, salary_reg_trans_money_order];
const isOfSalaryProject = ({ DocType }: Target) => !!DocType && salaryTypes.includes(DocType);

const acts: Partial<Record<string, Act>> = {
  copy: (router, document) => router.copyDocument(document),
  create_opposite: payFromLine,
  create_regular: (router, document) => router.toCreateRegularPayment(document),
  create_template: (router, document) => router.createTemplate(document),
  create_template_without_doc: (router, document) => router.createTemplate(document),
  create_without_doc: payFromLine,
  repeat: (router, document) => router.copyDocument(document),
  delete: (router, { Id = '', ShortName }) => router.deleteDocument(Id, ShortName),
  delete_sign: (router, document) => router.deleteSignDocument(document),
  print: (router, { Id = '' }) => router.printDocument(Id),
  request_cancel: (router, document) =>
    isOfSalaryProject(document) ? router.cancelSalaryDocument(document) : router.cancelDocument(document),
  send: (router, document) => router.sendDocuments(document),
  // The printed form of a completed payment bears the bank's mark.
  show_receipt: (router, { Id = '' }) => router.printDocument(Id),
  sign_and_send: (router, document) =>
    router.signAndSend(document).pipe(
      tap((outcome) => tellSending(document, outcome)),
      map((outcome) => (outcome === 'cancelled' ? null : outcome)),
    ),
  sign_on_client: (router, document) => router.signDocument(document),
  update: (router, document) => router.toUpdateDocument(document),
};

/** The server's names of the actions for which a document may have a button. */
export const documentActs = Object.keys(acts);

/** Runs the action of a document's button. Yields true when the document may have changed. */
export function applyDocumentAction(router: ITemplateRouteResolver, document: DocumentReference, action: string): Observable<boolean> {
  const result = acts[action]?.(router, document);
  if (!result) return of(false);
  return result.pipe(
    map((value) => value !== null),
    defaultIfEmpty(false),
  );
}

/** Only reports success: the user has already been told about a refusal. */
export function tellSending({ DocType }: DocumentReference, outcome: DocumentOutcome): void {
  if (outcome === 'sent') NotificationsService.showSuccess('Документ подписан и отправлен в обработку.');
  if (outcome === 'signed') NotificationsService.showSuccess(describeAwaitingOthers(getDocumentKind(DocType)?.isClaim));
}
