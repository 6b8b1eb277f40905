import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { HistoryDetailsActionsService } from './history-details-actions.service';

const { doc_currsell, regular_payment_on } = DocumentTypes;

it.each([
  ['changed and copied in its form', doc_currsell, true, ['update', 'copy', 'print']],
  ['neither when the bank has closed the section of its form', doc_currsell, false, ['print']],
  ['copied by the bank when it has no form at all', regular_payment_on, false, ['copy', 'print']],
])('a document is %s', async (_, DocType, hasPage, expected) => {
  const Actions = ['update', 'copy', 'print', 'unknown'].map((Action) => ({ Action }));
  const item = { Id: '7', Model: { DocType, Id: '7' }, Actions } as unknown as HistoryItemViewModel;
  const pages = { has: async () => hasPage } as Partial<ExistingPagesService> as ExistingPagesService;
  await new HistoryDetailsActionsService(pages).filterActions(item);
  expect(item.Actions.map(({ Action }) => Action)).toEqual(expected);
});
