import type { CreditModel } from 'corvane/products/core/models/credit.model';

/** What claims call a credit: its id, or the number of its contract. */
export function nameCredit({ CreditInformation, Id }: CreditModel): string[] {
  return [Id, CreditInformation?.ContractNum].flatMap((name) => (name ? String(name) : []));
}
