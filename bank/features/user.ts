/*
 * Answers questions about the signed-in user: their companies, rights, menu, settings and phones.
 * The data sits in one UserBook kept in the bank, which other features reach through userBook and
 * rightOf. Rights and pins are keyed by login and company together, because a user can have a
 * different role in each company. Switching the company writes to both the session and the book,
 * so that a later session starts where the user left off.
 */
import { AccessControlEndPoints } from 'corvane/access-control/access-control.end-points';
import { assertArray } from 'corvane/core/utils/array.utils';
import type { MenuDto } from 'corvane/user/menu.service';
import type { CompanyDto, FlagDto } from 'corvane/user/models/company.model';
import type { EmployeeDto } from 'corvane/user/models/employee-info.model';
import { EmployeeSignCodeEnum } from 'corvane/user/models/employee-sign-code.enum';
import type { OrganizationDto } from 'corvane/user/models/organization-info.model';
import type { DeviceListDto, RegisteredDevice } from 'corvane/user/models/registered-device';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { branchOf } from '../atms/office-directory';
import { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { Company, maskPhone, User } from '../frame/people';
import { prolongedCompanies } from './lumerant';

/** Additional data of a company. */
interface CompanyFile {
  /**
   * The name, phone and e-mail fields are only passed on to the organization's card.
   */
  director: string;
  intName: string;
  phone: string;
  email: string;
  /**
   * Sent to the client as a string flag.
   */
  blocked: boolean;
  /** The company pays from a debtor's account. */
  isInBankruptcy?: boolean;
  /** The codes of the menu items that are hidden for the company. */
  hiddenMenu: MenuDto['hidden'];
}

/**
 * The code is absent for those who don't sign, such as a user with the Vizir type.
 */
interface Right {
  code?: EmployeeSignCodeEnum;
  type: SignatureTypeEnum;
}

/**
 * Keys made of two parts have the form login/company, for example director/2001. The code that
 * reads and the code that writes must build them alike.
 */
interface UserBook {
  files: Map<string, CompanyFile>;
  /** The users' rights, by login and company. */
  rights: Map<string, Right>;
  /** The companies that users have pinned, by login and company. */
  pinned: Set<string>;
  /** The company for which each user has worked last, by login. */
  lastCompany: Map<string, string>;
  /** The users' phones, by login. */
  devices: Map<string, RegisteredDevice[]>;
}

/** The data of the users, for features that change them or check rights. */
export function userBook(bank: Bank): UserBook {
  // The factory supplies the initial data, and later changes are made to the kept book in place.
  return bank.keep('user-book', makeBook).value;
}

/**
 * A pair without an entry is a valid case: accountant/2002 isn't in the book, so that user gets
 * the Without type and no code.
 */
export function rightOf(bank: Bank, user: User, company: Company): Right {
  return userBook(bank).rights.get(`${user.login}/${company.id}`) ?? { type: SignatureTypeEnum.Without };
}

/** The user, their companies and rights, the switch between companies, and the registered phones. */
export default feature('user', ({ app, bank, at }) => {
  const endPoints = UserModuleOptions.Instance.EndPoints;
  // Sets up the book while the feature is being registered, before the first request.
  userBook(bank);

  app.get(at(endPoints.GetCompany), ({ session, user }) => {
    // A new session starts with the company for which the user has worked last.
    session!.companyId = userBook(bank).lastCompany.get(user.login) ?? session!.companyId;
    // An id that the bank doesn't know turns into an empty list and drops out. The active company
    // is taken from the session after the line above has updated it.
    return {
      company: user.companyIds
        .flatMap((id) => bank.company(id) ?? [])
        .map((company) => describeCompany(bank, user, company, session!.companyId)),
    };
  });

  app.put<{ Params: { id: string } }>(`${at(endPoints.ChangeCompany)}:id`, ({ params: { id }, session, user }) => {
    // A company that isn't the user's and one that doesn't exist give the same refusal.
    const company = user.companyIds.includes(id) ? bank.company(id) : undefined;
    if (!company) refuse(403, 4031, `Компания ${id} недоступна пользователю`);
    // The user only approves documents of such a company, so it can be listed but not made active.
    if (company.awaitingApproval) refuse(403, 4032, 'Вы только согласуете документы этой компании');
    // The session serves the current visit, and the book serves the next one.
    session!.companyId = id;
    userBook(bank).lastCompany.set(user.login, id);
    return { id };
  });

  app.put<{ Params: { id: string }; Body: { pinned?: boolean } }>(`${at(endPoints.PinCompany)}:id`, ({ body, params: { id }, user }) => {
    if (!user.companyIds.includes(id)) refuse(403, 4031, `Компания ${id} недоступна пользователю`);
    // Strictly a boolean: the string "false" is truthy and would pin the company.
    if (typeof body?.pinned !== 'boolean') refuse(400, 4000, 'Неверный формат запроса');
    // A set ignores repeats, so pinning twice or unpinning what isn't pinned changes nothing.
    userBook(bank).pinned[body.pinned ? 'add' : 'delete'](`${user.login}/${id}`);
    return { ok: true };
  });

  app.get(at(endPoints.GetOrganization), ({ company }): OrganizationDto => {
    // The assertion isn't checked at run time, so a new company needs an entry in files before
    // this route can describe it.
    const file = userBook(bank).files.get(company.id)!;
    // The legal form and type follow from the length of the INN. An empty KPP becomes undefined
    // and is left out of the JSON.
    return {
      inn: company.inn,
      kpp: company.kpp || undefined,
      ogrn: company.ogrn,
      okopf: isSoleProprietor(company) ? '50102' : '12300',
      type: isSoleProprietor(company) ? 'IP' : 'UL',
      fullName: company.fullName,
      shortName: company.shortName,
      intName: file.intName,
      director: file.director,
      lawAddress: company.address,
      lawCity: 'Москва',
      lawRegion: 'Москва',
      lawCountryCode: '643',
      phone: file.phone,
      phoneRko: file.phone,
      emailRko: file.email,
      extCorporateRef: `C${company.id}`,
      branchCodeRef: branchOf(company),
      lumerantFCAllowed: 'true',
      lumerantFCProlongation: flag(prolongedCompanies(bank).has(company.id)),
      blocked: flag(file.blocked),
    };
  });

  app.get(at(endPoints.GetEmployee), ({ company, user }): EmployeeDto => {
    const right = rightOf(bank, user, company);
    return {
      fullName: `${user.lastName} ${user.firstName} ${user.middleName}`,
      name: user.firstName,
      surname: user.lastName,
      patronymic: user.middleName,
      firstLogonDate: '2024-02-12T09:30:00+03:00',
      phoneMasked: maskPhone(user.phone),
      signCode: right.code,
      signatureTypeName: right.type,
    };
  });

  // A company without a file gets no hidden list at all, not an empty one.
  app.get(at(endPoints.GetMenu), ({ company }): MenuDto => ({ hidden: userBook(bank).files.get(company.id)?.hiddenMenu }));

  app.get<{ Querystring: { resource?: string } }>(at(endPoints.GetDocSetting), ({ company, query: { resource } }) => {
    // The extra setting is added only for a company in bankruptcy; spreading false or undefined
    // adds nothing.
    const settings = { ...docSettings, ...(userBook(bank).files.get(company.id)?.isInBankruptcy && { 'PAY_UL/PAYMENT_FOR_BANKRUPT': 1 }) };
    // The slash is part of the prefix: PAY selects PAY/PDSN but not PAY_UL/NEW_OPERATION_HISTORY.
    // Without a resource the settings are returned in full.
    return Object.fromEntries(Object.entries(settings).filter(([name]) => !resource || name.startsWith(`${resource}/`)));
  });

  app.post<{ Body: { company: string; isInBankruptcy: boolean } }>('/sandbox/bankruptcy', ({ body: { company, isInBankruptcy } }) => {
    const file = userBook(bank).files.get(company) ?? refuse(404, 4040, 'Компания не найдена');
    // The flag is read on each request for settings, so it takes effect with the next one.
    file.isInBankruptcy = isInBankruptcy;
    return { ok: true };
  });

  app.get(at(endPoints.GetDeviceList), ({ user }): DeviceListDto => ({ deviceList: userBook(bank).devices.get(user.login) ?? [] }));

  app.post<{ Body: { id: string }[] }>(at(endPoints.DeleteUserDevices), ({ body, user }) => {
    const devices = userBook(bank).devices.get(user.login) ?? [];
    const ids = assertArray(body).map(({ id }) => id);
    // All or nothing: an empty list or a single unknown id is refused before any phone is removed.
    if (!ids.length || ids.some((id) => !devices.some((device) => device.id === id))) refuse(404, 4040, 'Устройство не найдено');
    // Stores a new list and leaves the old array as it was.
    userBook(bank).devices.set(
      user.login,
      devices.filter(({ id }) => !ids.includes(id)),
    );
    return { ok: true };
  });

  /** A user can only grant rights that they have themselves. */
  app.get<{ Querystring: { all?: string } }>(at(AccessControlEndPoints.SignTypes), ({ company, query: { all }, user }) => {
    // The order of SignatureTypeEnum matters here, because the rights are cut by position.
    const kinds = Object.entries(SignatureTypeEnum).map(([code, name]) => ({ code, name }));
    // For a right at position 2, the answer starts there and leaves out positions 0 and 1. With
    // all=true the list isn't cut.
    const own = kinds.findIndex(({ name }) => name === rightOf(bank, user, company).type);
    return all === 'true' ? kinds : kinds.slice(own);
  });
});

/**
 * Names consist of a resource and a setting separated by a slash, which the filter by resource
 * relies on.
 */
const docSettings = {
  'ATTACH/MAX_TOTAL_SIZE': '10240',
  'ATTACH/FILESIZE_UNIT': 'KB',
  'REQUEST/SELF_INKASS_UPDATE_REQUEST': 1,
  'PAY_UL/NEW_OPERATION_HISTORY': 1,
  'PAY/PDSN': 1,
};

/**
 * Builds fresh objects on each call, so one bank's changes to its book don't reach another's.
 */
function makeBook(): UserBook {
  // Companies start unblocked, each with its own list of hidden menu items.
  const file = (director: string, intName: string, phone: string, email: string): CompanyFile => ({
    director,
    intName,
    phone,
    email,
    blocked: false,
    hiddenMenu: [],
  });
  // One object shared by two entries below. To change a right, replace the entry, since editing
  // the object would change both users.
  const head = { code: EmployeeSignCodeEnum.VLM_CHARTER_SIGN, type: SignatureTypeEnum.Single };
  const device = (id: string, name: string, lastLoginTime: string): RegisteredDevice => ({
    id,
    deviceId: `phone-${id}`,
    name,
    lastLoginTime,
  });
  // The ids and logins here have to match those of the bank's companies and users, as the maps are
  // joined by these strings alone.
  return {
    files: new Map([
      ['1001', file('Кравцова Анна Сергеевна', 'SEVERNY VETER LLC', '74951234501', 'office@severny-veter.example')],
      ['2001', file('Орлов Михаил Андреевич', 'ORLOV AND PARTNERS LLC', '74951234502', 'buhgalteria@orlov-partners.example')],
      ['2002', file('Орлов Михаил Андреевич', 'ORLOV M.A.', '79161234502', 'orlov@example.com')],
      ['2003', file('Седова Ирина Павловна', 'PARK POBEDY LLC', '74951234503', 'info@park-pobedy.example')],
    ]),
    rights: new Map<string, Right>([
      ['demo/1001', head],
      ['expired/1001', { code: EmployeeSignCodeEnum.VLM_ORDER_SIGN, type: SignatureTypeEnum.Second }],
      ['director/2001', { code: EmployeeSignCodeEnum.VLM_CHARTER_SIGN, type: SignatureTypeEnum.First }],
      ['accountant/2001', { code: EmployeeSignCodeEnum.VLM_ORDER_SIGN, type: SignatureTypeEnum.Second }],
      ['director/2002', head],
      ['director/2003', { type: SignatureTypeEnum.Vizir }],
    ]),
    pinned: new Set(),
    lastCompany: new Map(),
    devices: new Map([
      [
        'demo',
        [device('1', 'iPhone 15 Pro', '2026-04-27T08:41:07+03:00'), device('2', 'Samsung Galaxy S24 Ultra', '2026-05-02T15:05:09+03:00')],
      ],
      ['director', [device('3', 'Google Pixel 9', '2026-05-04T19:20:31+03:00')]],
    ]),
  };
}

/**
 * Combines the company with what is particular to this user: the right, the pin and whether it is
 * active. Access management is open only to those with the charter signature code.
 */
function describeCompany(bank: Bank, user: User, company: Company, activeId: string): CompanyDto {
  const { code, type } = rightOf(bank, user, company);
  return {
    id: company.id,
    name: company.shortName,
    active: flag(company.id === activeId),
    needsApproval: flag(company.awaitingApproval),
    subjectId: company.inn,
    type: isSoleProprietor(company) ? 'IP' : 'UL',
    signCode: code,
    signTypeName: type,
    accessManagementAvailable: flag(code === EmployeeSignCodeEnum.VLM_CHARTER_SIGN),
    pinned: flag(userBook(bank).pinned.has(`${user.login}/${company.id}`)),
  };
}

/**
 * The INN of a person, and so of a sole proprietor, has 12 digits, and that of an organization has
 * 10.
 */
function isSoleProprietor({ inn }: Company): boolean {
  return inn.length === 12;
}

/**
 * The client expects these flags as strings, in which even "false" is truthy, so they must be
 * compared and not tested.
 */
function flag(value: boolean): FlagDto {
  return value ? 'true' : 'false';
}
