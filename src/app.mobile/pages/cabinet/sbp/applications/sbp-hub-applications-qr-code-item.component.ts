/*
 * Holds the state of the sheet for one QR code and carries out what the user chooses there.
 * Copying the link, opening the request's page and cancelling all close the sheet first, so it
 * doesn't stay open over what follows. The sheet is plain local state: each item in a list opens
 * and closes on its own.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { SbpQrCodeItemModel } from 'corvane/sbp-b2b/applications/sbp-qr-code-item.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { QrPictureComponent } from './qr-picture.component';

/** A QR code for payments to the company, with its link. */
@Component({
  selector: 'sbp-hub-applications-qr-code-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    CustomHintComponent,
    CustomModalComponent,
    DateFormatPipe,
    KeyValueComponent,
    MoneyComponent,
    QrPictureComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-hub-applications-qr-code-item.component.html',
  styleUrls: ['../row.scss', './sbp-hub-applications-qr-code-item.component.scss'],
})
export class SbpHubApplicationsQrCodeItemComponent {
  @Input({ required: true }) model!: SbpQrCodeItemModel;

  isOpen = false;

  /**
   * Both types serve as injection tokens, so ITemplateRouteResolver has to exist at run time; an
   * interface couldn't be injected like this.
   */
  constructor(
    private readonly _clipboard: ClipboardService,
    private readonly _documents: ITemplateRouteResolver,
  ) {}

  /**
   * A toggle, so a second call closes the sheet again.
   */
  toDetails(): void {
    this.isOpen = !this.isOpen;
  }

  closeModal(): void {
    this.isOpen = false;
  }

  /**
   * Sends nothing: it puts the code's link on the clipboard.
   */
  submit(): void {
    this.closeModal();
    // The first message is for success, the second for a failed copy.
    this._clipboard.copyToClipboard(this.model.SbpPayload, 'Ссылка скопирована в буфер обмена', 'Не удалось скопировать в буфер обмена');
  }

  /** An unsent request has no link yet: it can be signed and sent on its own page. */
  openDocument(): void {
    this.closeModal();
    // The row's model isn't passed on. Module and type are the same for each code here, so only
    // the Id tells the requests apart.
    this._documents.toDetailDocument({
      DocModule: DocumentModules.rozuvoz,
      DocType: DocumentTypes.payment_link_request,
      Id: this.model.Id,
    });
  }

  /**
   * Dismisses the sheet and no more; the request itself stays as it is.
   */
  cancel(): void {
    this.closeModal();
  }
}
