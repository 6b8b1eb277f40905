import type { PhoneKind, PhoneTraits } from './phone-kind';

export interface PhoneSetting {
  kind: PhoneKind;
  /** The methods of each plugin. */
  plugins: Record<string, string[]>;
  traits: PhoneTraits;
  /** The bank has another origin than the page. */
  isBankApart: boolean;
}

/** What a plugin answers: a value, or a `code` or a `message` when it fails. */
export interface Answer {
  value?: unknown;
  code?: string;
  message?: string;
  data?: object;
}

/** Runs in the page, before the app. */
export function putPhoneAround({ kind, plugins, traits, isBankApart }: PhoneSetting): void {
  const call = (window as unknown as { phonePlugin(...args: unknown[]): Promise<Answer> }).phonePlugin;
  const { fetch } = window;
  const listeners = new Map<string, { event: string; tell: (data: unknown) => void }>();
  /** A link is kept until the app listens for it. */
  let link: unknown;
  const serverAddress = isBankApart ? location.origin.replace('localhost', '127.0.0.1') : location.origin;

  let isLeft = false;
  addEventListener('beforeunload', () => (isLeft = true));

  const toBase64 = async (answer: Response) => {
    const bytes = new Uint8Array(await answer.arrayBuffer());
    let text = '';
    for (let start = 0; start < bytes.length; start += 0x8000) text += String.fromCharCode(...bytes.subarray(start, start + 0x8000));
    return btoa(text);
  };
  const send = async (method: string, options: { url: string }) => {
    const { url, body, ...request } = (await call('CapacitorHttp', method, options)).value as RequestInit & { url: string; body?: string };
    const bytes = body === undefined ? undefined : Uint8Array.from(atob(body), (letter) => letter.charCodeAt(0));
    const target = url.startsWith(serverAddress) ? url.slice(serverAddress.length) : url;
    const answer = await fetch(target, { ...request, body: bytes, cache: 'no-store', credentials: 'include' }).catch(() => undefined);
    // A page that is left hears of nothing any more.
    if (!answer) return isLeft ? new Promise<Answer>(() => undefined) : { code: 'ConnectException' };
    const received = { url, status: answer.status, headers: Object.fromEntries(answer.headers), body: await toBase64(answer) };
    return call('CapacitorHttp', method, { ...options, data: undefined, answer: received });
  };

  const tellPhoneEvent = (event: string, data: unknown = null) => {
    const heard = [...listeners.values()].filter((listener) => listener.event === event);
    heard.forEach((listener) => listener.tell(data));
    if (event === 'App.appUrlOpen' && !heard.length) link = data;
  };
  // With this event journeys simulate a push in a browser.
  addEventListener('push', (event) => {
    const { body } = (event as CustomEvent<{ body: string }>).detail;
    tellPhoneEvent('PushNotifications.pushNotificationReceived', { id: '1', body, data: {} });
  });

  // At a tap on a button or a link, an iPhone gives the focus to what stands around it, if that can have it, or to nothing.
  const leaveFocus = (event: MouseEvent) => {
    const control = (event.composedPath()[0] as Element).closest('a, button, input, textarea, [tabindex]');
    if (event.defaultPrevented || !control?.matches(':is(a, button, [type="checkbox"], [type="radio"]):not([tabindex])')) return;
    event.preventDefault();
    const around = control.parentElement?.closest<HTMLElement>('[tabindex]');
    if (around) around.focus({ preventScroll: true });
    else (document.activeElement as HTMLElement | null)?.blur();
  };
  if (kind === 'ios') addEventListener('mousedown', leaveFocus);

  Object.defineProperty(navigator, 'userAgent', { value: traits.userAgent });
  Object.defineProperty(navigator, 'platform', { value: traits.machine });
  Object.assign(window, kind === 'android' ? { androidBridge: {} } : { webkit: { messageHandlers: { bridge: {} } } }, {
    SERVER_ADDRESS: serverAddress,
    tellPhoneEvent,
    Capacitor: {
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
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
        // Only JSON passes the bridge.
        const passed = JSON.parse(JSON.stringify(options ?? {}));
        const {
          value,
          code,
          message = code,
          data,
        } = await (plugin === 'CapacitorHttp' ? send(method, passed) : call(plugin, method, passed));
        if (message) throw Object.assign(new Error(message), { code, data });
        return value;
      },
    },
  });
}
