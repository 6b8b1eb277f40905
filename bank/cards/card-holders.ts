/*
 * Lists the people who can hold a card of a company, with their personal data. cardHoldersOf takes
 * the bank's users of that company through ofUser and adds the fixed people who don't use the app.
 * Both kinds are made by person, which fills in demo values for whatever the caller leaves out.
 */
import { IdentityDocumentType } from 'corvane/employee/enums/identity-document-type.enum';
import type { SigningEmployeeFullDto } from 'corvane/user/models/employee-full-info-for-virtual-card';
import { Bank } from '../frame/bank';
import { Company, User } from '../frame/people';

export type CardHolder = SigningEmployeeFullDto & { employeeId: string };

/** The states of a phone for messages about a card. */
const trusted = '1';
const toConfirm = '2';

const home = { postCode: '115093', region: 'г. Москва', city: 'Москва', street: 'Люсиновская', house: '12', flat: '48' };

function person(employeeId: string, fullName: string, passport: string, more: Partial<SigningEmployeeFullDto>): CardHolder {
  // The series is the first four characters of the passport and the number its last six, so '4510
  // 730211' gives 4510 and 730211. The fields of more come last and replace the defaults, such as
  // the gender or the state of the phone.
  return {
    employeeId,
    fullName,
    smsPhoneStatus: trusted,
    birthDate: '1988-04-17',
    birthPlace: 'г. Тула',
    gender: '1',
    countryName: 'Россия',
    resident: 'true',
    docType: IdentityDocumentType.RUSSIAN_PASSPORT,
    docSer: passport.slice(0, 4),
    docNum: passport.slice(-6),
    docIssueDate: '2014-05-06',
    docIssuedBy: 'ОВД района Замоскворечье г. Москвы',
    docDepCode: '770-045',
    addressReg: home,
    addressFact: home,
    ...more,
  };
}

/** People who sign for a company, but don't use the app. */
const others: Partial<Record<string, CardHolder[]>> = {
  '1001': [
    person('1001902', 'Лебедев Игорь Павлович', '4510 730211', { smsPhone: '79160020733', smsPhoneStatus: toConfirm }),
    person('1001903', 'Сомова Вера Ильинична', '4511 118342', { smsPhone: '79031187042', gender: '0', birthDate: '1991-11-02' }),
    person('1001904', 'Константинопольская-Задунайская Александра Всеволодовна', '4512 604418', { gender: '0' }),
  ],
};

/** The people who can get a card of the company: those who may sign by order or by charter. */
export function cardHoldersOf(bank: Bank, company: Company): CardHolder[] {
  const users = bank.users.filter(({ companyIds, passwordExpired }) => companyIds.includes(company.id) && !passwordExpired);
  // The index is added before the parts are joined, so the first user of company 1001 gets 1001800
  // and the second 1001801. The id depends on the place in the filtered list.
  return [...users.map((user, index) => ofUser(user, `${company.id}${800 + index}`)), ...(others[company.id] ?? [])];
}

function ofUser({ firstName, lastName, middleName, passport, phone }: User, id: string): CardHolder {
  // A Russian patronymic shows the gender: one that ends in 'а', such as Ильинична, gives '0', and
  // Павлович gives '1'.
  return person(id, `${lastName} ${firstName} ${middleName}`, passport, { smsPhone: phone, gender: middleName.endsWith('а') ? '0' : '1' });
}
