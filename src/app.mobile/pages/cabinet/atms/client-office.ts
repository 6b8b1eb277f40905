import { UserBranch } from 'corvane/atm/atm-corporate.service';
import { AtmModel } from 'corvane/atm/atm.model';

const plain = (text = '') => text.toLowerCase().replace(/\s/g, '');

/** The office of the branch that serves the company. */
export function findClientOffice(atms: AtmModel[], { absCode, cityName, fullName }: UserBranch): AtmModel | undefined {
  if (!absCode) return undefined;
  const ofBranch = atms.filter(({ AbsCode }) => String(AbsCode ?? '').startsWith(absCode));
  return cityName
    ? ofBranch.find(({ Addr }) => plain(Addr).includes(plain(cityName)))
    : ofBranch.find(({ Objname }) => !!fullName && plain(Objname).includes(plain(fullName)));
}

/** The directory with the client's office first. Entries with the same code are parts of that office, so they are left out. */
export function putFirst(atms: AtmModel[], office?: AtmModel): AtmModel[] {
  return office ? [office, ...atms.filter(({ AbsCode }) => String(AbsCode) !== String(office.AbsCode))] : atms;
}
