/*
 * Checks how the update page counts progress, installs a package, refuses an unsigned one and ends
 * after a cancel. The page is built by hand with stubs for its services, without Angular's test
 * bed, so the tests call its lifecycle hook themselves and play the app's return through the
 * `resume` subject.
 */
import { Subject } from 'rxjs';

import { TransferAbortedError } from 'corvane/mobile-native/update/package-file.service';
import { UpdatePage } from './update.page';

/**
 * The stubs must keep the order of the page's constructor, as `as never` turns off the type checks
 * that would notice a swap. The zone's `run` calls its work at once.
 */
function open({ isSigned = true, done = Promise.resolve() } = {}) {
  const resume = new Subject<void>();
  const file = {
    download: vi.fn(() => ({ done, abort: vi.fn() })),
    isSigned: () => Promise.resolve(isSigned),
    install: vi.fn(() => Promise.resolve()),
    remove: vi.fn(() => Promise.resolve()),
  };
  const router = { navigateByUrl: vi.fn() };
  const modals = { showError: vi.fn() };
  const page = new UpdatePage(
    { appVersion: '1.0', source: 'https://bank.example/app.apk' } as never,
    { isMobile: () => true } as never,
    { resume } as never,
    router as never,
    { run: (work: () => void) => work() } as never,
    file as never,
    modals as never,
    { trackEvent: vi.fn() } as never,
  );
  return { file, modals, page, resume, router };
}

describe('UpdatePage', () => {
  // In the last row more bytes are loaded than announced: 90 of 80 MB would make 113 %, which is
  // capped at 100, while the loaded size still shows 90.
  it.each([
    [500_000, 80_000_000, [1, 1, 80]],
    [1_499_999, 80_000_000, [2, 1, 80]],
    [90_000_000, 80_000_000, [100, 90, 80]],
  ])('shows %i of %i bytes', (loaded, total, expected) => {
    const { page } = open();
    page.onProgress({ lengthComputable: false, loaded: 1, total: 0 });
    expect(page.percentage).toBeUndefined();
    page.onProgress({ lengthComputable: true, loaded, total });
    expect([page.percentage, page.loadedSizeMb, page.appSizeMb]).toEqual(expected);
  });

  it('installs a signed package and asks for the PIN afterwards', async () => {
    const { file, page, resume, router } = open();
    page.ngOnInit();
    // A return to the app before the installer has opened must not lead to the PIN page.
    resume.next();
    expect(router.navigateByUrl).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(file.install).toHaveBeenCalled());
    // The page marks the update as complete only after awaiting `install`, so a microtask has to
    // pass before the next resume.
    await Promise.resolve();
    resume.next();
    expect(router.navigateByUrl).toHaveBeenCalledWith('/pincode/login');
    expect(file.remove).not.toHaveBeenCalled();
  });

  it('never opens a package that the bank has not signed', async () => {
    const { file, modals, page, router } = open({ isSigned: false });
    page.ngOnInit();
    await vi.waitFor(() => expect(modals.showError).toHaveBeenCalled());
    expect(router.navigateByUrl).toHaveBeenCalledWith('/cabinet');
    expect(file.remove).toHaveBeenCalled();
    expect(file.install).not.toHaveBeenCalled();
  });

  it('does not report a cancelled download as a failure', async () => {
    const { file, modals, page, router } = open({ done: Promise.reject(new TransferAbortedError()) });
    page.ngOnInit();
    // Navigates at once; the rejected download reaches the page's catch block later, which removes
    // the file without a message.
    page.cancel();
    expect(router.navigateByUrl).toHaveBeenCalledWith('/cabinet');
    await vi.waitFor(() => expect(file.remove).toHaveBeenCalled());
    expect(modals.showError).not.toHaveBeenCalled();
  });
});
