import { HttpBackend, HttpEvent, HttpRequest } from '@angular/common/http';
import { Capacitor } from '@capacitor/core';
import { from, Observable, switchMap } from 'rxjs';

/**
 * Sends requests to other servers through the phone's HTTP client, if there is one. The app's own files, and everything in a plain browser,
 * are loaded by the web view.
 */
export class FallbackHttpBackend implements HttpBackend {
  constructor(
    private readonly _platform: { ready(): Promise<unknown> },
    private readonly _native: HttpBackend,
    private readonly _web: HttpBackend,
  ) {}

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return from(this._platform.ready()).pipe(switchMap(() => (this.goesNative(request.url) ? this._native : this._web).handle(request)));
  }

  private goesNative(url: string): boolean {
    return /^https?:\/\//.test(url) && Capacitor.isNativePlatform() && Capacitor.isPluginAvailable('CapacitorHttp');
  }
}
