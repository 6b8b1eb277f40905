import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton, IonButtons, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { BackNavigation } from './back-navigation';
import { RoutingState } from './routing-state';

/** A plain header bar. */
@Component({
  selector: 'navbar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonButton, IonButtons, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  host: { '[attr.title]': 'null' },
  templateUrl: './navbar.component.html',
  styleUrl: './navbar.component.scss',
})
export class NavbarComponent extends BackNavigation {
  @Input() disabledBack = false;

  constructor(router: Router, routingState: RoutingState, alertController: AlertController, translate: TranslateService) {
    super(router, routingState, alertController, translate);
  }

  override goBack(): void {
    if (!this.disabledBack) super.goBack();
  }
}
