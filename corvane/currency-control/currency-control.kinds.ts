import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentInqConfModel } from './certificate/document-inq-conf.model';
import { SpdRequestDocModel } from './certificate-request/spd-request-doc.model';
import { DealpassChangeOrderModel } from './change/dealpass-change-order.model';
import { DocumentInqCurrModel } from './operations/document-inq-curr.model';
import { CurrencyNoticeModel, NoticeType } from './receipts/currency-notice.model';
import { DealpassContrOrderModel } from './registration/dealpass-contr-order.model';
import { DealpassCredOrderModel } from './registration/dealpass-cred-order.model';
import { VbkRequestDocModel } from './statement/vbk-request-doc.model';
import { TransitPayDocModel } from './transit/transit-pay-doc.model';

const module = DocumentModules.rozuvoz_curr;
const section = '/cabinet/currency-control';
const details = {
  view: () =>
    import('./contract-documents-detail.component').then(({ ContractDocumentsDetailComponent }) => ContractDocumentsDetailComponent),
};

const notice = (type: NoticeType, title: string): DocumentKind => ({ type, title, module, create: () => new CurrencyNoticeModel(type) });

/** The documents of currency control. */
export const currencyControlKinds: DocumentKind[] = [
  {
    type: DocumentTypes.dealpass_contr_181,
    title: 'Заявление на постановку контракта на учет',
    module,
    isClaim: true,
    create: () => new DealpassContrOrderModel(false),
    formAddress: `${section}/register-contract`,
    details,
  },
  {
    type: DocumentTypes.dealpass_cred_181,
    title: 'Заявление на постановку кредитного договора на учет',
    module,
    isClaim: true,
    create: () => new DealpassCredOrderModel(false),
    formAddress: `${section}/register-credit`,
    details,
  },
  {
    type: DocumentTypes.dealpass_change_181,
    title: 'Заявление на изменение/снятие с учета контракта',
    module,
    isClaim: true,
    create: () => new DealpassChangeOrderModel(),
    formAddress: `${section}/application`,
    details,
  },
  {
    type: DocumentTypes.inq_conf_181,
    title: 'Справка о подтверждающих документах',
    module,
    isClaim: true,
    create: () => new DocumentInqConfModel(),
    formAddress: `${section}/certificate`,
    details,
  },
  {
    type: DocumentTypes.inq_curr_181,
    title: 'Сведения о валютных операциях',
    module,
    isClaim: true,
    create: () => new DocumentInqCurrModel(),
    formAddress: `${section}/operations`,
    details,
  },
  {
    type: DocumentTypes.request_fill_spd,
    title: 'Заявление на заполнение СПД',
    module,
    isClaim: true,
    create: () => new SpdRequestDocModel(),
  },
  {
    type: DocumentTypes.inq_statement_181,
    title: 'Запрос ведомости банковского контроля',
    module,
    isClaim: true,
    create: () => new VbkRequestDocModel(),
  },
  {
    type: DocumentTypes.doc_transit_pay_doc,
    title: 'Распоряжение на списание средств с транзитного счета',
    module,
    isClaim: true,
    create: () => new TransitPayDocModel(),
    formAddress: `${section}/transit-order`,
    details,
  },
  notice(DocumentTypes.receipt_non_residents, 'Поступление от нерезидента'),
  notice(DocumentTypes.transfer_to_transit, 'Зачисление на транзитный счёт'),
];
