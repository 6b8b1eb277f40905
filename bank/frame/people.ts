/** The users who can sign in. Features store additional data of users and companies themselves, by `login` or `id`. */
export interface User {
  login: string;
  password: string;
  firstName: string;
  middleName: string;
  lastName: string;
  phone: string;
  email: string;
  /** In capitals, as it is also told over the phone. */
  secretWord: string;
  passport: string;
  companyIds: string[];
  /** The user must enter a code after the password. */
  secondFactor: boolean;
  passwordExpired: boolean;
  attemptsLeft: number;
}

export interface Company {
  id: string;
  shortName: string;
  fullName: string;
  inn: string;
  kpp: string;
  ogrn: string;
  address: string;
  /** The user can only approve the company's documents. */
  awaitingApproval: boolean;
}

export const passwordAttempts = 5;

/** Hides some digits of a phone number. */
export function maskPhone(phone: string): string {
  return phone.replace(/^(\d)(\d{3})\d{5}(\d\d)$/, '+$1 ($2) ***-**-$3');
}

export const users = (): User[] => [
  person('demo', 'Анна', 'Сергеевна', 'Кравцова', '79161234501', ['1001']),
  { ...person('director', 'Михаил', 'Андреевич', 'Орлов', '79161234502', ['2001', '2002', '2003']), secondFactor: true },
  { ...person('expired', 'Ольга', 'Викторовна', 'Белова', '79161234503', ['1001']), passwordExpired: true },
  person('accountant', 'Вера', 'Павловна', 'Лебедева', '79161234504', ['2001']),
];

export const companies = (): Company[] => [
  company(
    '1001',
    'ООО «Северный ветер»',
    'Общество с ограниченной ответственностью «Северный ветер»',
    '7707083893',
    '770701001',
    '1027700132195',
  ),
  company(
    '2001',
    'ООО «Орлов и партнёры»',
    'Общество с ограниченной ответственностью «Орлов и партнёры»',
    '7736050003',
    '773601001',
    '1027700070518',
  ),
  company('2002', 'ИП Орлов М. А.', 'Индивидуальный предприниматель Орлов Михаил Андреевич', '500100732259', '', '304500116000157'),
  {
    ...company(
      '2003',
      'ООО «Парк Победы»',
      'Общество с ограниченной ответственностью «Парк Победы»',
      '7710140679',
      '771001001',
      '1027739642281',
    ),
    awaitingApproval: true,
  },
];

function person(login: string, firstName: string, middleName: string, lastName: string, phone: string, companyIds: string[]): User {
  return {
    login,
    password: 'demo',
    firstName,
    middleName,
    lastName,
    phone,
    email: `${login}@example.com`,
    secretWord: 'СИРЕНЬ',
    passport: `4510 ${phone.slice(-6)}`,
    companyIds,
    secondFactor: false,
    passwordExpired: false,
    attemptsLeft: passwordAttempts,
  };
}

function company(id: string, shortName: string, fullName: string, inn: string, kpp: string, ogrn: string): Company {
  return { id, shortName, fullName, inn, kpp, ogrn, address: '115093, г. Москва, ул. Люсиновская, д. 36, стр. 1', awaitingApproval: false };
}
