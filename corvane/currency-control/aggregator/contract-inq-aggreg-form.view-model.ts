/*
 * Models the form in which a company describes a contract with a foreign aggregator, and converts
 * it to and from a plain letter. The contract's values travel inside the letter's text: message
 * writes them and setData reads them back, so both depend on the same labels. initialize has to
 * come first, since the controls are built from its options; it also links fields that depend on
 * each other. Files take a separate path: new ones come from the Files control, while saved ones
 * stay in Attachments until deleteAttach moves them to FilesForDelete.
 */
import { takeUntil } from 'rxjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import type { AttachmentModel } from 'corvane/document/models/attachment.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { MailToBankModel } from 'corvane/mail/mail-to-bank.model';
import { MailTypeCodes } from 'corvane/mail/mail-type-codes.enum';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { NonresidentAggregatorDto } from '../currency-control.service';
import type { EntitledPersonModel } from '../entitled-person.model';
import { AggregatorContract, readLetterText, writeLetterText } from './letter-text';

/** The letters recognise this form by "агрег" in the caption. */
const caption = 'Контракт с нерезидентом-агрегатором';

/** The data that the form needs. */
export interface AggregatorFormOptions {
  /**
   * The names are offered as counterparties; countryCode leads from a chosen one to its country.
   */
  aggregators: NonresidentAggregatorDto[];
  countries: DictionaryBaseModel[];
  currencies: DictionaryBaseModel[];
  persons: EntitledPersonModel[];
  fullName: string;
  inn: string;
  /** The bank's rules for the files of a letter. */
  limits?: AttachmentLimits;
}

/** A letter that the company has saved before. */
export interface SavedLetter {
  Id?: DocumentId;
  MailSender?: string;
  Description?: string;
  Attachments?: AttachmentModel[];
}

/**
 * The keys of the contract data serve as control names, so a value read from a letter can be put
 * into the control with the same key.
 */
type Control = keyof AggregatorContract | 'MailSender' | 'Files';

/** Informs currency control about a contract with a foreign aggregator. It is sent as a letter. */
export class ContractInqAggregFormViewModel extends DocumentCreateFormViewModel<MailToBankModel, Control> {
  /**
   * Saved attachments that have been removed from the form; here they are just collected.
   */
  FilesForDelete: AttachmentModel[] = [];
  FullName = '';
  INN = '';

  private _options!: AggregatorFormOptions;

  constructor() {
    super(DocumentTypes.mail2bank, DocumentModules.rozuvoz, () => new MailToBankModel());
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  /**
   * Builds the text anew from the current form values on each read. A null from a control becomes
   * undefined to fit the optional fields; the amount is taken from the control itself.
   */
  get message(): string {
    const value = (name: Control) => this.getFormValue(name) ?? undefined;
    return writeLetterText(this.FullName, this.INN, {
      CounterpartyName: value('CounterpartyName'),
      CorrCountry: value('CorrCountry'),
      ContractNumber: value('ContractNumber'),
      ContractDate: value('ContractDate'),
      ContractCurr: value('ContractCurr'),
      ContractAmount: this.ControlsMap.ContractAmount.Control.value,
      IsContractAmount: value('IsContractAmount'),
      ContractDateEnd: value('ContractDateEnd'),
      ContractPeriod: value('ContractPeriod'),
      ContractSubject: value('ContractSubject'),
    });
  }

  override initialize(options: AggregatorFormOptions): void {
    // getControls reads these options, so they have to be stored before super.initialize() runs.
    this._options = options;
    this.FullName = options.fullName;
    this.INN = options.inn;
    super.initialize();
    // The switch means "without an amount": when it is on, the letter gets "БС" instead of an
    // amount, whatever the disabled control still holds.
    this.valueChanges('IsContractAmount')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isWithout) => this.ControlsMap.ContractAmount.setDisabled(!!isWithout));
    this.valueChanges('CounterpartyName')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((name) => this._findCountry(name));
    // The lower limit of the end date has to follow the contract date, which can change after the
    // controls are built.
    this.valueChanges('ContractDate')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((minDate) => this.ControlsMap.ContractDateEnd.replaceOptions({ minDate }));
  }

  override getControls(): FormControlViewModel[] {
    const { aggregators, countries, currencies, limits, persons } = this._options;
    // A function, so that the size is worked out from the files chosen at the time of asking, not
    // when the controls are built.
    const attachedSize = () => this._getAttachedSize(this.getFormValue('Files'));
    const required = true;
    // Value and caption are the same text here, so the letter contains readable names rather than
    // codes.
    const suggestions = (names: (string | undefined)[]) => names.map((name) => new SelectItemModel(name, name ?? ''));
    return [
      new AutocompleteInputFormControlViewModel('CounterpartyName', '', suggestions(aggregators.map(({ name }) => name)), {
        label: 'Наименование иностранного контрагента',
        required,
        allowInput: true,
        maxLength: 160,
      }),
      new SelectFormControlViewModel('CorrCountry', undefined, suggestions(countries.map(getName)), {
        label: 'Страна контрагента',
        required,
      }),
      new TextFormControlViewModel('ContractNumber', '', {
        label: 'Номер контракта',
        maxLength: 50,
        hint: 'Оставьте пустым, если его нет',
      }),
      new DateFormControlViewModel('ContractDate', undefined, {
        label: 'Дата контракта или присоединения к оферте',
        required,
        maxDate: getBankNow,
      }),
      new SelectFormControlViewModel(
        'ContractCurr',
        undefined,
        currencies.map(({ Caption, IsoCode }) => new SelectItemModel(IsoCode, `${IsoCode} ${Caption}`)),
        { label: 'Валюта контракта', required },
      ),
      new AmountFormControlViewModel('ContractAmount', undefined, { label: 'Общая сумма контракта', required, minValue: 0.01 }),
      new SwitchToggleFormControlViewModel('IsContractAmount', false, { label: 'Без суммы' }),
      new DateFormControlViewModel('ContractDateEnd', undefined, { label: 'Дата завершения обязательств', required }),
      new TextFormControlViewModel('ContractPeriod', '', { label: 'Срок исполнения или возврата аванса', required, maxLength: 100 }),
      new TextAreaFormControlViewModel('ContractSubject', '', { label: 'Предмет контракта', required, maxLength: 1000 }),
      new AutocompleteInputFormControlViewModel('MailSender', '', suggestions(persons.map(({ Fio }) => Fio)), {
        label: 'Ответственный',
        required,
        allowInput: true,
        maxLength: 150,
      }),
      new FileUploaderControlViewModel('Files', { label: 'Приложите файлы', isMultiple: true, ...limits, attachedSize }),
    ];
  }

  /**
   * Expects an initialized form. Values that the text lacks come back empty and clear their
   * controls.
   */
  setData({ Attachments, Description = '', Id, MailSender }: SavedLetter): void {
    this.Id = Id;
    this.Attachments = Attachments;
    // The amount is taken out because it has to be parsed into a number first, while the other
    // values can be set as they are.
    const { ContractAmount, ...contract } = readLetterText(Description);
    // Empty texts and a false IsContractAmount both become null here; the code that reads the
    // switch therefore treats null as false.
    for (const [name, value] of Object.entries(contract)) this.setFormValue(name as Control, value || null, true, false);
    this.setFormValue('ContractAmount', ContractAmount ? parseNumber(ContractAmount) : null, true, false);
    this.setFormValue('MailSender', MailSender, true, false);
  }

  /** The file is deleted when the letter is saved. */
  override deleteAttach(file: AttachmentModel): void {
    this.FilesForDelete.push(file);
    // Compares by identity, so pass the object from Attachments itself, not a copy.
    this.setAttachments(this.Attachments?.filter((other) => other !== file));
  }

  /**
   * Expects the Files control to hold an array, empty if nothing is chosen. Description is a
   * snapshot of the form, so later changes need another call.
   */
  override updateModel(letter: MailToBankModel): void {
    const files: File[] = this.getFormValue('Files');
    letter.Caption = caption;
    letter.Description = this.message;
    letter.MailType = MailTypeCodes.CurrencyControl;
    letter.MailSender = this.getFormValue('MailSender');
    letter.AttachmentsFiles = files.map((file) => ({ file }));
  }

  private _findCountry(aggregator: string): void {
    // Needs the exact name; a counterparty typed freely finds no code and leaves the chosen
    // country as it is.
    const code = this._options.aggregators.find(({ name }) => name === aggregator)?.countryCode;
    // Without the check for a code, undefined would equal the missing Code of a country and select
    // it.
    const country = this._options.countries.find(({ Code }) => !!code && Code === code);
    // The country list uses getName for its values, so the same function must supply the value to
    // be selected.
    if (country) this.setFormValue('CorrCountry', getName(country));
  }
}

function getName({ Caption, Name }: DictionaryBaseModel): string | undefined {
  return Caption ?? Name;
}
