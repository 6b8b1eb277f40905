/*
 * Checks which claims appear in lists, from the server's record through its conversion to the
 * final decision.
 */
import { createDocumentFromDto } from 'corvane/document/create-document';
import { isToBeShown } from './document-lists';

describe('the list of claims', () => {
  // The same status can lead to both results: a new approved_credit is hidden with signStatus 0
  // but shown with 1. A checkId hides a cash_order only.
  it.each([
    [{ docType: 'approved_credit', status: 'new', signStatus: 0 }, false],
    [{ docType: 'approved_credit', status: 'new', signStatus: 1 }, true],
    [{ docType: 'extension_powers', status: 'new', signStatus: 2 }, false],
    [{ docType: 'change_email', status: 'authorization_code', signStatus: 2 }, false],
    [{ docType: 'extension_powers', status: 'send', signStatus: 2 }, true],
    [{ docType: 'cash_order', status: 'send' }, true],
    [{ docType: 'cash_order', status: 'send', checkId: '5' }, false],
    [{ docType: 'electronic_checkbook_order', status: 'send', checkId: '5' }, true],
  ])('has %j: %s', (record, isShown) => {
    expect(isToBeShown(createDocumentFromDto(record as never))).toBe(isShown);
  });
});
