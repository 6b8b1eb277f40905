/*
 * Describes three kinds of statement claims as data, each entry tying a document type to a title,
 * a factory for its model and its signing terms. Where a signing subject reads fields, they belong
 * to the model that the same entry creates, so the two have to change together.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { about, aboutUntilDone, free, lasting, ownRows, pageRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { HistoryRegularStatementModel } from './regular/history-regular-statement.model';
import { ChangePurposeClaim } from './self-collection/change-purpose.claim';
import { SwiftStatementModel } from './swift-statement.model';

export const statementKinds: DocumentKind[] = [
  {
    type: DocumentTypes.scheduled_statement_request,
    title: 'Заявление на регулярную выписку',
    hasPrintForm: false,
    isClaim: true,
    // A function rather than an instance, so that each call gives a fresh model that no other
    // document shares.
    create: () => new HistoryRegularStatementModel(),
    signing: {
      cost: free,
      // An account may have several regular statements, sent to different people.
      obstacle: lasting,
      subject: aboutUntilDone(
        ({ AccId }: HistoryRegularStatementModel) => AccId,
        ({ Emails, RequestIdToChange }) => RequestIdToChange || Emails,
      ),
      rows: pageRows,
    },
    details: {
      // The dynamic import loads the component's code when view is called, not together with this
      // list of kinds.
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
    signing: { cost: free, obstacle: lasting, subject: about(({ LineId }: ChangePurposeClaim) => LineId), rows: ownRows },
  },
  {
    type: DocumentTypes.swift_statement_request,
    title: 'Заявка на выписку SWIFT',
    isClaim: true,
    create: () => new SwiftStatementModel(),
    signing: { cost: free, obstacle: lasting, subject: repeatable, rows: ownRows },
  },
];
