import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { CorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/corporate-card-create-form.view-model';
import { AgreementModalComponent } from './agreement-modal.component';

/** The consent without which no card is issued. With an account it leads to the bank's rules for personal data. */
@Component({
  selector: 'card-consent',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AgreementModalComponent, CheckboxFormControlMobileComponent, TranslatePipe],
  template: `
    <checkbox-control useScrollToControl [model]="model.ControlsMap.OpenCardRequest" [form]="model.Form">
      @if (model.IsAccCreateMode) {
        {{ 'Ознакомлен с порядком обработки' | translate }}
        <button type="button" (click)="showAgreement($event)">{{ 'персональных данных' | translate }}</button>
      }
    </checkbox-control>
    @if (isAgreementOpen) {
      <agreement-modal [text]="model.dataAgreement" (close)="isAgreementOpen = false" />
    }
  `,
  styles: `
    button {
      color: var(--link);
    }
  `,
})
export class CardConsentComponent {
  @Input({ required: true }) model!: CorporateCardCreateFormViewModel;

  protected isAgreementOpen = false;

  /** The link stands within the checkbox's label: opening the rules must not tick it. */
  showAgreement(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.isAgreementOpen = true;
  }
}
