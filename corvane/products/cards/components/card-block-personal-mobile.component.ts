/*
 * Gives the inherited block form its mobile template. A card to be blocked gets a choice of
 * reasons bound to Reason, and a card to be unblocked gets a text field bound to Description. The
 * button calls the inherited clickSubmit, which decides whether submit is emitted.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { CardBlockComponent } from './card-block.component';

/**
 * The button stands outside the check for the model, so it is also drawn without one, then with an
 * empty title and enabled set to false. In this template isPermanent changes only the heading for
 * unblocking.
 */
@Component({
  selector: 'card-block',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, RadioButtonFormControlMobileComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (model; as form) {
      @if (form.ToBlock) {
        <h2>{{ 'Блокировка карты' | translate }}</h2>
        <p>{{ 'Причина блокировки:' | translate }}</p>
        <radio-button-control [model]="form.ControlsMap.Reason" [form]="form.Form" />
      } @else {
        <h2>{{ (isPermanent ? 'Снятие блокировки' : 'Снятие временной блокировки') | translate }}</h2>
        <p>{{ 'Причина снятия блокировки:' | translate }}</p>
        <text-control [model]="form.ControlsMap.Description" [form]="form.Form" />
      }
    }
    <kw-ui-button fullSize [model]="ButtonModel" [loading]="!!model?.Loading" [enabled]="!!model?.Valid" (onClick)="clickSubmit()">
      {{ ButtonModel.Title | translate }}
    </kw-ui-button>
  `,
  styles: `
    p {
      margin: var(--space-3) 0 var(--space-1);
      color: var(--text-muted);
    }

    kw-ui-button {
      margin-top: var(--space-4);
    }
  `,
})
export class CardBlockPersonalMobileComponent extends CardBlockComponent {}
