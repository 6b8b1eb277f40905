import { Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

import { OpenLayersService } from './layers/open-layers.service';

/** The interface kit's alerts. Their code loads with the cabinet, as the sign-in page shows none. */
@Injectable({ providedIn: 'root' })
export class AlertController {
  constructor(private readonly _layers: OpenLayersService) {}

  /** Loads the code in advance, as a question that comes late would open over another page. */
  async load(): Promise<void> {
    await import('@ionic/angular/alert-controller');
  }

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    // The second of two quick taps comes before the alert covers the page.
    this._layers.shield();
    const { AlertController: Kit } = await import('@ionic/angular/alert-controller');
    return new Kit().create(options);
  }
}
