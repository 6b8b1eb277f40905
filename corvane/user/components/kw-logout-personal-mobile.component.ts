/*
 * Draws the logout entry as a full-width button and passes each click to `logout` of the base
 * class; only the look is defined here, so changes in behaviour belong in LogoutBaseComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { LogoutBaseComponent } from './logout-base.component';

@Component({
  selector: 'kw-logout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `<button type="button" (click)="logout($event)">{{ 'Выход' | translate }}</button>`,
  styles: `
    button {
      width: 100%;
      min-height: var(--touch-target);
      padding: 0 var(--space-4);
      text-align: start;
      color: var(--link);
    }
  `,
})
export class KwLogoutPersonalMobileComponent extends LogoutBaseComponent {}
