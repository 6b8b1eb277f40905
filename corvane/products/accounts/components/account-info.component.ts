import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { catchError, finalize, of, Subscription } from 'rxjs';

import { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ProductService } from 'corvane/products/core/product.service';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { findTransitAccount } from '../find-transit-account';
import { AccountDetailsViewModel } from '../view-models/account-details.view-model';
import { AccountUserInfoViewModel } from '../view-models/account-user-info.view-model';

/** The requisites for payments to an account. The host component shares them, together with those of the bank. */
@Component({
  selector: 'account-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, FormatAccountNumberPipe, KeyValueComponent],
  templateUrl: './account-info.component.html',
  styles: `
    .company {
      padding: var(--space-2) 0;
      font: var(--font-body-strong);
      overflow-wrap: anywhere;
    }
  `,
})
export class AccountInfoComponent implements OnDestroy {
  @Input() user?: AccountUserInfoViewModel;

  /** The bank's details for payments from abroad. Only currency accounts need them. */
  bank?: BankInternationalDetails | null;
  transitAccNumber = '';
  /** The user has asked for the requisites, but the bank's details haven't been read yet. */
  isAwaited = false;

  private _model!: AccountDetailsViewModel;
  private _reading = new Subscription();

  constructor(
    private readonly _banks: BankService,
    private readonly _products: ProductService,
    private readonly _modals: IModalService,
  ) {}

  @Input({ required: true })
  get model(): AccountDetailsViewModel {
    return this._model;
  }
  set model(model: AccountDetailsViewModel) {
    const isOther = model.Number !== this._model?.Number;
    this._model = model;
    if (isOther) this._readDetails();
  }

  ngOnDestroy(): void {
    this._reading.unsubscribe();
  }

  /** Passes the requisites on when they are complete: a payer abroad needs the bank's name and address. */
  handOn(use: (bank?: BankInternationalDetails | null) => void): void {
    if (this.isAwaited) return;
    if (!this.model.IsCurrency || this.bank) return use(this.bank);
    this.isAwaited = true;
    this._reading.add(
      this._banks
        .getInternationalDetails()
        .pipe(finalize(() => (this.isAwaited = false)))
        .subscribe((bank) => {
          this.bank = bank;
          if (bank) use(bank);
          else this._modals.showError('Не удалось узнать реквизиты банка. Попробуйте ещё раз');
        }),
    );
  }

  /** Without the bank's details the other requisites are still shown. */
  private _readDetails(): void {
    this._reading.unsubscribe();
    this._reading = new Subscription();
    this.bank = undefined;
    this.transitAccNumber = '';
    if (!this.model.IsCurrency) return;
    this._reading.add(this._banks.getInternationalDetails().subscribe((bank) => (this.bank = bank)));
    const products = this._products.getList().pipe(catchError(() => of(null)));
    this._reading.add(
      products.subscribe((list) => (this.transitAccNumber = findTransitAccount(list?.Accounts ?? [], this.model.Number)?.Number ?? '')),
    );
  }
}
