import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

/** Offers a new version. Emits `submit` when the user wants to install it now. */
@Component({
  selector: 'update-available-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    <h2>{{ 'Доступна новая версия приложения' | translate }}</h2>
    <p>{{ 'Обновление займет пару минут. После него понадобится код доступа.' | translate }}</p>
    <app-custom-button (click)="submit.next(true)">{{ 'Обновить' | translate }}</app-custom-button>
    <app-custom-button type="plain" (click)="cancel.next(true)">{{ 'Позже' | translate }}</app-custom-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      text-align: center;
    }

    p {
      margin-bottom: var(--space-3);
      color: var(--text-muted);
    }
  `,
})
export class UpdateAvailableModalComponent extends ModalBaseComponent {}
