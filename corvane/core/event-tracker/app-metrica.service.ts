/*
 * Starts the analytics plugin with the configured options, or does nothing without a plugin.
 */
import { Injectable } from '@angular/core';

import { AppMetricaOptions } from './app-metrica.options';

interface AppMetricaPlugin {
  activate(configuration: object): void;
}

declare global {
  interface Window {
    appMetrica?: AppMetricaPlugin;
  }
}

/** The phone's analytics. */
@Injectable({ providedIn: 'root' })
export class AppMetricaService {
  /**
   * Read once, on creation: a plugin that appears later isn't noticed.
   */
  private readonly _plugin = window.appMetrica;

  activate(): void {
    this._plugin?.activate(AppMetricaOptions.Instance.Configuration);
  }
}
