import { flagOr, listOr } from 'corvane/core/options/option-kinds';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentEndPoints, DocumentEndPointsArgs } from './document.end-points';

interface DocumentOptionsArgs {
  checkCertificateList?: boolean;
  showModalErrrorSend?: boolean;
  hide3004ErrorDocumentTypes?: DocumentTypes[];
  btnActionsCanSign?: string[];
  btnActionsCanNotSign?: string[];
  transferAgreeRulesValue?: boolean | 'true' | 'false';
  usePaymentByCredit?: boolean;
}

export class DocumentOptions {
  /** Forms check at their start whether the user has a certificate to sign with. */
  CheckCertificateList = true;
  /** The user is told when somebody else has to send a signed document. */
  ShowModalErrrorSend = true;
  Hide3004ErrorDocumentTypes: DocumentTypes[] = [];
  BtnActionsCanSign: string[] = [DocumentActions.save_and_sign, DocumentActions.only_save];
  BtnActionsCanNotSign: string[] = [DocumentActions.only_save, DocumentActions.save_template];
  /** Who makes a transfer agrees to the bank's rules by that. Otherwise they have to tick it. */
  TransferAgreeRulesValue = true;
  /** Payments can be made with the money of a credit. */
  UsePaymentByCredit = true;

  setOptions(options?: DocumentOptionsArgs): void {
    if (!options) return;
    this.CheckCertificateList = flagOr(this.CheckCertificateList, options.checkCertificateList);
    this.ShowModalErrrorSend = flagOr(this.ShowModalErrrorSend, options.showModalErrrorSend);
    this.Hide3004ErrorDocumentTypes = listOr(this.Hide3004ErrorDocumentTypes, options.hide3004ErrorDocumentTypes);
    this.BtnActionsCanSign = listOr(this.BtnActionsCanSign, options.btnActionsCanSign);
    this.BtnActionsCanNotSign = listOr(this.BtnActionsCanNotSign, options.btnActionsCanNotSign);
    // Some banks write this flag as a text.
    const agrees = String(options.transferAgreeRulesValue);
    if (agrees === 'true' || agrees === 'false') this.TransferAgreeRulesValue = agrees === 'true';
    this.UsePaymentByCredit = flagOr(this.UsePaymentByCredit, options.usePaymentByCredit);
  }
}

export interface DocumentModuleOptionsArgs {
  endpoints?: DocumentEndPointsArgs;
  basic?: DocumentOptionsArgs;
}

export class DocumentModuleOptions {
  static readonly Instance = new DocumentModuleOptions();

  readonly EndPoints = new DocumentEndPoints();
  readonly DocumentOptions = new DocumentOptions();

  static setOptions(options?: DocumentModuleOptionsArgs): void {
    DocumentModuleOptions.Instance.setOpions(options);
  }

  setOpions(options?: DocumentModuleOptionsArgs): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.DocumentOptions.setOptions(options.basic);
  }
}
