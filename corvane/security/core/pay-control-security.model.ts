/*
 * Holds the PayControl transactions of a confirmation and chooses its security type from the
 * module's options.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { PayControlTransactionDto, PayControlTransactionModel } from './pay-control-transaction.model';
import { SecurityModel } from './security.model';
import { SecurityTypes } from './security-types.enum';

/** A confirmation in the PayControl application on the user's phone. */
export class PayControlSecurityModel extends SecurityModel {
  Transactions: PayControlTransactionModel[] = [];
  Transaction?: PayControlTransactionModel;
  CertificateId?: string;

  constructor() {
    // The option is read once, at construction, so it must be set before the model is created; a
    // later change doesn't alter the type.
    super(SecurityModuleOptions.Instance.PayControl.UseV5 ? SecurityTypes['PAYCONTROL_5.X'] : SecurityTypes.PAYCONTROL);
  }

  setTransaction(records?: PayControlTransactionDto | PayControlTransactionDto[] | null): void {
    // Replaces the former list. One record or several are accepted, and the first becomes the
    // current transaction; with an empty list it is undefined.
    this.Transactions = assertArray<PayControlTransactionDto>(records).map((record) => new PayControlTransactionModel(record));
    this.Transaction = this.Transactions[0];
  }
}
