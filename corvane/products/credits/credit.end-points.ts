import { EndPoints } from 'corvane/app/app.end-points';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';

/** The addresses for credits, except the product lists. Claims are saved like all other documents. */
export const CreditEndPoints = {
  /** The planned payments of a credit and those that have been made. */
  get GetCreditPaymentSchedule(): string {
    return `${EndPoints.ClientRestPath}credit/payment_schedule`;
  },

  /** The payment schedule as a file. Append the file type. */
  get GetCreditPaymentScheduleFile(): string {
    return `${EndPoints.ClientRestPath}credit/payment_schedule/`;
  },

  /** The parts of all payments of a contract. For a credit line it includes all tranches. */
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

  /** Files for claims of the old process are uploaded like those of all other documents. */
  get CreateCreditExpressAttachment(): string {
    return DocumentModuleOptions.Instance.EndPoints.AttachFile;
  },

  get CreateCreditExpressNKK(): string {
    return `${EndPoints.ClientRestPath}documents/credit_req_express_nkk`;
  },

  /** The claims for express credits in the bank's new process (NKK), each with all its steps. */
  get GetExpressCreditsNKK(): string {
    return `${EndPoints.ClientRestPath}velmora/credit_express_nkk/getDocs`;
  },

  /** The pre-approved credits. */
  get GetApprovedCredits(): string {
    return `${EndPoints.ClientRestPath}velmora/dic/approved_credit`;
  },

  get GetApprovedCreditOffer(): string {
    return `${EndPoints.ClientRestPath}velmora/dic/approved_credit/e_archive/offer`;
  },
};
