import { Page } from '@playwright/test';

type Answer = { value?: unknown; code?: string; data?: object };

interface Transfer {
  url: string;
  path: string;
  headers: Record<string, string>;
}

/** The methods of Android's plugins, named as in their Java classes. */
const plugins = {
  App: ['exitApp', 'getInfo', 'getState', 'getLaunchUrl', 'getAppLanguage', 'minimizeApp', 'toggleBackButtonHandler'],
  Filesystem: ['copy', 'getUri', 'mkdir', 'readFile', 'rmdir', 'stat', 'writeFile'],
  PushNotifications: ['checkPermissions', 'requestPermissions', 'register', 'unregister', 'createChannel'],
  SecureStorage: ['internalGetItem', 'internalSetItem', 'internalRemoveItem', 'internalGetPrefixedKeys', 'internalClearItemsWithPrefix'],
  BiometricAuthNative: ['checkBiometry', 'internalAuthenticate'],
  FileTransfer: ['downloadFile', 'uploadFile'],
  FileViewer: ['openDocumentFromLocalPath', 'openDocumentFromResources', 'openDocumentFromUrl'],
};

/** Simulates a phone around the page: the app finds its native plugins, and their data outlive the page as on a real phone. */
export class Phone {
  /** The secure store. */
  readonly store = new Map<string, string>();
  /** The paths of the files in the app's cache folder. */
  files: string[] = [];
  /** The paths of the files that the user has saved in the phone's documents. */
  readonly saved: string[] = [];
  hasRoom = true;
  /** The addresses of the files that have been shown to the user. */
  readonly shown: string[] = [];
  hasScreenLock = true;
  /** The result of the fingerprint sensor; undefined if the phone has none. */
  biometrics?: 'recognised' | 'userCancel';
  /** The phone's address for pushes. If undefined, the phone isn't registered for them. */
  pushToken?: string;

  private constructor(private readonly _page: Page) {}

  static async hold(page: Page): Promise<Phone> {
    const phone = new Phone(page);
    await page.exposeFunction('phonePlugin', (plugin: string, method: string, options: Record<string, string>) =>
      plugin === 'FileTransfer' ? phone._download(options as unknown as Transfer) : phone._answer(plugin, method, options),
    );
    await page.addInitScript((known) => {
      const call = (window as unknown as { phonePlugin(...args: unknown[]): Promise<Answer> }).phonePlugin;
      const listeners = new Map<string, { event: string; tell: (data: unknown) => void }>();
      /** A link is kept until the app listens for it. */
      let link: unknown;
      Object.assign(window, {
        tellPhoneEvent: (event: string, data: unknown = null) => {
          const heard = [...listeners.values()].filter((listener) => listener.event === event);
          heard.forEach((listener) => listener.tell(data));
          if (event === 'App.appUrlOpen' && !heard.length) link = data;
        },
        CapacitorCustomPlatform: { name: 'android' },
        Capacitor: {
          PluginHeaders: Object.entries(known).map(([name, methods]) => ({
            name,
            methods: [
              // All plugins have these two methods, which answer by a callback.
              { name: 'addListener' },
              { name: 'removeListener' },
              ...methods.map((method) => ({ name: method, rtype: 'promise' })),
            ],
          })),
          nativeCallback: (plugin: string, method: string, options: { eventName: string; callbackId?: string }, tell: () => void) => {
            if (method === 'removeListener') listeners.delete(options.callbackId ?? '');
            if (method !== 'addListener') return undefined;
            const id = `${plugin}-${Math.random()}`;
            const listener = { event: `${plugin}.${options.eventName}`, tell: tell as (data: unknown) => void };
            listeners.set(id, listener);
            if (listener.event === 'App.appUrlOpen' && link) {
              listener.tell(link);
              link = undefined;
            }
            return id;
          },
          nativePromise: async (plugin: string, method: string, options: object) => {
            const { value, code, data } = await call(plugin, method, options ?? {});
            if (code) throw Object.assign(new Error(code), { code, data });
            return value;
          },
        },
      });
    }, plugins);
    return phone;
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

  /** Opens a link from another app with this one. */
  openLink(url: string): Promise<void> {
    return this._tell('App.appUrlOpen', { url });
  }

  async enterPin(pin: string): Promise<void> {
    for (const digit of pin) await this._page.getByRole('button', { name: digit, exact: true }).click();
  }

  private _tell(event: string, data?: unknown): Promise<void> {
    return this._page.evaluate(
      ([name, told]) => (window as unknown as { tellPhoneEvent(name: unknown, data: unknown): void }).tellPhoneEvent(name, told),
      [event, data],
    );
  }

  private _answer(plugin: string, method: string, options: Record<string, string>): Answer {
    if (plugin === 'SecureStorage') return this._keep(method, options);
    if (plugin === 'PushNotifications') {
      if (method === 'register' && this.pushToken) void this._tell('PushNotifications.registration', { value: this.pushToken });
      return { value: { receive: 'granted' } };
    }
    if (plugin === 'BiometricAuthNative') return this._sense(method);
    if (plugin === 'FileViewer') this.shown.push(options['path']);
    if (method === 'copy') {
      this.saved.push(options['to']);
      return this.hasRoom ? { value: { uri: `file:///documents/${options['to']}` } } : { code: 'OS-PLUG-FILE-0013' };
    }
    if (method === 'getUri') return { value: { uri: `file:///cache/${options['path']}` } };
    if (method === 'rmdir') this.files = this.files.filter((path) => !path.startsWith(`${options['path']}/`));
    return {};
  }

  /** Downloads natively, outside the web view, but with its cookies. */
  private async _download({ url, path, headers }: Transfer): Promise<Answer> {
    const answer = await this._page.request.get(url, { headers });
    if (!answer.ok()) return { code: 'OS-PLUG-FLTR-0010', data: { httpStatus: answer.status(), body: await answer.text() } };
    this.files.push(path);
    return { value: { path } };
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

/** Shows a picture to the page's camera. Without a picture the user has refused access to the camera. */
export async function holdBeforeCamera(page: Page, picture?: string): Promise<void> {
  await page.addInitScript((source) => {
    const look = async () => {
      if (!source) throw new DOMException('Denied', 'NotAllowedError');
      const image = Object.assign(new Image(), { src: source });
      await image.decode();
      const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
      const draw = () => canvas.getContext('2d')?.drawImage(image, 140, 60, 360, 360);
      draw();
      setInterval(draw, 100);
      return canvas.captureStream();
    };
    Object.defineProperty(navigator.mediaDevices, 'getUserMedia', { value: look });
  }, picture);
}
