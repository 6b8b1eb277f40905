import { EndPoints } from 'corvane/app/app.end-points';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';

/** Where the bank answers for credits, beside the product lists. Claims are saved as all documents are. */
export const CreditEndPoints = {
  /** The payments of one credit as they were planned and as they were made. */
  get GetCreditPaymentSchedule(): string {
    return `${EndPoints.ClientRestPath}credit/payment_schedule`;
  },

  /** The same as a file; its type follows. */
  get GetCreditPaymentScheduleFile(): string {
    return `${EndPoints.ClientRestPath}credit/payment_schedule/`;
  },

  /** What the payments of a contract are made of, also of all tranches of a credit line. */
  get GetCreditOperations(): string {
    return `${EndPoints.ClientRestPath}credit/operations`;
  },

  get GetCreditPrograms(): string {
    return `${EndPoints.ClientRestPath}credit/programs`;
  },

  /** The groups of credit products, and the products themselves. */
  get GetProgGroupCredit(): string {
    return `${EndPoints.ClientRestPath}credit/product_groups`;
  },

  get GetProgCredit(): string {
    return `${EndPoints.ClientRestPath}credit/products`;
  },

  get GetCreditConsents(): string {
    return `${EndPoints.ClientRestPath}credit/consents`;
  },

  get CreateCreditExpress(): string {
    return `${EndPoints.ClientRestPath}documents/credit_req_express`;
  },

  /** The old way, too, takes files as all documents do. */
  get CreateCreditExpressAttachment(): string {
    return DocumentModuleOptions.Instance.EndPoints.AttachFile;
  },

  get CreateCreditExpressNKK(): string {
    return `${EndPoints.ClientRestPath}documents/credit_req_express_nkk`;
  },

  /** The claims on the bank's new way to an express credit, each with all its steps. */
  get GetExpressCreditsNKK(): string {
    return `${EndPoints.ClientRestPath}velmora/credit_express_nkk/getDocs`;
  },

  /** The credits that the bank has approved in advance. */
  get GetApprovedCredits(): string {
    return `${EndPoints.ClientRestPath}velmora/dic/approved_credit`;
  },

  get GetApprovedCreditOffer(): string {
    return `${EndPoints.ClientRestPath}velmora/dic/approved_credit/e_archive/offer`;
  },
};
