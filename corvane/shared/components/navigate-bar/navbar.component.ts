/*
 * Shows a header bar built from Ionic's parts and takes its way back from `BackNavigation`, adding
 * only a switch that blocks it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IonButton, IonButtons, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { BackNavigation } from './back-navigation';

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

  /**
   * While `disabledBack` is true the call ends here, and the inherited navigation doesn't start.
   */
  override goBack(): void {
    if (!this.disabledBack) super.goBack();
  }
}
