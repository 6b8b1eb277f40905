import { BankingInformationDto } from './models/product.dto';

/** A requisite by the name under which payers know it. */
export type Requisite = readonly [caption: string, value?: string | null];

/** What a user copies or shares so that others can pay: a line for each requisite, also for one that is missing. */
export function getRequisitesText(requisites: Requisite[]): string {
  return requisites.map(([caption, value]) => `${caption}: ${value ?? ''}`).join('\r\n');
}

/** With the bank begin the requisites of accounts, cards and credits alike. Payers in Russia read them: they stay Russian. */
export function getBankRequisites({ bic, correspondentAccount, name }: BankingInformationDto = {}): Requisite[] {
  return [
    ['Название банка', name],
    ['БИК банка', bic],
    ['Корр. счет', correspondentAccount],
  ];
}
