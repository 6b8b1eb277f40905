import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';

/** What a letter says of the currency-control application that it withdraws. */
export interface MailCancelParams {
  docType?: DocumentTypes;
  docNumber?: string;
  docDate?: string;
  dpNum?: string;
  isCredit?: boolean;
  /** The application was to take a contract off the bank's register. */
  isRemove?: boolean;
}

/** An application, as far as its letter needs it: each type has some of these. */
export type CurrencyApplication = DocumentBaseModel & {
  ContractNumber?: string;
  ContractDate?: Date;
  ContrNum?: string;
  DpNum?: string;
  IsCredit?: boolean;
  ApplicationType?: string;
};

const removal = '3';

interface Wording {
  caption: string;
  opening: string;
  /** What the number and the date belong to. */
  subject: string;
}

const wordings: Partial<Record<DocumentTypes | 'dealpass_remove_181', Wording>> = {
  dealpass_contr_181: {
    caption: 'Отзыв заявления о постановке контракта на учёт', // data
    opening: 'Просим отозвать заявление о постановке контракта на учёт.', // data
    subject: ' контракта', // data
  },
  dealpass_cred_181: {
    caption: 'Отзыв заявления о постановке кредитного договора на учёт', // data
    opening: 'Просим отозвать заявление о постановке кредитного договора на учёт.', // data
    subject: ' кредитного договора', // data
  },
  dealpass_change_181: {
    caption: 'Отзыв заявления о внесении изменений в раздел I ведомости банковского контроля', // data
    opening: 'Просим отозвать заявление о внесении изменений в раздел I ведомости банковского контроля.', // data
    subject: ' контракта/кредитного договора', // data
  },
  dealpass_remove_181: {
    caption: 'Отзыв заявления о снятии контракта (кредитного договора) с учёта', // data
    opening: 'Просим отозвать заявление о снятии контракта (кредитного договора) с учёта.', // data
    subject: '',
  },
  inq_curr_181: {
    caption: 'Отзыв сведений о валютной операции', // data
    opening: 'Просим отозвать сведения о валютной операции.', // data
    subject: '',
  },
};

export function getMailCancelParams(application: CurrencyApplication): MailCancelParams | undefined {
  const { ApplicationType, ContractDate, ContractNumber, ContrNum, DocDate, DocNumber, DocType: docType, DpNum, IsCredit } = application;
  switch (docType) {
    case DocumentTypes.dealpass_contr_181:
      return { docType, docNumber: ContractNumber, docDate: formatDateTostring(ContractDate) };
    case DocumentTypes.dealpass_cred_181:
      return { docType, docNumber: ContrNum || ContractNumber, docDate: formatDateTostring(ContractDate) };
    case DocumentTypes.dealpass_change_181:
      return {
        docType,
        docNumber: ContrNum,
        docDate: formatDateTostring(ContractDate),
        dpNum: DpNum?.replace(/^(\d{8})(\d{4})(\d{4})(\d)(\d).*$/, '$1/$2/$3/$4/$5'),
        isCredit: IsCredit,
        isRemove: ApplicationType === removal,
      };
    case DocumentTypes.inq_curr_181:
      return { docType, docNumber: DocNumber, docDate: formatDateTostring(DocDate) };
    default:
      return undefined;
  }
}

/** The user only has to add the reason. */
export function describeWithdrawal({ docDate, docNumber, docType, dpNum, isRemove }: MailCancelParams): {
  caption: string;
  message: string;
} {
  const wording = docType && wordings[docType];
  const { caption = '', opening = '' } = (isRemove ? wordings.dealpass_remove_181 : wording) ?? {};
  const subject = wording?.subject ?? '';
  const uniqueNumber = docType === DocumentTypes.dealpass_change_181 ? `\nУникальный номер контракта: ${dpNum ?? '-'}` : ''; // data
  const lines = [
    `${opening}${uniqueNumber} `,
    `Номер${subject}: ${docNumber || '-'}`, // data
    `Дата${subject}: ${docDate ?? ''}`, // data
    'По причине:', // data
    ' '.repeat(6),
  ];
  return { caption, message: lines.join('\n') };
}
