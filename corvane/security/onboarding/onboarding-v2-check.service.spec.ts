/*
 * Checks the first-log-in decision with a faked clock and a cleared local storage for each case.
 * Every test records log-ins through `beforeAdditionalAuth`, then asks for the answer with the
 * bank's time.
 */
import { OnboardingV2CheckService } from './onboarding-v2-check.service';

describe('OnboardingV2CheckService', () => {
  const firstLogon = new Date('2026-03-01T10:00:00.000Z');
  const at = (seconds: number) => vi.setSystemTime(firstLogon.getTime() + seconds * 1000);
  let service: OnboardingV2CheckService;

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    service = new OnboardingV2CheckService();
  });

  afterEach(() => vi.useRealTimers());

  // There is no lower limit, so -5 passes. Fractions are cut off before the comparison: 89.9
  // becomes 89, which is below 90, while 90 is not.
  it.each([
    [-5, true],
    [89.9, true],
    [90, false],
  ])('a log-in %s seconds after the recorded first one counts as the first: %s', (seconds, expected) => {
    at(seconds);
    service.beforeAdditionalAuth(7);
    expect(service.isNeedNavigationalOnboarding(firstLogon)).toBe(expected);
  });

  it('keeps the first time and answers only once', () => {
    service.beforeAdditionalAuth('other');
    at(10);
    service.beforeAdditionalAuth(7);
    at(500);
    service.beforeAdditionalAuth(7);
    // The record from second 10 outlives the log-in at second 500, and 10 is below 90.
    expect(service.isNeedNavigationalOnboarding(firstLogon)).toBe(true);
    const stored = localStorage.getItem('onboarding-login')!;
    // Only the answered user's record is removed; the other user's stays, under a hash instead of
    // the id.
    expect(Object.keys(JSON.parse(stored))).toHaveLength(1);
    expect(stored).not.toContain('other');

    service.beforeAdditionalAuth(7);
    expect(service.isNeedNavigationalOnboarding(firstLogon)).toBe(false);
  });

  it('has no answer without a log-in', () => {
    expect(service.isNeedNavigationalOnboarding(firstLogon)).toBeUndefined();
  });
});
