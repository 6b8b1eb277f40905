/*
 * Checks that simultaneous callers share one script and that a failed attempt doesn't block the
 * next. The script is caught before it reaches the page, and the test fires its events itself.
 */
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { AtmModuleOptions } from '../options/atm-module.options';
import { YaMapLoaderService } from './ya-map-loader.service';

describe('YaMapLoaderService', () => {
  keepOptions(AtmModuleOptions.Instance);

  afterEach(() => {
    vi.restoreAllMocks();
    delete window.ymaps;
  });

  it('adds the script once for several callers, and again after a failure', async () => {
    AtmModuleOptions.setOptions({ basic: { YandexApiUrl: 'https://maps.example/api.js' } });
    const scripts: HTMLScriptElement[] = [];
    vi.spyOn(document.head, 'append').mockImplementation((script) => void scripts.push(script as HTMLScriptElement));
    const loader = new YaMapLoaderService();
    const [ready, failed] = [vi.fn(), vi.fn()];
    const ask = () => loader.load().subscribe({ next: ready, error: failed });

    ask();
    ask();
    expect(scripts).toHaveLength(1);
    scripts[0].onerror?.(new Event('error'));
    // One failed script answers both waiting callers.
    expect(failed).toHaveBeenCalledTimes(2);

    ask();
    ask();
    // Has to exist before onload, since the loader then calls ready on it.
    window.ymaps = { ready: () => Promise.resolve() } as never;
    scripts[1].onload?.(new Event('load'));
    await vi.waitFor(() => expect(ready).toHaveBeenCalledTimes(2));
    ask();
    // The last call is answered without waiting: three answers in all, still from two scripts.
    expect([ready.mock.calls.length, scripts.length]).toEqual([3, 2]);
  });
});
