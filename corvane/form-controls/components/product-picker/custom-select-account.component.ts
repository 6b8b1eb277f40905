/*
 * Lets the user pick one account and keeps the choice only in the control that the parent passes
 * in. A tap in the sheet and a change of the native select both end in `selectAccount`, which
 * writes the value, marks the control as touched and closes the sheet. The component's own state
 * is just whether the sheet is open.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { PickableProduct } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { OnlyDecimalPipe } from 'corvane/shared/pipes/only-decimal.pipe';
import { WholeNumberPipe } from 'corvane/shared/pipes/whole-number.pipe';

/** With more accounts the sheet takes the whole height. */
const fewAccounts = 5;

/** An account picker without a view model: it writes the account itself into the given control. */
@Component({
  selector: 'app-custom-select-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    CurrencyIconComponent,
    CustomIconComponent,
    CustomModalComponent,
    NgTemplateOutlet,
    OnlyDecimalPipe,
    TranslatePipe,
    WholeNumberPipe,
  ],
  templateUrl: './custom-select-account.component.html',
  styleUrl: './custom-select-account.component.scss',
})
export class CustomSelectAccountComponent {
  @Input() label = '';
  @Input() accounts: PickableProduct[] = [];
  @Input() control?: AbstractControl;

  showModal = false;

  get selectedAccount(): PickableProduct | null | undefined {
    // Read from the control each time, so a value set from outside shows up too.
    return this.control?.value;
  }

  get top(): string {
    // Five accounts still give "initial"; the sixth gives "70px".
    return this.accounts.length > fewAccounts ? '70px' : 'initial';
  }

  toggleModal(event?: Event): void {
    event?.preventDefault();
    this.showModal = !this.showModal;
  }

  selectAccount(account: PickableProduct | undefined): void {
    // An account that isn't found arrives as undefined and clears the control to null.
    this.control?.patchValue(account ?? null);
    this.control?.markAsTouched();
    this.showModal = false;
  }

  /** The native select element has the accounts' ids; the control gets the account. */
  protected selectById(event: Event): void {
    const { value } = event.target as HTMLSelectElement;
    // The select's value is a string, so a numeric Id is turned into one first: "2" finds the
    // account with Id 2.
    this.selectAccount(this.accounts.find(({ Id }) => String(Id) === value));
  }
}
