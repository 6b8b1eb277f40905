import type { DocumentStatuses } from 'corvane/document/core/document-statuses';
import type { DocumentCsrModel } from './document-csr.model';

/** Whether a claim for a certificate stands at one of these points. */
export function hasStatus({ Status }: Pick<DocumentCsrModel, 'Status'>, ...statuses: `${DocumentStatuses}`[]): boolean {
  return statuses.some((status) => status === Status?.Status);
}
