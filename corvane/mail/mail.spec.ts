/*
 * Exercises letters between a company and its bank, from choosing a type to saving files and
 * reading lists, with stubs in place of a server. The first group drives a form that is built from
 * a small shared dictionary, and reads back its values, locks and validity. The second submits
 * such a form through the manager, while the stubbed mail service logs its calls, so that the
 * order of saving and deleting can be compared. The third runs the mail service over prepared
 * answers. Mail options live in one shared instance, so tests that change them have to put them
 * back.
 */
import { defer, firstValueFrom, lastValueFrom, NEVER, of, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { UnfinishedDocumentsService } from 'corvane/document/unfinished-documents.service';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FakeHistory } from 'corvane/history/fake-history.testing';
import { CaptionViewModel } from './caption.view-model';
import { formMessageCaptionAnswer } from './form/letter-answer';
import { MailToBankFormManagerService } from './form/mail-to-bank-form-manager.service';
import { LetterFormData, MailToBankFormViewModel } from './form/mail-to-bank-form.view-model';
import { CurrencyApplication, describeWithdrawal, getMailCancelParams } from './form/withdrawal-letter';
import { MailCategories } from './mail-categories';
import { DictionaryMailTypeModel, DictionaryMailTypeNewModel, MailTypeDto } from './mail-dictionaries';
import { MailMessagesRequestModel } from './mail-messages-request.model';
import { MailToBankModel } from './mail-to-bank.model';
import { MailTypeCodes } from './mail-type-codes.enum';
import { MailTypeDirectory } from './mail.enums';
import { getDocumentIdentity } from './mail.kinds';
import { MailModuleOptions } from './mail.options';
import { MailService } from './mail.service';
import { MailStorage } from 'corvane/other-front-ends/mail/mail.storage';
import { MessageDto, MessageModel } from './message.model';

const { ClarificationOfPaymentOrderDetails, CurrencyControl } = MailTypeCodes;
/**
 * The order doubles as the code, so categories and subcategories sort by a number that the tests
 * can predict.
 */
const category = (name: string, order: number) => ({ name, code: String(order), order });
/**
 * The currency category comes first here but has the higher order. A list that kept the order of
 * declaration instead of sorting would fail the first test.
 */
const [currency, accounts] = [category('ВЭД и валютный контроль', 2), category('Счета', 1)];
const type = (code: string, more: Partial<MailTypeDto> = {}) =>
  new DictionaryMailTypeModel({ code, caption: `Тип ${code}`, velmoraMailType: MailTypeDirectory.MailToBank, ...more });

/**
 * Type 1 is reached through two subcategories, one of which lies in both categories, while type 5
 * forbids attachments. Subcategories are listed out of order on purpose of sorting: 3 and 2 under
 * type 1, then 4 under type 5.
 */
const data: LetterFormData = {
  types: [type('1'), type(CurrencyControl), type(ClarificationOfPaymentOrderDetails), type('5', { prohibitionAddingAttachments: 'true' })],
  categories: new MailCategories([
    new DictionaryMailTypeNewModel({ code: CurrencyControl, subcategory: { ...category('Валютный контроль', 1), category: currency } }),
    new DictionaryMailTypeNewModel({
      code: '1',
      subcategory: [
        { ...category('Другое', 3), category: [accounts, currency] },
        { ...category('Тарифы', 2), category: accounts, text: 'Они есть на сайте' },
      ],
    }),
    new DictionaryMailTypeNewModel({ code: '5', subcategory: { ...category('Опрос', 4), category: accounts } }),
  ]),
};

/**
 * Each key in `more` replaces the shared one as a whole, so a test that passes `types` loses the
 * four default types unless it spreads them in. An explicit `categories: undefined` also overrides
 * the default, which gives a form without categories.
 */
function createForm(more: LetterFormData = {}): MailToBankFormViewModel {
  const form = new MailToBankFormViewModel();
  form.initialize({ ...data, ...more });
  return form;
}

/**
 * The id is 7 unless the test gives its own, because the spread comes last. The tests of replies
 * and of stored files rely on that 7.
 */
const letter = (dto: MessageDto) => new MessageModel(getDocumentIdentity(true), { id: '7', ...dto });
const application = (docType: DocumentTypes, more: object) => Object.assign({ DocType: docType }, more) as CurrencyApplication;

describe('a letter to the bank', () => {
  it('gets its type from the category that the user chooses', () => {
    const form = createForm();
    // Reads the list afresh at each call, as the subcategories on offer change with the chosen
    // category.
    const offered = (name: 'Category' | 'SubCategory') =>
      (form.ControlsMap[name] as unknown as { ListItems: { Name: string }[] }).ListItems.map(({ Name }) => Name);
    expect(offered('Category')).toEqual(['Счета', 'ВЭД и валютный контроль']);

    form.setFormValue('Category', 'Счета');
    // The list joins subcategories of two types, 1 and 5, and sorts them by their orders 2, 3 and
    // 4.
    expect(offered('SubCategory')).toEqual(['Тарифы', 'Другое', 'Опрос']);
    form.setFormValue('SubCategory', 'Тарифы');
    expect([form.toModel().MailType, form.matchedFunctionalityText]).toEqual(['1', 'Они есть на сайте']);
    // A refused file makes the field invalid by itself, without becoming one of its values. The
    // next choice must therefore clear the refusal too, or the letter could not be sent.
    form.getControl<FileUploaderControlViewModel>('Files')?.setRefused([new File([], 'Слишком большой.pdf')]);
    expect(form.ControlsMap.Files.Control.valid).toBe(false);
    form.setFormValue('SubCategory', 'Опрос');
    expect([form.OffAttachment, form.matchedFunctionalityText]).toEqual([true, '']);
    // The user could not remove the refused file any more.
    expect(form.ControlsMap.Files.Control.valid).toBe(true);
    // A subcategory of the former category is emptied, and its rules no longer apply.
    form.setFormValue('Category', 'ВЭД и валютный контроль');
    // Опрос does not exist under the new category, and two subcategories remain there, so none is
    // picked. Without a subcategory there is no type, and the ban on attachments that came with
    // type 5 ends.
    expect([form.getFormValue('SubCategory'), form.toModel().MailType, form.OffAttachment]).toEqual([null, undefined, false]);
  });

  it('takes the texts of a type that forbids editing, and is locked only where it has a text', () => {
    // This type forbids editing but brings only a subject. The caption must be locked, while the
    // message stays open, as a locked empty field could never be filled.
    const forbidding = type('5', { prohibitionEditing: 'true', replyMessageSubject: 'Опрос клиентов' });
    const form = createForm({ types: [forbidding, type('1', { replyMessageSubject: 'Вопрос', replyMessageText: 'Добрый день!' })] });
    const choose = (name: 'Category' | 'SubCategory', value: string) => {
      form.setFormValue(name, value);
      // Gives four values in a fixed order: the caption and its lock, then the message and its
      // lock.
      return [form.ControlsMap.Caption, form.ControlsMap.Message].flatMap(({ CurrentValue, Readonly }) => [CurrentValue, Readonly]);
    };
    choose('Category', 'Счета');
    expect(choose('SubCategory', 'Опрос')).toEqual(['Опрос клиентов', true, '', false]);
    // The texts and the lock go with their type; what the user has written stays.
    expect(choose('Category', 'ВЭД и валютный контроль')).toEqual(['', false, '', false]);
    form.setFormValue('Message', 'Мой текст');
    // Type 1 offers both texts, but only the caption is empty. It takes Вопрос, while the greeting
    // must not replace the message that the user has typed.
    expect(choose('SubCategory', 'Другое')).toEqual(['Вопрос', false, 'Мой текст', false]);
    choose('Category', 'Счета');
    // Вопрос came from the former type and not from the user, so the new type may replace it.
    expect(choose('SubCategory', 'Опрос')).toEqual(['Опрос клиентов', true, 'Мой текст', false]);
  });

  it('keeps the bank’s text locked in the draft of an answer, but not what the user has written', () => {
    // The reply text belongs to the type of the bank's letter, 30, which names 31 as the type of
    // its answer. A draft carries only 31, so the form has to find its way back from 31 to 30 to
    // know which text is the bank's.
    const texts = { replyMessageTypeCode: '31', replyMessageText: 'Сведения подтверждаем' };
    const asked = type('30', { velmoraMailType: MailTypeDirectory.MailFromBank, prohibitionEditing: 'true', ...texts });
    const form = createForm({ types: [asked, type('31', { prohibitionEditing: 'true' })] });
    const isLocked = (description: string) => {
      form.fromModel(letter({ caption: 'RE: Запрос', description, mailType: '31' }), true);
      return [form.ControlsMap.Caption.Readonly, form.ControlsMap.Message.Readonly];
    };
    // The same type gives different locks: the message is locked when it equals the bank's text,
    // and open when it differs. No subject is prescribed, so the caption is open in both cases.
    expect([isLocked('Сведения подтверждаем'), isLocked('Мой ответ')]).toEqual([
      [false, true],
      [false, false],
    ]);
  });

  it('is not held up by a row of documents that its type hides', () => {
    const document = [{ code: '9', name: 'Заявление' }];
    // The type asks for a document and forbids attachments at once. The row for the document is
    // then not shown, so its empty required fields must not make the form invalid.
    const types = [type(MailTypeCodes.CreditDocument, { document, prohibitionAddingAttachments: 'true' })];
    const form = createForm({ categories: undefined, types });
    form.fillModel('Тема', 'Текст');
    // The file is added before the type is chosen, while attachments are still allowed. Afterwards
    // the form is valid, but reports that it holds a file that will not go with the letter.
    form.setFormValue('Files', [new File(['1'], 'a.txt')]);
    form.chooseType(MailTypeCodes.CreditDocument);
    expect([form.Form.valid, form.hasUnsendableFiles]).toEqual([true, true]);
  });

  it('can be sent with a register only by a company with a payroll contract', () => {
    const subcategory = { ...category('Зарплатный реестр МПС (реестр на выплату)', 1), category: category('Зарплатный проект', 1) };
    const categories = new MailCategories([new DictionaryMailTypeNewModel({ code: '1', subcategory })]);
    // Builds a new form for each case, as the restriction is handed over when the form is
    // initialized. The result has one entry for each button, and both must agree.
    const isStopped = (isPayrollRestricted: boolean) => {
      const form = createForm({ categories, isPayrollRestricted });
      form.fillModel('Файл реестра');
      return form.ButtonModels.map(({ Disabled }) => Disabled);
    };
    expect([isStopped(true), isStopped(false)]).toEqual([
      [true, true],
      [false, false],
    ]);
  });

  // The first three captions are recognised as requests for clarification whatever their quotes or
  // letter case. A further word after the number, as in the fourth, makes it an ordinary letter
  // that gets the prefix RE:, and an empty caption stays empty without a prefix.
  it.each([
    ['Запрос "МТ199"', 'Ответ на запрос MT199', true],
    ['запрос mt195', 'Ответ на запрос MT195', true],
    ['Запрос об уточнении реквизитов отправленного Вами платежа', 'Ответ на запрос об уточнении реквизитов', true],
    ['Запрос MT199 повторно', 'RE: Запрос MT199 повторно', false],
    ['', '', false],
  ])('answers %j', (caption, answer, isClarification) => {
    expect(formMessageCaptionAnswer(caption)).toEqual({ caption: answer, isClarification });
  });

  it('has a field for each paper that the bank has asked for, as the draft of the answer has', () => {
    const document = [{ code: '9', name: 'Заявление' }];
    const asked = type('30', { velmoraMailType: MailTypeDirectory.MailFromBank, replyMessageTypeCode: '31' });
    const form = createForm({ types: [asked, type('31', { document })] });
    // Type 30 names 31 as its answer, so the reply takes type 31, and the one document listed
    // there gives one row for a file.
    form.reply(letter({ caption: 'Запрос документов', mailType: '30' }));
    expect([form.toModel().MailType, form.attachmentForms.Lines.length, form.getFormValue('Caption')]).toEqual([
      '31',
      1,
      'RE: Запрос документов',
    ]);
  });

  it('keeps the chosen files when its type changes, and asks what kind of documents they are', () => {
    const document = [{ code: '9', name: 'Заявление' }];
    const subcategories = ['Залог', 'Отчётность'].map((name, order) => ({ ...category(name, order), category: category('Кредиты', 3) }));
    // Two subcategories share one type here, so the type alone does not settle the subcategory,
    // though it does settle the category.
    const loan = new DictionaryMailTypeNewModel({ code: MailTypeCodes.CreditDocument, subcategory: subcategories });
    const rest = new DictionaryMailTypeNewModel({ code: '5', subcategory: { ...category('Опрос', 4), category: accounts } });
    const form = createForm({
      types: [...data.types!, type(MailTypeCodes.CreditDocument, { document })],
      categories: new MailCategories([loan, rest]),
    });
    const file = new File(['1'], 'a.txt');
    // Lists the files that would go with the letter, each with the code of its document type. A
    // row's file may be absent, single or an array, so it is flattened first, and rows without a
    // file are dropped.
    const sent = () =>
      form.toModel().AttachmentsFiles.flatMap(({ file, fileTypeCode }) => ([file ?? []].flat().length ? [[file, fileTypeCode]] : []));
    form.setFormValue('Files', [file]);

    // Both subcategories lead to this type, so the user has to choose one.
    form.chooseType(MailTypeCodes.CreditDocument);
    expect([form.getFormValue('Category'), form.getFormValue('SubCategory')]).toEqual(['Кредиты', null]);
    form.setFormValue('SubCategory', 'Залог');
    const [row] = form.attachmentForms.Lines;
    // The file has moved from the general field into the row of the new type. Its kind is not
    // known yet, so the code is undefined and the row is invalid until the user picks one.
    expect([sent(), row.fileTypeFormControl.Control.valid]).toEqual([[[[file], undefined]], false]);
    row.setFormValue('FileType', '9');
    // The other subcategory leads to the same type, so the row and the kind chosen in it must
    // survive the change.
    form.setFormValue('SubCategory', 'Отчётность');
    expect(sent()).toEqual([[[file], '9']]);

    form.setFormValue('Category', 'Счета');
    // In this dictionary Опрос is the only subcategory of Счета, so choosing the category is
    // enough to reach type 5, which forbids attachments. The file is held back but not lost.
    expect([sent(), form.hasUnsendableFiles]).toEqual([[], true]);
    form.setFormValue('Category', null);
    // With no type left, the file can be sent again. Code 9 is gone, as it had a meaning only
    // within the loan type.
    expect([sent(), form.hasUnsendableFiles]).toEqual([[[[file], undefined]], false]);
  });

  it('counts all of its files against the limit, whatever field they are in', () => {
    const [one, other] = [new File(['12345'], 'a.txt'), new File(['123'], 'b.txt')];
    const form = createForm({ types: [type('1', { document: [{ code: '9', name: 'Заявление' }] })] });
    form.setAttachments([{ FileSize: 10 } as AttachmentModel]);
    form.setFormValue('Files', [one]);
    const row = form.attachmentForms.add();
    row.setFormValue('File', [other]);
    // The stored attachment counts 10 bytes, the general field 5 and the row 3, so both fields
    // must report 18. If each counted its own files only, a letter could exceed the limit in
    // total.
    for (const field of [form.ControlsMap.Files, row.fileFormControl]) expect(field.ControlOptions.attachedSize?.()).toBe(18);
  });

  it('keeps the fields of a prepared answer locked, whatever the rules of its type', () => {
    const asked = type(ClarificationOfPaymentOrderDetails, { velmoraMailType: MailTypeDirectory.MailFromBank });
    // The same code now stands twice in the list, once for letters to the bank and once for
    // letters from it. The added type is the one that the incoming letter refers to.
    const form = createForm({ types: [...data.types!, asked] });
    form.reply(letter({ caption: 'Запрос MT199', mailType: ClarificationOfPaymentOrderDetails, docDate: '2026-03-05' }));
    expect(form.toModel()).toMatchObject({ ParentId: '7', MailType: ClarificationOfPaymentOrderDetails });
    expect(form.getFormValue('Message')).toContain('запрос от 05.03.2026');
    // Neither of the two types forbids editing, so the lock on the caption comes from the prepared
    // answer itself. The message stays open for the details that the user has to add.
    expect([form.ControlsMap.Caption.Readonly, form.ControlsMap.Message.Readonly]).toEqual([true, false]);
  });

  // An absent date leaves its label with nothing after it, while an empty contract number becomes
  // a dash. The number of the deal is split into groups of 8, 4, 4, 1 and 1 digits.
  it.each([
    [application(DocumentTypes.inq_curr_181, { DocNumber: '12' }), ['Номер: 12', 'Дата: ']],
    [
      application(DocumentTypes.dealpass_change_181, { ApplicationType: '3', ContrNum: '', DpNum: '12345678901234567890' }),
      [
        'Уникальный номер контракта: 12345678/9012/3456/7/8 ',
        'Номер контракта/кредитного договора: -',
        'Дата контракта/кредитного договора: ',
      ],
    ],
  ])('withdraws an application, and leaves the reason to the user', (document, lines) => {
    const { caption, message } = describeWithdrawal(getMailCancelParams(document)!);
    // The opening sentence is skipped, as it differs by the kind of application. The last line
    // holds six spaces, where the user writes the reason.
    expect(message.split('\n').slice(1)).toEqual([...lines, 'По причине:', '      ']);
    // A document with a `DpNum` takes the wording for a contract, and one without it the wording
    // for a currency operation.
    expect(caption).toContain(document.DpNum ? 'снятии' : 'валютной операции');
    const form = createForm();
    form.setCancelDocumentData(getMailCancelParams(document)!);
    expect(form.toModel()).toMatchObject({
      MailType: CurrencyControl,
      Category: 'ВЭД и валютный контроль',
      SubCategory: 'Валютный контроль',
    });
    expect([form.ControlsMap.Caption.Readonly, form.ControlsMap.Message.Readonly, form.matchedFunctionalityText]).toEqual([
      true,
      false,
      '',
    ]);
  });

  it('is offered the type to which its subject points, also without categories', () => {
    // The suggestion comes with a delay after typing, so the clock is faked before the form is
    // created. Real timers return before the expectations, so a failure there cannot leave the
    // fake clock to later tests.
    vi.useFakeTimers();
    const loan = type(MailTypeCodes.CreditDocument, { keyPhrase: 'кредит', subject: ['Документы по залогу'] });
    const form = createForm({ categories: undefined, types: [loan] });
    const offered: string[] = [];
    form.onCreditTitleSelected$.subscribe((code) => offered.push(code));
    // The key phrase кредит has to be found although the caption has a capital letter and another
    // ending.
    form.setFormValue('Caption', 'Вопрос о Кредите');
    vi.advanceTimersByTime(1000);
    vi.useRealTimers();
    expect(offered).toEqual([MailTypeCodes.CreditDocument]);
    form.chooseType(offered[0]);
    expect([form.toModel().MailType, form.hasSubjects]).toEqual([MailTypeCodes.CreditDocument, true]);
  });

  it('can be written without categories, and needs the consent if the bank asks for one', () => {
    // This setting makes the consent a required field. With both texts filled in, the form stays
    // invalid until the box is ticked, and the tick then travels in the saved letter.
    const settings = new DocSettings([{ name: 'DATA_AGREEMENT/UL', value: 'true' }]);
    const form = createForm({ categories: undefined, settings });
    form.setFormValue('Caption', 'Тема');
    form.setFormValue('Message', 'Текст');
    expect(form.Form.valid).toBe(false);
    form.setFormValue('Agreement', true);
    expect([form.Form.valid, form.toModel().toDto().isPersonalDataAccept]).toEqual([true, true]);
  });
});

describe('saving a letter', () => {
  // Without an id the result has no content but still counts as a success, which is what the
  // deletion of a file returns.
  const result = (id?: string, isSuccess = true) =>
    Object.assign(new OperationFunctionResultModel<{ id: string }>(), { IsSuccess: isSuccess, Result: id && { id } });

  // Builds a manager on stubs and a form that is ready to save. `more` is spread last, so a test
  // can replace single methods of the mail service, but a replaced method no longer writes to
  // `done` unless it does so itself.
  function create(answer: ReturnType<typeof result>, more: object = {}) {
    const done: string[] = [];
    const mail = {
      mailToBank: ({ Caption }: MailToBankModel) => (done.push(`save ${Caption}`), of(answer)),
      // The deletion of a letter fails here on purpose: a failed cleanup must not hide the error
      // of the save that led to it.
      deleteMessage: (id: string) => (done.push(`delete ${id}`), throwError(() => new Error())),
      deleteAttachFile: (id: string, file: string) => (done.push(`delete ${file} of ${id}`), of(result())),
      createListFilesByCreditAttachments: MailService.prototype.createListFilesByCreditAttachments,
      ...more,
    } as unknown as MailService;
    // Stands for services that these paths don't use. A test that reached one would fail at once,
    // as it has no methods.
    const none = {} as never;
    const documents = { getDocTypeString: () => 'mail2bank', saveDocumentwhithFullUrl: () => of(answer.Result) };
    const warnings = { handleWarnings: (save: (form: unknown) => unknown, form: unknown) => save(form) };
    const manager = new MailToBankFormManagerService(
      { canSign: () => of(true) } as never,
      documents as never,
      warnings as never,
      new FakeHistory().asService,
      mail,
      none,
      none,
      none,
      none,
      none,
    );
    const form = createForm({ categories: undefined });
    form.setFormValue('Caption', 'Тема');
    form.setFormValue('Message', 'Текст');
    // `save` submits the same form at each call, so a second call shows what the form remembers
    // from the first.
    return { done, form, manager, save: () => lastValueFrom(manager.submit(form)) };
  }

  it('deletes removed files only after everything else is saved', async () => {
    const { done, form, save } = create(result('9'));
    form.Id = '9';
    form.markForDelete(new AttachmentModel({ id: '2' }, '9'));
    // The removed file has no size and no new file shares its name, so `exchangeFiles` takes its
    // usual path: the letter first, then the deletion. If the save failed, the stored file would
    // still be there.
    await save();
    expect(done).toEqual(['save Тема', 'delete 2 of 9']);
  });

  it('deletes a file that was sent and then taken out again, as its signature was given up', async () => {
    // This is the letter as the bank holds it after the first save. The form never learned id 5,
    // so it can only be found by reading the letter again.
    const stored = letter({ docType: 'mail2bank', attachment: { id: '5', fileName: 'act.txt' } });
    const { done, form, save } = create(result('9'), { getMessage: () => of(stored) });
    form.Id = '9';
    form.setFormValue('Files', [new File(['1'], 'act.txt')]);
    await save();
    form.setFormValue('Files', []);
    // The second save compares the files with those noted at the first one. As act.txt was sent
    // and is no longer in the field, its stored copy is looked up and deleted after the save.
    await save();
    expect(done).toEqual(['save Тема', 'save Тема', 'delete 5 of 9']);
  });

  it('goes on when a removed file is gone already, and later deletes only what is left', async () => {
    // One status for each attempt at deleting. The 404 counts as done, and the 500 ends the first
    // save before file 4 is tried. The second save then starts at file 3, which gives the calls 2,
    // 3, 3, 4.
    const answers = [404, 500, 200, 200];
    const deleteAttachFile = vi.fn((_letter: string, _file: string) => {
      const status = answers.shift()!;
      return status === 200 ? of(result()) : throwError(() => ErrorModel.safeCast({ status }));
    });
    const { form, save } = create(result('9'), { deleteAttachFile });
    form.Id = '9';
    for (const id of ['2', '3', '4']) form.markForDelete(new AttachmentModel({ id }, '9'));
    // The save is rejected although the letter itself was stored, as the deletion belongs to the
    // same chain.
    await expect(save()).rejects.toBeDefined();
    await save();
    expect(deleteAttachFile.mock.calls.map(([, file]) => file)).toEqual(['2', '3', '3', '4']);
  });

  describe('with the options of some banks', () => {
    const { MailOptions } = MailModuleOptions.Instance;
    // The options are shared by every test in the run, so they are reset after each one even if it
    // fails.
    afterEach(() => MailOptions.setOptions({ useDefaultCreate: false, overwriteAttachmentForEdit: false }));
    const [former, fresh] = ['Старый', 'Новый'].map((name) => new File([name], `${name}.txt`));

    it('leaves the stored files alone that the user has not touched, and loses none for another of its name', async () => {
      MailOptions.setOptions({ overwriteAttachmentForEdit: true });
      // The old file gets id 2 and the new one id 3. The deletions expected below are told apart
      // by these ids, as names repeat.
      const attachment = [former, fresh].map(({ name: fileName }, index) => ({ id: index + 2, fileName }));
      const stored = letter({ docType: 'mail2bank', caption: 'Тема', description: 'Текст', attachment });
      const { done, form, manager, save } = create(result('7'), {
        getMessage: () => of(stored),
        loadAttachment: ({ FileName }: AttachmentModel) => of(FileName === former.name ? former : fresh),
        // The entry is written on subscription and not when the method is called. `exchangeFiles`
        // takes the save as an observable and may delete before it subscribes, so logging at the
        // call could show the wrong order.
        mailToBank: ({ AttachmentsFiles }: MailToBankModel) =>
          defer(() => {
            done.push(`save with ${AttachmentsFiles.flatMap(({ file }) => file ?? []).length}`);
            return of(result('7'));
          }),
      });
      manager.fillModel = (model) => of(model);
      await lastValueFrom(manager.initialize(form, { docId: '7', editMode: true }));
      // With this option the stored files are loaded into the field as if the user had chosen
      // them, and the list of attachments is emptied so that they don't appear twice.
      expect([form.getFormValue('Files'), form.Attachments]).toEqual([[former, fresh], []]);
      await save();
      // Has the name of a stored file but other content, so it is a replacement and not the same
      // file.
      const other = new File(['Другой'], former.name);
      form.setFormValue('Files', [other, fresh]);
      await save();
      // The first save sends no file, as both are unchanged. In the second, file 2 goes before the
      // save because its replacement has the same name, and only that replacement is sent.
      expect(done).toEqual(['save with 0', 'delete 2 of 7', 'save with 1']);

      // A namesake of a stored file is taken out again after its signature was given up.
      form.setFormValue('Files', [other, fresh, new File(['Ещё один'], fresh.name)]);
      await save();
      // The bank now holds two files of one name, ids 3 and 4. The name alone can't tell which was
      // withdrawn, so `exchangeFiles` leaves out those that the letter still lists.
      stored.Attachments = AttachmentModel.prepareData([...attachment.slice(1), { id: 4, fileName: fresh.name }], '7');
      form.setFormValue('Files', [other, fresh]);
      await save();
      // The first three entries were checked above. File 4 is deleted after the save this time,
      // since the one file being sent has another name.
      expect(done.slice(3)).toEqual(['save with 2', 'save with 1', 'delete 4 of 7']);
    });

    it('saves a letter like any other document, with the files of a letter', async () => {
      MailOptions.setOptions({ useDefaultCreate: true });
      const attachFile = vi.fn(() => of(result()));
      const dataChange = vi.fn();
      const { form, save } = create(result('9'), { attachFile, dataChange });
      form.setFormValue('Files', [fresh]);
      await save();
      // The letter is saved first, as the file can only be attached to the id 9 that the save
      // returned.
      expect(attachFile).toHaveBeenCalledWith({ file: fresh, fileTypeCode: undefined }, '9', undefined);
      expect([form.Id, dataChange.mock.calls.length]).toEqual(['9', 1]);
    });
  });

  it('accepts a statement whose paper is already stored with the draft', async () => {
    const { done, form, save } = create(result('9'));
    form.setFormValue('Type', MailTypeCodes.Statement);
    // The statement needs its paper, and the stored attachment must satisfy that, or the user
    // would have to upload it again with each save of the draft.
    form.setAttachments([new AttachmentModel({ id: '2', docTypeCodeAttach: '99' }, '9')]);
    await save();
    expect(done).toEqual(['save Тема']);
  });

  // The bank returns id 9 but reports a failure in both cases. Whether the form had an id
  // beforehand decides if the letter may be deleted: without one it was created by this very
  // attempt.
  it.each([
    ['a new letter whose files have not arrived goes', undefined, ['save Тема', 'delete 9']],
    ["the user's draft stays", '9', ['save Тема']],
  ])('%s', async (_, id, expected) => {
    const { done, form, save } = create(result('9', false));
    form.Id = id;
    await expect(save()).rejects.toBeDefined();
    expect(done).toEqual(expected);
  });
});

describe('the bank’s letters', () => {
  const requests: [string, object?][] = [];
  // Answers are found by the end of the path, so the tests don't depend on the address in front of
  // it. A path that matches none gets no data.
  const answers: Record<string, unknown> = {
    'message/list': [
      { id: '1', mailType: MailTypeCodes.KBO },
      { id: '2', mailType: MailTypeCodes.KBO },
      { id: '3', mailType: '1' },
    ],
    'message/unread': { count: 1, id: ['2'] },
  };
  const getLocked = (path: string, { params }: { params?: object } = {}) => {
    requests.push([path, params]);
    return of({ Data: Object.entries(answers).find(([end]) => path.endsWith(end))?.[1] });
  };
  // Skips the cache and reads each time, so no answer carries over from one test to another.
  const cache = { runCached: (_: unknown, read: () => unknown) => read() };

  it('are remembered for the next log-in when the session ends before their files have arrived', async () => {
    const events = new GlobalEventService();
    const unfinished = new UnfinishedDocumentsService(events, { get: () => of({ login: 'anna' }) } as never);
    const take = async () => (await firstValueFrom(unfinished.take('1001'))).map(({ Id }) => Id);
    await take();
    // The first answer creates letter 9, and the second, for its file, never arrives. That holds
    // the save in the state between the two when the session ends.
    const answers = [of({ Data: { id: '9' } }), NEVER];
    const service = new MailService({ post: () => answers.shift() } as never, { companyId: '1001' } as never, cache as never);
    const saved = vi.fn();
    service.createSourceMessage({}, [{ file: new File(['1'], 'act.txt') }]).subscribe(saved);
    events.unauthorizationEvent();
    // The letter can be taken up again by its id, while the caller was never told that it was
    // saved.
    expect([await take(), saved.mock.calls]).toEqual([['9'], []]);
  });

  it('need an answer because of their type, whether they have been read or not', async () => {
    const service = new MailService({ getLocked } as never, {} as never, cache as never);
    // Months count from zero, so 4 is May, which gives 20260501 and 20260515 in the request.
    const period = new DateRangeModel({ from: new Date(2026, 4, 1), to: new Date(2026, 4, 15) });
    const letters = await lastValueFrom(service.getNeedAnswerMessages(period));
    // Letter 3 is dropped because of its type. Letter 1 stays although it has been read, and is
    // told apart from letter 2 by the separate list of unread ids.
    expect(letters.map(({ Id, IsReaded }) => [Id, IsReaded])).toEqual([
      ['1', true],
      ['2', false],
    ]);
    expect(requests[0][1]).toMatchObject({ doc_type: 'mail2client', date_from: '20260501', date_to: '20260515' });
    const request = new MailMessagesRequestModel(getDocumentIdentity(true), period);
    // The end of the period is stretched to the last second of the day, or letters of 15 May would
    // be left out.
    expect(request.Filter).toBe('createstamp >= 2026-05-01 00:00:00 and createstamp <= 2026-05-15 23:59:59');
  });

  it('are counted for the badges by type, but not when only those to be answered are asked for', async () => {
    // Both request methods draw from this one queue, so the calls below must stay in this order.
    // The third fails.
    const answers = [of({ Data: { count: 2 } }), of({ Data: { count: 1 } }), throwError(() => new ErrorModel())];
    const next = vi.fn(() => answers.shift());
    const service = new MailService({ getLocked: next, putLocked: next } as never, {} as never, cache as never);
    const counts = [
      await lastValueFrom(service.getUnreadMessagesWithTypes(['1', '2'])),
      await lastValueFrom(service.getUnreadNeedAnswerMessages()),
      await lastValueFrom(service.getUnreadMessagesWithTypes(['3'])),
    ];
    // The failed request gives 0 to its caller, but the shared count keeps the 2 of the first
    // call. Neither the failure nor the 1 of the letters to be answered may change the badge.
    expect([counts.map(({ Count }) => Count), service.unreadMail$.value?.Count]).toEqual([[2, 1, 0], 2]);
    expect(next).toHaveBeenNthCalledWith(1, expect.any(String), { params: { types: ['1', '2'] } });
  });

  it('give a file the type that the bank names, and ask no other server for it', async () => {
    const getLocked = () => of({ Data: new Blob(['1'], { type: 'application/pdf' }) });
    const service = new MailService({ getLocked } as never, {} as never, cache as never);
    expect(await lastValueFrom(service.loadFile('files/1', 'Акт'))).toMatchObject({ name: 'Акт', type: 'application/pdf' });
    // The service rejects a full address on another host instead of requesting it.
    await expect(lastValueFrom(service.loadFile('https://other.example/1', 'Акт'))).rejects.toBeDefined();
  });

  it('take no refusal for a stored file, which may itself be JSON', async () => {
    let body = '{"items":[1]}';
    const getLocked = () => of({ Data: new Blob([body], { type: 'application/json' }) });
    const service = new MailService({ getLocked } as never, {} as never, cache as never);
    // Both ways of loading a file are checked against the same body. `body` is read at each
    // request, so changing it below changes the next answers.
    const load = () => [service.loadFile('files/1', 'a.json'), service.loadAttachment({ URI: 'files/1', FileName: 'a.json' } as never)];
    for (const file of load()) expect(await (await lastValueFrom(file)).text()).toBe(body);
    // The content type is the same as before, so the refusal can be recognised only by its error
    // fields.
    body = '{"errorCode":4041,"errorText":"Файл удалён"}';
    for (const file of load()) await expect(lastValueFrom(file)).rejects.toMatchObject({ ErrorText: 'Файл удалён' });
  });

  it('offer their actions as the options say', () => {
    const { MailOptions } = MailModuleOptions.Instance;
    const usual = MailOptions.MessageActions;
    MailOptions.setOptions({ messageActions: { delete: { title: 'Убрать', order: 9 }, answer: { title: '', order: 1, enabled: false } } });
    // The options leave out `answer`, and `send` is offered as `sign_and_send`. The deletion takes
    // its title from the options.
    const [mail] = CaptionViewModel.prepareData([letter({ docType: 'mail2bank', actions: ['view', 'answer', 'send', 'delete'] })]);
    const offered = mail.Actions;
    // The usual actions are put back before the expectation, so that a failure can't leave the
    // changed ones to later tests. The offered list is read before that, while the changes apply.
    MailOptions.MessageActions = usual;
    expect(offered.map(({ Title, Value }) => [Value, Title])).toEqual([
      ['delete', 'Убрать'],
      ['sign_and_send', 'Отправить'],
    ]);
  });

  it('keep their places in a stored list', () => {
    const storage = new MailStorage();
    const [one, two] = ['1', '2'].map((id) => letter({ id, docType: 'mail2client' }));
    storage.updateItem(one);
    storage.updateItem(two);
    const changed = letter({ id: '1', docType: 'mail2client', caption: 'Ответ' });
    storage.updateItem(changed);
    // The changed letter replaces the one with its id where it stood, so there is no second entry
    // and the other letter does not move.
    expect(storage.StorageRaw).toEqual([two, changed]);
    // The second argument separates letters by direction: one from the bank is found with false,
    // and not with true, even though the id matches.
    expect([storage.getItem('1', false), storage.getItem('1', true)]).toEqual([changed, undefined]);
  });
});
