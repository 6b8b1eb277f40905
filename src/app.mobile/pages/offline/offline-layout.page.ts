import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular';

/** The frame of the pages that need neither a session nor the bank. */
@Component({
  selector: 'app-offline-layout-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet />`,
})
export class OfflineLayoutPage {}
