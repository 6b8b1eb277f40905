import { EndPoints } from 'corvane/app/app.end-points';

/** Where documents are listed, and where statements and documents are ordered by e-mail. */
export class StatementHistoryEndPoints {
  static readonly Instance = new StatementHistoryEndPoints();

  get GetDocumentList(): string {
    return `${EndPoints.ClientRestPath}document/list`;
  }

  get GetDocumentVisualList(): string {
    return `${EndPoints.ClientRestPath}document/list/visual`;
  }

  get SendStatementToEmail(): string {
    return `${EndPoints.ClientRestPath}statement/email`;
  }

  get SendQrCodeToEmail(): string {
    return `${EndPoints.ClientRestPath}sbp/qrc/email`;
  }

  get SendPaymentLinkToEmail(): string {
    return `${EndPoints.ClientRestPath}sbp/payment_link/email`;
  }

  get GetSendOnEmail(): string {
    return `${EndPoints.ClientRestPath}document/email`;
  }

  get GetSendOnEmails(): string {
    return `${EndPoints.ClientRestPath}document/emails`;
  }
}
