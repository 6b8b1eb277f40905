/** A counterparty's account in the directory. */
export interface CorrDirectionDto {
  id?: string | number;
  accNumber?: string;
  bankBik?: string;
  accDescription?: string;
  deleted?: boolean | string;
  bankName?: string;
  /** "true" for the account that forms offer first. */
  accPrimary?: string;
  bankAccounts?: BankAccountDto | BankAccountDto[];
  bankCorrAccount?: string;
  accCurr?: string;
}

export interface BankAccountDto {
  number: string;
}

export type ContragentStatus = 'new' | 'delete' | 'trusted' | 'need_control';

/** A counterparty in the company's directory, for reading and saving. */
export interface ContragentDto {
  id?: string | number;
  inn?: string;
  kpp?: string;
  fullname?: string;
  firstname?: string;
  secondname?: string;
  status?: ContragentStatus | '';
  corrType?: string | number;
  accList?: CorrDirectionDto | CorrDirectionDto[];
  /** The actions that the app offers for the counterparty. */
  actions?: string[];
  email?: string;
  phone?: string;
  description?: string;
  ownCorr?: boolean | string;
}
