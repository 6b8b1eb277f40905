import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';

/** The files of a payment: those that the bank already has, and new ones if the bank asks for documents. */
@Component({
  selector: 'payment-files-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachedFilesComponent, CustomUploaderComponent, KwFormGroupMobileComponent],
  templateUrl: './payment-files-fields.component.html',
  styles: ':host { display: contents; }',
})
export class PaymentFilesFieldsComponent {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;
}
