/*
 * Offers an entry for each file type and hands the chosen download to the file service. The enum
 * value does triple duty: it picks the title, ends the path of the address and serves as the file
 * extension.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { CreditEndPoints } from '../credit.end-points';
import { PaymentScheduleModel } from '../data/models/payment-schedule.model';
import { PaymentScheduleFileType } from '../view-models/payment-schedule-doc.view-model';

/** Lets the user choose the file format of a payment schedule. */
@Component({
  selector: 'kw-download-payment-schedule',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, TranslatePipe],
  template: `
    @for (type of types; track type) {
      <app-container-with-arrow (click)="download(type)">{{ titles[type] | translate }}</app-container-with-arrow>
    }
  `,
})
export class DownloadPaymentSchedulePersonalMobileComponent {
  @Input({ required: true }) model!: Pick<PaymentScheduleModel, 'CredContrNum' | 'CreditId'>;

  protected readonly types = Object.values(PaymentScheduleFileType);
  /**
   * The Record type makes the compiler ask for a title as soon as the enum gains a file type.
   */
  protected readonly titles: Record<PaymentScheduleFileType, string> = {
    docx: 'Документ Word',
    pdf: 'Документ PDF',
    xlsx: 'Таблица Excel',
  };

  constructor(private readonly _files: FileShareService) {}

  protected download(type: PaymentScheduleFileType): void {
    const { CredContrNum = '', CreditId } = this.model;
    // The id is encoded because it goes into the query by hand, where a character such as & would
    // end the parameter.
    const address = `${CreditEndPoints.GetCreditPaymentScheduleFile}${type}?account_id=${encodeURIComponent(CreditId)}`;
    // Slashes could be read as folders in a file name, so contract 12/3 gives 'График платежей
    // 12-3'. Without a number, trim removes the space left at the end.
    const name = `График платежей ${CredContrNum}`.trim().replace(/[\\/]/g, '-'); // untranslated
    this._files.exportUrlFile(address, `${name}.${type}`);
  }
}
