import { ContragentModel } from '../contragent.model';
import { CorrDirectionModel } from '../corr-direction.model';

const fields = ['CorrType', 'Description', 'Email', 'Inn', 'Kpp', 'OwnCorr', 'Phone', 'Status'] as const;

/**
 * A form holds the whole counterparty as it was when it was opened, and a colleague may have corrected it since: only what the user has
 * changed is taken from the form. `opened` is what the form gave before any change, `present` the directory's entry. The directory may leave
 * out what a payment doesn't need, so an empty field there isn't a change.
 */
export function keepOthersChanges(form: ContragentModel, opened: ContragentModel, present: ContragentModel): ContragentModel {
  const merged = Object.assign(new ContragentModel(), form);
  for (const name of fields) {
    const isLeftOut = present[name] === undefined || present[name] === '';
    if (form[name] === opened[name] && !isLeftOut) Object.assign(merged, { [name]: present[name] });
  }
  if (form.Fullname === opened.Fullname) merged.Fullname = present.Name || form.Fullname;
  merged.Accounts = mergeAccounts(form.Accounts, opened.Accounts, present.Accounts);
  return merged;
}

function mergeAccounts(form: CorrDirectionModel[], opened: CorrDirectionModel[], present: CorrDirectionModel[]): CorrDirectionModel[] {
  const own = form.flatMap((account) => {
    const now = find(present, account);
    if (!account.Id || isSame(account, find(opened, account))) return account.Id ? (now ?? []) : account;
    if (now) return account;
    // Somebody has deleted it meanwhile. What the user has typed in its place is a new account.
    return account.Deleted ? [] : Object.assign(new CorrDirectionModel(), account, { Id: undefined });
  });
  const others = present.filter((account) => !find(form, account));
  return [...own.filter((account) => account.Id || !others.some((other) => isSame(account, other))), ...others];
}

function find(accounts: CorrDirectionModel[], { Id }: CorrDirectionModel): CorrDirectionModel | undefined {
  return accounts.find((account) => Id !== undefined && String(account.Id) === String(Id));
}

function isSame(one: CorrDirectionModel, other?: CorrDirectionModel): boolean {
  return (['CorrAccNumber', 'CorrBankBik', 'Deleted'] as const).every((name) => (one[name] || '') === (other?.[name] || ''));
}
