import { EndPoints } from 'corvane/app/app.end-points';

/** Where statements and documents are ordered by e-mail. */
export class StatementHistoryEndPoints {
  static readonly Instance = new StatementHistoryEndPoints();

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
