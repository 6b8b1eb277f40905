/*
 * Builds the text from pairs of label and value. The entry function chooses a layout by the
 * account's currency, and both layouts end in `getRequisitesText`, which joins the pairs into
 * lines. Details that are absent are left out as whole rows, so the reader sees no label without a
 * value.
 */
import { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { getBankRequisites, getRequisitesText, Requisite } from 'corvane/products/core/requisites-text';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The text that a user shares so that others can pay to the account. For currency accounts it is in Russian and English. */
export function getAccountRequisites(
  account: AccountModel,
  organization?: OrganizationInfoModel | null,
  bank?: BankInternationalDetails | null,
): string {
  // Without an organization there is no payee to name, so callers must be ready for an empty
  // string.
  if (!organization) return '';
  // The comparison is exact: an account in 'RUR' gets the bilingual text.
  return account.Currency === 'RUB' ? getRussianRequsites(account, organization) : getBiLingualRequisites(account, organization, bank);
}

export function getRussianRequsites(account: AccountModel, { FullName, INN, KPP, LawAddress }: OrganizationInfoModel): string {
  // Spread into the list below, an empty array adds no row, so a payee without a KPP has the
  // account number right after the INN.
  const ofBranch: Requisite[] = KPP ? [['КПП', KPP]] : [];
  return getRequisitesText([
    ['Получатель', FullName],
    ['ИНН', INN],
    ...ofBranch,
    ['Расчетный счет', account.Number],
    ...getBankRequisites(account.BankingInformation),
    ['Юридический адрес компании', LawAddress],
  ]);
}

export function getBiLingualRequisites(
  account: AccountModel,
  { FullName, INN, IntName, KPP, LawAddress }: OrganizationInfoModel,
  bank?: BankInternationalDetails | null,
): string {
  // An account without SWIFT data gets an empty object here, as destructuring undefined would
  // throw.
  const { corrSwift, intermediaryBank, intermediarySwift } = account.SwiftBankingInformation ?? {};
  const { bic, correspondentAccount, name } = account.BankingInformation;
  const requisites: Requisite[] = [
    ['Получатель / Beneficiary', [FullName, IntName].filter(Boolean).join(' / ')],
    ['ИНН / INN', INN],
    ['КПП / KPP', KPP],
    ['Счет / Account', account.Number],
    ['Валюта / Currency', account.Currency],
    ['Банк / Bank', [name, bank?.interFullName].filter(Boolean).join(' / ')],
    ['Адрес банка / Bank address', bank?.interAddress],
    ['SWIFT', corrSwift],
    ['БИК / Bank BIC', bic],
    ['Корр. счет / Corr. account', correspondentAccount],
    ['Банк-корреспондент / Intermediary bank', intermediaryBank],
    ['SWIFT банка-корреспондента / Intermediary SWIFT', intermediarySwift],
    ['Юридический адрес / Legal address', LawAddress],
  ];
  // Without `bank`, for example, the address row disappears while the bank row keeps the Russian
  // name alone.
  return getRequisitesText(requisites.filter(([, value]) => value));
}
