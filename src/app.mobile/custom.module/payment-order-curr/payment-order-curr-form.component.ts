import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { PaymentOrderCurrViewModel } from 'corvane/payment-order-curr/form/payment-order-curr.view-model';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { PayerInfoFormMobileComponent } from './payer-info-form-mobile.component';
import { UniqueContractFormComponent } from './unique-contract-form.component';

/** An account and four lines of 35 characters: so much of a payee fits into a payment abroad. */
const room = 34 + 4 * 35;
/** A street and a number. */
const address = /[a-z].*\d|\d.*[a-z]/i;

/** A payment in a foreign currency. */
@Component({
  selector: 'payment-order-curr-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomUploaderComponent,
    KwFormControlsMobileModule,
    MoneyComponent,
    NotificationAlertComponent,
    PayerInfoFormMobileComponent,
    TranslatePipe,
    UniqueContractFormComponent,
  ],
  animations: [getSoftHeightAnimation()],
  templateUrl: './payment-order-curr-form.component.html',
  styleUrl: './payment-order-curr-form.component.scss',
})
export class PaymentOrderCurrFormComponent {
  @Input({ required: true }) Model!: PaymentOrderCurrViewModel;

  protected readonly room = room;

  /** Chinese banks are found by a code of their own. */
  protected get showCnyHint(): boolean {
    return this.Model.PayCurrency.code === 'CNY';
  }

  /** What an amount in another currency comes to. */
  protected get debit(): number | undefined {
    return this.Model.PayCurrency.getDebit(this.Model.getFormValue('Amount') ?? 0);
  }

  protected get usedLength(): number {
    const fields = ['CorrAccNumber', 'CorrFullname', 'CorrAddress', 'CorrPlace'] as const;
    return fields.reduce((sum, name) => sum + textOf(this.Model.getFormValue(name)).length, 0);
  }

  protected get IsAddWarning(): boolean {
    const text = textOf(this.Model.getFormValue('CorrAddress')).trim();
    return !!text && !address.test(text);
  }

  protected get files() {
    return this.Model.ControlsMap.Files.ControlOptions;
  }

  protected toggleSearch(): void {
    const { Model } = this;
    Model.SearchSwiftType = Model.SearchSwiftType === 'swift' ? 'name' : 'swift';
    Model.toggleSwiftType(Model.ControlsMap.CorrBankSwift as AutocompleteInputFormControlViewModel, 'SWIFT-код банка', 'Название банка');
  }
}
