/*
 * Two tables pair the person's fields with those of the card request, and reading and writing run
 * over the same tables, so both directions agree on the names.
 */
import { readDays, readFields, WireFields, writeDays, writeFields } from 'corvane/document/models/wire-fields';
import type { SalaryCardRequestDto } from 'corvane/salary-project/data/salary-project-create-employees-item.model';
import type { GeneralInfoStepModel } from './general-info-step.view-model';

const fields: WireFields<GeneralInfoStepModel, SalaryCardRequestDto> = {
  Surname: 'surname',
  Name: 'name',
  PatronymicName: 'patronymic',
  Citizenship: 'citizenship',
  BirthPlace: 'birthPlace',
  Sex: 'sex',
  Snils: 'snils',
  Inn: 'inn',
  TIN: 'tin',
  PhoneMobile: 'phoneMobile',
  Email: 'email',
  Docname: 'docName',
  Docser: 'docSer',
  DocumentNumber: 'documentNumber',
  DocumentDepartment: 'documentDepartment',
  Docorgancode: 'docOrganCode',
  DopDocname: 'dopDocName',
  DopDocser: 'dopDocSer',
  DopDocnum: 'dopDocNum',
  DopDocorgan: 'dopDocOrgan',
};
/**
 * Dates are kept apart because the request holds a day as text, such as 1990-05-31, where the
 * form's model holds a Date.
 */
const days: WireFields<GeneralInfoStepModel, SalaryCardRequestDto> = {
  BirthDate: 'birthDate',
  DocumentDate: 'documentDate',
  DopDocdate: 'dopDocDate',
  DateDopEnd: 'dateDopEnd',
};

/** Reads the person from a stored card request. */
export function readPerson(dto: SalaryCardRequestDto): GeneralInfoStepModel {
  const person: GeneralInfoStepModel = {};
  readFields(person, fields, dto);
  readDays(person, days, dto);
  return person;
}

export function writePerson(person: GeneralInfoStepModel): SalaryCardRequestDto {
  return { ...writeFields(person, fields), ...writeDays(person, days) };
}

/**
 * Empty, null and missing parts are dropped before joining, so no stray space remains: a person
 * without a patronymic gives "Ильина Анна".
 */
export function getPersonName({ Name, PatronymicName, Surname }: GeneralInfoStepModel): string {
  return [Surname, Name, PatronymicName].filter(Boolean).join(' ');
}
