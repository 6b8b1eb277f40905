import type { EmployeeInfoFormValues } from 'corvane/user/models/employee-full-info-for-virtual-card';

/** What the form of an employee takes and gives. */
export type EmployeeInfoFormModel = Partial<Omit<EmployeeInfoFormValues, 'gender'>> & { gender?: string | number };

/** The same to be read: the gender as its name, the days as "31.05.1990". */
export type EmployeeInfoView = Omit<EmployeeInfoFormModel, 'birthDate' | 'docIssueDate' | 'gender'> & {
  gender?: string;
  birthDate: string;
  docIssueDate: string;
};
