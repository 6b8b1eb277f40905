import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CommissionButtonBaseComponent } from './commission-button-base.component';

/** Shows the commission of the payment when the user asks for it. */
@Component({
  selector: 'commission-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, MoneyComponent, TranslatePipe],
  templateUrl: './commission-button.component.html',
  styleUrl: './commission-button.component.scss',
})
export class CommissionButtonComponent extends CommissionButtonBaseComponent {}
