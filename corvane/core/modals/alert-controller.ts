import { Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

/** The interface kit's alerts. The kit's part loads with the first of them: the sign-in page shows none. */
@Injectable({ providedIn: 'root' })
export class AlertController {
  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController: Kit } = await import('@ionic/angular/alert-controller');
    return new Kit().create(options);
  }
}
