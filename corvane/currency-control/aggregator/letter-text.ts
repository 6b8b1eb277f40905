/*
 * Converts the contract data to a letter's text and back. One table of labels drives both
 * directions and also serves to recognise such a letter, so changing a label makes that value
 * unreadable in letters saved earlier. Dates and amounts are plain text in the letter, and two
 * marks stand for a missing number and a missing amount.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';

/** The data of the contract in the letter. */
export interface AggregatorContract {
  CounterpartyName?: string;
  CorrCountry?: string;
  ContractNumber?: string;
  ContractDate?: Date | null;
  ContractCurr?: string;
  ContractAmount?: string;
  /**
   * True means that the contract has no amount. It has no label of its own: the mark "БС" on the
   * amount's line carries it.
   */
  IsContractAmount?: boolean;
  ContractDateEnd?: Date | null;
  ContractPeriod?: string;
  ContractSubject?: string;
}

const withoutNumber = 'БН';
const withoutAmount = 'БС';

const labels = {
  client: 'Наименование Клиента: ',
  inn: 'ИНН клиента: ',
  CounterpartyName: 'Наименование иностранного контрагента: ',
  CorrCountry: 'Страна контрагента: ',
  ContractNumber: 'Номер контракта: ',
  ContractDate: 'Дата контракта (дата присоединения к оферте): ',
  ContractCurr: 'Валюта контракта: ',
  ContractAmount: 'Общая сумма контракта: ',
  ContractDateEnd: 'Дата завершения исполнения обязательств по контракту: ',
  ContractPeriod: 'Ожидаемый срок исполнения обязательств / срок возврата аванса: ',
  ContractSubject: 'Предмет контракта: ',
};

/** Writes each value on a line of its own, so that both the bank and the form can read the text. */
export function writeLetterText(client: string, inn: string, contract: AggregatorContract): string {
  const values: Record<keyof typeof labels, string | undefined> = {
    client,
    inn,
    CounterpartyName: contract.CounterpartyName,
    CorrCountry: contract.CorrCountry,
    ContractNumber: contract.ContractNumber || withoutNumber,
    ContractDate: formatDateTostring(contract.ContractDate),
    ContractCurr: contract.ContractCurr,
    ContractAmount: contract.IsContractAmount ? withoutAmount : contract.ContractAmount,
    ContractDateEnd: formatDateTostring(contract.ContractDateEnd),
    ContractPeriod: contract.ContractPeriod,
    ContractSubject: contract.ContractSubject,
  };
  // The order of the keys in labels is the order of the lines. The subject has to stay last,
  // because reading takes what follows its label.
  return Object.entries(labels)
    .map(([name, label]) => `${label}${values[name as keyof typeof labels] ?? ''}\n`)
    .join('');
}

/** Whether the form for such contracts has written this text. */
export function isAggregatorText(text: string): boolean {
  return text.includes(labels.CounterpartyName);
}

/** Missing values are empty. The subject is the last value and may have several lines. */
export function readLetterText(text: string): AggregatorContract {
  const lines = text.split(/\r?\n/);
  // Takes the first line with the label. A subject line that happens to begin like another label
  // comes later and so doesn't displace the real value.
  const read = (name: keyof typeof labels) => lines.find((line) => line.startsWith(labels[name]))?.slice(labels[name].length) ?? '';
  // Not read by line, so that line breaks survive: "Предмет контракта: A\nB\n" gives "A\nB" once
  // the writer's final line break is removed.
  const [, subject = ''] = text.split(labels.ContractSubject);
  const [number, amount] = [read('ContractNumber'), read('ContractAmount')];
  return {
    CounterpartyName: read('CounterpartyName'),
    CorrCountry: read('CorrCountry'),
    ContractNumber: number === withoutNumber ? '' : number,
    ContractDate: parseDateHuman(read('ContractDate')),
    ContractCurr: read('ContractCurr'),
    IsContractAmount: amount === withoutAmount,
    ContractAmount: amount === withoutAmount ? '' : amount,
    ContractDateEnd: parseDateHuman(read('ContractDateEnd')),
    ContractPeriod: read('ContractPeriod'),
    ContractSubject: subject.replace(/\r?\n$/, ''),
  };
}
