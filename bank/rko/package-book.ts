/*
 * Keeps the service packages of the companies' accounts: which one is connected, until when, and
 * how much of its limits is used. The records of a company are created on first use and then
 * changed in place, with ended ones kept as history. Connecting ends the former package before
 * adding another, and renewal takes the fee through the ledger before it moves the period. The
 * limits aren't stored but counted from the ledger's postings each time.
 */
import dayjs from 'dayjs';

import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import type { PackageOption } from 'corvane/rko/package-option';
import { limitTemplates, packageIds } from 'corvane/rko/limits/package-limit-tables';
import type { RkoPackageAccountDto } from 'corvane/rko/rko-package-account.model';
import type { LimitTemplateDto, RkoPackageInfoDto } from 'corvane/rko/rko-package-info.model';
import { ownBics } from '../contragents/bank-directory';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { ledgerOf, Posting } from '../ledger/ledger';
import { income } from '../payments/income';
import type { Entry } from '../products/books';
import { findVariant, servicePackages, Variant } from './tariffs';

/** A current or former package of an account. */
interface PackageRecord {
  id: string;
  accountId: string;
  packageId: string;
  options: PackageOption[];
  isProlonged: boolean;
  begin: string;
  end: string;
  /**
   * An ended record stays in the list. An account has at most one record that isn't over.
   */
  isOver: boolean;
}

/**
 * In this form, the order of the texts is the order of the dates, so periods can be compared
 * without parsing.
 */
const day = 'YYYY-MM-DD';
const recordsOf = (bank: Bank) => bank.keep('rko-packages', () => new Map<string, PackageRecord[]>()).value;

/** At the start, only a company's first account has a package. */
function booksOf(bank: Bank, company: Company): PackageRecord[] {
  const books = recordsOf(bank);
  const known = books.get(company.id);
  // The stored list itself and not a copy, as connectPackage adds to it.
  if (known) return known;
  const [main] = productBook(bank, company).accounts.filter(isServed);
  // The first period began 25 days ago and lasts a month, so it is due for renewal in three to six
  // days.
  const begin = dayjs().subtract(25, 'day');
  const first: PackageRecord[] = main
    ? [
        {
          id: `P${main.id}`,
          accountId: main.id,
          packageId: String(packageIds[servicePackages[1].name][0]),
          options: [],
          isProlonged: true,
          begin: begin.format(day),
          end: begin.add(1, 'month').format(day),
          isOver: false,
        },
      ]
    : [];
  // Stored even when empty, so an account opened later doesn't receive the starting package.
  books.set(company.id, first);
  return first;
}

/** Only settlement accounts in roubles can have a package. */
export function isServed({ currency, status, type }: Entry<AccountDto>): boolean {
  return currency === 'RUB' && Number(type) === AccountTypes.PAYMENT && status === ProductStatusType.NEW;
}

export function findRecord(bank: Bank, company: Company, accountId: string): PackageRecord | undefined {
  return booksOf(bank, company).find((record) => record.accountId === accountId && !record.isOver);
}

/** One line for each account that can have a package, also if it has none. */
export function listRecords(bank: Bank, company: Company, accountNumber?: string, withEnded = false): RkoPackageAccountDto[] {
  const accounts = productBook(bank, company).accounts.filter(
    (account) => isServed(account) && (!accountNumber || account.number === accountNumber),
  );
  return accounts.flatMap(({ id }) => {
    const past = booksOf(bank, company).filter(({ accountId, isOver }) => withEnded && isOver && accountId === id);
    const current = findRecord(bank, company, id);
    // The current package comes first, then the ended ones if they are asked for. An account
    // without a package has a line with nothing but its id.
    return [current ? toDto(company, current) : { accId: id }, ...past.map((record) => toDto(company, record))];
  });
}

/** Ends the former package and starts the new one. */
export function connectPackage(
  bank: Bank,
  company: Company,
  accountId: string,
  variant: Variant,
  options: PackageOption[],
  isProlonged = true,
): void {
  // This has to come before the new record is added. Otherwise, an account that had no package
  // would have its new one ended at once.
  endPackage(bank, company, accountId);
  const records = booksOf(bank, company);
  // The position in the company's list makes the id unique, as records are never taken out of it:
  // the second record of the company, for account 1001001, is P1001001-2.
  records.push({
    id: `P${accountId}-${records.length + 1}`,
    accountId,
    packageId: String(variant.servicePackageId),
    options,
    isProlonged,
    begin: dayjs().format(day),
    end: dayjs().add(variant.months, 'month').format(day),
    isOver: false,
  });
}

export function endPackage(bank: Bank, company: Company, accountId: string): void {
  const record = findRecord(bank, company, accountId);
  if (!record) return;
  record.isOver = true;
  record.end = dayjs().format(day);
}

/** Takes the fee of each package whose period is over. The package ends if the account can't pay or if it wasn't to be renewed. */
export function renewPackages(bank: Bank, today = dayjs()): void {
  for (const company of bank.companies) {
    const { accounts } = productBook(bank, company);
    // A package is due on its end date itself, not on the day after.
    for (const record of booksOf(bank, company).filter(({ end, isOver }) => !isOver && end <= today.format(day))) {
      const variant = findVariant(company, record.packageId);
      const account = accounts.find(({ id }) => id === record.accountId);
      // A package whose variant or account can't be found counts as unpaid and ends without a
      // transfer.
      const isPaid = variant && account && payPackage(bank, account.number, variant, record);
      // The new period starts where the old one ended, even if the renewal runs late: a monthly
      // package that ended on 10 March goes on to 10 April. One call adds one period at most, so a
      // package that is far behind needs several.
      if (!isPaid || !record.isProlonged) record.isOver = true;
      else Object.assign(record, { begin: record.end, end: dayjs(record.end).add(variant.months, 'month').format(day) });
    }
  }
}

export function getPackagePrice({ zonePrice }: Variant, options: PackageOption[]): number {
  // Prices are in roubles and the result is in hundredths: a price of 1000 with an option for
  // 250.50 gives 125 050. An option without a cost adds nothing.
  return Math.round(options.reduce((sum, { connectionCost = 0 }) => sum + connectionCost, Number(zonePrice)) * 100);
}

function payPackage(bank: Bank, from: string, variant: Variant, { end, id }: PackageRecord): boolean {
  // The connection of the options has been paid for already.
  const cents = getPackagePrice(variant, []);
  const ledger = ledgerOf(bank);
  // Checked beforehand, so that a lack of money ends the package quietly and doesn't reach the
  // ledger as a transfer.
  if (ledger.available(from) < cents) return false;
  const purpose = `Комиссия за пакет услуг «${variant.servicePackageName}»`;
  // The end of the period is part of the key, so each period's fee has a key of its own.
  ledger.transfer({ key: `package-${id}-${end}`, from, to: income, cents, purpose, kind: '17' });
  return true;
}

/** The payments of the account in this month, compared with the limits of its package. */
export function getLimits(bank: Bank, company: Company, account: Entry<AccountDto>): RkoPackageInfoDto[] {
  const record = findRecord(bank, company, account.id);
  const variant = record && findVariant(company, record.packageId);
  if (!variant) return [];
  const { payments, toPersons } = variant.servicePackage;
  const begin = dayjs().startOf('month').toISOString();
  // Money that leaves the account is negative. The kind leaves out the package fee, which is
  // booked as 17. The booking time is compared as text, so it must have the same ISO form as the
  // start of the month.
  const paid = ledgerOf(bank)
    .postings({ account: account.number })
    .filter(({ bookedAt, cents, kind }) => cents < 0 && kind === '01' && bookedAt >= begin);
  const personal = paid.filter(isToPerson);
  // Transfers to the company's own INN within this bank. All other payments to persons, including
  // those to the same INN at another bank, fall under the others.
  const own = personal.filter(({ counterparty }) => counterparty.inn === company.inn && ownBics.includes(counterparty.bic ?? ''));
  const others = personal.filter((posting) => !own.includes(posting));
  const bonus = (group: string, step: (option: PackageOption) => number) =>
    record.options.filter(({ optionGroup }) => optionGroup === group).reduce((sum, option) => sum + step(option), 0);

  // The last two digits of the option's code are the number of extra payments: a code that ends in
  // 25 raises the limit by 25.
  const paymentLimit = payments + bonus('OPTION_PLAT', ({ optionCode }) => Number(optionCode.slice(-2)));
  const personLimit = toPersons + bonus('OPTION_PFL', () => 300_000);
  // The first limit counts payments, the others add up roubles. The one for the owner's personal
  // account applies only to a company without a KPP. A payment to a person at another bank counts
  // towards several of them at once.
  const templates: LimitTemplateDto[] = [
    createLimit(
      limitTemplates.otherBanks,
      'COUNT',
      paymentLimit,
      paid.filter(({ counterparty }) => !ownBics.includes(counterparty.bic ?? '')).length,
    ),
    createLimit(limitTemplates.persons, 'SUM', personLimit, sum(personal)),
    ...(company.kpp ? [] : [createLimit(limitTemplates.ownPersonalAccount, 'SUM', toPersons, sum(own))]),
    createLimit(limitTemplates.otherPersons, 'SUM', toPersons / 2, sum(others)),
  ];
  return [{ accNumber: account.number, clientRef: company.id, packageRef: record.id, service: variant.service, templates }];
}

function createLimit(templateId: number, limitType: string, limit: number, used: number): LimitTemplateDto {
  // Beyond the limit, the rest stays at zero: 12 used of 10 leaves 0, not -2.
  return { templateId: String(templateId), limits: { limitType, limit, used, rest: Math.max(0, limit - used) } };
}

function isToPerson({ counterparty: { account } }: Posting): boolean {
  // Judged by the first digits of the payee's account: 40817, 40820 or 423. An account on 40802
  // doesn't count as a person's.
  return /^(408(17|20)|423)/.test(account);
}

function sum(postings: Posting[]): number {
  // Subtracting turns the negative postings into a positive sum in roubles: -150 000 and -50 000
  // hundredths give 2000.
  return postings.reduce((total, { cents }) => total - cents, 0) / 100;
}

function toDto(company: Company, { accountId, begin, end, id, isOver, packageId }: PackageRecord): RkoPackageAccountDto {
  // If the variant is no longer found, the name of the first service package is shown.
  const name = findVariant(company, packageId)?.servicePackageName ?? servicePackages[0].name;
  return {
    id,
    accId: accountId,
    packageId,
    packageName: `Пакет «${name}»`,
    dateBegin: begin,
    dateEnd: end,
    komPacketDate: isOver ? undefined : end,
  };
}
