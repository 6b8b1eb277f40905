/*
 * Checks which buttons a claim gets, and in what order, for combinations of type, status and
 * allowed actions. Each row is tried twice, with and without a form to open.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { getClaimButtons } from './claim-buttons';

describe('the buttons of a claim', () => {
  const { cash_order, enquiry_request, promo_request } = DocumentTypes;
  // Holds no repeat action, yet the cash rows expect that button: it depends on the type of claim
  // and the form, not on this list.
  const allowed = ['view', 'copy', 'print', 'request_cancel'];

  it.each([
    ['a claim at the bank', promo_request, 'in_progress', allowed, ['copy', 'print', 'request_cancel']],
    ['one that may not be copied', promo_request, 'in_progress', ['print'], ['print']],
    ['one without a printed form', enquiry_request, 'in_progress', allowed, ['copy', 'request_cancel']],
    ['cash being counted', cash_order, 'in_progress', allowed, ['repeat', 'print', 'request_cancel']],
    ['cash that was refused', cash_order, 'decline', allowed, ['repeat', 'print']],
    ['a new claim', promo_request, 'new', ['sign_on_client', 'sign_and_send', 'delete', 'update'], ['sign_and_send', 'update', 'delete']],
    ['a new claim of who may not send', promo_request, 'new', ['sign_on_client', 'delete'], ['sign_on_client', 'delete']],
    ['a signed one', promo_request, 'new', ['send', 'delete_sign', 'delete'], ['send', 'delete_sign', 'delete']],
  ])('are for %s', (_, DocType, status, Actions, expected) => {
    // A real status object is filled in, so members defined on its class exist as well.
    const Status = Object.assign(new DocumentStatusModel(), { Status: status as DocumentStatuses });
    const show = (hasForm: boolean) => getClaimButtons({ Actions, DocType, Status }, hasForm).map(({ Action }) => Action);
    expect(show(true)).toEqual(expected);
    // Without a form just the copy, repeat and update buttons may vanish; the others must keep
    // their order.
    expect(show(false)).toEqual(expected.filter((action) => !['copy', 'repeat', 'update'].includes(action)));
  });
});
