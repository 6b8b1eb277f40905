/*
 * Checks helpers that work through the browser: copying a text, loading a script, and reading or
 * saving a file. The tests replace browser functions with their own or send the script element's
 * events themselves, then look at what the helper left behind.
 */
import { firstValueFrom } from 'rxjs';

import { copyToClipboard } from './clipboard.utils';
import { fileReadAsBase64, fileSaveData } from './file.utils';
import { loadScript } from './load-script';

describe('copyToClipboard', () => {
  afterEach(() => vi.restoreAllMocks());

  /** Imitates the browser's copy command, which lets the page fill the clipboard. */
  function browserCopies(): { text?: string } {
    const clipboard: { text?: string } = {};
    document.execCommand = () => {
      const event = Object.assign(new Event('copy', { cancelable: true }), {
        clipboardData: { setData: (_: string, text: string) => (clipboard.text = text) },
      });
      // The event is sent while the command runs, so a listener has to be in place before the
      // command is called.
      document.dispatchEvent(event);
      return true;
    };
    return clipboard;
  }

  it('fills the clipboard itself, without a selected text', () => {
    const clipboard = browserCopies();

    expect(copyToClipboard('40702')).toBe(true);
    expect(clipboard.text).toBe('40702');
  });

  it('does not touch the clipboard without a text, and says when a copy is refused', () => {
    document.execCommand = vi.fn(() => false);
    expect(copyToClipboard('')).toBe(false);
    // This must come before the next copy, which is refused by the same mock.
    expect(document.execCommand).not.toHaveBeenCalled();
    expect(copyToClipboard('40702')).toBe(false);
  });
});

describe('loadScript', () => {
  const element = () => document.head.querySelector('script[src="https://maps.test/api.js"]')!;

  afterEach(() => {
    vi.useRealTimers();
    element()?.remove();
  });

  it('yields once the script has loaded and takes its element away', async () => {
    // `firstValueFrom` subscribes at once, so the script element must be in the head by the next
    // line. It also rejects if the stream ends without a value.
    const loaded = firstValueFrom(loadScript('https://maps.test/api.js'));
    element().dispatchEvent(new Event('load'));
    await loaded;
    expect(element()).toBeNull();
  });

  it('fails when the script cannot load or takes too long', async () => {
    const refused = firstValueFrom(loadScript('https://maps.test/api.js'));
    element().dispatchEvent(new Event('error'));
    await expect(refused).rejects.toBeInstanceOf(Event);

    // The clock has to be replaced before the call, or the timeout would run in real time and the
    // jump of a second wouldn't reach it.
    vi.useFakeTimers();
    const late = firstValueFrom(loadScript('https://maps.test/api.js'));
    vi.advanceTimersByTime(1000);
    await expect(late).rejects.toThrow(/Timeout/);
  });
});

describe('files', () => {
  it('reads a file as a data URL and nothing for no file', async () => {
    expect(await fileReadAsBase64(new File(['Ok'], 'a.txt', { type: 'text/plain' }))).toBe('data:text/plain;base64,T2s=');
    expect(await fileReadAsBase64()).toBe('');
  });

  it('lets the browser save data and releases its address', async () => {
    vi.useFakeTimers();
    const saved: { name: string; blob?: Blob }[] = [];
    const addresses = new Map<string, Blob>();
    URL.createObjectURL = (blob: Blob) => (addresses.set('blob:1', blob), 'blob:1');
    URL.revokeObjectURL = (address) => addresses.delete(address);
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      // The blob is looked up at the moment of the click. Had its address been released by then,
      // `blob` would be undefined and the comparison below would fail.
      saved.push({ name: this.download, blob: addresses.get(this.href) });
    });

    fileSaveData('a;b', 'Отчёт.csv', 'text/csv');
    // Runs what was put off with a timer, so that a delayed release of the address has happened
    // before the checks.
    vi.runAllTimers();
    vi.useRealTimers();

    expect(saved).toEqual([{ name: 'Отчёт.csv', blob: expect.objectContaining({ type: 'text/csv', size: 3 }) }]);
    expect(addresses.size).toBe(0);
    expect(document.querySelector('a[download]')).toBeNull();
  });
});
