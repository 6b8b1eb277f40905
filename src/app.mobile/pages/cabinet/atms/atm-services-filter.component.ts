/*
 * Lists the services of the model as switches, with a button to confirm and one to reset. The
 * switches are bound to the controls inside the model, so a tap changes the parent's model at
 * once, before anything is confirmed. The buttons only send events; filtering, resetting and
 * undoing unconfirmed changes are up to the parent.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AtmViewModel } from 'corvane/atm/filter/atm.view-model';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/** The services that an office has to offer. */
@Component({
  selector: 'atm-services-filter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, SwitchToggleFormControlMobileComponent, TranslatePipe],
  template: `
    <app-container-with-shadow>
      <h2>{{ 'Услуги' | translate }}</h2>
      @for (filter of model.Filters; track filter.Id) {
        <switch-toggle-control [model]="$any(filter.ControlsMap.Enabled)" [form]="filter.Form" />
      }
    </app-container-with-shadow>
    <div class="buttons">
      <app-custom-button (click)="apply.emit()">{{ 'Подтвердить' | translate }}</app-custom-button>
      <app-custom-button type="secondary" (click)="reset.emit()">{{ 'Сбросить' | translate }}</app-custom-button>
    </div>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
    }

    .buttons {
      display: grid;
      gap: var(--space-3);
      margin-top: var(--space-4);
    }
  `,
})
export class AtmServicesFilterComponent {
  /**
   * Shared with the parent and not copied, which is why the events below need no payload.
   */
  @Input({ required: true }) model!: AtmViewModel;
  @Output() readonly apply = new EventEmitter<void>();
  /**
   * The switches aren't touched here: they turn off when the parent resets the filters of the
   * model.
   */
  @Output() readonly reset = new EventEmitter<void>();
}
