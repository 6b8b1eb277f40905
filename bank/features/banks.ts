import { BankLists } from 'corvane/contragent/bank.dto';
import { branches, russianBanks } from '../contragents/bank-directory';
import { drawLogo } from '../contragents/draw-logo';
import { writeCalendar } from '../contragents/holidays';
import { feature } from '../frame/feature';
import { publicService } from './dictionaries';

/** The directory of banks, the bank's own branches and their working days. */
export default feature('banks', ({ bank }) => {
  publicService(bank, BankLists.banks, ({ abs_code }) => branches.filter(({ absCode }) => !abs_code || absCode === abs_code));
  publicService(bank, BankLists.banks_ru, () => russianBanks);
  publicService(bank, BankLists.non_working_days, ({ area_code }) => [writeCalendar(area_code)]);
  publicService(bank, BankLists.office_non_working_days, ({ oper_dep_code }) => [
    writeCalendar(branches.find(({ absCode }) => absCode === oper_dep_code)?.areaCode),
  ]);
  publicService(bank, BankLists.bank_logo, ({ bik }) => {
    const known = russianBanks.find((one) => one.bik === bik);
    // The treasury has no mark of its own.
    return known?.corrAccount ? { logo: drawLogo(known.bik) } : {};
  });
});
