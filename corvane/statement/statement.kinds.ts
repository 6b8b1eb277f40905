import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { HistoryRegularStatementModel } from './regular/history-regular-statement.model';
import { ChangePurposeClaim } from './self-collection/change-purpose.claim';
import { SwiftStatementModel } from './swift-statement.model';

export const statementKinds: DocumentKind[] = [
  {
    type: DocumentTypes.scheduled_statement_request,
    title: 'Заявление на регулярную выписку',
    hasPrintForm: false,
    isClaim: true,
    create: () => new HistoryRegularStatementModel(),
    details: {
      view: () =>
        import('./regular/scheduled-statement-request.component').then(
          ({ ScheduledStatementRequestComponent }) => ScheduledStatementRequestComponent,
        ),
    },
  },
  {
    type: DocumentTypes.self_inkass_update_request,
    title: 'Изменение назначения платежа',
    isClaim: true,
    create: () => new ChangePurposeClaim(),
  },
  {
    type: DocumentTypes.swift_statement_request,
    title: 'Заявка на выписку SWIFT',
    isClaim: true,
    create: () => new SwiftStatementModel(),
  },
];
