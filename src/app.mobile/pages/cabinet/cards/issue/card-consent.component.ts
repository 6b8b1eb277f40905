import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/corporate-card-create-form.view-model';

/** The consent without which no card is issued. With an account it leads to the bank's rules for personal data. */
@Component({
  selector: 'card-consent',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CheckboxFormControlMobileComponent, CustomModalComponent, TranslatePipe],
  template: `
    <checkbox-control useScrollToControl [model]="model.ControlsMap.OpenCardRequest" [form]="model.Form">
      @if (model.IsAccCreateMode) {
        {{ 'Ознакомлен с порядком обработки' | translate }}
        <button type="button" (click)="showAgreement($event)">{{ 'персональных данных' | translate }}</button>
      }
    </checkbox-control>
    @if (isAgreementOpen) {
      <app-custom-modal [showTabsOnClose]="false" (close)="isAgreementOpen = false">
        <h2>{{ 'Обработка персональных данных' | translate }}</h2>
        <p>{{ model.dataAgreement | translate }}</p>
      </app-custom-modal>
    }
  `,
  styles: `
    button {
      color: var(--link);
    }

    p {
      margin-top: var(--space-4);
      white-space: pre-line;
    }
  `,
})
export class CardConsentComponent {
  @Input({ required: true }) model!: CorporateCardCreateFormViewModel;

  protected isAgreementOpen = false;

  /** Who reads the rules hasn't agreed yet. */
  showAgreement(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.isAgreementOpen = true;
  }
}
