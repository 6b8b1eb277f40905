/*
 * Checks that a missing file leads to the question about reloading only while the user stays on
 * the page.
 */
import { of } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { loadAnew, newVersion } from './load-anew';

describe('loadAnew', () => {
  const missing = new TypeError('Importing a module script failed.');

  it('leaves a page alone that the user is just leaving, as the browser stops loading its files then', () => {
    const ask = vi.spyOn(newVersion, 'ask').mockReturnValue(of(false));
    // The clock runs a minute behind, so the five seconds for leaving have been over for 55
    // seconds once real time returns. The refusal from ask keeps the page from reloading.
    vi.useFakeTimers({ now: Date.now() - 60_000 });
    dispatchEvent(new Event('beforeunload'));
    expect([loadAnew('/cabinet', missing), ask.mock.calls.length]).toEqual([true, 0]);
    // A tap on a phone number begins like that, too.
    expect(loadAnew('/cabinet', ErrorModel.create('Неверный пароль'))).toBe(false);

    vi.useRealTimers();
    expect([loadAnew('/cabinet', missing), ask.mock.calls.length]).toEqual([true, 1]);
  });
});
