import { expect } from '@playwright/test';

import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';

const expected = new WeakMap<Bank, string[]>();

/** The journey is about a document that the bank refuses after its signature, for this reason: nobody could have known before. */
export function expectRefusal(bank: Bank, reason: string): void {
  expected.set(bank, [...(expected.get(bank) ?? []), reason]);
}

/** A fixture of every journey: what the bank won't take has to be said before the user signs. */
export const lateRefusals = async ({ bank }: { bank: Bank }, use: () => Promise<void>): Promise<void> => {
  expected.delete(bank);
  await use();
  const texts = expected.get(bank) ?? [];
  const unforeseen = documentsOf(bank).lateRefusals.filter(({ reason }) => !texts.some((text) => reason.includes(text)));
  expect(unforeseen, 'signed, and then refused by the bank').toEqual([]);
};
