import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular';

/** The frame in which the section's pages appear. */
@Component({
  selector: 'paycontrol-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet />`,
})
export class PaycontrolLayoutLayoutComponent {}
