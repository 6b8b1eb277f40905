/*
 * Stores, lists and prints invoices and acts of completed work, two document types that share one
 * set of hooks. The engine keeps the documents, and this code supplies their validation, sums and
 * printed text. Totals are derived from the product lines by `count` whenever a document is
 * described or printed. The last step fills the store with a few past documents for one company.
 */
import dayjs from 'dayjs';

import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { formatDateTostring, formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { round } from 'corvane/core/utils/number.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { InvoiceDto } from 'corvane/invoices/invoice.model';
import { InvoiceActionsType } from 'corvane/invoices/invoices.enum';
import { InvoicesModuleOptions } from 'corvane/invoices/invoices.options';
import { getLineAmount } from 'corvane/invoices/line-amount';
import { InvoiceProductDto, ProductModel } from 'corvane/invoices/product.model';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { printPages } from '../documents/print';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { ownBank } from '../products/own-bank';
import { ndsTypes } from './dictionaries';
import { productBook } from './products';

const { act, invoice } = DocumentTypes;

/** The companies' invoices and acts for their customers, which the bank stores and prints. */
export default feature('invoices', ({ app, bank, at }) => {
  const { EndPoints: endPoints } = InvoicesModuleOptions.Instance;
  const books = () => documentsOf(bank);

  // Both types take the same hooks. Apart from the wording, the type matters only in `check`,
  // where an invoice must name one of the company's accounts.
  for (const type of [invoice, act]) {
    registerDocument(bank, {
      type,
      title: type === invoice ? 'Счёт' : 'Акт выполненных работ',
      check: (body, companyId) => check(bank, body as InvoiceDto, companyId, type === invoice),
      print: (document) => printInvoice(bank, document),
      // The sums are worked out anew from the lines on each call, so they follow any edit of the
      // body. The status given here is fixed and doesn't depend on the stored one.
      describe: ({ body }) => ({
        ...{ bankBik: ownBank.bic, ...count(body as InvoiceDto), status: DocumentStatuses.end },
        // The company can change its own invoices at any time.
        actions: ['view', 'copy', ...Object.values(InvoiceActionsType)],
      }),
    });
  }

  app.get<{ Querystring: { documentType?: string; dateFrom?: string; dateTo?: string } }>(
    at(endPoints.GetList),
    ({ company, query: { dateFrom = '', dateTo = '', documentType }, user }) => {
      // Narrows the free query string to one of the two known types; anything else, including no
      // type, gets a 400.
      const type = [invoice, act].find((known) => known === documentType) ?? refuse(400, 4000, 'Укажите тип');
      const found = books()
        .of(company.id, type)
        .filter(({ body, createdAt }) => {
          // Days are compared as strings, so `dateFrom` and `dateTo` must have the same form as
          // `formatDateWithoutSpaces` yields. The creation time stands in when the body has no
          // date.
          const day = formatDateWithoutSpaces(String(body['docDate'] ?? createdAt));
          // An empty `dateFrom` sorts before any day and so sets no lower limit. An empty `dateTo`
          // would shut out every day, hence the separate test.
          return day >= dateFrom && (!dateTo || day <= dateTo);
        });
      return { document: found.map((document) => books().toDto(document, user.login)) };
    },
  );

  app.get<{ Querystring: { doc_ids?: string } }>(at(endPoints.getPfd), ({ company, query }, reply) => {
    const document = books().get(company.id, query.doc_ids);
    // The store holds other document types too, and their bodies lack the fields that
    // `printInvoice` reads.
    if (document.type !== invoice && document.type !== act) refuse(404, 4041, 'Документ не найден');
    return reply.type('application/pdf').send(printPages([printInvoice(bank, document)]));
  });

  bank.keep('past-invoices', () => recallInvoices(bank));
});

function check(
  bank: Bank,
  { accId, corrFullname, corrInn, docDate, docNumber, product }: InvoiceDto,
  companyId: string,
  isInvoice: boolean,
): void {
  if (!docNumber?.trim() || !docDate) refuse(400, 4002, 'Укажите номер и дату');
  if (!corrFullname?.trim() || corrFullname.length > 160) refuse(400, 4002, 'Укажите контрагента');
  // The customer's INN is optional, but when given it must have 10 digits, as companies have, or
  // 12, as individuals have. Eleven digits are refused.
  if (corrInn && !/^(\d{10}|\d{12})$/.test(corrInn)) refuse(400, 4002, 'Проверьте ИНН контрагента');
  const accounts = productBook(bank, bank.company(companyId)!).accounts;
  // An act may go without an account; `printInvoice` then leaves out the account line.
  if (isInvoice && !accounts.some(({ id }) => String(id) === accId)) refuse(403, 4031, 'Это не ваш счёт');
  // `product` may be absent, a single object or an array, and flattening turns each into a plain
  // array. With no product the result is empty, which the length test below refuses.
  const lines = [product ?? []].flat();
  // Missing quantity and price default to 0 and so fail the tests for being above zero. `count` is
  // renamed because a function of this module has that name.
  const isComplete = ({ count: number = 0, ndsTypeId, price = 0, productName }: InvoiceProductDto) =>
    productName?.trim() && number > 0 && price > 0 && ndsTypes.some(({ id }) => id === ndsTypeId);
  if (!lines.length || !lines.every(isComplete)) refuse(400, 4002, 'Заполните все позиции');
}

/**
 * Both `count` and `printInvoice` get line sums here, so the printed lines and the totals come
 * from the same calculation. `check` makes sure that the tax type id exists in `ndsTypes`.
 */
function countLine(line: InvoiceProductDto) {
  return getLineAmount(new ProductModel(line), new DictionaryNdsTypeModel(ndsTypes.find(({ id }) => id === line.ndsTypeId)));
}

/** The bank calculates the sums itself. */
function count({ product }: InvoiceDto): Pick<InvoiceDto, 'amount' | 'ndsAmount'> {
  const lines = [product ?? []].flat().map(countLine);
  // Rounding follows the addition to clear binary fractions from the sum: 0.1 + 0.2 gives
  // 0.30000000000000004, which becomes 0.3.
  return {
    amount: round(
      lines.reduce((sum, { total }) => sum + total, 0),
      2,
    ),
    ndsAmount: round(
      lines.reduce((sum, { vat }) => sum + vat, 0),
      2,
    ),
  };
}

/**
 * Returns the page as an array of text lines. Optional parts are spread from empty arrays when
 * absent, so they leave no blank line behind, while the '' entries are deliberate spacing.
 */
function printInvoice(bank: Bank, { body, companyId, type }: BankDocument): string[] {
  const document = body as InvoiceDto;
  const company = bank.company(companyId)!;
  const account = productBook(bank, company).accounts.find(({ id }) => String(id) === document.accId);
  const { amount, ndsAmount } = count(document);
  // A missing sum is printed as zero.
  const money = (sum?: string | number) => `${amountToPrintable(sum ?? 0)} руб.`;
  return [
    `${type === invoice ? 'Счёт на оплату' : 'Акт выполненных работ'} № ${document.docNumber} от ${formatDateTostring(document.docDate)}`,
    '',
    `Исполнитель: ${company.shortName}, ИНН ${company.inn}${company.kpp && `, КПП ${company.kpp}`}`,
    ...(account ? [`Счёт ${account.number} в ${ownBank.name}, БИК ${ownBank.bic}`] : []),
    `Заказчик: ${document.corrFullname}${document.corrInn ? `, ИНН ${document.corrInn}` : ''}`,
    '',
    ...[document.product ?? []].flat().flatMap((line, index) => {
      const { total, vat } = countLine(line);
      return [
        `${index + 1}. ${line.productName}`,
        `   ${line.count} ${line.unitOfMeasure} x ${money(line.price)} = ${money(total)}, НДС ${money(vat)}`,
      ];
    }),
    '',
    `Итого: ${money(amount)}`,
    `В том числе НДС: ${money(ndsAmount)}`,
    '',
    ...(document.directorName ? [`Руководитель: ____________ ${document.directorName}`] : []),
    ...(document.accountantName ? [`Главный бухгалтер: ____________ ${document.accountantName}`] : []),
    ...(document.isStampVisible ? ['М. П.'] : []),
  ];
}

function recallInvoices(bank: Bank): void {
  // Has to be an id found in `ndsTypes`, because `countLine` looks the tax type up by it.
  const vat = 15801022;
  const past: [
    daysAgo: number,
    type: typeof invoice | typeof act,
    customer: string,
    inn: string,
    kpp: string,
    name: string,
    price: number,
  ][] = [
    [35, invoice, 'ООО «Горизонт Медиа»', '7703456784', '770301001', 'Разработка сайта', 180_000],
    [12, act, 'ООО «Горизонт Медиа»', '7703456784', '770301001', 'Разработка сайта', 180_000],
    [12, invoice, 'ИП Белов Артём Игоревич', '503214567815', '', 'Сопровождение сайта', 24_500],
    [2, invoice, 'ООО «Медный всадник»', '7804123453', '780401001', 'Настройка рекламы', 61_000.5],
  ];
  // Rows run from oldest to newest and numbers follow their position, so invoices and acts share
  // one sequence, 1 to 4.
  for (const [index, [daysAgo, type, corrFullname, corrInn, corrKpp, productName, price]] of past.entries()) {
    // Dates are counted back from today, so these documents keep the same age whenever the data is
    // built.
    const createdAt = dayjs().subtract(daysAgo, 'day');
    // Only invoices get an account id; for an act the spread of `false` adds nothing.
    documentsOf(bank).add({
      companyId: '1001',
      type,
      createdBy: 'demo',
      createdAt: createdAt.toISOString(),
      status: DocumentStatuses.new,
      body: {
        docNumber: String(index + 1),
        docDate: createdAt.format('YYYY-MM-DD'),
        corrFullname,
        corrInn,
        corrKpp,
        ...(type === invoice && { accId: '1001001' }),
        product: [{ productName, price, count: 1, unitOfMeasure: 'усл.', ndsTypeId: vat, amount: price }],
      },
    });
  }
}
