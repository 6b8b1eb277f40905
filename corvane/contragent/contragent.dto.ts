/** A counterparty's account, as the directory keeps it. */
export interface CorrDirectionDto {
  id?: string | number;
  accNumber?: string;
  bankBik?: string;
  accDescription?: string;
  deleted?: boolean;
  bankName?: string;
  /** "true" for the account that is offered first. */
  accPrimary?: string;
  bankAccounts?: BankAccountDto | BankAccountDto[];
  bankCorrAccount?: string;
  accCurr?: string;
}

export interface BankAccountDto {
  number: string;
}

export type ContragentStatus = 'new' | 'delete' | 'trusted' | 'need_control';

/** A record of the company's directory; the same for reading and for saving. */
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
  /** The names of the actions that the app offers for it. */
  actions?: string[];
  email?: string;
  phone?: string;
  description?: string;
  ownCorr?: boolean;
}
