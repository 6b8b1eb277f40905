/*
 * Renders the main fields of the inherited model as text controls, in a fixed order. It has no
 * logic for sending: the parent owns the model, and the busy state only sets aria-busy, which null
 * removes again.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { AccountRegisterFormBaseComponent } from './account-register-form-base.component';

/** The complete registration on one page. The parent adds the captcha, the consent and the button. */
@Component({
  selector: 'kw-account-register-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (model?.Initialized) {
      @for (name of fields; track name) {
        <text-control
          [model]="model.ControlsMap[name]"
          [form]="model.Form"
          [showIcon]="false"
          [options]="{ label: model.ControlsMap[name].Label | translate }"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
  host: { '[attr.aria-busy]': 'states?.busy || null' },
})
export class AccountRegisterFormPersonalMobileComponent extends AccountRegisterFormBaseComponent {
  /**
   * The names are keys of ControlsMap, and a name without a control would fail in the template.
   * Required controls that aren't listed, such as IsAgree and CaptchaAnswer, have to be shown
   * elsewhere or the form can't become valid.
   */
  protected readonly fields = ['CardNumber', 'PassportSeries', 'PassportNumber', 'PhoneNumber', 'UserName', 'Password'];
}
