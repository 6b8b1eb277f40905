import type { EmployeeInfoFormValues } from 'corvane/user/models/employee-full-info-for-virtual-card';

/** The data that the form of an employee is filled with and returns. */
export type EmployeeInfoFormModel = Partial<Omit<EmployeeInfoFormValues, 'gender'>> & { gender?: string | number };

/** The same data as text: the gender as its name, the dates as "31.05.1990". */
export type EmployeeInfoView = Omit<EmployeeInfoFormModel, 'birthDate' | 'docIssueDate' | 'gender'> & {
  gender?: string;
  birthDate: string;
  docIssueDate: string;
};
