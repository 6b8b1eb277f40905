/*
 * Runs the exchange of letters between companies and the bank: writing, attaching files, listing,
 * printing and counting what is unread. Letters of both directions are documents in the shared
 * store, told apart by type, and companies may write only one of the two. Reading is tracked per
 * user in a separate map, from which the status of a bank letter and the unread counts are
 * derived. A file is attached to a letter that is already saved, so saving comes before attaching
 * and attaching before sending.
 */
import dayjs from 'dayjs';

import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocSettings } from 'corvane/document/models/doc-settings';
import type { PageableRequestDto } from 'corvane/history/data/history-list-pageable-request.model';
import type { MailToBankDto } from 'corvane/mail/mail-to-bank.model';
import { MailTypeCodes } from 'corvane/mail/mail-type-codes.enum';
import { MailActions } from 'corvane/mail/mail.enums';
import { MailModuleOptions } from 'corvane/mail/mail.options';
import type { MessageDto } from 'corvane/mail/message.model';
import type { UnreadMailDto } from 'corvane/mail/unread-mail.model';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { wrapText } from '../documents/print';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { readForm } from '../frame/read-form';
import { cutPage, findRecords } from '../history/document-list';
import { firstLetters } from '../mail/first-letters';
import { bankSections, mailTypes, mailTypesNew, statementFile } from '../mail/mail-types';
import { visualPages } from './visual-pages';

const { mail2bank, mail2client } = DocumentTypes;

/**
 * The same record goes to the registered document type and to `checkFile`, so a limit changed here
 * applies to both.
 */
const settings: Record<string, string> = {
  'ATTACH/FILESIZE_UNIT': 'mb',
  'ATTACH/MAX_FILESIZE': '5',
  'ATTACH/MAX_TOTAL_SIZE': '20',
  'ATTACH/FILE_EXTENSIONS': 'pdf, doc, docx, xls, xlsx, txt, jpg, png, zip',
  ATTACHMENT_MAX_FILENAME_LENGTH: '100',
};

/** Letters between companies and the bank. The letters are stored as documents; this feature stores who has read them. */
export default feature('mail', ({ app, bank, at }) => {
  const { EndPoints: endPoints } = MailModuleOptions.Instance;
  const books = () => documentsOf(bank);
  // Maps a letter's id to the logins that have read it. A letter without an entry is unread for
  // everyone.
  const readers = bank.keep('read-letters', () => new Map<string, string[]>());
  const hasRead = (login: string, id: string) => Boolean(readers.value.get(id)?.includes(login));
  // The `Set` keeps a login from being listed twice when the user opens the letter again.
  const read = (login: string, id: string) => readers.value.set(id, [...new Set([...(readers.value.get(id) ?? []), login])]);

  // The order of fields matters. The body is spread after the attachments but before `id`,
  // `hasAnswer` and `status`, so nothing in a body can replace those three. A letter counts as
  // answered only when a reply that names it as parent has been sent; a draft isn't enough.
  const describeLetter = ({ attachments, body, companyId, createdAt, id, status }: BankDocument): MessageDto => ({
    createstamp: createdAt,
    attachment: attachments.map(({ content, docTypeCode, fileName, id: fileId, type }) => ({
      ...{ id: fileId, fileName, type, fileSize: content.length, docTypeCodeAttach: docTypeCode },
    })),
    ...(body as MailToBankDto),
    id,
    hasAnswer: books()
      .of(companyId)
      .some((other) => other.body['parentId'] === id && books().isSent(other)),
    status,
  });

  registerDocument(bank, {
    type: mail2bank,
    title: 'Письмо в банк',
    settings,
    check: (body, companyId) => checkLetter(bank, body as MailToBankDto, companyId),
    // The statement file is required here and not in `check`, because the letter must be saved
    // before a file can be attached to it.
    checkSending: ({ attachments, body }) => {
      if (body['mailType'] === MailTypeCodes.Statement && !attachments.some(({ docTypeCode }) => docTypeCode === statementFile))
        refuse(409, 4091, 'Приложите заявление');
    },
    describe: describeLetter,
    print: printLetter,
  });
  registerDocument(bank, {
    type: mail2client,
    title: 'Письмо из банка',
    // Refuses every body, so letters of this type enter the store by `add`, as the first letters
    // do below.
    check: () => refuse(403, 4031, 'Такие письма пишет только банк'),
    describe: (letter, login) => {
      // The stored status is replaced by one for the current user: the same letter can be new for
      // one login and read for another. The action that marks it as read is offered only while it
      // is unread.
      const isRead = hasRead(login, letter.id);
      return {
        ...describeLetter(letter),
        status: isRead ? DocumentStatuses.end : DocumentStatuses.send,
        statusCaption: isRead ? 'Прочитано' : 'Новое',
        actions: [MailActions.view, MailActions.print, MailActions.answer, ...(isRead ? [] : [MailActions.end])],
      };
    },
    print: printLetter,
  });
  bank.keep('first-letters', () => {
    for (const { caption, daysAgo, description, file, isRead, mailType } of firstLetters) {
      const createdAt = dayjs().subtract(daysAgo, 'day').toISOString();
      const attachments = file ? [{ id: '1', fileName: file, type: 'text/plain', content: Buffer.from('Договоры, акты, накладные') }] : [];
      const letter = books().add({
        ...{ companyId: '1001', type: mail2client, status: DocumentStatuses.send, createdBy: 'bank' },
        ...{ attachments, createdAt, body: { caption, description, mailType } },
      });
      // Marking needs the id that `add` has just given the letter, so it comes last. A letter
      // flagged as read counts as read for all the bank's users.
      if (isRead) for (const { login } of bank.users) read(login, letter.id);
    }
  });

  app.get(at(endPoints.GetMailTypes), () => ({ type: mailTypes }));
  app.get(at(endPoints.GetMailTypesNew), () => ({ type: mailTypesNew }));
  app.get(at(endPoints.GetBankSection), () => ({ section: bankSections }));

  // Serves the paged lists of both letter types from one handler; the type asked for comes in the
  // request body.
  visualPages(bank, [mail2bank, mail2client], ({ body, company, user }) => {
    const { docType, filter } = body as PageableRequestDto;
    const type = docType as DocumentTypes;
    const found = findRecords(bank, company, user.login, { type, from: filter?.dateFrom, to: filter?.dateTo, filter: filter?.additional });
    const { list, page } = cutPage(found, body as PageableRequestDto);
    // `cutPage` counts records, while this reply gives the number of pages: 45 records at 20 a
    // page make 3.
    return { list, page: { ...page, total: Math.ceil(page.total / page.size) } };
  });

  // Uses the same search as the paged list but returns all the matches at once.
  app.get<{ Querystring: Record<'doc_type' | 'date_from' | 'date_to', string> }>(
    at(endPoints.GetMailsDocs),
    ({ company, query, user }) => ({
      message: findRecords(bank, company, user.login, { type: query.doc_type as DocumentTypes, from: query.date_from, to: query.date_to }),
    }),
  );

  // Counts bank letters that this login hasn't read. Without `types` every letter type counts,
  // while an empty array matches none. The routes below differ only in the types they pass and the
  // fields they return.
  const countUnread = (companyId: string, login: string, types?: string[]): Required<UnreadMailDto> => {
    const unread = books()
      .of(companyId, mail2client)
      .filter(({ body, id }) => !hasRead(login, id) && (!types || types.includes(String(body['mailType']))));
    return {
      count: unread.length,
      id: unread.map(({ id }) => id),
      message: unread.map(({ body, id }) => ({ id, requiredReading: Boolean(body['requiredReading']) })),
    };
  };
  app.get(at(endPoints.GetUnreadMessageCorporate), ({ company, user }) => {
    const { count, id } = countUnread(company.id, user.login);
    return { count, id };
  });
  app.get(at(endPoints.GetUnreadMessageCorporateV2), ({ company, user }) => countUnread(company.id, user.login));
  // The parameter may come once or repeatedly, as a string or an array, and flattening makes both
  // an array.
  app.get<{ Querystring: { types?: string | string[] } }>(at(endPoints.GetUnreadMessageWithType), ({ company, query, user }) =>
    countUnread(company.id, user.login, [query.types ?? []].flat()),
  );
  app.put(at(endPoints.GetNeedAnswerMessage), ({ company, user }) => countUnread(company.id, user.login, [MailTypeCodes.KBO]));
  app.post<{ Params: { id: string } }>(at(endPoints.Read(':id')), ({ company, params, user }) => {
    // The letter is looked up under the user's company first, and the mark is set on the id of the
    // letter found, not on the raw path parameter.
    read(user.login, books().get(company.id, params.id).id);
    return {};
  });

  // Saves the letter as a draft from the company and returns only its id, which the client then
  // sends as `mail2BankId` to attach files.
  app.post<{ Body: Record<string, unknown> }>(at(endPoints.GetSourceMessage), ({ body, company, user }) => ({
    id: books().save(company.id, user.login, mail2bank, body ?? {}).id,
  }));
  app.post(at(endPoints.AttachFile), async (request) => {
    // The letter's id travels in the form next to the file, so the form has to be read before the
    // letter can be found.
    const { fields, file } = await readForm(request);
    const letter = books().get(request.company.id, fields['mail2BankId']);
    if (!file) refuse(400, 4003, 'Файл не приложен');
    // Must run before `attach`: it adds the new file's size to those already on the letter, and
    // would count the file twice afterwards.
    checkFile(letter, file);
    return { id: books().attach(letter, { ...file, docTypeCode: fields['docTypeCode'] }).id };
  });
  app.delete<{ Params: { id: string; file: string } }>(at(endPoints.DeleteAttachment(':id', ':file')), ({ company, params }) => {
    books().detach(books().get(company.id, params.id), params.file);
    return {};
  });
});

/**
 * Serves both directions, with the type choosing the heading. The text is split at its own line
 * breaks before wrapping, so the writer's paragraphs survive.
 */
function printLetter({ attachments, body, createdAt, number, type }: BankDocument): string[] {
  const { caption, category, description = '', mailSender, subcategory } = body as MailToBankDto;
  return [
    `${type === mail2bank ? 'Письмо в банк' : 'Письмо из банка'} № ${number} от ${formatDateTostring(createdAt)}`,
    '',
    `Тема: ${caption}`,
    ...(category ? [`Категория: ${category}. ${subcategory}`] : []),
    '',
    ...description.split('\n').flatMap((line) => wrapText(line)),
    '',
    ...(attachments.length ? ['Приложения:', ...attachments.map(({ fileName }) => `- ${fileName}`), ''] : []),
    ...(mailSender ? [`Ответственный: ${mailSender}`] : []),
  ];
}

/**
 * Checks the letter's own fields first and, for a reply, whether the parent letter accepts one.
 */
function checkLetter(bank: Bank, { caption, description, mailType, parentId, sectionId }: MailToBankDto, companyId: string): void {
  if (!caption?.trim() || caption.length > 255) refuse(400, 4002, 'Укажите тему письма');
  if (!description?.trim() || description.length > 4096) refuse(400, 4002, 'Напишите текст письма');
  if (mailType && !mailTypesNew.some(({ code }) => code === mailType)) refuse(400, 4002, 'Такого типа писем нет');
  if (sectionId && !bankSections.some(({ id }) => id === sectionId)) refuse(400, 4002, 'Такого подразделения нет');
  if (!parentId) return;
  // The parent is fetched under the same company, so a reply can refer only to that company's
  // letters.
  const { body, type } = documentsOf(bank).get(companyId, parentId);
  // The code alone isn't enough to pick the entry, so the direction is matched too. When no entry
  // is found, the reply is allowed as long as the parent came from the bank.
  const asked = mailTypes.find(({ code, velmoraMailType }) => code === body['mailType'] && velmoraMailType === 'Письмо из банка');
  if (type !== mail2client || asked?.prohibitionReplay) refuse(409, 4091, 'На это письмо ответить нельзя');
}

function checkFile({ attachments }: BankDocument, { content, fileName }: { content: Buffer; fileName: string }): void {
  // `DocSettings` takes a list of name and value pairs, so the record is converted before its
  // limits are read.
  const limits = new DocSettings(Object.entries(settings).map(([name, value]) => ({ name, value }))).attachmentLimits;
  // The defaults are strict: if a setting is missing, no extension is accepted or any file with
  // content is too large.
  const { allowedExtensions = [], maxFilesSize = 0, maxSingleFileSize = 0 } = limits;
  // Only the part after the last dot counts, in lower case: "act.v2.PDF" gives "pdf". A name
  // without a dot gives the whole name.
  const extension = fileName.split('.').at(-1)?.toLowerCase() ?? '';
  // The extensions are listed with a space after each comma, hence the trim.
  if (!allowedExtensions.some((allowed) => allowed.trim() === extension)) refuse(400, 4003, 'Файлы этого типа банк не принимает');
  // The sum starts from the new file's size. With a limit of 20 in all, a file of 3 is refused
  // when 18 are already attached, although it is under the limit of 5 for one file.
  const attached = attachments.reduce((sum, file) => sum + file.content.length, content.length);
  if (content.length > maxSingleFileSize || attached > maxFilesSize) refuse(400, 4003, 'Файл слишком большой');
}
