/*
 * Runs `filterActions` on documents of several types and compares the names of the actions that
 * are left. Two stubs stand for the bank's settings: which pages exist and which are hidden from
 * the company.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import type { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';
import { HistoryDetailsActionsService } from './history-details-actions.service';

const { doc_currsell, doc_platpor, regular_payment_on } = DocumentTypes;

// The optional last column is the beginning of the hidden addresses. With '/cabinet' only `print`,
// which needs no page, survives.
it.each([
  ['changed and copied in its form', doc_currsell, true, ['update', 'copy', 'create_template', 'create_regular', 'print']],
  ['not paid again when the bank hides payments from the company', doc_platpor, true, ['print'], '/cabinet'],
  ['neither when the bank has closed the section of its form', doc_currsell, false, ['create_template', 'print']],
  ['copied by the bank when it has no form at all', regular_payment_on, false, ['copy', 'create_template', 'print']],
])('a document is %s', async (_, DocType, hasPage, expected, hidden = 'nothing') => {
  // 'unknown' is missing from every expected list, because the service drops actions it has no
  // handling for.
  const Actions = ['update', 'copy', 'create_template', 'create_regular', 'print', 'unknown'].map((Action) => ({ Action }));
  const item = { Id: '7', Model: { DocType, Id: '7' }, Actions } as unknown as HistoryItemViewModel;
  const pages = {
    // The templates page exists in each case, so `create_template` can outlast `create_regular`.
    has: async (page) => hasPage || page === pageAddresses.templates,
  } as Partial<ExistingPagesService> as ExistingPagesService;
  const starts = { isHidden: async (page) => page.startsWith(hidden) } as Partial<PossibleStartsService> as PossibleStartsService;
  await new HistoryDetailsActionsService(pages, starts).filterActions(item);
  expect(item.Actions.map(({ Action }) => Action)).toEqual(expected);
});
