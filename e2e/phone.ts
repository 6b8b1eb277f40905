import { BrowserContext, expect, Locator, Page, test } from '@playwright/test';

import { Bank } from '../bank/frame/bank';
import { allowForPhone, allowHosts } from '../tools/security-policy';
import { HttpCall, readAnswer, Received, writeRequest } from './phone/http-plugin';
import { PhoneKind, plugins, traits } from './phone/phone-kind';
import { PhoneFiles } from './phone/phone-files';
import { Answer, putPhoneAround } from './phone/put-phone-around';

interface Transfer {
  url: string;
  path: string;
  headers: Record<string, string>;
}

const phones = new WeakMap<Page, Phone>();

/**
 * Simulates a phone around the page: the app finds its native plugins, which do with its calls what their native sources do, and their data
 * outlive the page as on a real phone. The bank has another origin than the page, and is reached through the plugins.
 */
export class Phone {
  /** The secure store. */
  readonly store = new Map<string, string>();
  readonly files = new PhoneFiles();
  /** The addresses of the files that have been shown to the user. */
  readonly shown: string[] = [];
  /** What has been handed to other apps by the share sheet. */
  readonly shared: { text?: string; url?: string; files?: string[] }[] = [];
  /** The pages opened outside the app or over it, the newest last. */
  readonly opened: { url: string; options?: object }[] = [];
  /** The colour of the status bar's signs: `LIGHT` are dark ones for a light page. */
  statusBar = 'DEFAULT';
  /** The phone covers the app's window when its user leaves it. */
  coversWindow = false;
  hasScreenLock = true;
  /** The result of the fingerprint sensor; undefined if the phone has none. */
  biometrics?: 'recognised' | 'userCancel';
  /** The phone's address for pushes. If undefined, the phone isn't registered for them. */
  pushToken?: string;

  /** What is answered without the journey's help. */
  private readonly _answered: Locator[] = [];
  private _window?: Page;
  private _wantedPage = '';
  private readonly _id = crypto.randomUUID();

  private constructor(
    private readonly _page: Page,
    readonly kind: PhoneKind,
  ) {}

  /**
   * Puts a phone around the page. If it has one already, the journey now enters the PIN itself. A journey that names the kind that it needs
   * is left out when the whole run is for the other one.
   */
  static async hold(page: Page, needed?: PhoneKind): Promise<Phone> {
    const held = phones.get(page);
    if (held) {
      test.skip(!!needed && needed !== held.kind, `needs a phone with ${needed}`);
      for (const question of held._answered.splice(0)) await page.removeLocatorHandler(question);
      return held;
    }
    const kind = needed ?? 'android';
    const phone = new Phone(page, kind);
    phones.set(page, phone);
    await page.exposeFunction('phonePlugin', async (plugin: string, method: string, options: never) =>
      phone._answer(plugin, method, options),
    );
    const canServe = await servePackage(page);
    await page.addInitScript(putPhoneAround, { kind, plugins, traits: traits[kind], isBankApart: canServe });
    return phone;
  }

  /** From its next start on, the app is one that was built without these plugins. */
  async leaveOut(...names: string[]): Promise<void> {
    await this._page.addInitScript((left) => {
      const bridge = (window as unknown as { Capacitor: { PluginHeaders: { name: string }[] } }).Capacitor;
      bridge.PluginHeaders = bridge.PluginHeaders.filter(({ name }) => !left.includes(name));
    }, names);
  }

  /** Sets and enters the PIN whenever the app asks for it, for journeys that were written for a browser. */
  async enterPinByItself(bank: Bank, pin: string): Promise<void> {
    const answer = async (question: Locator, act: () => Promise<void>) => {
      this._answered.push(question);
      await this._page.addLocatorHandler(question, act);
    };
    await answer(this._page.getByText('Придумайте код доступа'), async () => {
      await this.enterPin(pin);
      await this._page.getByText('Повторите код').waitFor();
      await this.enterPin(pin);
      const dialog = this._page.getByRole('dialog').filter({ hasText: 'Подтвердите этот телефон' });
      await dialog.getByRole('textbox').waitFor();
      await dialog.getByRole('textbox').fill(bank.messages.shift()?.code ?? '');
      await dialog.getByRole('button', { name: 'Подтвердить' }).click();
    });
    await answer(this._page.getByRole('heading', { name: 'Введите код доступа', level: 1 }), () => this.enterPin(pin));
  }

  /** Leaves the app for a while. The phone stops the app's timers meanwhile, so only the clock moves on. */
  async leaveFor(milliseconds: number): Promise<void> {
    await this.pause();
    const now = await this._page.evaluate(() => Date.now());
    await this._page.clock.setSystemTime(now + milliseconds);
    await this.resume();
  }

  pause(): Promise<void> {
    return this._tell('App.pause');
  }

  resume(): Promise<void> {
    return this._tell('App.resume');
  }

  /** The phone has ended the app in the background, and its user starts it anew. */
  async restart(): Promise<void> {
    await this._page.evaluate(() => sessionStorage.clear());
    await this._page.goto('/');
  }

  /** Opens a link from another app with this one. */
  openLink(url: string): Promise<void> {
    return this._tell('App.appUrlOpen', { url });
  }

  async enterPin(pin: string): Promise<void> {
    for (const digit of pin) await this._page.getByRole('button', { name: digit, exact: true }).click();
  }

  /** The window that the app opens over itself. It has its own cookies, and tells the app which pages have loaded. */
  async lookAtWindow(): Promise<Page> {
    await expect.poll(() => this._wantedPage).toBeTruthy();
    const context = await this._page.context().browser()!.newContext();
    this._window = await context.newPage();
    this._window.on('load', (page) => void this._tell('InAppBrowser.browserPageNavigationCompleted', { url: page.url() }));
    await this._window.goto(this._wantedPage);
    this._wantedPage = '';
    return this._window;
  }

  /** The user closes that window, or the app does. */
  async closeWindow(): Promise<Answer> {
    if (!this._window) return { code: 'OS-PLUG-IABP-0012' };
    const context = this._window.context();
    this._window = undefined;
    await context.close();
    await this._tell('InAppBrowser.browserClosed');
    return {};
  }

  private _tell(event: string, data?: unknown): Promise<void> {
    return this._page.evaluate(
      ([name, told]) => (window as unknown as { tellPhoneEvent(name: unknown, data: unknown): void }).tellPhoneEvent(name, told),
      [event, data],
    );
  }

  private _answer(plugin: string, method: string, options: Record<string, string>): Answer | Promise<Answer> {
    switch (plugin) {
      case 'CapacitorHttp':
        return this._send(method, options as never);
      case 'SecureStorage':
        return this._keep(method, options);
      case 'BiometricAuthNative':
        return this._sense(method);
      case 'Filesystem':
        return this.files.answer(method, options);
      case 'FileTransfer':
        return this._download(options as unknown as Transfer);
      case 'FileViewer':
        return this._show(options['path']);
      case 'Share':
        return this._share(method, options);
      case 'PushNotifications':
        if (method === 'register' && this.pushToken) void this._tell('PushNotifications.registration', { value: this.pushToken });
        return { value: { receive: 'granted' } };
      case 'Device':
        return { value: method === 'getId' ? { identifier: this._id } : this._describe() };
      case 'StatusBar':
        if (method === 'setStyle') this.statusBar = options['style'];
        return {};
      case 'PrivacyScreen':
        this.coversWindow = method === 'enable';
        return { value: { success: true } };
      case 'Contacts':
        return { value: { contact: { contactId: '1', name: { display: 'Пётр' }, phones: [{ number: '8 900 765-43-21' }] } } };
      case 'InAppBrowser':
        if (method === 'close') return this.closeWindow();
        this.opened.push(options as never);
        if (method === 'openInWebView') this._wantedPage = options['url'];
        return {};
      default:
        return {};
    }
  }

  /** The page itself carries the requests, so that a journey can hold them up or lose them. */
  private _send(step: string, { answer, ...call }: HttpCall & { answer?: Received }): Answer {
    return answer ? readAnswer(this.kind, call, answer) : { value: writeRequest(this.kind, call) };
  }

  private _describe(): object {
    const { manufacturer, model, osVersion } = traits[this.kind];
    return { platform: this.kind, operatingSystem: this.kind, manufacturer, model, osVersion, isVirtual: false };
  }

  /** Downloads natively, outside the web view, but with its cookies. */
  private async _download({ url, path, headers }: Transfer): Promise<Answer> {
    const { origin } = new URL(this._page.url());
    const { pathname, search } = new URL(url);
    const answer = await this._page.request.get(origin + pathname + search, { headers });
    if (!answer.ok()) return { code: 'OS-PLUG-FLTR-0010', data: { httpStatus: answer.status(), body: await answer.text() } };
    this.files.write(path, await answer.body());
    return { value: { path } };
  }

  private _show(path: string): Answer {
    if (!this.files.has(path)) return { code: 'OS-PLUG-FLVW-0001', message: 'File does not exist.' };
    this.shown.push(path);
    return {};
  }

  private _share(method: string, options: { text?: string; url?: string; files?: string[] }): Answer {
    if (method === 'canShare') return { value: { value: true } };
    if (options.files?.some((file) => !this.files.has(file))) return { message: 'Error sharing item' };
    this.shared.push(options);
    return { value: { activityType: '' } };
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

/** The page has the security policy of a phone's package. False if the browser's driver can't change answers. */
async function servePackage(page: Page): Promise<boolean> {
  const context: Partial<BrowserContext> = page.context();
  const isPage = ({ pathname }: URL) => !/^\/(bank|public|sandbox)\/|\.\w+$/.test(pathname);
  await context.route?.(isPage, async (route) => {
    if (!route.request().isNavigationRequest()) return route.fallback();
    const html = await (await route.fetch()).text();
    return route.fulfill({
      contentType: 'text/html',
      body: allowHosts(html, allowForPhone(new URL(route.request().url()).origin.replace('localhost', '127.0.0.1'))),
    });
  });
  // The browser wouldn't let such a page load anything from this machine.
  await context.route?.(
    ({ hostname }) => hostname === '127.0.0.1',
    async (route) => route.fulfill({ response: await route.fetch() }),
  );
  return Boolean(context.route);
}

/** Shows a picture to the page's camera. Without a picture the user has refused access to the camera, and may also do so at first. */
export async function holdBeforeCamera(page: Page, picture?: string, refusals = 0): Promise<void> {
  await page.addInitScript(
    ([source, refused]) => {
      let left = refused;
      const look = async () => {
        if (!source || left-- > 0) throw new DOMException('Denied', 'NotAllowedError');
        const image = Object.assign(new Image(), { src: source });
        await image.decode();
        const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
        const draw = () => canvas.getContext('2d')?.drawImage(image, 140, 60, 360, 360);
        draw();
        setInterval(draw, 100);
        return canvas.captureStream();
      };
      Object.defineProperty(navigator.mediaDevices, 'getUserMedia', { value: look });
    },
    [picture, refusals] as const,
  );
}
