/*
 * Holds each company's counterparties with their accounts, checks changes to them and converts
 * them for the ledger and the app. `contragentBook` finds a company's book through `bank.keep`,
 * and a new book is filled from the company registry through the same `save` that later changes
 * use. Deletion only marks things: a deleted counterparty keeps its entry with the status
 * `delete`, and a deleted account moves to `former`. Methods that change the book return a text on
 * refusal, so callers must tell a string from an entry.
 */
import { checkValidInn } from 'corvane/core/forms/validation/inn-ogrn.validators';
import { isAccNumberOfFL, validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { ContragentDto, CorrDirectionDto } from 'corvane/contragent/contragent.dto';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import type { Party } from '../ledger/ledger';
import { createAccountNumber } from '../products/own-bank';
import { getCorrAccountFault, russianBanks } from './bank-directory';
import { companyRegistry, getFullName, RegisteredCompany } from './company-registry';

/**
 * The stored form of an account: unlike in the DTO, the id, the number and the BIC are required
 * here.
 */
interface Account extends CorrDirectionDto {
  id: string;
  accNumber: string;
  bankBik: string;
}

export interface Contragent extends ContragentDto {
  id: string;
  fullname: string;
  inn: string;
  kpp: string;
  accList: Account[];
  /** Accounts that the company has deleted. */
  former?: Account[];
}

/** The counterparties of one company. If something can't be saved, its methods return the reason as text. */
export class ContragentBook {
  private _entries: Contragent[] = [];
  /**
   * Counterparties and accounts draw their ids from this one counter. Accounts are numbered first,
   * so a first counterparty with two new accounts gives them 7001 and 7002 and gets 7003 itself.
   */
  private _lastId = 7000;

  constructor(companies: RegisteredCompany[]) {
    // The starting entries pass the same checks as later input, and the result isn't looked at: an
    // entry that breaks a rule would be left out without an error.
    companies.forEach((company, index) => this.save(introduce(company, index)));
    if (!companies.length) return;
    const ownAccount = (kind: string, bik: string, rest: string) => ({
      accNumber: createAccountNumber(kind, '810', rest, bik),
      bankBik: bik,
    });
    const people = [{ ...ownAccount('40817', '044525417', '00000004411') }];
    this.save({ fullname: 'Романова Дарья Сергеевна', inn: '0', kpp: '0', corrType: ContragentTypes.FL, accList: people });
    this.save({
      fullname: 'Казначейство России (ФНС России)',
      inn: '7727406020',
      kpp: '770801001',
      corrType: ContragentTypes.NALOG,
      accList: [{ accNumber: '03100643000000018500', bankBik: '017003983' }],
    });
  }

  /** With those that the company has deleted. */
  get listed(): Contragent[] {
    // The copy lets a caller sort or cut the list without changing the book. The entries in it are
    // the stored objects themselves.
    return [...this._entries];
  }

  get all(): Contragent[] {
    return this._entries.filter(({ status }) => status !== 'delete');
  }

  find(id: unknown): Contragent | undefined {
    // Searches `all`, so a deleted counterparty can't be found, changed or given accounts by its
    // id.
    return this.all.find((entry) => entry.id === String(id));
  }

  /** Creates a counterparty, or replaces the one with this id. */
  save({ id, accList, ...record }: ContragentDto): Contragent | string {
    const known = id === undefined ? undefined : this.find(id);
    // An id that isn't found is refused and doesn't create an entry under that id.
    if (id !== undefined && !known) return 'Контрагент не найден';
    const kind = Number(record.corrType) || ContragentTypes.UL;
    // Both checks come before the first write, so a refused save leaves the stored entry
    // untouched. At most some numbers of `_lastId` have been used up.
    const accounts = this.changeAccounts(known?.accList ?? [], assertArray<CorrDirectionDto>(accList), kind);
    if (typeof accounts === 'string') return accounts;
    const error = checkRequisites(record, kind);
    if (error) return error;

    // The order of the spreads decides: stored fields come first, then the status `new`, then the
    // given fields, which may bring their own status. The type and the accounts come last because
    // they have already been checked and converted.
    const saved = {
      ...known,
      status: 'new',
      ...withoutGaps(record),
      corrType: kind,
      accList: accounts,
      former: listFormer(accounts, known),
    } as Contragent;
    saved.id = known?.id ?? String(++this._lastId);
    // The new object takes the old one's place in the list, so the order stays. References to the
    // old object don't see the change, unlike after `addAccounts`, which alters the stored object
    // itself.
    if (known) this._entries[this._entries.indexOf(known)] = saved;
    else this._entries.push(saved);
    return saved;
  }

  /** Adds accounts to a counterparty, changes those with an id and deletes those that are marked for it. */
  addAccounts(id: unknown, accounts: CorrDirectionDto[]): Contragent | string {
    const known = this.find(id);
    if (!known) return 'Контрагент не найден';
    const changed = this.changeAccounts(known.accList, accounts, Number(known.corrType));
    if (typeof changed === 'string') return changed;
    // `listFormer` must still see the old accounts. It does, because the object literal is
    // evaluated before `Object.assign` writes to `known`.
    Object.assign(known, { accList: changed, former: listFormer(changed, known) });
    return known;
  }

  /**
   * Builds a new list and leaves `present` alone, so the caller can drop the result on an error.
   * Accounts that `changes` doesn't mention stay; mentioned ones are taken out, and those not
   * marked as deleted are added again at the end with their id. An edited account can therefore
   * lose the first place, which `payeesOf` uses.
   */
  private changeAccounts(present: Account[], changes: CorrDirectionDto[], kind: ContragentTypes): Account[] | string {
    const kept = changes.filter(({ deleted }) => !deleted);
    const wrong = kept.map((account) => checkAccount(account, kind)).find(Boolean);
    if (wrong) return wrong;
    const isTouched = ({ id }: Account) => changes.some((change) => String(change.id) === id);
    const result = present.filter((account) => !isTouched(account));
    for (const { accNumber = '', bankBik = '', accDescription, accPrimary, id } of kept) {
      // Compares with the accounts that stay and with those already added in this call, so a pair
      // of number and BIC given twice in one request is refused too. An edited account isn't
      // compared with its own old version, which has been taken out.
      if (result.some((account) => account.accNumber === accNumber && account.bankBik === bankBik))
        return 'Такой счёт у контрагента уже есть';
      result.push({ id: String(id ?? ++this._lastId), accNumber, bankBik, accDescription, accPrimary });
    }
    return result;
  }
}

function listFormer(accounts: Account[], known?: Contragent): Account[] {
  // Compares by id, so an account with a corrected number isn't listed as former. The latest
  // deletions come first, followed by the earlier ones.
  return [...(known?.accList ?? []), ...(known?.former ?? [])].filter(({ id }) => !accounts.some((account) => account.id === id));
}

export function contragentBook(bank: Bank, company: Company): ContragentBook {
  return bank.keep(`contragents-${company.id}`, () => new ContragentBook(startOf(company))).value;
}

/** The company's counterparties in the form that the ledger needs, each with its first account. Used to create the demo's past. */
export function payeesOf(bank: Bank, company: Company): Party[] {
  // Takes the first account of each counterparty, so every one must have at least one. Treasury
  // offices have no `corrAccount` in the directory, and their first treasury account is used
  // instead.
  return contragentBook(bank, company).all.map(({ fullname, inn, kpp, accList: [{ accNumber, bankBik }] }) => {
    const known = russianBanks.find(({ bik }) => bik === bankBik);
    return {
      name: fullname,
      inn,
      kpp,
      account: accNumber,
      bic: bankBik,
      bankName: known?.name,
      bankPlace: known?.place,
      correspondentAccount: known?.corrAccount ?? assertArray(known?.treasuryAccounts)[0]?.number,
    };
  });
}

/** A counterparty as the app reads it, with the bank of each account, also of those that the company has deleted. */
export function toDto({ accList, former = [], ...contragent }: Contragent): ContragentDto {
  return {
    ...contragent,
    accList: [...former.map((account) => ({ ...account, deleted: true })), ...accList].map((account) => {
      const known = russianBanks.find(({ bik }) => bik === account.bankBik);
      // An ordinary bank offers its one correspondent account, a treasury office all its treasury
      // accounts. The first becomes `bankCorrAccount`.
      const numbers = known?.corrAccount ? [known.corrAccount] : assertArray(known?.treasuryAccounts).map(({ number }) => number);
      return { ...account, bankName: known?.name, bankCorrAccount: numbers[0], bankAccounts: numbers.map((number) => ({ number })) };
    }),
  };
}

/** At the start the largest company has all counterparties of the registry, others have a few, and a new company has none. */
function startOf({ id }: Company): RegisteredCompany[] {
  const counts: Partial<Record<string, number>> = { '1001': companyRegistry.length, '2001': 6, '2002': 2 };
  const start = id === '1001' ? 0 : 5;
  // Two names are filtered out, so company 1001 starts with 24 of the registry's 26 entries. For
  // 2001 the slice is 5 to 10, for 2002 it is 5 and 6, and an id without a count gets an empty
  // slice.
  return companyRegistry.slice(start, start + (counts[id] ?? 0)).filter(({ name }) => name !== 'Янтарь' && name !== 'Горизонт Медиа');
}

/**
 * Relies on the order of `russianBanks`: its first eight must be banks with a correspondent
 * account, not treasury offices. The first account goes to bank `index % 7`, and every fourth
 * company gets a second one at bank 7, so the two are never at the same bank.
 */
function introduce(company: RegisteredCompany, index: number): ContragentDto {
  const isProprietor = company.form === 'ИП';
  const account = (bankIndex: number) => {
    const { bik } = russianBanks[bankIndex];
    // Gives eleven digits: index 4 at bank 4 makes 1200 + 124 + 4 = 1328, so 00000001328.
    const rest = `0000000${String(1200 + index * 31 + bankIndex)}`;
    return { accNumber: createAccountNumber(isProprietor ? '40802' : '40702', '810', rest, bik), bankBik: bik };
  };
  return {
    fullname: getFullName(company),
    inn: company.inn,
    kpp: company.kpp,
    corrType: isProprietor ? ContragentTypes.IP : ContragentTypes.UL,
    accList: [{ ...account(index % 7), accPrimary: 'true' }, ...(index % 4 === 0 ? [account(7)] : [])],
    ...(index === 0 && { email: 'zakaz@lesnaya-verf.example', phone: '74951234567', description: 'Соколова Ирина' }),
  };
}

function checkRequisites({ fullname, inn = '', kpp = '' }: ContragentDto, kind: ContragentTypes): string | undefined {
  if (!fullname?.trim()) return 'Укажите наименование контрагента';
  const isPerson = kind === ContragentTypes.FL;
  // Only for FL may the INN have another length, such as the '0' of the entry made in the
  // constructor.
  if (!isPerson && !/^(\d{5}|\d{10}|\d{12})$/.test(inn)) return 'Укажите ИНН контрагента';
  if (!checkValidInn(inn)) return 'ИНН контрагента не существует';
  // An empty KPP and '0' both mean that there is none. Otherwise the fifth and sixth characters
  // may be capital letters.
  return kpp && !/^(0|\d{4}[\dA-Z]{2}\d{3})$/.test(kpp) ? 'Неверный КПП контрагента' : undefined;
}

function checkAccount({ accNumber = '', bankBik = '' }: CorrDirectionDto, kind: ContragentTypes): string | undefined {
  const known = russianBanks.find(({ bik }) => bik === bankBik);
  if (!known) return `Банк с БИК ${bankBik} не найден`;
  // The bank has to be found first, because the check of the key also depends on its `typeCode`.
  if (!validateRsCheckSum(accNumber, bankBik, known.typeCode)) return 'Ключ счёта не соответствует БИК банка';
  const [isCorrAccount, fault] = getCorrAccountFault(accNumber, bankBik);
  if (isCorrAccount) return fault;
  // Both sides must agree: FL needs an account of that kind, and the other types must not have
  // one.
  return (kind === ContragentTypes.FL) === isAccNumberOfFL(accNumber) ? undefined : 'Счёт не подходит к виду контрагента';
}

/** Removes undefined fields, so that they don't overwrite the stored ones. */
function withoutGaps(record: object): object {
  // Only undefined is dropped. Null and an empty string stay, so they can clear a stored field.
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined));
}
