/*
 * Looks up the account or credit of a document in the lists passed in, and gives undefined if none
 * matches.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { PaymentFields } from 'corvane/history/view-models/history-item.view-model';
import { ListProductModel } from 'corvane/products/core/models/list-product.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** The product that pays or gets the money of a document: an account, or the credit that pays instead. */
export function getTransactionProduct(
  { AccId, CreditContractNum, DocType }: DocumentBaseModel & PaymentFields,
  { Accounts, Credits }: ListProductModel,
): ProductBaseModel | undefined {
  const { UsePaymentByCredit } = DocumentModuleOptions.Instance.DocumentOptions;
  // Once this branch is chosen, a contract number missing from the credits gives undefined; the
  // account isn't tried instead.
  if (UsePaymentByCredit && DocType === DocumentTypes.doc_platpor && CreditContractNum)
    return Credits.find(({ Number }) => Number === CreditContractNum);
  // Account ids are compared as text, so an AccId of 42 matches '42'.
  return AccId ? Accounts.find(({ Id }) => Id === String(AccId)) : undefined;
}
