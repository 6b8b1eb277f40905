import type { Reporter, TestCase } from '@playwright/test/reporter';

/**
 * Lists at the very end the journeys that passed only at their second try. Once may be an accident; a journey that appears again has a
 * fault.
 */
export default class SecondTries implements Reporter {
  private readonly _names = new Set<string>();

  onTestEnd(test: TestCase): void {
    if (test.outcome() === 'flaky') this._names.add(test.titlePath().filter(Boolean).join(' › '));
  }

  onEnd(): void {
    if (this._names.size) console.log(`\n! Passed only at the second try:\n${[...this._names].map((name) => `  ${name}`).join('\n')}`);
  }
}
