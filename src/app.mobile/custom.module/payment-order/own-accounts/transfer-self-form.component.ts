/*
 * Hands the transfer's view model to the template and, once at the start, tells the user if a
 * transfer isn't possible for lack of a second ruble account. Whether that is so has been decided
 * by the model, and this component only reads the flag. The message offers to open an account and
 * names the page to go to when it is closed. The fields themselves work on the model that the
 * parent has passed in.
 */
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { TransferPaySelfCorporateViewModel } from 'corvane/payment-order/own-accounts/transfer-pay-self-corporate.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';

/** The fields of a transfer between the company's own accounts. */
@Component({
  selector: 'transfer-self-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    NotificationAlertComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './transfer-self-form.component.html',
  styles: `
    :host {
      display: block;
    }

    .fee {
      display: flex;
      justify-content: space-between;
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class TransferSelfFormCorporateComponent implements OnInit {
  /**
   * The parent has to pass a model whose `ShowModalInfo` is already settled, as it is read only
   * once.
   */
  @Input({ required: true }) Model!: TransferPaySelfCorporateViewModel;

  constructor(
    private readonly _modalService: IModalService,
    private readonly _router: Router,
  ) {}

  /**
   * The check stands here and not in the constructor, because inputs are not bound until the
   * constructor has finished.
   */
  ngOnInit(): void {
    // A flag that turns true later opens no message, since nothing watches it.
    if (!this.Model.ShowModalInfo) return;
    this._modalService.showInfoModal({
      text: 'Для перевода нужен ещё один рублёвый счёт',
      alertInfo: { alertType: 'error' },
      buttonsInfo: {
        acceptButtonText: 'Открыть счёт',
        // `void` drops the promise of the navigation, so the callback returns nothing and doesn't
        // wait for the page to open.
        acceptButtonFn: () => void this._router.navigateByUrl(pageAddresses.newAccount),
      },
      onCloseRoute: '/cabinet',
    });
  }
}
