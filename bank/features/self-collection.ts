/*
 * Lists cash paid in at terminals and lets a company change the purpose of such a payment through
 * a claim. The lines aren't stored here but filtered from the ledger's postings on each request.
 * The claim's check finds the line and writes the new text into the claim's body, and sending the
 * claim copies that text to the ledger. Demo payments are recalled so that there are lines to work
 * with.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SelfInkassOperationDto } from 'corvane/statement/self-collection/self-inkass-operation.model';
import type { PurposePartsDto } from 'corvane/statement/self-collection/self-collection.service';
import { StatementEndPoints } from 'corvane/statement/statement.end-points';
import { documentsOf, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf, Posting } from '../ledger/ledger';
import { toText } from '../products/books';
import { createAccountNumber, ownBank } from '../products/own-bank';
import { takePage } from '../statements/take-page';
import { productBook } from './products';

const type = DocumentTypes.self_inkass_update_request;
/** The code for cash in statements. */
const cashKind = '04';
/**
 * `linesOf` recognises terminal payments by this text, and both the demo payments and the renamed
 * lines start with it. If it changes in one place only, lines drop out of the list.
 */
const beginning = 'Взнос наличных через устройство самообслуживания.';
const end = 'Без НДС';

const purposes = [
  { code: '02', description: 'Выручка от продажи товаров' },
  { code: '11', description: 'Выручка от оказания услуг' },
  { code: '14', description: 'Возврат займа' },
  { code: '19', description: 'Взнос в уставный капитал' },
  { code: '28', description: 'Возврат подотчётных сумм' },
];

/** Cash that companies pay in at terminals, which always write the same purpose. */
export default feature('self-collection', ({ app, bank, at }) => {
  bank.keep('past-self-collections', () => recallCash(bank));

  /** The purpose can be changed only once, so a line with an existing claim is closed. */
  const isOpen = ({ companyId, id }: Posting) =>
    !documentsOf(bank)
      .of(companyId, type)
      .some(({ body }) => body['lineId'] === id);
  // Keeps incoming cash with the fixed beginning, in the reverse of the ledger's order. The
  // reversal works on the filtered copy.
  const linesOf = (companies: Company[]) =>
    companies
      .flatMap(({ id }) => ledgerOf(bank).postings({ companyId: id }))
      .filter(({ cents, kind, purpose }) => kind === cashKind && cents > 0 && purpose.startsWith(beginning))
      .reverse();
  // Searches the given companies only, so an id that belongs to another company is answered as not
  // found.
  const find = (companies: Company[], id: unknown) =>
    linesOf(companies).find((line) => line.id === id) ?? refuse(404, 4040, 'Операция не найдена');

  app.get<{ Querystring: { number?: string; size?: string } }>(at(StatementEndPoints.SelfCollection), ({ companies, query }) => {
    // Closed lines are removed before paging, so they take up no places on a page.
    const { items, page } = takePage(linesOf(companies).filter(isOpen), query);
    return { items: items.map(describe), page };
  });

  app.get<{ Querystring: { id?: string } }>(at(StatementEndPoints.SelfCollectionPurposes), ({ companies, query }): PurposePartsDto => {
    // The result isn't needed; the call refuses an unknown id before the purposes are given out.
    find(companies, query.id);
    return { ground1: beginning, descriptions: purposes, ground3: end };
  });

  registerDocument(bank, {
    type,
    title: 'Изменение назначения платежа',
    // The account and both texts come from the ledger and the list above, and overwrite what the
    // client may have sent under these names.
    check: (body, companyId) => {
      const line = find([bank.company(companyId)!], body['lineId']);
      const purpose = purposes.find(({ code }) => code === body['descriptionCode']) ?? refuse(400, 4002, 'Выберите назначение');
      // Code 14 gives "Взнос наличных через устройство самообслуживания. Возврат займа. Без НДС".
      // `onSent` later reads `newDescription` from this same body.
      Object.assign(body, {
        accNumber: line.account,
        oldDescription: line.purpose,
        newDescription: `${beginning} ${purpose.description}. ${end}`,
      });
    },
    onSent: (claim) => {
      // The renamed line still passes the filter of `linesOf`; it leaves the list because `isOpen`
      // finds this claim by `lineId`.
      ledgerOf(bank).rename(String(claim.body['lineId']), String(claim.body['newDescription']));
      claim.status = DocumentStatuses.end;
    },
  });
});

function describe({ account, bookedAt, cents, companyId, currency, documentNumber, id, purpose }: Posting): SelfInkassOperationDto {
  return {
    id,
    clientId: companyId,
    accNumber: account,
    amount: toText(cents),
    currency,
    docDate: bookedAt,
    docNumber: documentNumber,
    description: purpose,
  };
}

/** The demo companies' earlier payments of cash. */
function recallCash(bank: Bank): void {
  const terminal = { ...ownBank, account: createAccountNumber('20208', '810', '00000000017') };
  for (const company of bank.companies.filter(({ awaitingApproval }) => !awaitingApproval)) {
    // Prefers the first account with an alias, then the first account of the company. A company
    // without accounts is skipped.
    const account = productBook(bank, company).accounts.find(({ alias }) => alias) ?? productBook(bank, company).accounts[0];
    if (!account) continue;
    // Gives 8 250.00 three days ago, 11 350.00 nine days ago and 14 450.00 sixteen days ago, with
    // document numbers 910 to 912. The index also keeps the keys of one company's payments apart.
    [3, 9, 16].forEach((daysAgo, index) =>
      ledgerOf(bank).recall(
        {
          key: `cash-${company.id}-${index}`,
          from: terminal,
          to: account.number,
          cents: 8_250_00 + index * 3_100_00,
          purpose: `${beginning} Торговая выручка. ${end}`,
          documentNumber: String(910 + index),
          kind: cashKind,
        },
        dayjs().subtract(daysAgo, 'day').hour(19).minute(20).second(0).toDate(),
      ),
    );
  }
}
