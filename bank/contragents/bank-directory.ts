import type { BankBranchDto, BankRuDto } from 'corvane/contragent/bank.dto';
import { isMisplacedCorrAccount } from 'corvane/core/utils/account-number.utils';
import { createAccountNumber, ownBank } from '../products/own-bank';

/** The bank's own branches; an account contains the code of its branch. */
export const branches: BankBranchDto[] = [
  { id: 1, absCode: '0001', areaCode: '1', csrmBranchCode: 'MSK01', name: 'Головной офис, Москва', cityName: 'Москва' },
  {
    id: 2,
    absCode: '0002',
    areaCode: '1',
    csrmBranchCode: 'SPB01',
    name: 'Филиал «Северо-Западный», Санкт-Петербург',
    cityName: 'Санкт-Петербург',
  },
  { id: 3, absCode: '0003', areaCode: '16', csrmBranchCode: 'KZN01', name: 'Филиал «Казанский», Казань', cityName: 'Казань' },
];

const ownBranches: BankRuDto[] = [
  commercial(ownBank.bic, ownBank.name, 'г. Москва', 'VLMRRUMM'),
  commercial('044030998', 'Филиал «Северо-Западный» АО Банк «Велмора»', 'г. Санкт-Петербург'),
  commercial('049205998', 'Филиал «Казанский» АО Банк «Велмора»', 'г. Казань'),
];

export const ownBics = ownBranches.map(({ bik }) => bik);

/** A small BIC directory: this bank, some others, and the treasury offices that receive taxes and customs duties. */
export const russianBanks: BankRuDto[] = [
  ...ownBranches,
  commercial('044525417', 'АО «Меридиан Банк»', 'г. Москва', 'MRDNRUMM'),
  commercial('044525638', 'ПАО Банк «Гранит»', 'г. Москва', 'GRNTRUMM'),
  commercial('044525192', 'АО КБ «Заречье»', 'г. Москва'),
  commercial('044030741', 'ПАО «Балтийский кредит»', 'г. Санкт-Петербург', 'BLTKRU2P'),
  commercial('045004806', 'АО «Обь-Банк»', 'г. Новосибирск'),
  commercial('046577953', 'ООО КБ «Уральский дом»', 'г. Екатеринбург'),
  // This bank handles urgent payments like ordinary ones.
  { ...commercial('040349572', 'АО «Кубань Инвест Банк»', 'г. Краснодар'), uercode: '1' },
  treasury('017003983', 'ОТДЕЛЕНИЕ ТУЛА БАНКА РОССИИ', 'УФК по Тульской области', 'г. Тула', ['40102810445370000059']),
  treasury('004525988', 'ГУ БАНКА РОССИИ ПО ЦФО', 'УФК ПО Г. МОСКВЕ', 'г. Москва', ['40102810545370000003']),
  treasury('024501901', 'ОПЕРАЦИОННЫЙ ДЕПАРТАМЕНТ БАНКА РОССИИ', 'Межрегиональное операционное УФК', 'г. Москва', ['40102810045370000002']),
];

/** A row for a list of faults: the bank's own correspondent account is given in place of its client's. */
export function getCorrAccountFault(account: string, bik: string): [boolean, string] {
  const { typeCode } = russianBanks.find((bank) => bank.bik === bik) ?? {};
  return [isMisplacedCorrAccount(account, bik, typeCode), 'Указан корреспондентский счёт банка вместо расчётного счёта'];
}

function commercial(bik: string, name: string, place: string, bikSwift?: string): BankRuDto {
  const corrAccount = createAccountNumber('30101', '810', `00000000${bik.slice(-3)}`, bik);
  return { bik, name, place, bikSwift, corrAccount, typeCode: '20', uercode: '0', platporName: name.toUpperCase() };
}

/** An order to the budget also names the office of the Bank of Russia that serves the treasury. */
function treasury(bik: string, office: string, name: string, place: string, accounts: string[]): BankRuDto {
  const treasuryAccounts = accounts.map((number, index) => ({ id: `${bik}${index}`, number }));
  return { bik, name, place, typeCode: '52', uercode: '0', platporName: `${office}//${name}`, treasuryAccounts };
}
