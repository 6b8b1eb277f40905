import { BankingInformationDto } from './models/product.dto';

/** A requisite with its caption. */
export type Requisite = readonly [caption: string, value?: string | null];

/** The text that a user copies or shares so that others can pay. Missing requisites get an empty line too. */
export function getRequisitesText(requisites: Requisite[]): string {
  return requisites.map(([caption, value]) => `${caption}: ${value ?? ''}`).join('\r\n');
}

/** The first requisites of accounts, cards and credits. They aren't translated, as payers in Russia read them. */
export function getBankRequisites({ bic, correspondentAccount, name }: BankingInformationDto = {}): Requisite[] {
  return [
    ['Название банка', name],
    ['БИК банка', bic],
    ['Корр. счет', correspondentAccount],
  ];
}
