/*
 * Describes the salary documents as `DocumentKind` entries: how to create the model of each type,
 * what signing it costs and shows, and where its form or details are found. The four registers
 * come from one factory, while the payroll and the package request are written out. Detail
 * components are imported dynamically, so their code is loaded only when a view is asked for.
 */
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentKind } from 'corvane/document/kinds/document-kind';
import { aboutUntilDone, free, lasting, ownRows, pageRows, repeatable } from 'corvane/document/kinds/signing-terms';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { SalaryPackageRequestModel } from './connection/salary-package-request.model';
import { SalaryProjectPayrollModel } from './data/salary-project-payroll.model';
import { SalaryProjectRegisterModel } from './data/salary-project-register.model';

/**
 * Besides naming the kind, `type` decides two signing rules: both money transfers are signed
 * jointly, but only `salary_reg_trans_money_order` debits its `Amount` from `AccNumber`.
 */
const register = (type: DocumentTypes, title: string, form: string): DocumentKind => ({
  type,
  title,
  isClaim: true,
  create: () => new SalaryProjectRegisterModel(),
  signing: {
    isJoint: [DocumentTypes.salary_reg_trans_money, DocumentTypes.salary_reg_trans_money_order].includes(type),
    // The other registers are paid by a separate payment order.
    cost: ({ AccNumber, Amount }: SalaryProjectRegisterModel) =>
      type === DocumentTypes.salary_reg_trans_money_order ? [{ account: AccNumber, amount: Amount }] : [],
    obstacle: lasting,
    subject: repeatable,
    // A line without an amount is labelled as an employee with the name as its value; otherwise
    // the name is the label. The check is against undefined, so an amount of 0 is still shown as
    // money.
    rows: (claim: SalaryProjectRegisterModel) => [
      ['Счёт списания', claim.AccNumber],
      ['Количество сотрудников', claim.Lines.length],
      ...claim.Lines.map(({ Amount, FullName = '' }): DetailRow =>
        Amount === undefined ? ['Сотрудник', FullName] : [FullName, { amount: Amount, currencyISO: 'RUB' }],
      ),
    ],
  },
  formAddress: `/cabinet/salary-project/${form}`,
  details: {
    view: () => import('./registers/register-claim.component').then(({ SalaryRegisterClaimComponent }) => SalaryRegisterClaimComponent),
  },
});

export const salaryKinds: DocumentKind[] = [
  register(DocumentTypes.salary_reg_trans_money, 'Зарплатный реестр', 'register'),
  register(DocumentTypes.salary_reg_trans_money_order, 'Зарплатный реестр', 'register-order'),
  register(DocumentTypes.salary_reg_dismissal, 'Реестр на увольнение сотрудников', 'dismissal'),
  register(DocumentTypes.salary_employee_card_req, 'Реестр на выпуск карт сотрудникам', 'cards'),
  {
    type: DocumentTypes.payroll,
    title: 'Зарплатная ведомость',
    module: DocumentModules.rozuvoz_zp,
    isClaim: true,
    create: () => new SalaryProjectPayrollModel(),
    signing: {
      isJoint: true,
      // Unlike most registers, a payroll itself debits its whole amount from the account.
      cost: ({ AccNumber, Amount }: SalaryProjectPayrollModel) => [{ account: AccNumber, amount: Amount }],
      obstacle: lasting,
      subject: repeatable,
      rows: (payroll: SalaryProjectPayrollModel) => [['Счёт списания', payroll.AccNumber], ...ownRows(payroll)],
    },
    formAddress: '/cabinet/salary-project/payroll',
  },
  {
    type: DocumentTypes.salary_package_req,
    title: 'Заявка на зарплатный проект',
    hasPrintForm: false,
    isClaim: true,
    // The subject callback ignores the request and returns the same word for each one.
    create: () => new SalaryPackageRequestModel(),
    signing: { cost: free, obstacle: lasting, subject: aboutUntilDone(() => 'company'), rows: pageRows },
    details: {
      view: () => import('./connection/salary-package-req.component').then(({ SalaryPackageReqComponent }) => SalaryPackageReqComponent),
    },
  },
];
