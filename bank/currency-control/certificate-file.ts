/*
 * Reads supporting documents from a text file and saves them as certificates, one per contract.
 * The whole file is parsed and grouped first, so a malformed line refuses it before anything is
 * saved. After that the contracts are handled one by one, and a refusal for one is reported in the
 * answer while the others go on.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { maskContractNumber } from 'corvane/currency-control/contract-number';
import type { DocumentConfDto } from 'corvane/currency-control/certificate/document-inq-conf.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentsImportDto } from 'corvane/document/models/documents-import.model';
import { currencyNumbers } from '../currency/rates';
import { documentsOf } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse, Refusal } from '../frame/feature';
import type { Company } from '../frame/people';
import { findContract } from './contract-book';

const type = DocumentTypes.inq_conf_181;

/**
 * Imports a text file with one supporting document per line: the contract's unique number, the document's number, its date as DD.MM.YYYY,
 * its kind and the sum, separated by semicolons. The documents of a contract become one certificate.
 */
export function importCertificates(bank: Bank, company: Company, login: string, text: string): DocumentsImportDto {
  const certificates = new Map<string, string[][]>();
  for (const line of text.split(/\r?\n/).filter((row) => row.trim())) {
    // The first field is the contract and the other four describe the paper, so a line needs
    // exactly five fields. A trailing semicolon adds an empty sixth and refuses the file.
    const [contract, ...paper] = line.split(';').map((field) => field.trim());
    if (paper.length !== 4) refuse(400, 4003, 'Это не файл со справками о подтверждающих документах');
    certificates.set(contract, [...(certificates.get(contract) ?? []), paper]);
  }
  if (!certificates.size) refuse(400, 4003, 'В файле нет справок');

  const refused = [...certificates].flatMap(([contract, papers]) => {
    try {
      makeCertificate(bank, company, login, contract, papers);
      return [];
    } catch (failure) {
      // Only refusals become items of the answer; another kind of error ends the import.
      if (!(failure instanceof Refusal)) throw failure;
      return [{ message: `${maskContractNumber(contract)}: ${failure.errorText}` }];
    }
  });
  // Certificates are counted, not lines. Five lines for two contracts, one of them refused, give 1
  // loaded and 1 not loaded.
  return { countLoaded: certificates.size - refused.length, countNotLoaded: refused.length, items: refused };
}

function makeCertificate(bank: Bank, company: Company, login: string, psNumber: string, papers: string[][]): void {
  // The file has no currency column, so the sums are taken to be in the contract's currency.
  const { currCode } = findContract(bank, company, psNumber);
  const confDocs = papers.map(([docNumber, day, docCode, sum]): DocumentConfDto => {
    const docDate = formatDateOnlyString(parseDateHuman(day)) || refuse(400, 4002, `Неверная дата документа № ${docNumber}`);
    // A decimal comma is accepted: 1500,50 becomes 1500.5.
    return { docNumber, docDate, docCode, amountCurrency1: Number(sum.replace(',', '.')), currCode1: currencyNumbers[currCode ?? ''] };
  });
  // The same content gets the same id, so that a file isn't imported twice if the answer was lost.
  const clientUuid = `import ${JSON.stringify([psNumber, papers])}`;
  const books = documentsOf(bank);
  // The id depends on the order of the papers as well, so the same lines rearranged count as a new
  // certificate.
  if (books.of(company.id, type).some((known) => known.clientUuid === clientUuid)) refuse(409, 4091, 'Справка уже загружена');
  books.save(company.id, login, type, { clientUuid, psNumber, confDocs }).status = DocumentStatuses.imported;
}
