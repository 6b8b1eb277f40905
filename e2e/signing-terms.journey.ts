/*
 * Runs a comparison script in its own process and passes only if the JSON it prints has all three
 * lists of differences empty.
 */
import { execFileSync } from 'node:child_process';

import { expect, test } from './fixtures';

test('the app knows before the signature which documents the bank would refuse, also long after they were saved, and which claims already wait', () => {
  const findings = execFileSync('npx', ['tsx', 'e2e/compare-signing-rules.ts'], { encoding: 'utf8' });
  expect(JSON.parse(findings)).toEqual({ unforeseenCosts: [], missedClaims: [], missedTimes: [] });
});
