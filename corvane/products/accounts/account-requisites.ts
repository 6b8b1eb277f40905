import { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { getBankRequisites, getRequisitesText, Requisite } from 'corvane/products/core/requisites-text';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** What a user shares so that others can pay to the account. Payers abroad read both languages. */
export function getAccountRequisites(
  account: AccountModel,
  organization?: OrganizationInfoModel | null,
  bank?: BankInternationalDetails | null,
): string {
  if (!organization) return '';
  return account.Currency === 'RUB' ? getRussianRequsites(account, organization) : getBiLingualRequisites(account, organization, bank);
}

export function getRussianRequsites(account: AccountModel, { FullName, INN, KPP, LawAddress }: OrganizationInfoModel): string {
  const ofBranch: Requisite[] = KPP ? [['КПП', KPP]] : []; // data
  return getRequisitesText([
    ['Получатель', FullName], // data
    ['ИНН', INN], // data
    ...ofBranch,
    ['Расчетный счет', account.Number], // data
    ...getBankRequisites(account.BankingInformation),
    ['Юридический адрес компании', LawAddress], // data
  ]);
}

export function getBiLingualRequisites(
  account: AccountModel,
  { FullName, INN, IntName, LawAddress }: OrganizationInfoModel,
  bank?: BankInternationalDetails | null,
): string {
  const { corrSwift, intermediaryBank, intermediarySwift } = account.SwiftBankingInformation ?? {};
  const { bic, correspondentAccount, name } = account.BankingInformation;
  const requisites: Requisite[] = [
    ['Получатель / Beneficiary', [FullName, IntName].filter(Boolean).join(' / ')], // data
    ['ИНН / INN', INN], // data
    ['Счет / Account', account.Number], // data
    ['Валюта / Currency', account.Currency], // data
    ['Банк / Bank', [name, bank?.interFullName].filter(Boolean).join(' / ')], // data
    ['Адрес банка / Bank address', bank?.interAddress], // data
    ['SWIFT', corrSwift],
    ['БИК / Bank BIC', bic], // data
    ['Корр. счет / Corr. account', correspondentAccount], // data
    ['Банк-корреспондент / Intermediary bank', intermediaryBank], // data
    ['SWIFT банка-корреспондента / Intermediary SWIFT', intermediarySwift], // data
    ['Юридический адрес / Legal address', LawAddress], // data
  ];
  return getRequisitesText(requisites.filter(([, value]) => value));
}
