/*
 * Fills the fields of a success screen from a title and an optional type.
 */
import { DocumentSuccessSendIconEnum } from 'corvane/mobile/document-success/document-success-send-icon.enum';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';

/** A success screen that only shows how something ended. */
export class InfoResultModel implements SuccessSendModel {
  readonly mainIcon: DocumentSuccessSendIconEnum;
  readonly buttons = null;
  readonly details = null;
  readonly loading = false;

  constructor(
    readonly title: string,
    type?: string,
  ) {
    // Only 'decline' gives the error icon. Undefined, which InfoModalComponent passes unless the
    // alert is an error, gives the success icon.
    this.mainIcon = type === 'decline' ? DocumentSuccessSendIconEnum.DoneFull_Error : DocumentSuccessSendIconEnum.DoneFull_Success;
  }
}
