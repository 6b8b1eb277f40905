/*
 * Writes the values of an enquiry form into a document and changes nothing in the form. Each field
 * is assigned on every call, so filling the same document again leaves no old values. Fields that
 * the form empties when it hides them are simply copied, while turnovers, closed accounts and
 * agreements are checked against their flags here, because the form may still hold hidden values
 * for them.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';
import { DocumentEnquiryModel } from './data/models/document-enquiry.model';
import { agreementControls, EnquiryFields } from './enquiry-controls';

interface Choices extends EnquiryFields, Record<'IsForAllAccounts' | 'ShowAgreementTypes' | 'ShowClosedAccounts' | 'ShowTurns', boolean> {
  AmountFee?: string | number;
}

/** Copies the form's values into the document. Hidden fields are left empty. */
export function fillEnquiry(enquiry: DocumentEnquiryModel, form: Choices): void {
  const period = form.getFormValue('DateRange');
  const day = form.getFormValue('IssueDate') ?? undefined;
  const account = form.getFormValue('AccId');
  const documentDate = form.getFormValue('DocDate');
  // False when turnovers are hidden, so neither comparison below can succeed.
  const turns = form.ShowTurns && form.getFormValue('Turns');

  enquiry.RequestTypeCode = form.Type?.Code;
  enquiry.AccId = account?.Id;
  enquiry.AccNumber = account?.Number;
  enquiry.AllAcc = form.IsForAllAccounts;
  enquiry.ClosedAcc = form.ShowClosedAccounts && Boolean(form.getFormValue('AccountClosed'));
  // A single day is both the start and the end: 5 March gives 5 March twice. Otherwise the period
  // gives the two dates.
  enquiry.DateBegin = day ?? period?.From;
  enquiry.DateEnd = day ?? period?.To;
  enquiry.MonthTurn = turns === 'month';
  enquiry.QuarterTurn = turns === 'quarter';
  enquiry.ZeroTurn = form.ShowTurns && Boolean(form.getFormValue('ZeroTurn'));
  enquiry.RequestDocType = form.getFormValue('RequestType') ?? undefined;
  enquiry.RequestDocNumber = form.getFormValue('DocNumber') || undefined;
  enquiry.RequestDocDate = documentDate ? formatDateOnlyString(documentDate, false) : undefined;
  for (const name of agreementControls) enquiry[name] = form.ShowAgreementTypes && Boolean(form.getFormValue(name));

  enquiry.ResponseType = form.getFormValue('DeliveryType');
  enquiry.EnquiryNumber = form.getFormValue('EnquiryNumber') ?? 1;
  enquiry.ClientFio = form.getFormValue('ReceiverName') || undefined;
  enquiry.ClientPhone = form.getFormValue('ReceiverPhone') || undefined;
  const address = form.getFormValue('Address');
  // The address is either typed text or an object with a name. `typeof null` is also "object",
  // hence the optional access.
  enquiry.DeliveryAddress = (typeof address === 'object' ? address?.Name : address) || undefined;
  enquiry.AccBranchId = form.getFormValue('AccBranchId')?.Value;
  enquiry.AccountCommissionNumber = form.getFormValue('ComissionAccId')?.Number;
  enquiry.AmountFee = numberOrNone(form.AmountFee);
  enquiry.Comment = form.getFormValue('Comment') || undefined;
}
