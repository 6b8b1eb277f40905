import { Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

/** The interface kit's alerts. Their code loads with the cabinet, as the sign-in page shows none. */
@Injectable({ providedIn: 'root' })
export class AlertController {
  /** Loads the code in advance, as a question that comes late would open over another page. */
  async load(): Promise<void> {
    await import('@ionic/angular/alert-controller');
  }

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController: Kit } = await import('@ionic/angular/alert-controller');
    return new Kit().create(options);
  }
}
