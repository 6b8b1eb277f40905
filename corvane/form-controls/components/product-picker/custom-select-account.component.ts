import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { BodyEndDirective } from 'corvane/form-controls/components/base/body-end.directive';
import { PickableProduct } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { OnlyDecimalPipe } from 'corvane/shared/pipes/only-decimal.pipe';
import { WholeNumberPipe } from 'corvane/shared/pipes/whole-number.pipe';

/** More cards than this take the whole height. */
const fewAccounts = 5;

/** An account picker that needs no view model: it writes the account itself into the control that it is given. */
@Component({
  selector: 'app-custom-select-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    BodyEndDirective,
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
export class CustomSelectAccountComponent implements OnInit {
  @Input() label = '';
  @Input() accounts: PickableProduct[] = [];
  @Input() control?: AbstractControl;

  selectedAccount?: PickableProduct | null;
  showModal = false;

  get top(): string {
    return this.accounts.length > fewAccounts ? '70px' : 'initial';
  }

  ngOnInit(): void {
    this.selectedAccount = this.control?.value;
  }

  toggleModal(event?: Event): void {
    event?.preventDefault();
    this.showModal = !this.showModal;
  }

  selectAccount(account: PickableProduct | undefined): void {
    this.selectedAccount = account;
    this.control?.patchValue(account ?? null);
    this.control?.markAsTouched();
    this.showModal = false;
  }

  /** The platform's select knows the accounts by id; the control holds the account. */
  protected selectById(event: Event): void {
    const { value } = event.target as HTMLSelectElement;
    this.selectAccount(this.accounts.find(({ Id }) => String(Id) === value));
  }
}
