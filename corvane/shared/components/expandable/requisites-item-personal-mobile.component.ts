/*
 * Shows one title with a value that may be an amount, an account or card, or something simple. The
 * template asks `amount` first and falls back to `text`, so a value with an `Amount` is drawn as
 * money whatever else it contains.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { RequisitAmount, RequisitItemViewModel } from 'corvane/shared/view-models/requisit-item.view-model';

/** A row of data that the user is about to confirm. */
@Component({
  selector: 'kw-requisites-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    <div class="title">{{ model.Title | translate }}</div>
    <div class="value">
      @if (amount; as money) {
        <kw-money [amount]="money.Amount" [currency]="money.Currency" />
      } @else {
        {{ text }}
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) 0;
    }

    .title {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .value {
      overflow-wrap: anywhere;
    }
  `,
})
export class RequisitesItemPersonalMobileComponent {
  @Input({ required: true }) model!: RequisitItemViewModel;

  protected get amount(): RequisitAmount | undefined {
    // The type has to be checked before `in`, which throws on a string or a number. `null` also
    // has the type "object" and needs its own check. The result is the whole object, so an amount
    // of 0 is still shown as money.
    const { Value } = this.model;
    return typeof Value === 'object' && Value && 'Amount' in Value ? Value : undefined;
  }

  /** An account or a card is shown by its number and the name that its owner gave it. */
  protected get text(): string {
    const { Value } = this.model;
    // Simple values are shown as they are: 0 gives "0", while null and undefined give an empty
    // text.
    if (typeof Value !== 'object' || !Value || !('Number' in Value)) return String(Value ?? '');
    // The number 1234 without an alias but with the info "Main" gives "1234 (Main)".
    return `${Value.Number} (${Value.Alias || Value.Info || ''})`;
  }
}
