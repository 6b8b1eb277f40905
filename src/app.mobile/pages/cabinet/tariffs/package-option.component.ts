/*
 * Draws one switchable row: a translated caption with an optional hint and price on the left, and
 * a toggle on the right. The toggle works on the control of the view model passed in, and the
 * current value of that same model decides whether the content projected by the parent appears
 * below the row. The component keeps no switch state of its own.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { CustomToggleComponent } from 'corvane/mobile/custom-toggle/custom-toggle.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** An additional option of a package: its switch, its description and its price. */
@Component({
  selector: 'package-option',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomToggleComponent, MoneyComponent, TranslatePipe],
  template: `
    <div class="row">
      <div class="text">
        <span>{{ caption | translate }}</span>
        @if (hint) {
          <small>{{ hint | translate }}</small>
        }
        @if (cost) {
          <small><kw-money showPlusSign cutValue currency="RUB" [amount]="cost" /></small>
        }
      </div>
      <app-custom-toggle [control]="toggle.Control" [aria-label]="caption | translate" />
    </div>
    @if (toggle.CurrentValue) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) 0;
    }

    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class PackageOptionComponent {
  @Input({ required: true }) toggle!: FormControlViewModel;
  @Input({ required: true }) caption!: string;
  @Input() hint = '';
  /**
   * Tested for truthiness, so a cost of 0 shows no price line, just like a missing one.
   */
  @Input() cost?: number;
}
