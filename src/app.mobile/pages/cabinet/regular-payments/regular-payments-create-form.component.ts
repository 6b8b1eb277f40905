import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { RegularPaymentFormConfig } from 'corvane/regular-payment/regular-payments-create-form-manager.service';
import { RegularPaymentsCreateViewModel } from 'corvane/regular-payment/regular-payments-create.view-model';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { HalfFilledPaymentsHolder, PaymentOnTab } from '../operations/half-filled-payments';
import { RegularPaymentFieldsComponent } from './regular-payment-fields.component';
import { RegularPaymentsCreateBaseFormComponent } from './regular-payments-create-base-form.component';

/** The claim for a regular payment, on a tab of the frame of payments. */
@Component({
  selector: 'regular-payments-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, RegularPaymentFieldsComponent],
  template: `
    <document-form-frame [page]="this">
      @if (Model) {
        <regular-payment-fields [Model]="Model" />
      }
    </document-form-frame>
  `,
  styles: ':host { display: contents; }',
})
export class RegularPaymentsCreateFormComponent extends RegularPaymentsCreateBaseFormComponent implements PaymentOnTab {
  private readonly _halfFilled = inject(HalfFilledPaymentsHolder).payments;
  /** The claim has gone its way, or the user has given it up. */
  private _isOver = false;

  override initialize(config?: RegularPaymentFormConfig): void {
    const { regular } = this._halfFilled;
    this._halfFilled.regular = undefined;
    if (regular && !config?.paymentId) this.Model = regular;
    else super.initialize(config);
  }

  override toBack(): void {
    this.giveUpPayment();
    super.toBack();
  }

  giveUpPayment(): void {
    this._isOver = true;
  }

  /** The form lives on without its page, until the user comes back to it. */
  protected override dropForm(): void {
    const { Model } = this;
    if (Model && !this._isOver && Model.Form.dirty) {
      this.Model = undefined;
      if (!this.actionApplied) this._halfFilled.regular = Model;
    }
    super.dropForm();
  }

  protected override giveBack(model: RegularPaymentsCreateViewModel): void {
    if (!this.Model) this._halfFilled.regular = model;
  }

  protected override finish(model: RegularPaymentsCreateViewModel, outcome: DocumentOutcome): void {
    this._isOver = true;
    super.finish(model, outcome);
  }
}
