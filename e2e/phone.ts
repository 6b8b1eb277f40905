import { Page } from '@playwright/test';

type Answer = { value?: unknown; code?: string };

const plugins = {
  SecureStorage: ['internalGetItem', 'internalSetItem', 'internalRemoveItem', 'internalGetPrefixedKeys', 'internalClearItemsWithPrefix'],
  BiometricAuthNative: ['checkBiometry', 'internalAuthenticate'],
};

/** A phone around the page: the app finds its native plugins, and what they keep outlives the page as on a real one. */
export class Phone {
  /** The secure store. */
  readonly store = new Map<string, string>();
  hasScreenLock = true;
  /** What the sensor says; nothing when the phone has none. */
  biometrics?: 'recognised' | 'userCancel';

  private constructor(private readonly _page: Page) {}

  static async hold(page: Page): Promise<Phone> {
    const phone = new Phone(page);
    await page.exposeFunction('phonePlugin', (plugin: string, method: string, options: Record<string, string>) =>
      plugin === 'SecureStorage' ? phone._keep(method, options) : phone._sense(method),
    );
    await page.addInitScript((known) => {
      const call = (window as unknown as { phonePlugin(...args: unknown[]): Promise<Answer> }).phonePlugin;
      Object.assign(window, {
        CapacitorCustomPlatform: { name: 'android' },
        Capacitor: {
          PluginHeaders: Object.entries(known).map(([name, methods]) => ({
            name,
            methods: methods.map((method) => ({ name: method, rtype: 'promise' })),
          })),
          nativePromise: async (plugin: string, method: string, options: object) => {
            const { value, code } = await call(plugin, method, options ?? {});
            if (code) throw Object.assign(new Error(code), { code });
            return value;
          },
        },
      });
    }, plugins);
    return phone;
  }

  /** The user turns to something else for a while. The phone stops the app's timers meanwhile, so only the clock tells. */
  async leaveFor(milliseconds: number): Promise<void> {
    await this._page.evaluate(() => document.dispatchEvent(new Event('pause')));
    const now = await this._page.evaluate(() => Date.now());
    await this._page.clock.setSystemTime(now + milliseconds);
    await this._page.evaluate(() => document.dispatchEvent(new Event('resume')));
  }

  async enterPin(pin: string): Promise<void> {
    for (const digit of pin) await this._page.getByRole('button', { name: digit, exact: true }).click();
  }

  private _keep(method: string, { prefixedKey: key, data, prefix }: Record<string, string>): Answer {
    const keys = [...this.store.keys()].filter((known) => known.startsWith(prefix));
    switch (method) {
      case 'internalGetItem':
        return { value: { data: this.store.get(key) ?? null } };
      case 'internalSetItem':
        this.store.set(key, data);
        return {};
      case 'internalRemoveItem':
        return { value: { success: this.store.delete(key) } };
      case 'internalGetPrefixedKeys':
        return { value: { keys } };
      default:
        keys.forEach((known) => this.store.delete(known));
        return {};
    }
  }

  private _sense(method: string): Answer {
    const code = this.biometrics ? '' : 'biometryNotAvailable';
    if (method === 'checkBiometry')
      return { value: { isAvailable: !code, biometryType: 3, code, reason: '', deviceIsSecure: this.hasScreenLock } };
    return this.biometrics === 'recognised' ? {} : { code: code || this.biometrics };
  }
}
