import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular';

/** The frame of the section: its pages appear here. */
@Component({
  selector: 'paycontrol-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet />`,
})
export class PaycontrolLayoutLayoutComponent {}
