import { debounceTime, distinctUntilChanged, map, Subject, takeUntil } from 'rxjs';

import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import type { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { MailCategories } from '../mail-categories';
import { BankSectionModel, DictionaryMailTypeModel } from '../mail-dictionaries';
import { MailToBankModel } from '../mail-to-bank.model';
import { MailTypeCodes } from '../mail-type-codes.enum';
import { MailTypeDirectory, MessageModes, payroll } from '../mail.enums';
import type { MessageModel } from '../message.model';
import { CreditAttachmentFormViewModel } from './credit-attachment-form.view-model';
import { dealingApplication } from './dealing-application';
import { describeClarification, formMessageCaptionAnswer } from './letter-answer';
import { describeWithdrawal, MailCancelParams } from './withdrawal-letter';

export type LetterControl =
  'Type' | 'Category' | 'SubCategory' | 'SectionId' | 'Caption' | 'Message' | 'MailSender' | 'Files' | 'Agreement';

/** The lists and settings for the form of a letter. Those that couldn't be read are missing: a letter can be written without them. */
export interface LetterFormData {
  types?: DictionaryMailTypeModel[];
  categories?: MailCategories;
  sections?: BankSectionModel[];
  /** Names of people at the company who may be responsible for a letter. */
  persons?: string[];
  settings?: DocSettings;
  /** The company has no contract for wages. */
  isPayrollRestricted?: boolean;
}

/** A stored file, and what the form shows in its place. */
interface LoadedFile {
  file: File;
  stored: AttachmentModel;
}

/** The category of all letters to currency control. */
export enum MailCurrencyTypeCaption {
  currencyCategoryCaption = 'ВЭД и валютный контроль',
  currencySubCategoryCaption = 'Валютный контроль',
}

const captionLength = 255;
const messageLength = 4096;
const typingPause = 500;

/** For letters of these types the bank describes the form. */
const statementTypes: (string | null)[] = [
  MailTypeCodes.ChangesLegalAddress,
  MailTypeCodes.ChangesLegalAddressAnswer,
  MailTypeCodes.ChangesLegalDossier,
  MailTypeCodes.ChangesLegalDossierAnswer,
];

const accounts = 'Расчетное обслуживание'; // untranslated

/** Letters that other features open the form with: how their titles are recognised, and the category to which they belong. */
const preparedLetters: { fits: (title: string) => boolean; category: string; subcategory: string; caption?: string }[] = [
  { fits: (title) => title === 'Файл реестра', category: payroll, subcategory: 'Зарплатный реестр МПС (реестр на выплату)' }, // untranslated
  {
    fits: (title) => title === 'Выпуск карты', // untranslated
    category: payroll,
    subcategory: 'Зарплатный реестр МПС (реестр на открытие карт)', // untranslated
    caption: 'Файл реестра', // untranslated
  },
  { fits: (title) => title.includes('Прием сотрудника'), category: payroll, subcategory: 'Прикрепление действующей карты Велмора к ЗП' }, // untranslated
  { fits: (title) => title === 'Доставка документов', category: accounts, subcategory: 'Обслуживание счетов' }, // untranslated
  {
    fits: (title) => title === dealingApplication,
    category: MailCurrencyTypeCaption.currencyCategoryCaption,
    subcategory: MailCurrencyTypeCaption.currencySubCategoryCaption,
  },
];

/** The subjects of prepared letters that say nothing without their file. */
const fileSubjects = /^Файл реестра$|Прием сотрудника|^Документ по валютному контракту/; // untranslated

/** A letter to the bank: a new one, an answer, or one that another feature has prepared. */
export class MailToBankFormViewModel extends DocumentCreateFormViewModel<MailToBankModel, LetterControl> {
  override ButtonModels = [
    new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить', 2),
    new ButtonViewModel(DocumentActions.only_save, 'Сохранить без подписи', 1),
  ];
  /** Stored files that are deleted when the letter is saved. */
  FilesForDelete: AttachmentModel[] = [];
  /** Letters of this type can't have files. */
  OffAttachment = false;
  /** Files that are sent as documents of a certain kind, for letter types where the bank distinguishes them. */
  readonly attachmentForms = new LinesFormViewModel(
    this,
    'Attachments',
    () => new CreditAttachmentFormViewModel(this._type?.Documents ?? [], this._limits),
  );
  /** Emits the code of a letter type when the subject contains a phrase that points to it. */
  readonly onCreditTitleSelected$ = new Subject<string>();
  /** A hint from the bank for the chosen subcategory. */
  matchedFunctionalityText = '';

  private _data: LetterFormData = {};
  private _loadedFiles: LoadedFile[] = [];
  /** The type whose rules were applied last. */
  private _appliedType?: DictionaryMailTypeModel;
  /** Fields that a prepared letter has filled and made read-only. */
  private readonly _locked = new Set<LetterControl>();
  /** Types that have been offered to the user once; they aren't offered again. */
  private readonly _askedTypes = new Set<string>();

  constructor(private readonly _initialType?: string | null) {
    super(DocumentTypes.mail2bank, DocumentModules.rozuvoz, () => new MailToBankModel());
  }

  /** A name that isn't among the company's contact persons yet. */
  get newPerson(): string | undefined {
    const name: string = this.getFormValue('MailSender')?.trim();
    return name && !this._data.persons?.includes(name) ? name : undefined;
  }

  /** The user finds the type by category. Answers and prepared letters have a fixed type instead. */
  get showNewDesign(): boolean {
    return this.getControl('Category') !== undefined;
  }

  /** Registers of employees need a payroll contract: without one the bank would send the letter back. */
  get isRestrictionSendingPayroll(): boolean {
    return Boolean(this._data.isPayrollRestricted) && this.getFormValue('Category') === payroll;
  }

  get OnType(): boolean {
    return !this.showNewDesign && Boolean(this.getFormValue('Type'));
  }

  /** The user chooses the subject from the bank's list. */
  get hasSubjects(): boolean {
    return Boolean(this._type?.Subjects.length);
  }

  /** Credit letters only take documents of certain kinds; other letters also take any other files. */
  get showCreditAttachments(): boolean {
    return this._type?.Code === MailTypeCodes.CreditDocument && this.attachmentForms.Lines.length > 0;
  }

  get showFiles(): boolean {
    return !this.OffAttachment && !this.showCreditAttachments;
  }

  /** The user has chosen files, and then a type of letter that takes none. */
  get hasUnsendableFiles(): boolean {
    return this.OffAttachment && this.getFormValue('Files')?.length > 0;
  }

  get OnBankSection(): boolean {
    return Boolean(this._data.sections?.length);
  }

  /** The letter is a statement, whose fields come from the bank. */
  get showStatementTemplate(): boolean {
    return !this.isEditMode && statementTypes.includes(this.getFormValue('Type'));
  }

  override initialize(data: LetterFormData = {}): void {
    this._data = data;
    super.initialize();
    this.watchForCaptionFormControlChanges();
    if (!data.categories?.categories.length) return this.showClassicLayout();
    this.valueChanges('Category')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        this._offerSubcategories();
        for (const button of this.ButtonModels) button.Disabled = this.isRestrictionSendingPayroll;
      });
    this.valueChanges('SubCategory')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._chooseType());
  }

  override getControls(): FormControlViewModel[] {
    const { categories = new MailCategories(), persons = [], sections = [], settings, types = [] } = this._data;
    const offered = types.filter(({ VelmoraMailType }) => VelmoraMailType === MailTypeDirectory.MailToBank);
    const search = { required: true, floatLabelMode: true, checkValueInItems: false };
    const wantsConsent = isTrue(settings?.get('DATA_AGREEMENT/UL'));
    return [
      new SelectFormControlViewModel(
        'Type',
        this._initialType,
        offered.map(({ Caption = '', Code }) => new SelectItemModel(Code, Caption)),
        { required: false, label: 'Тип письма' },
      ),
      new SelectFormControlViewModel('Category', null, toItems(categories.categories), { ...search, label: 'Категория' }),
      new SelectFormControlViewModel('SubCategory', null, [], { ...search, label: 'Подкатегория' }),
      new SelectFormControlViewModel(
        'SectionId',
        sections[0]?.Id,
        sections.map(({ Id, Name = '' }) => new SelectItemModel(Id, Name)),
        { required: sections.length > 0, label: 'Подразделение банка' },
      ),
      createCaption(),
      new TextAreaFormControlViewModel('Message', '', { required: true, label: 'Текст письма', maxLength: messageLength, minRows: 5 }),
      new AutocompleteInputFormControlViewModel('MailSender', '', toItems(persons), {
        required: false,
        label: 'Ответственный',
        allowInput: true,
        maxLength: 150,
      }),
      new FileUploaderControlViewModel('Files', { required: false, isMultiple: true, ...this._limits }),
      ...(wantsConsent
        ? [
            new CheckboxFormControlViewModel('Agreement', false, {
              required: true,
              label: settings?.get('DATA_AGREEMENT/CAPTION') || 'Согласие на обработку персональных данных',
              hint: settings?.get('DATA_AGREEMENT/TEXT'),
            }),
          ]
        : []),
    ];
  }

  /** For letters with a fixed type: without categories, and with the type read-only. */
  showClassicLayout(): void {
    if (!this.showNewDesign) return;
    this.removeControls(['Category', 'SubCategory']);
    this.ControlsMap.Type.setReadonly(true);
  }

  override updateModel(letter: MailToBankModel): void {
    letter.Caption = this.getFormValue('Caption')?.trim();
    letter.Description = this.getFormValue('Message');
    letter.MailType = this.getFormValue('Type') ?? undefined;
    letter.SectionId = this.getFormValue('SectionId') ?? undefined;
    letter.MailSender = this.getFormValue('MailSender') || undefined;
    letter.Category = this.getFormValue('Category') ?? undefined;
    letter.SubCategory = this.getFormValue('SubCategory') ?? undefined;
    letter.ParentId = this.ParentId;
    letter.Attachments = this.Attachments;
    letter.AttachmentsFiles = [...(this.showFiles ? [{ file: this.getFormValue('Files') }] : []), ...this.attachmentForms.toModels()];
    letter.isPersonalDataAccept = Boolean(this.getFormValue('Agreement'));
  }

  /** Sets the type. Category and subcategory follow if they are unambiguous, otherwise the user chooses them. */
  chooseType(type?: string | null): void {
    if (!this.showNewDesign) {
      this._set('Type', type);
      return this._applyRules();
    }
    const { category, subcategory } = this._data.categories?.find(type) ?? {};
    this._set('Category', category);
    this._set('SubCategory', subcategory);
    // These fields may have been emptied by the form: they must not turn red for it.
    for (const name of ['Category', 'SubCategory'] as const) this.markAsUntouchedControl(name);
  }

  /** Fills the form from a stored letter, to change or to copy it. */
  override fromModel(letter?: MailToBankModel | MessageModel, editMode = false): void {
    if (!letter) return;
    super.fromModel(letter as MailToBankModel, editMode);
    if (!letter.Category || !letter.SubCategory) this.showClassicLayout();
    this._set('Category', letter.Category);
    this._set('SubCategory', letter.SubCategory);
    this._set('Type', letter.MailType);
    if (letter.SectionId) this._set('SectionId', letter.SectionId);
    this._set('Caption', letter.Caption?.slice(0, captionLength));
    this._set('Message', letter.Description);
    this._set('MailSender', letter.MailSender ?? '');
    this._applyRules();
    if (editMode) this.setAttachments(letter.Attachments);
  }

  /** An answer to a letter from the bank. The rules of the answer's own type apply, as they do when its draft is opened. */
  reply({ Caption, CreateStamp, Id, MailType }: MessageModel): void {
    this.showClassicLayout();
    const { caption, isClarification } = formMessageCaptionAnswer(Caption);
    const asked = this._data.types?.find((type) => type.Code === MailType && type.VelmoraMailType === MailTypeDirectory.MailFromBank);
    this.ParentId = Id;
    this._set('Type', asked?.ReplyMessageTypeCode || (isClarification ? MailTypeCodes.ClarificationOfPaymentOrderDetails : MailType));
    this._applyRules();
    this._set('Caption', caption.slice(0, captionLength));
    if (isClarification) {
      this._set('Message', describeClarification(CreateStamp));
      this._lock('Type', 'Caption');
    }
    if (asked) this.changeControlsSettings(asked, MessageModes.answer);
    if (this._type?.ProhibitionAddingAttachments) this.OffAttachment = true;
  }

  /** A document that belongs to one currency contract. */
  setArbitraryDocumentData(contractNumber: string): void {
    this.setCurrencyMailDocumentData();
    this._set('Caption', `Документ по валютному контракту №${contractNumber}`); // untranslated
    this._lock('Caption');
    this._requireFile();
  }

  setCurrencyMailDocumentData(): void {
    this._set('Category', MailCurrencyTypeCaption.currencyCategoryCaption);
    this._set('SubCategory', MailCurrencyTypeCaption.currencySubCategoryCaption);
    this._set('Type', MailTypeCodes.CurrencyControl);
    this._lock('Category', 'SubCategory', 'Type');
    // No hint here: the page that has opened the form has explained this.
    this.matchedFunctionalityText = '';
  }

  /** A letter that withdraws an application to currency control. */
  setCancelDocumentData(application: MailCancelParams): void {
    const { caption, message } = describeWithdrawal(application);
    this.setCurrencyMailDocumentData();
    this._set('Caption', caption);
    this._set('Message', message);
    this._lock('Caption');
  }

  /** A letter that another feature has prepared. Missing parts leave the fields as they are. */
  fillModel(title?: string, message?: string, mailSender?: string): void {
    const prepared = title ? preparedLetters.find(({ fits }) => fits(title)) : undefined;
    if (title) this._set('Caption', prepared?.caption ?? title);
    if (message) this._set('Message', message);
    if (mailSender) this._set('MailSender', mailSender);
    this._requireFile();
    if (!prepared || !this.showNewDesign) return;
    this._set('Category', prepared.category);
    this._set('SubCategory', prepared.subcategory);
    this._lock('Category', 'SubCategory', 'Caption');
    this.matchedFunctionalityText = '';
  }

  /**
   * Applies the bank's rules for a type. Fields that a prepared letter has locked stay locked; empty ones aren't, as they are required, and
   * neither are the user's own words.
   */
  changeControlsSettings(type: DictionaryMailTypeModel, mode?: MessageModes): void {
    const isAnswer = mode === MessageModes.answer;
    if (isAnswer && type.ReplyMessageTypeCode) this._set('Type', type.ReplyMessageTypeCode);
    for (const [name, text] of getPreparedTexts(type)) {
      const hasText = () => Boolean(this.getFormValue(name)?.trim());
      if (text && (isAnswer || !hasText())) this._set(name, text);
      const isOfBank = isAnswer ? hasText() : this._isPrepared(type, name);
      this.ControlsMap[name].setReadonly((type.ProhibitionEditing && isOfBank) || this._locked.has(name));
    }
    this.OffAttachment = type.ProhibitionAddingAttachments;
  }

  /** The stored files that fit into a field of the form. */
  get replaceableFiles(): AttachmentModel[] {
    const kinds = this._type?.Documents.map(({ code }) => code) ?? [];
    return (this.Attachments ?? []).filter(({ DocTypeCodeAttach: kind }) => (kind ? kinds.includes(kind) : this.showFiles));
  }

  /** Puts the stored files, which have been loaded, among the chosen ones. */
  replaceFiles(files: LoadedFile[]): void {
    this._loadedFiles = files;
    const plain = files.filter(({ stored }) => !stored.DocTypeCodeAttach);
    this._set(
      'Files',
      plain.map(({ file }) => file),
    );
    for (const { file, stored } of files)
      if (stored.DocTypeCodeAttach) this.attachmentForms.add({ file: [file], fileTypeCode: stored.DocTypeCodeAttach });
    this.setAttachments(this.Attachments?.filter((file) => !files.some(({ stored }) => stored === file)));
  }

  /** Loaded files that the user hasn't touched aren't sent again. The others are deleted, also if they come again as another kind. */
  leaveStoredFiles(letter: MailToBankModel): void {
    const isLeft = ({ file, stored }: LoadedFile) =>
      letter.AttachmentsFiles.some((sent) => sent.fileTypeCode === stored.DocTypeCodeAttach && [sent.file ?? []].flat().includes(file));
    for (const { stored } of this._loadedFiles.filter((loaded) => !isLeft(loaded))) this.markForDelete(stored);
    this._loadedFiles = this._loadedFiles.filter(isLeft);
    letter.Attachments = [...(this.Attachments ?? []), ...this._loadedFiles.map(({ stored }) => stored)];
    const left = this._loadedFiles.map(({ file }) => file);
    letter.AttachmentsFiles = letter.AttachmentsFiles.map(({ file, fileTypeCode }) => ({
      file: [file ?? []].flat().filter((sent) => !left.includes(sent)),
      fileTypeCode,
    }));
  }

  /** Takes a stored file out; it goes for good when the letter is saved. */
  markForDelete(file: AttachmentModel): void {
    file.forDelete();
    this.FilesForDelete.push(file);
    this.setAttachments(this.Attachments?.filter((other) => other !== file));
  }

  override setAttachments(files?: AttachmentModel[]): void {
    super.setAttachments(files);
    this._requireFile();
  }

  /** Keeps what the user has typed, if the new field can hold it. */
  replaceCaptionFormControl(subjects: string[]): void {
    const held: string = this.getFormValue('Caption');
    const isChoice = this.ControlsMap.Caption instanceof SelectFormControlViewModel;
    if (!isChoice && !subjects.length) return;
    const control = subjects.length
      ? new SelectFormControlViewModel('Caption', null, toItems(subjects), { required: true, label: 'Тема', floatLabelMode: true })
      : createCaption();
    this.setControl(control);
    if (!isChoice || subjects.includes(held)) control.setValue(held, false, false);
  }

  watchForCaptionFormControlChanges(): void {
    this.Form.valueChanges
      .pipe(
        map(() => String(this.getFormValue('Caption') ?? '').toLowerCase()),
        distinctUntilChanged(),
        debounceTime(typingPause),
        takeUntil(this.takeUntil$),
      )
      .subscribe((subject) => {
        const type = this._data.types?.find(({ KeyPhrases }) => KeyPhrases.some((phrase) => subject.includes(phrase.toLowerCase())));
        const chosen = this.getFormValue('Type');
        if (!type?.Code || this._locked.size || type.Code === chosen) return;
        // Answers and prepared letters keep their type.
        if (!this.showNewDesign && chosen) return;
        if (this._askedTypes.has(type.Code)) return;
        this._askedTypes.add(type.Code);
        this.onCreditTitleSelected$.next(type.Code);
      });
  }

  /** The limits apply to all files of the letter together, in whatever field they are. */
  private get _limits(): AttachmentLimits {
    const attachedSize = () =>
      this._getAttachedSize(this.showFiles && this.getFormValue('Files'), ...this.attachmentForms.getFormValues('File'));
    return { ...this._data.settings?.attachmentLimits, attachedSize };
  }

  private _offerSubcategories(): void {
    const control = this.getControl<SelectFormControlViewModel>('SubCategory');
    if (!control) return;
    const names = this._data.categories?.getSubcategories(this.getFormValue('Category') ?? '') ?? [];
    control.ListItems = toItems(names);
    if (names.length === 1) control.setValue(names[0], true, false);
  }

  private _chooseType(): void {
    const [category, subcategory] = [this.getFormValue('Category') ?? '', this.getFormValue('SubCategory') ?? ''];
    this.matchedFunctionalityText = this._data.categories?.getMatchedFunctionalityText(category, subcategory) ?? '';
    this._set('Type', this._data.categories?.getMailType(category, subcategory));
    this._applyRules();
  }

  private get _type(): DictionaryMailTypeModel | undefined {
    const code = this.getFormValue('Type');
    return this._data.types?.find(({ Code, VelmoraMailType }) => Code === code && VelmoraMailType === MailTypeDirectory.MailToBank);
  }

  private _applyRules(): void {
    const type = this._type;
    if (type !== this._appliedType) this._takeBackTexts();
    this._appliedType = type;
    this.replaceCaptionFormControl(type?.Subjects ?? []);
    if (type) this.changeControlsSettings(type);
    else this.OffAttachment = false;
    this._moveFiles(type);
    // Refused files are forgotten with the hidden field, as the user couldn't remove them.
    if (!this.showFiles) this.getControl<FileUploaderControlViewModel>('Files')?.setRefused([]);
    this._requireFile();
  }

  /** The field holds the bank's own text for this type, or for answers of this type: these come from the type of the bank's letter. */
  private _isPrepared(type: DictionaryMailTypeModel, field: LetterControl): boolean {
    const held = this.getFormValue(field)?.trim();
    const asking = this._data.types?.filter(({ Code, ReplyMessageTypeCode }) => (ReplyMessageTypeCode || Code) === type.Code) ?? [];
    const texts = [type, ...asking].flatMap(getPreparedTexts);
    return !!held && texts.some(([name, text]) => name === field && text?.trim() === held);
  }

  /** The texts and the locks of a type go with it. What the user has written stays. */
  private _takeBackTexts(): void {
    for (const [name, text] of getPreparedTexts(this._appliedType).filter(([name]) => !this._locked.has(name))) {
      if (text && this.getFormValue(name) === text) this._set(name, '');
      this.ControlsMap[name].setReadonly(false, { emitEvent: false });
    }
  }

  /** The draft of a letter may have its file already. */
  private _requireFile(): void {
    const required = this.showFiles && !this.Attachments?.length && fileSubjects.test(this.getFormValue('Caption') ?? '');
    const files = this.getControl('Files');
    if (files && files.IsRequired !== required) files.replaceOptions({ required }, { emitEvent: false });
  }

  /** The chosen files go along into the fields of the new type. A typed row whose kind of document isn't known asks for it. */
  private _moveFiles(type?: DictionaryMailTypeModel): void {
    const kinds = this.OffAttachment ? [] : (type?.Documents ?? []);
    const rows = this.attachmentForms.toModels().map(({ file, fileTypeCode }) => ({ files: [file ?? []].flat(), fileTypeCode }));
    const isFitting = (row: (typeof rows)[0]) => row.files.length > 0 && kinds.some(({ code }) => code === row.fileTypeCode);
    this.attachmentForms.clear();
    for (const { fileTypeCode, files } of rows.filter(isFitting)) this.attachmentForms.add({ file: files, fileTypeCode });

    const others = [...(this.getFormValue('Files') ?? []), ...rows.filter((row) => !isFitting(row)).flatMap(({ files }) => files)];
    const areTyped = kinds.length > 0 && type?.Code === MailTypeCodes.CreditDocument;
    if (areTyped && others.length) this.attachmentForms.add({ file: others });
    else if (kinds.length && !this.attachmentForms.Lines.length) this.attachmentForms.add();
    this._set('Files', areTyped ? [] : others);
  }

  private _set(name: LetterControl, value: unknown): void {
    this.setFormValue(name, value, true, false);
  }

  private _lock(...names: LetterControl[]): void {
    for (const name of names) {
      this._locked.add(name);
      this.getControl(name)?.setReadonly(true);
    }
  }
}

function createCaption(): FormControlViewModel {
  return new TextFormControlViewModel('Caption', '', { required: true, label: 'Тема', maxLength: captionLength, floatLabelMode: true });
}

function getPreparedTexts(type?: DictionaryMailTypeModel): [LetterControl, string | undefined][] {
  return [
    ['Caption', type?.ReplyMessageSubject],
    ['Message', type?.ReplyMessageText],
  ];
}

function toItems(names: string[]): SelectItemModel[] {
  return names.map((name) => new SelectItemModel(name, name));
}

function isTrue(value?: string): boolean {
  return value === 'true' || value === '1';
}
