import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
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
  styles: `
    :host {
      display: contents;
    }

    /* As far from the tabs as the first field of the others. */
    regular-payment-fields {
      display: block;
      margin-top: var(--space-2);
    }
  `,
})
export class RegularPaymentsCreateFormComponent extends RegularPaymentsCreateBaseFormComponent {}
