import { of } from 'rxjs';

import { loadAnew, newVersion } from './load-anew';

describe('loadAnew', () => {
  const missing = new TypeError('Importing a module script failed.');

  it('leaves a page alone that the user is just leaving, as the browser stops loading its files then', () => {
    const ask = vi.spyOn(newVersion, 'ask').mockReturnValue(of(false));
    vi.useFakeTimers({ now: Date.now() - 60_000 });
    dispatchEvent(new Event('beforeunload'));
    expect([loadAnew('/cabinet', missing), ask.mock.calls.length]).toEqual([true, 0]);

    vi.useRealTimers();
    expect([loadAnew('/cabinet', missing), ask.mock.calls.length]).toEqual([true, 1]);
  });
});
