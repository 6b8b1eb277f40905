/*
 * Asks for the account of a payout, either with a picker for the company's accounts or with fields
 * for the BIK and the account number at another bank. ReturnAccount decides which of them is drawn
 * and whether the user can choose at all, so this component keeps no state of its own. The host
 * element has no box, which makes the fields take part in the layout of the parent directly.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { ReturnAccount, ReturnAccountField } from 'corvane/products/deposits/opening/return-account';

/** The account to which a deposit is paid out: one of the company's, or one at another bank. */
@Component({
  selector: 'deposit-return-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    RadioButtonFormControlMobileComponent,
    RequiredComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TextFormMobileControlComponent,
  ],
  template: `
    @if (returnAccount.canChoose) {
      <radio-button-control [model]="returnAccount.Kind" [form]="form" />
    }
    @if (returnAccount.isOwnAccount) {
      <app-required><select-product-control useScrollToControl [model]="controls.transferAccount" [form]="form" /></app-required>
    } @else {
      <app-required><string-autocomplete-input-control [model]="controls.EndBankBik" [form]="form" /></app-required>
      <app-required><text-control useScrollToControl [model]="controls.EndAccNumber" [form]="form" /></app-required>
    }
  `,
  styles: ':host { display: contents; }',
})
export class ReturnAccountComponent {
  /**
   * `isOwnAccount` is read even if `canChoose` is false, so it has to hold a valid answer without
   * the radio buttons too.
   */
  @Input({ required: true }) returnAccount!: ReturnAccount;
  /**
   * Owned by the parent and passed to each control here, so these fields belong to the same form
   * as the parent's.
   */
  @Input({ required: true }) form!: FormGroup;
  /**
   * Has to contain the controls of both branches, since the kind of account can change while the
   * form is open: `transferAccount` for an own account, `EndBankBik` and `EndAccNumber` for
   * another bank.
   */
  @Input({ required: true }) controls!: Record<ReturnAccountField, FormControlViewModel>;
}
