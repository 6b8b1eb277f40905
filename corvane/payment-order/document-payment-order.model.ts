import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, isAtWork, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { readDays, readFields, readFlags, WireFields, writeDays, writeFields } from 'corvane/document/models/wire-fields';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { TemplateDescriptionModel } from 'corvane/template/template-description.model';
import { BankruptPaymentType } from './bankrupt-payment-type.enum';
import { ChargeDto, toPaymentOrder } from './charge';
import { GisGmpClientChoice } from './gis-gmp.enums';
import { PaymentOrderDto } from './payment-order.dto';

type Fields = WireFields<DocumentPaymentOrderModel, PaymentOrderDto>;

/** The fields of the order with their names on the server: texts, dates and flags. */
const plainFields: Fields = {
  CorrAccId: 'corrAccId',
  CurrCodeIso: 'currCodeIso',
  CorrAccCurrIso: 'corrAccCurrIso',
  FullName: 'fullname',
  Inn: 'inn',
  Kpp: 'kpp',
  Description: 'description',
  NdsTypeId: 'ndsTypeId',
  NdsText: 'ndsText',
  CashbackPurpose: 'cashbackPurpose',
  RevenueTypeCode: 'revenueTypeCode',
  Sendtype: 'sendtype',
  Urgenttype: 'urgenttype',
  Uin: 'uin',
  GisGmpClientChoice: 'gisGmpClientChoice',
  OneWindowPaymentRef: 'oneWindowPaymentRef',
  ThirdPartyDescription: 'thirdPartyDescription',
  ThirdPartyPayee: 'thirdPartyPayee',
  ThirdPartyInn: 'thirdPartyInn',
  ThirdPartyKpp: 'thirdPartyKpp',
  CreditContractNum: 'creditContractNum',
  bankruptPaymentType: 'bankruptPaymentType',
  CurrOperCode: 'currOperCode',
  Vk3: 'vk3',
  ContractNumber: 'contractNumber',
  MyContractName: 'myContractName',
  DeveloperContractId: 'developerContractId',
  DeveloperContractNumber: 'developerContractNumber',
  DeveloperTargetFundsCode: 'developerTargetFundsCode',
  NotifyReceiverPhone: 'notifyReceiverPhone',
  NotifyReceiverEmail: 'notifyReceiverEmail',
};

const dateFields: Fields = {
  FuturePaymentDate: 'futurePaymentDate',
  Vk2: 'vk2',
  ContractDate: 'contractDate',
  MyContractDate: 'myContractDate',
  DeveloperContractDate: 'developerContractDate',
};

const flagFields: Fields = {
  AcceptCli: 'acceptCli',
  ThirdPartyEnabled: 'thirdPartyEnabled',
  IsMyContract: 'isMyContract',
  NotifyReceiverEnabled: 'notifyReceiverEnabled',
};

export const waitsForCredit = 'Банк исполнит платёж, когда выдаст вам кредит';

/** A payment order in rubles: to a company, a person, the budget, or another account of the payer. */
export class DocumentPaymentOrderModel extends DocumentTransferBaseModel {
  /** The usual way of sending; "4" is urgent. */
  static readonly SendtypeDef = '0';
  /** Used in place of a credit's number when the credit hasn't been granted yet. */
  static readonly FutureCredit = 'not null';

  CorrType?: ContragentTypes;
  /** The payee. */
  Contragent = new ContragentRequisitesModel();
  /** The payee's account and its bank. */
  CorrDirection = new CorrDirectionModel();
  /** The payee's account, if it belongs to the payer. */
  CorrAccId?: DocumentId;
  CurrCodeIso = 'RUB';
  CorrAccCurrIso?: string;

  /** The payer. */
  FullName?: string;
  Inn?: string;
  Kpp?: string;

  Description?: string;
  NdsTypeId?: DocumentId;
  NdsText?: string;
  CashbackPurpose?: string;
  RevenueTypeCode?: string;
  ExecDocAmount?: number;

  Sendtype = DocumentPaymentOrderModel.SendtypeDef;
  Urgenttype?: string;
  FuturePaymentDate?: Date;
  AcceptCli = false;

  Uin?: string;
  GisGmpStatus?: string;
  GisGmpStatusCaption?: string;
  GisGmpClientChoice?: GisGmpClientChoice;
  /** The id of the state's charge from which the payment was created. */
  OneWindowPaymentRef?: string;

  ThirdPartyEnabled = false;
  ThirdPartyDescription?: string;
  ThirdPartyPayee?: string;
  ThirdPartyInn?: string;
  ThirdPartyKpp?: string;

  CreditContractNum?: string;
  bankruptPaymentType?: BankruptPaymentType;

  /** For currency control. The contract below is the one with the foreign partner, not that of a developer or a credit. */
  CurrOperCode?: string;
  Vk3?: string;
  Vk2?: Date;
  IsMyContract = false;
  ContractNumber?: string;
  ContractDate?: Date;
  MyContractName?: string;
  MyContractDate?: Date;

  DeveloperContractId?: DocumentId;
  DeveloperContractNumber?: string;
  DeveloperContractDate?: Date;
  DeveloperTargetFundsCode?: string;

  NotifyReceiverEnabled = false;
  NotifyReceiverPhone?: string;
  NotifyReceiverEmail?: string;

  /** The template to create from the payment. */
  Template?: TemplateDescriptionModel;
  /** After this payment the form starts another one. Not sent to the server. */
  CreateAnother = false;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.doc_platpor);
  }

  /** Fills in the payer. */
  override fromDtoOrganization({ INN, KPP, FullName }: { INN?: string; KPP?: string; FullName?: string }): void {
    this.Inn = INN;
    this.Kpp = KPP;
    this.FullName = FullName;
  }

  override fromDto(dto: PaymentOrderDto): void {
    super.fromDto(dto);
    readFields(this, plainFields, dto);
    readDays(this, dateFields, dto);
    readFlags(this, flagFields, dto);
    // An order created from a statement's line has the name of the kind instead of its number.
    this.CorrType = Number(dto.corrType) || ContragentTypes[dto.corrType as keyof typeof ContragentTypes];
    this.ExecDocAmount = dto.execDocAmount ? parseNumber(dto.execDocAmount) : undefined;
    this.GisGmpStatus = dto.gisGmpStatus;
    this.GisGmpStatusCaption = dto.gisGmpStatusCaption;
    this.Contragent = new ContragentRequisitesModel(dto);
    this.CorrDirection = new CorrDirectionModel();
    this.CorrDirection.fromDocumentDto(dto);
  }

  /**
   * Adds the way to a regular payment, of which the bank knows nothing here, if it offers them at all. It makes none to the budget or
   * abroad, and what it has refused once it would refuse again.
   */
  override setActions(dto: PaymentOrderDto): string[] {
    const payee = Number(dto.corrType);
    const isRefused = dto.status === DocumentStatuses.decline;
    const { hideRegularPayments } = RegularPaymentModuleOptions.instance.regularPaymentOptions;
    const isOnce =
      hideRegularPayments ||
      isRefused ||
      !payee ||
      payee === ContragentTypes.SELF ||
      isBudgetType(payee) ||
      /^(40807|40820)/.test(dto.corrAccNumber ?? '');
    const actions = super.setActions(dto);
    return !actions.length || isOnce || dto.templateId ? actions : [...actions, DocumentActions.create_regular];
  }

  /** Fills in the payment of a charge, which is free of VAT. */
  fromChargeDto(charge: ChargeDto, ndsTypes: DictionaryNdsTypeModel[]): void {
    this.fromDto(toPaymentOrder(charge));
    this.NdsTypeId = ndsTypes.find(({ UniqueCode }) => UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS)?.Id;
  }

  override toDto(noDocType = false): PaymentOrderDto {
    const dto: PaymentOrderDto = {
      ...super.toDto(noDocType),
      ...writeFields(this, { ...plainFields, ...flagFields }),
      ...writeDays(this, dateFields),
      docNumber: this.DocNumber,
      templateId: this.TemplateId,
      corrType: this.CorrType,
      execDocAmount: this.ExecDocAmount,
      template: this.Template?.toDto(),
    };
    this.CorrDirection.toDocumentDto(dto);
    const { corrInn, corrKpp } = dto;
    this.Contragent.toDocumentDto(dto);
    // Both the payee and the account may have them. Those of the payee take precedence, as the user has seen them.
    dto.corrInn ??= corrInn;
    dto.corrKpp ??= corrKpp;
    return dto;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const { CorrBankName, CorrBankPlace } = this.CorrDirection;
    const { Fullname, Stat, Kbk, Okato, Ground, Tax1, Tax2, Tax3, TaxCodeNum, TaxCodeDate } = this.Contragent;
    return super.createDetailsTable([
      ['Получатель', Fullname],
      ['Банк получателя', [CorrBankName, CorrBankPlace].filter(Boolean).join(', ')],
      // The signer is also responsible for these fields of a payment to the state.
      ['УИН или УИП (22)', this.Uin],
      ['Статус плательщика (101)', Stat],
      ['КБК (104)', Kbk],
      ['ОКТМО (105)', Okato],
      ['Основание платежа (106)', Ground],
      ['Налоговый период (107)', [Tax1, Tax2, Tax3].filter(Boolean).join('.')],
      ['Номер документа (108)', TaxCodeNum],
      ['Дата документа (109)', TaxCodeDate],
      ['НДС', this.NdsText],
      this._describeSource(),
    ]);
  }

  override get WaitingReason(): string | undefined {
    const isFuture = this.CreditContractNum === DocumentPaymentOrderModel.FutureCredit;
    return isFuture && (isWithAuthor(this.Status.Status) || isAtWork(this.Status.Status)) ? waitsForCredit : undefined;
  }

  /** The paying account, or the credit that pays instead. A future credit has no number yet. */
  private _describeSource(): DetailRow {
    const { CreditContractNum } = this;
    if (!CreditContractNum || !DocumentModuleOptions.Instance.DocumentOptions.UsePaymentByCredit) return ['Счёт списания', this.AccNumber];
    return CreditContractNum === DocumentPaymentOrderModel.FutureCredit
      ? ['За счет кредитных средств', 'Да']
      : ['За счет кредита', CreditContractNum];
  }
}
