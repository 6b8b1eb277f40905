/*
 * Lets companies order references from the bank. It publishes the dictionaries of types, delivery
 * ways and times, tells the fee, and registers the document type with its checks. The fee is
 * always worked out from the document's body by `getEnquiryFee`: once to check the order, again
 * before sending to check the money, and again on sending to take it. An electronic reference is
 * finished as soon as it is sent, while the others stay in progress. The sample picture in the
 * dictionary is drawn and encoded here as a PNG.
 */
import { crc32, deflateSync } from 'node:zlib';
import dayjs from 'dayjs';

import { EnquiryDeliveryTime, EnquiryDeliveryType, EnquiryType } from 'corvane/claims/enquiry/data/enquiry.enums';
import type { EnquiryDto } from 'corvane/claims/enquiry/data/models/document-enquiry.model';
import { EnquiryEndPoints } from 'corvane/claims/enquiry/enquiry.end-points';
import type { EnquiryFeeDto, EnquiryTypePropertiesDto } from 'corvane/claims/enquiry/enquiry.service';
import type { EnquiryTypeDto } from 'corvane/dictionary/dictionary-enquiry-type.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findAccount } from '../accounts/find-account';
import { getEnquiryFee } from '../claims/enquiry-tariff';
import { BankDocument, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { ledgerOf, toCents } from '../ledger/ledger';
import { findFeeAccount, takeFee } from '../payments/fees';
import { publicService } from './dictionaries';
import { userBook } from './user';

const { Electronic, PaperAtOffice, PaperDelivery, RussianPost } = EnquiryDeliveryType;
/**
 * Contains all four ways, the electronic one too, and serves each type except the copies of legal
 * documents.
 */
const onPaper = [Electronic, PaperAtOffice, PaperDelivery, RussianPost].join(',');

/**
 * The keys double as the list of valid codes, for the dictionary as well as for `check`, and the
 * type demands a name for each member of the enum.
 */
const names: Record<EnquiryType, string> = {
  [EnquiryType.OpenAccounts]: 'Об открытых счетах',
  [EnquiryType.Turnover]: 'Об оборотах по счету',
  [EnquiryType.ForeignAccounts]: 'О валютных счетах',
  [EnquiryType.ClosedAccounts]: 'О закрытых счетах',
  [EnquiryType.Credits]: 'О кредитах и гарантиях',
  [EnquiryType.LegalDocumentCopies]: 'Копии юридических документов',
  [EnquiryType.AccountOpenConfirmation]: 'Подтверждение открытия счета',
  [EnquiryType.DocumentCopies]: 'Копии расчетных документов',
  [EnquiryType.CardFile]: 'О картотеке',
  [EnquiryType.Restrictions]: 'Об ограничениях по счету',
};

const deliveryNames: [EnquiryDeliveryType, string][] = [
  [Electronic, 'В электронном виде'],
  [PaperAtOffice, 'На бумаге в отделении'],
  [PaperDelivery, 'Курьером'],
  [RussianPost, 'Почтой России'],
];

const timeNames: [EnquiryDeliveryTime, string][] = [
  [EnquiryDeliveryTime.OneDay, 'В течение одного рабочего дня'],
  [EnquiryDeliveryTime.ThreeDays, 'До трёх рабочих дней'],
  [EnquiryDeliveryTime.BankTariffs, 'Зависит от адреса и периода'],
];

/** These references end with yesterday, as today's operations aren't complete yet. */
const untilYesterday: string[] = [EnquiryType.OpenAccounts, EnquiryType.Turnover, EnquiryType.Credits];
/** Only settlement accounts can pay for references. */
const settlementAccounts = '40702,40802';

/** References that companies order from the bank. */
export default feature('enquiries', ({ app, bank, at }) => {
  publicService(bank, DictionaryTypes.request_type, (): EnquiryTypeDto[] =>
    Object.entries(names).map(([code, name], index) => ({
      id: index + 1,
      code,
      name,
      delivery: code === EnquiryType.LegalDocumentCopies ? `${PaperAtOffice},${PaperDelivery}` : onPaper,
      unloadCft: 'true',
      imageData: code === EnquiryType.OpenAccounts ? drawSample() : undefined,
    })),
  );
  // The ids here are positions in the arrays and begin with 0, so a reordering of the names would
  // change them. The ids of the types above begin with 1.
  publicService(bank, DictionaryTypes.request_delivery_type, () => deliveryNames.map(([code, name], id) => ({ id, code, name })));
  publicService(bank, DictionaryTypes.request_delivery_time, () => timeNames.map(([code, name], id) => ({ id, code, name })));

  app.get(at(EnquiryEndPoints.Types), (): EnquiryTypePropertiesDto[] =>
    Object.keys(names).map((requestTypeCode) => ({ requestTypeCode, accCommContoList: settlementAccounts })),
  );

  // Refuses an order at the first problem. Either one account or the mark for all accounts is
  // needed, and an account that is named is looked up even if the mark is set as well.
  function check(enquiry: EnquiryDto, companyId: string): void {
    const { accNumber, accountCommissionNumber, allAcc, dateEnd, requestTypeCode = '', responseType } = enquiry;
    if (!(requestTypeCode in names)) refuse(400, 4002, 'Выберите вид справки');
    if (!deliveryNames.some(([code]) => code === responseType)) refuse(400, 4002, 'Выберите способ получения');
    const company = bank.company(companyId)!;
    if (!accNumber && !allAcc) refuse(400, 4002, 'Выберите счёт');
    if (accNumber) findAccount(bank, company, accNumber, 'number');
    // A free reference needs no account for the fee, but if one is given it has to pass the same
    // lookup.
    if (getEnquiryFee(enquiry) || accountCommissionNumber) findFeeAccount(bank, company, accountCommissionNumber, 'number');
    // The comparison is by whole days: an end date of yesterday passes, today or later is refused.
    // An order without an end date isn't held back, nor are types outside the list.
    const isEarly = untilYesterday.includes(requestTypeCode) && Boolean(dateEnd) && !dayjs(dateEnd).isBefore(dayjs(), 'day');
    if (isEarly) refuse(400, 4002, 'Данные за сегодня будут завтра');
  }

  app.get<{ Querystring: EnquiryDto }>(at(EnquiryEndPoints.Fee), ({ company, query }): EnquiryFeeDto => {
    const { accountCommissionNumber } = query;
    // A price can be asked before an account is chosen, so the account is looked up only if it is
    // given.
    if (accountCommissionNumber) findAccount(bank, company, accountCommissionNumber, 'number');
    return { amountFee: getEnquiryFee(query) };
  });

  // Used by both the check before sending and the charge itself, so the two agree on account and
  // amount as long as the body doesn't change between them.
  const feeOf = ({ body }: BankDocument) => ({ from: String(body['accountCommissionNumber']), cents: toCents(getEnquiryFee(body)) });

  registerDocument(bank, {
    type: DocumentTypes.enquiry_request,
    title: 'Запрос справки',
    check,
    settings: { 'ATTACH/FILESIZE_UNIT': 'mb', 'ATTACH/MAX_TOTAL_SIZE': '10', 'ATTACH/FILE_EXTENSIONS': 'pdf,jpg,png' },
    checkSending: (document) => {
      const fee = feeOf(document);
      // Without a fee there is nothing to take, so the ledger isn't asked.
      if (fee.cents) ledgerOf(bank).check(fee);
    },
    onSent: (document) => {
      const { cents, from } = feeOf(document);
      // The fee is taken before the status changes, so if this throws, the document keeps its
      // former status.
      takeFee(bank, document, from, cents, `Комиссия за справку № ${document.number}`);
      const isElectronic = document.body['responseType'] === Electronic;
      document.status = isElectronic ? DocumentStatuses.end : DocumentStatuses.in_progress;
      // The body is replaced by a copy with the new field, so an object that others may still hold
      // isn't altered.
      if (isElectronic)
        document.body = { ...document.body, executeInfo: `Справка отправлена на ${userBook(bank).files.get(document.companyId)!.email}` };
    },
    // The key is built from the document's id and has to stay the same as the one under which the
    // fee was booked.
    onRevoked: (document) => ledgerOf(bank).undo(`fee-${document.id}`),
  });
});

/** Draws a sample page with lines instead of text, as a PNG picture in shades of grey. */
function drawSample(): string {
  const [width, height] = [210, 297];
  // Ink fills two rows of every ten between the margins: row 50 is grey from x = 21 to 189, row 55
  // is blank. Rows divisible by 40 end 60 pixels earlier, so row 40 stops at 129, like the last
  // line of a paragraph.
  const isInk = (x: number, y: number) => x > 20 && x < 190 - (y % 40 === 0 ? 60 : 0) && y > 30 && y < 250 && y % 10 < 2;
  // PNG wants a filter byte before each row, and 0 means no filter. A row is thus 211 bytes long:
  // that byte and 210 pixels of one byte each.
  const rows = Array.from({ length: height }, (_, y) =>
    Buffer.from([0, ...Array.from({ length: width }, (__, x) => (isInk(x, y) ? 150 : 255))]),
  );
  // The header has a fixed length of 13 bytes: width and height with the high byte first, then 8
  // bits per pixel, the grey colour type 0, and zeros for compression, filter and no interlacing.
  const size = Buffer.alloc(13);
  size.writeUInt32BE(width, 0);
  size.writeUInt32BE(height, 4);
  size.set([8, 0, 0, 0, 0], 8);
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  // The order is part of the format: signature, header, compressed rows, and an empty end chunk.
  return Buffer.concat([
    signature,
    chunk('IHDR', size),
    chunk('IDAT', deflateSync(Buffer.concat(rows))),
    chunk('IEND', Buffer.alloc(0)),
  ]).toString('base64');
}

/**
 * Builds one PNG chunk: length, name, data, checksum. The length counts the data alone, while the
 * checksum covers the name and the data, so the empty end chunk has length 0 but still a checksum,
 * 12 bytes in all.
 */
function chunk(name: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name, 'latin1'), data]);
  // One buffer holds both numbers, the length in bytes 0 to 3 and the checksum in bytes 4 to 7;
  // they are put on either side of the body below.
  const ends = Buffer.alloc(8);
  ends.writeUInt32BE(data.length, 0);
  ends.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([ends.subarray(0, 4), body, ends.subarray(4)]);
}
