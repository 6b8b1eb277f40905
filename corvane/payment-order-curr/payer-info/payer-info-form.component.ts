/*
 * Asks the bank for the payer's data and hands the answer to the view model's Info setter, which
 * fills in the texts and the confirmation. A flag is up while the request runs, and both an answer
 * and an error take it down. An error is also shown in a dialog.
 */
import { Directive, Input, OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentService } from 'corvane/document/document.service';
import type { PayerInfoDto } from '../payment-order-curr.dto';
import { PayerInfoFormViewModel } from './payer-info-form.view-model';

/** Base for every look of the payer's form. */
@Directive()
export class PayerInfoFormComponent implements OnDestroy {
  @Input({ required: true }) model!: PayerInfoFormViewModel;

  protected isReading = false;

  private _reading?: Subscription;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _modals: IModalService,
  ) {}

  ngOnDestroy(): void {
    // After this neither a late answer nor a late error reaches the model or the dialog.
    this._reading?.unsubscribe();
  }

  /** Fills in the payer's data from the bank. Without an answer the form stays as it is. */
  getPayerInfo(): void {
    this.isReading = true;
    // A new request replaces the running one, so an older answer can't overwrite a newer one.
    this._reading?.unsubscribe();
    this._reading = this._documents.getPayerInfo().subscribe({
      next: (info) => {
        this.isReading = false;
        if (info) this.model.Info = info as PayerInfoDto;
      },
      error: (failure) => {
        this.isReading = false;
        this._modals.showError(ErrorModel.safeCast(failure));
      },
    });
  }
}
