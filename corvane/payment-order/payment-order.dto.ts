import type { ContragentRequisitesDto } from 'corvane/contragent/contragent-requisites.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { CorrDirectionRequisitesDto } from 'corvane/document/models/corr-direction-requisites.model';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';

type Flag = boolean | string;

/** A ruble payment order as the server keeps it. The payee and its account lie flat among the other fields. */
export interface PaymentOrderDto
  extends Omit<DocumentTransferDto, keyof CorrDirectionRequisitesDto>, CorrDirectionRequisitesDto, ContragentRequisitesDto {
  /** A member of `ContragentTypes`. */
  corrType?: number | string;
  corrAccId?: DocumentId;
  currCodeIso?: string;
  corrAccCurrIso?: string;

  /** Who pays. */
  fullname?: string;
  inn?: string;
  kpp?: string;

  /** 24: what the payment is for. */
  description?: string;
  ndsTypeId?: DocumentId;
  ndsText?: string;
  cashbackPurpose?: string;
  /** 20: the kind of income, and what has been collected of it. */
  revenueTypeCode?: string;
  execDocAmount?: number | string;

  /** "4" travels by the bank's urgent system. */
  sendtype?: string;
  /** 21: the order in which the bank pays. */
  urgenttype?: string;
  /** The day on which the bank is to pay, when that isn't today. */
  futurePaymentDate?: string;
  /** Consents to processing after the operating day. */
  acceptCli?: Flag;

  /** 22 */
  uin?: string;
  gisGmpStatus?: string;
  gisGmpStatusCaption?: string;
  gisGmpClientChoice?: string;
  /** The charge from which the payment was made: the purpose is the state's. */
  oneWindowPaymentRef?: string;

  thirdPartyEnabled?: Flag;
  thirdPartyDescription?: string;
  thirdPartyPayee?: string;
  thirdPartyInn?: string;
  thirdPartyKpp?: string;

  /** The credit that pays; "not null" is one still to be granted. */
  creditContractNum?: string;
  bankruptPaymentType?: string;

  /** Currency control: the operation's code, the number under which the bank keeps its contract, and the day of the goods. */
  currOperCode?: string;
  vk3?: string;
  vk2?: string;
  /** Also for currency control: the contract's own number, or what the user calls one that the bank doesn't keep. */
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

  /** The payment is to be kept as a template under this name. */
  template?: TemplateDescriptionDto;
}
