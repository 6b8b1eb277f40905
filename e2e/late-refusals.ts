import { expect } from '@playwright/test';

import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';

const expected = new WeakMap<Bank, string[]>();

/** Allows the bank to refuse a signed document for this reason, in a journey where the app couldn't know it before the signature. */
export function expectRefusal(bank: Bank, reason: string): void {
  expected.set(bank, [...(expected.get(bank) ?? []), reason]);
}

/** Lets a journey fail if the bank refuses a signed document: the app must tell the user before the signature. */
export const lateRefusals = async ({ bank }: { bank: Bank }, use: () => Promise<void>): Promise<void> => {
  expected.delete(bank);
  await use();
  const texts = expected.get(bank) ?? [];
  const unforeseen = documentsOf(bank).lateRefusals.filter(({ reason }) => !texts.some((text) => reason.includes(text)));
  expect(unforeseen, 'signed, and then refused by the bank').toEqual([]);
};
