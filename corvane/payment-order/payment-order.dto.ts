import type { ContragentRequisitesDto } from 'corvane/contragent/contragent-requisites.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { CorrDirectionRequisitesDto } from 'corvane/document/models/corr-direction-requisites.model';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';

type Flag = boolean | string;

/** A ruble payment order on the server. The fields of the payee and their account are on the same level as the others. */
export interface PaymentOrderDto
  extends Omit<DocumentTransferDto, keyof CorrDirectionRequisitesDto>, CorrDirectionRequisitesDto, ContragentRequisitesDto {
  /** A member of `ContragentTypes`. */
  corrType?: number | string;
  corrAccId?: DocumentId;
  currCodeIso?: string;
  corrAccCurrIso?: string;

  /** The payer. */
  fullname?: string;
  inn?: string;
  kpp?: string;

  /** 24: the purpose of the payment. */
  description?: string;
  ndsTypeId?: DocumentId;
  ndsText?: string;
  cashbackPurpose?: string;
  /** 20: the kind of income; and the amount that was withheld from it. */
  revenueTypeCode?: string;
  execDocAmount?: number | string;

  /** "4" for an urgent payment. */
  sendtype?: string;
  /** 21: the payment's priority. */
  urgenttype?: string;
  /** The date of execution, if it isn't today. */
  futurePaymentDate?: string;
  /** The user agrees that the payment is processed after the operating day. */
  acceptCli?: Flag;

  /** 22 */
  uin?: string;
  gisGmpStatus?: string;
  gisGmpStatusCaption?: string;
  gisGmpClientChoice?: string;
  /** The id of the charge from which the payment was created. The purpose then can't be changed. */
  oneWindowPaymentRef?: string;

  thirdPartyEnabled?: Flag;
  thirdPartyDescription?: string;
  thirdPartyPayee?: string;
  thirdPartyInn?: string;
  thirdPartyKpp?: string;

  /** The number of the credit that pays; "not null" for a future credit. */
  creditContractNum?: string;
  bankruptPaymentType?: string;

  /** For currency control: the operation's code, the number of the registered contract, and the date of the goods. */
  currOperCode?: string;
  vk3?: string;
  vk2?: string;
  /** Also for currency control: the contract's own number, or the user's description of an unregistered contract. */
  isMyContract?: Flag;
  contractNumber?: string;
  contractDate?: string;
  myContractName?: string;
  myContractDate?: string;

  /** The contract under which a developer spends the buyers' money. */
  developerContractId?: DocumentId;
  developerContractNumber?: string;
  developerContractDate?: string;
  developerTargetFundsCode?: string;

  notifyReceiverEnabled?: Flag;
  notifyReceiverPhone?: string;
  notifyReceiverEmail?: string;

  /** The template to create from the payment. */
  template?: TemplateDescriptionDto;
}
