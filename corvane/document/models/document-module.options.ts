import { flagOr, listOr, textOr } from 'corvane/core/options/option-kinds';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentEndPoints, DocumentEndPointsArgs } from './document.end-points';

/** How a button of a document's action looks, and where it stands. */
export interface DocumentActionOption {
  title: string;
  order: number;
  enabled?: boolean;
}

type DocumentActionTable = Partial<Record<string, DocumentActionOption>>;

interface DocumentOptionsArgs {
  documentActions?: DocumentActionTable;
  checkCertificateList?: boolean;
  showModalErrrorSend?: boolean;
  hide3004ErrorDocumentTypes?: DocumentTypes[];
  btnActionsCanSign?: string[];
  btnActionsCanNotSign?: string[];
  transferAgreeRulesValue?: string;
  usePaymentByCredit?: boolean;
}

export class DocumentOptions {
  /** Whether a form asks at its start if the user can sign at all. */
  CheckCertificateList = true;
  /** Whether the user is told that a signed document needs somebody else to send it. */
  ShowModalErrrorSend = true;
  Hide3004ErrorDocumentTypes: DocumentTypes[] = [];
  BtnActionsCanSign: string[] = [DocumentActions.save_and_sign, DocumentActions.only_save];
  BtnActionsCanNotSign: string[] = [DocumentActions.only_save, DocumentActions.save_template];
  DocumentActions: DocumentActionTable = {
    sign_and_send: { title: 'Подписать и отправить', order: 1 },
    sign_on_client: { title: 'Подписать', order: 2 },
    send: { title: 'Отправить', order: 3 },
    update: { title: 'Изменить', order: 4 },
    copy: { title: 'Копировать', order: 5 },
    create_template: { title: 'Создать шаблон', order: 6 },
    print: { title: 'Печать', order: 7 },
    show_receipt: { title: 'Квитанция', order: 8 },
    delete_sign: { title: 'Снять подпись', order: 9 },
    request_cancel: { title: 'Отозвать', order: 10 },
    delete: { title: 'Удалить', order: 11 },
  };
  /** How a transfer says that its author agrees to the bank's rules. */
  TransferAgreeRulesValue = 'true';
  /** A payment may be made with the money of a credit. */
  UsePaymentByCredit = true;

  setOptions(options?: DocumentOptionsArgs): void {
    if (!options) return;
    this.CheckCertificateList = flagOr(this.CheckCertificateList, options.checkCertificateList);
    this.ShowModalErrrorSend = flagOr(this.ShowModalErrrorSend, options.showModalErrrorSend);
    this.Hide3004ErrorDocumentTypes = listOr(this.Hide3004ErrorDocumentTypes, options.hide3004ErrorDocumentTypes);
    this.BtnActionsCanSign = listOr(this.BtnActionsCanSign, options.btnActionsCanSign);
    this.BtnActionsCanNotSign = listOr(this.BtnActionsCanNotSign, options.btnActionsCanNotSign);
    this.DocumentActions = { ...this.DocumentActions, ...options.documentActions };
    this.TransferAgreeRulesValue = textOr(this.TransferAgreeRulesValue, options.transferAgreeRulesValue);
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
