import { NgZone } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import {
  DefaultAndroidWebViewOptions,
  DefaultiOSWebViewOptions,
  DefaultWebViewOptions,
  InAppBrowser,
  WebViewOptions,
} from '@capacitor/inappbrowser';
import { NEVER, Observable } from 'rxjs';

/** Named switches such as `toolbar`, each "yes" or "no". */
export type InAppBrowserOptions = Record<string, string>;

export interface InAppBrowserEvent {
  url: string;
}

/** An open in-app browser. */
export interface InAppBrowserObject {
  on(eventName: 'loadstart' | 'loadstop' | 'exit'): Observable<InAppBrowserEvent>;
  close(): void;
}

/** The phone's plugin shows one page at a time and reports only that a page has loaded, so both load events come at once. */
export function openNativeBrowser(url: string, options: InAppBrowserOptions, zone: NgZone, closeText: string): InAppBrowserObject {
  void InAppBrowser.openInWebView({ url, options: toWebViewOptions(options, closeText) });
  return {
    on: (eventName) =>
      new Observable((subscriber) => {
        const tell = (event?: { url?: string }) => zone.run(() => subscriber.next({ url: event?.url ?? '' }));
        const listener =
          eventName === 'exit'
            ? InAppBrowser.addListener('browserClosed', tell)
            : InAppBrowser.addListener('browserPageNavigationCompleted', tell);
        return () => void listener.then((handle) => handle.remove());
      }),
    close: () => void InAppBrowser.close(),
  };
}

/** A plain browser opens a new tab, which doesn't report its addresses. */
export function openTab(url: string): InAppBrowserObject {
  const tab = window.open(url, '_blank');
  if (tab) tab.opener = null;
  return { on: () => NEVER, close: () => tab?.close() };
}

function toWebViewOptions(options: InAppBrowserOptions, closeButtonText: string): WebViewOptions {
  const isOn = (name: string, byDefault: boolean) => (name in options ? options[name] === 'yes' : byDefault);
  return {
    ...DefaultWebViewOptions,
    showURL: isOn('location', true) && !isOn('hideurlbar', false),
    // Without its button an iPhone's user could leave the page only by ending the app; Android has its own way back.
    showToolbar: isOn('toolbar', true) || Capacitor.getPlatform() === 'ios',
    closeButtonText,
    clearCache: isOn('clearcache', false),
    clearSessionCache: isOn('clearsessioncache', false),
    android: { ...DefaultAndroidWebViewOptions, allowZoom: isOn('zoom', true) },
    iOS: { ...DefaultiOSWebViewOptions, enableViewportScale: !isOn('zoom', true) },
  };
}
