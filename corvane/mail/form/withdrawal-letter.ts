/*
 * Turns an application to currency control into the caption and opening text of a letter that
 * withdraws it. getMailCancelParams picks the number and date that identify the application,
 * according to its document type, and describeWithdrawal looks up the wording for the result. The
 * two functions share only the constant maps. A document type outside the four handled ones gives
 * undefined, so a caller has to check for that before asking for the text.
 */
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

/** An application to currency control with the fields that the letter needs; each type has only some of them. */
export type CurrencyApplication = DocumentBaseModel & {
  ContractNumber?: string;
  ContractDate?: Date;
  ContrNum?: string;
  DpNum?: string;
  IsCredit?: boolean;
  ApplicationType?: string;
};

const removal = '3';

/**
 * The extra key has no branch in getMailCancelParams; it is reached only through isRemove. The
 * maps are partial, so each lookup needs a fallback.
 */
type Wordings = Partial<Record<DocumentTypes | 'dealpass_remove_181', string>>;

const MailCancelTypeCaption: Wordings = {
  dealpass_contr_181: 'Отзыв заявления о постановке контракта на учёт',
  dealpass_cred_181: 'Отзыв заявления о постановке кредитного договора на учёт',
  dealpass_change_181: 'Отзыв заявления о внесении изменений в раздел I ведомости банковского контроля',
  dealpass_remove_181: 'Отзыв заявления о снятии контракта (кредитного договора) с учёта',
  inq_curr_181: 'Отзыв сведений о валютной операции',
};

/** The opening words of the letter. */
const MailCancelTypeMessage: Wordings = {
  dealpass_contr_181: 'Просим отозвать заявление о постановке контракта на учёт.',
  dealpass_cred_181: 'Просим отозвать заявление о постановке кредитного договора на учёт.',
  dealpass_change_181: 'Просим отозвать заявление о внесении изменений в раздел I ведомости банковского контроля.',
  dealpass_remove_181: 'Просим отозвать заявление о снятии контракта (кредитного договора) с учёта.',
  inq_curr_181: 'Просим отозвать сведения о валютной операции.',
};

/** What the number and the date in the letter refer to. */
const subjects: Wordings = {
  dealpass_contr_181: ' контракта',
  dealpass_cred_181: ' кредитного договора',
  dealpass_change_181: ' контракта/кредитного договора',
};

export function getMailCancelParams(application: CurrencyApplication): MailCancelParams | undefined {
  const { ApplicationType, ContractDate, ContractNumber, ContrNum, DocDate, DocNumber, DocType: docType, DpNum, IsCredit } = application;
  switch (docType) {
    case DocumentTypes.dealpass_contr_181:
      return { docType, docNumber: ContractNumber, docDate: formatDateTostring(ContractDate) };
    case DocumentTypes.dealpass_cred_181:
      // An empty ContrNum also falls back to ContractNumber, because || skips empty text as well
      // as undefined.
      return { docType, docNumber: ContrNum || ContractNumber, docDate: formatDateTostring(ContractDate) };
    case DocumentTypes.dealpass_change_181:
      // The pattern splits the first 18 digits of DpNum into groups and drops what follows:
      // 123456781234567891 becomes 12345678/1234/5678/9/1. A value that doesn't start with 18
      // digits, such as one that already has slashes, stays as it is.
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

/** Writes the letter up to the reason, which the user adds. */
export function describeWithdrawal({ docDate, docNumber, docType, dpNum, isRemove }: MailCancelParams): {
  caption: string;
  message: string;
} {
  // A removal arrives with the document type of a change, so the flag has to win over docType
  // here. The subject below still goes by docType.
  const kind = isRemove ? 'dealpass_remove_181' : docType!;
  // inq_curr_181 has no subject, so its lines read just "Номер:" and "Дата:".
  const subject = subjects[docType!] ?? '';
  const uniqueNumber = docType === DocumentTypes.dealpass_change_181 ? `\nУникальный номер контракта: ${dpNum ?? '-'}` : '';
  // A missing or empty number shows as a dash, while a missing date leaves its place blank. The
  // reason comes last so that the user's text can follow it.
  const lines = [
    `${MailCancelTypeMessage[kind] ?? ''}${uniqueNumber} `,
    `Номер${subject}: ${docNumber || '-'}`,
    `Дата${subject}: ${docDate ?? ''}`,
    'По причине:',
    ' '.repeat(6),
  ];
  return { caption: MailCancelTypeCaption[kind] ?? '', message: lines.join('\n') };
}
