/*
 * Decides how much of the payee's data a payment form shows. `_isFolded` holds the wish to fold,
 * and the public `isFolded` grants it only while the requisites are valid, so a wrong field can't
 * stay hidden. Choosing a payee folds the data and `open` unfolds it. The first entry into an
 * empty form also clears the touched state of fields that are still empty.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, takeUntil } from 'rxjs';

import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { AccountCorrectionComponent } from 'src/app.mobile/custom.module/contragent/account-correction.component';
import { ContragentFlFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-fl-form.component';
import { ContragentUlFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-ul-form.component';
import { ContragentCheckRatingMobileComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating.component';
import { SelectedBankComponent } from 'src/app.mobile/custom.module/contragent/selected-bank.component';
import { SavePayeeAccountComponent } from './save-payee-account.component';

/**
 * The payee's name, requisites and account. Requisites that come from the directory or from another payment are shown in two lines until
 * the user wants to change them.
 */
@Component({
  selector: 'payee-requisites',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCorrectionComponent,
    ContragentCheckRatingMobileComponent,
    ContragentFlFormComponent,
    ContragentUlFormComponent,
    SavePayeeAccountComponent,
    SelectedBankComponent,
    StringAutocompleteInputFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './payee-requisites.component.html',
  styleUrl: './payee-requisites.component.scss',
})
export class PayeeRequisitesComponent implements OnInit, OnDestroy {
  /**
   * Has to be set before `ngOnInit`, which subscribes to this model once. A later replacement
   * wouldn't be followed by those subscriptions.
   */
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  private _isFolded = false;
  private readonly _destroyed = new Subject<void>();

  /**
   * A field that turns invalid unfolds the data without changing the wish, so they fold again once
   * it is valid, unless `open` was called.
   */
  get isFolded(): boolean {
    return this._isFolded && this.isComplete;
  }

  /** An empty form asks only for the name, as most payees are chosen from the directory. */
  get isBegun(): boolean {
    // Any one of the three is enough, so a payment that starts with an account but no name counts
    // as begun.
    const { CorrFullName, CorrAccNumber } = this.Model.ControlsMap;
    return !!CorrFullName.getValue() || !!CorrAccNumber.getValue() || !!this.Model.ContragentRequisites.getFormValue('Inn');
  }

  /** Persons often have neither INN nor KPP. */
  get taxNumbers(): { name: string; value?: string }[] {
    const { Inn, Kpp } = this.Model.ContragentRequisites.toModel();
    const numbers = [
      { name: 'ИНН', value: Inn },
      { name: 'КПП', value: Kpp },
    ];
    // A '0' stands for no number here: an INN with a KPP of '0' leaves only the INN in the list.
    return numbers.filter(({ value }) => value && value !== '0');
  }

  get accNumber(): string {
    return parseAccountNumber(this.Model.PayeeAccount.accNumber);
  }

  /**
   * In Angular a disabled or pending control isn't `valid`, so it also keeps the data unfolded.
   */
  private get isComplete(): boolean {
    const { CorrAccNumber, CorrBankBik } = this.Model.ControlsMap;
    return this.Model.ContragentRequisites.Form.valid && CorrAccNumber.Control.valid && CorrBankBik.Control.valid;
  }

  ngOnInit(): void {
    // Requisites that are complete at the start begin folded. Those completed by typing stay open,
    // because the wish is set again only when a payee is chosen.
    this._isFolded = this.isComplete;
    let wasBegun = this.isBegun;
    this.Model.ControlsMap.CorrFullName.ValueChanges.pipe(takeUntil(this._destroyed)).subscribe(() => {
      // Acts only on the step from empty to begun. The first letter of the name calms the fields;
      // at the second `wasBegun` is already true, so errors that have appeared since are kept.
      // Clearing the form makes the next start count again.
      if (this.isBegun && !wasBegun) this.calmEmptyFields();
      wasBegun = this.isBegun;
    });
    // An empty choice unfolds the data, so that they can be typed in.
    this.Model.Payee.onSelectAgent.pipe(takeUntil(this._destroyed)).subscribe((agent) => (this._isFolded = !!agent));
  }

  ngOnDestroy(): void {
    this._destroyed.next();
  }

  open(): void {
    this._isFolded = false;
  }

  /** Empty fields that the user hasn't seen yet show no error, even if the form has already been submitted without a name. */
  private calmEmptyFields(): void {
    const { CorrAccNumber, CorrBankBik } = this.Model.ControlsMap;
    // A field with a value keeps its touched state, so an error in it remains visible.
    for (const { Control } of [...this.Model.ContragentRequisites.Controls, CorrAccNumber, CorrBankBik])
      if (!Control.value) Control.markAsUntouched();
  }
}
