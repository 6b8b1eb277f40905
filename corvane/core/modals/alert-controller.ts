import { Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

/** The interface kit's alerts. The sign-in page shows none: the kit's part loads with the cabinet. */
@Injectable({ providedIn: 'root' })
export class AlertController {
  /** A question that comes late would stand over another page. */
  async load(): Promise<void> {
    await import('@ionic/angular/alert-controller');
  }

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController: Kit } = await import('@ionic/angular/alert-controller');
    return new Kit().create(options);
  }
}
