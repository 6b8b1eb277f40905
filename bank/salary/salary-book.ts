/*
 * Keeps the salary side of a company: its contracts and its employees. Contracts are worked out
 * anew on each call, from a fixed table plus the finished claims, while employees are created once
 * per company and then kept in the bank's state, where registers change them in place.
 * createEmployee serves both the starting staff and people hired later, deriving their numbers
 * from an index. The find functions compare ids as strings and refuse with 404 when nothing
 * matches.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SalaryContractDto } from 'corvane/salary-project/data/salary-project-contract.model';
import type { SalaryEmployeeDto } from 'corvane/salary-project/data/salary-project-employee.model';
import { toBankDay } from '../documents/bank-day';
import { documentsOf } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { createAccountNumber } from '../products/own-bank';

/**
 * Dismissal registers write this status and also test for it, to refuse dismissing the same person
 * twice.
 */
export const fired = 'inactive';

/**
 * The position gives the id, account and card number, so an entry inserted in the middle shifts
 * those of everybody after it. An empty patronymic is allowed; getFullName drops it.
 */
const staff: [surname: string, name: string, patronymic: string][] = [
  ['Абрамова', 'Елена', 'Викторовна'],
  ['Белов', 'Артём', 'Сергеевич'],
  ['Васильев', 'Пётр', 'Николаевич'],
  ['Громова', 'Ирина', 'Павловна'],
  ['Дорофеев', 'Максим', 'Олегович'],
  ['Ершова', 'Татьяна', 'Игоревна'],
  ['Жуков', 'Никита', 'Андреевич'],
  ['Зайцева', 'Мария', 'Дмитриевна'],
  ['Исмаилова-Константинопольская', 'Александра', 'Владиславовна'],
  ['Карпов', 'Денис', 'Юрьевич'],
  ['Лебедев', 'Игорь', 'Павлович'],
  ['Морозова', 'Анастасия', 'Романовна'],
  ['Назаров', 'Бахтиёр', ''],
  ['Орехов', 'Степан', 'Ильич'],
  ['Полякова', 'Вера', 'Антоновна'],
  ['Родионов', 'Кирилл', 'Евгеньевич'],
  ['Сомова', 'Вера', 'Ильинична'],
  ['Тихонов', 'Глеб', 'Маркович'],
  ['Ушакова', 'Полина', 'Степановна'],
  ['Фомин', 'Роман', 'Леонидович'],
  ['Харитонова', 'Ольга', 'Борисовна'],
  ['Цветков', 'Илья', 'Германович'],
  ['Шестакова', 'Дарья', 'Фёдоровна'],
  ['Юдин', 'Алексей', 'Тимурович'],
];
/**
 * Matched by surname alone, so a surname listed here must be unique in staff.
 */
const gone = ['Васильев', 'Полякова'];
const foreigners = ['Назаров'];

/** An employee with an account and a card. */
export function createEmployee(index: number, person: Pick<SalaryEmployeeDto, 'surname' | 'name' | 'patronymic'>): SalaryEmployeeDto {
  // Four digits shared by the account and the card. Index 5 gives 1005, id 705, personnel number
  // 0006, an account part of 00010010050 and a hiring date 200 days ago.
  const rest = String(1000 + index);
  return {
    ...person,
    id: String(700 + index),
    personnelNumber: String(index + 1).padStart(4, '0'),
    resident: String(!foreigners.includes(person.surname)),
    accNumber: createAccountNumber('40817', '810', `000100${rest}0`.slice(0, 11)),
    cardNumber: `2204 12** **** ${rest}`,
    paymentSystemName: 'МИР',
    status: 'active',
    statusCaption: 'Работает',
    hiringDate: dayjs()
      .subtract(index * 40, 'day')
      .format('YYYY-MM-DD'),
  };
}

function writeStaff(): SalaryEmployeeDto[] {
  return staff.map(([surname, name, patronymic], index) => {
    const employee = createEmployee(index, { surname, name, patronymic });
    if (!gone.includes(surname)) return employee;
    const terminationDate = dayjs().subtract(12, 'day').format('YYYY-MM-DD');
    return { ...employee, status: fired, statusCaption: 'Уволен', terminationDate, dismissAccNumber: employee.accNumber };
  });
}

/**
 * Keyed by company id. An entry here also decides that the company starts with the ready-made
 * staff. The two contracts differ in accept, so each kind of wage register has one that takes it.
 */
const firstContracts: Partial<Record<string, SalaryContractDto[]>> = {
  '1001': [
    { id: '501', docNumber: 'ЗП-118/24', docDate: '2024-02-12', projectCode: 'VW0118', accept: 'false' },
    { id: '502', docNumber: 'ЗП-7/25', docDate: '2025-01-20', projectCode: 'VW0207', accept: 'true' },
  ],
};

export function findProject(bank: Bank, company: Company, code?: string): SalaryContractDto {
  // A call without a code matches no contract and ends in the refusal.
  return contractsOf(bank, company).find(({ projectCode }) => projectCode === code) ?? refuse(404, 4041, 'Договор не найден');
}

/** The demo's contracts, and one for each claim that has been carried out. */
export function contractsOf(bank: Bank, { id }: Company): SalaryContractDto[] {
  const claims = documentsOf(bank)
    .of(id, DocumentTypes.salary_package_req)
    .filter(({ status }) => status === DocumentStatuses.end);
  // Claim 15 becomes contract 915 with project code VW15. Its accept is 'true', so wages under it
  // go through salary_reg_trans_money_order. The id is derived from the claim and stays the same
  // between calls, which lets registers store it.
  return [
    ...(firstContracts[id] ?? []),
    ...claims.map((claim) => ({
      id: `9${claim.id}`,
      docNumber: `ЗП-${claim.number}`,
      docDate: toBankDay(claim.createdAt),
      projectCode: `VW${claim.id}`,
      accept: 'true',
    })),
  ];
}

export function findContract(bank: Bank, company: Company, id: unknown): SalaryContractDto {
  return contractsOf(bank, company).find((contract) => contract.id === String(id)) ?? refuse(404, 4041, 'Договор не найден');
}

/** The employees of one company. */
export function employeesOf(bank: Bank, { id }: Company): SalaryEmployeeDto[] {
  const lists = bank.keep('salary-employees', () => new Map<string, SalaryEmployeeDto[]>()).value;
  // A company without fixed contracts starts with an empty list. That list is kept as well, since
  // ?? replaces only a missing one, so people added later are not lost.
  const list = lists.get(id) ?? (firstContracts[id] ? writeStaff() : []);
  lists.set(id, list);
  // The kept array itself, not a copy: hire pushes into it and dismissals alter its objects, and
  // both rely on the next call seeing the change.
  return list;
}

export function findEmployee(bank: Bank, company: Company, id: unknown): SalaryEmployeeDto {
  return employeesOf(bank, company).find((employee) => employee.id === String(id)) ?? refuse(404, 4041, 'Сотрудник не найден');
}

export function getFullName({ name, patronymic, surname }: SalaryEmployeeDto): string {
  return [surname, name, patronymic].filter(Boolean).join(' ');
}
