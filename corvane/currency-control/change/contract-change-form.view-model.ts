/*
 * Runs one form in two modes, the change of a contract or its deregistration, and `IsRemove` tells
 * which. The lists from the bank, the contract's number and the mode must be set before the
 * controls are built, because `getControls` reads them. From then on the chosen ground goes
 * through `_choose`, which decides what else is shown. `fromModel` derives that ground from a
 * stored order and fills the fields; `updateModel` copies back only the groups of fields that the
 * ground calls for.
 */
import dayjs from 'dayjs';
import { takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContractViewModel } from '../contracts/contract.view-model';
import type { DealPassModel } from '../contracts/deal-pass.model';
import type { CloseGroundDto } from '../currency-control.service';
import { CurrencyClaimFormViewModel } from '../form/currency-claim-form.view-model';
import { ContractApplicationTypes, DealpassChangeOrderModel } from './dealpass-change-order.model';

/** Grounds of a change. */
enum ChangeGrounds {
  /**
   * These values stay inside the form: `updateModel` doesn't write them to the order, so
   * `fromModel` has to derive the ground again.
   */
  Documents = '1',
  Prolongation = '2',
  Register = '3',
}

/** The ground of a deregistration because another resident takes over the contract. */
const toResident = '6.1.3';

/**
 * An INN has 12 digits for a person, thus for a sole proprietor, and 10 for a company.
 */
const proprietorInnLength = 12;

/**
 * These fields are treated as one group when they are shown, filled and copied. `as const` keeps
 * the literal names, from which `Control` is derived; a name added here also needs a control in
 * `getControls` and a property in the order.
 */
const newResident = [
  'NewResidentName',
  'NewResidentAddr',
  'NewResidentInn',
  'NewResidentKpp',
  'ResidentOgrn',
  'ResidentNoteDate',
  'BaseDocNumber',
  'BaseDocDate',
] as const;

type Control = (typeof newResident)[number] | 'ChangeType' | 'GroundDocNumber' | 'GroundDocDate' | 'NewDate' | 'GroundCode';

/** Changes a registered contract, or deregisters it. */
export class ContractChangeFormViewModel extends CurrencyClaimFormViewModel<DealpassChangeOrderModel, Control> {
  IsRemove = false;
  Contract?: ContractViewModel;
  /**
   * Undefined in a deregistration, so that `updateModel` then skips the fields of a change.
   */
  ChangeType?: string;
  /**
   * Set by `_choose`; true only in a deregistration with the ground `toResident`.
   */
  RemoveToResident = false;
  /** The grounds for a deregistration, from the bank. */
  CloseGrounds: CloseGroundDto[] = [];
  AttachmentLimits?: AttachmentLimits;
  /** The registered contracts, to find the end date of this one. */
  Contracts: DealPassModel[] = [];
  /** The contract's number, only digits. */
  DpNum?: string;

  private readonly _changeGrounds = [
    new RadioButtonItemViewModel('Изменение данных в Едином государственно реестре', ChangeGrounds.Register),
    new RadioButtonItemViewModel('Продление контакта без подписания изменений', ChangeGrounds.Prolongation),
    new RadioButtonItemViewModel('Внесение изменений на основании документов', ChangeGrounds.Documents),
  ];

  constructor() {
    super(DocumentTypes.dealpass_change_181, () => new DealpassChangeOrderModel());
  }

  /**
   * Without a contract `DpNum` keeps its value, on which `fromModel` relies. The mode and the
   * number come before the call of the base class, as the controls depend on both.
   */
  override initialize(contract?: DealPassModel, remove = false): void {
    this.IsRemove = remove;
    if (contract) {
      this.DpNum = contract.DpNum;
      this.Contract = new ContractViewModel(contract);
    }
    super.initialize();
    // Each mode has its own radio buttons, so only the control that exists in this mode is
    // watched.
    this.valueChanges(remove ? 'GroundCode' : 'ChangeType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((ground) => this._choose(ground));
    // No ground is chosen yet: this call hides the fields that depend on one until the user picks
    // it.
    this._choose();
    if (!remove) return;
    // Whether a KPP is needed depends on the length of the INN, so it is decided again whenever
    // the INN changes.
    this.valueChanges('NewResidentInn')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._showKpp());
  }

  override getControls(): FormControlViewModel[] {
    const required = true;
    const text = (name: Control, label: string, maxLength: number) =>
      new TextFormControlViewModel(name, '', { label, required, maxLength });
    // The mask matches whatever is not a digit, such as the space in `77 01`. The length limits
    // leave room for the longer variant, as an INN has 10 or 12 digits and an OGRN 13 or 15.
    const digits = (name: Control, label: string, customValidators: unknown, maxLength: number) =>
      new TextFormControlViewModel(name, '', {
        label,
        required,
        maxLength,
        inputMode: 'numeric',
        regexpReplaceMask: /\D/g,
        customValidators: customValidators as never,
      });
    const date = (name: Control, label: string) => new DateFormControlViewModel(name, undefined, { label, required, maxDate: getBankNow });
    const files = this._createFilesControl(this.AttachmentLimits);
    if (!this.IsRemove)
      return [
        new RadioButtonFormControlViewModel('ChangeType', undefined, this._changeGrounds, {
          label: 'Основание',
          required,
          showLabel: false,
        }),
        text('GroundDocNumber', 'Номер документа', 50),
        date('GroundDocDate', 'Дата документа'),
        new DateFormControlViewModel('NewDate', undefined, {
          label: 'Новая дата завершения обязательств',
          required,
          minDate: this._dayAfterEnd,
        }),
        files,
      ];
    // The bank's code becomes the value of the button, which lets `_choose` compare it with
    // `toResident`.
    const grounds = this.CloseGrounds.map(({ code, name }) => new RadioButtonItemViewModel(name, code));
    return [
      new RadioButtonFormControlViewModel('GroundCode', undefined, grounds, { label: 'Основание', required, showLabel: false }),
      text('NewResidentName', 'Наименование нового резидента', 160),
      text('NewResidentAddr', 'Адрес', 250),
      digits('NewResidentInn', 'ИНН', ValidationService.innValidator, 12),
      digits('NewResidentKpp', 'КПП', ValidationService.minMaxLength(9, 9), 9),
      digits('ResidentOgrn', 'ОГРН', ValidationService.ogrnValidator(), 15),
      date('ResidentNoteDate', 'Дата записи в реестре'),
      text('BaseDocNumber', 'Номер документа-основания', 50),
      date('BaseDocDate', 'Дата документа-основания'),
      files,
    ];
  }

  /** A ground for deregistration in the order tells which of the two it is. */
  override fromModel(order: DealpassChangeOrderModel, editMode = false): void {
    super.fromModel(order, editMode);
    this.DpNum = order.DpNum;
    // The number has to be set before this call, since the earliest new end date is looked up by
    // it while the controls are built.
    this.initialize(undefined, !!order.GroundCode);
    // Skips empty values, so a field that the order lacks keeps its initial state.
    const take = (names: readonly (Control & keyof DealpassChangeOrderModel)[]) =>
      names.forEach((name) => order[name] && this.setFormValue(name, order[name], true, false));
    if (this.IsRemove) {
      // The ground goes first: `RemoveToResident`, read in the next line, changes only in
      // `_choose`, which runs when the ground's control changes.
      take(['GroundCode']);
      if (this.RemoveToResident) take(newResident);
      return;
    }
    // The register flag takes precedence, then a document with both number and date; the rest is a
    // prolongation. An order without the flag, with number `15` but no date, thus counts as a
    // prolongation.
    const isByDocuments = order.GroundDocNumber && order.GroundDocDate;
    const ground = order.IsEgrulUpdate ? ChangeGrounds.Register : isByDocuments ? ChangeGrounds.Documents : ChangeGrounds.Prolongation;
    this.setFormValue('ChangeType', ground, true, false);
    take(['GroundDocNumber', 'GroundDocDate', 'NewDate']);
  }

  override updateModel(order: DealpassChangeOrderModel): void {
    super.updateModel(order);
    order.Id = this.Id;
    order.DpNum = this.DpNum;
    order.ApplicationType = this.IsRemove ? ContractApplicationTypes.Remove : ContractApplicationTypes.Change;
    // `toDto` of the order picks the fields to send by this flag and the next one.
    order.IsRemove = this.IsRemove;
    order.RemoveToResident = this.RemoveToResident;
    order.IsEgrulUpdate = this.ChangeType === ChangeGrounds.Register;
    // Copies a group only if the ground calls for it; a null from a control becomes undefined.
    const give = (isWanted: boolean, names: readonly Control[]) => {
      if (isWanted) for (const name of names) Object.assign(order, { [name]: this.getFormValue(name) ?? undefined });
    };
    give(this.IsRemove, ['GroundCode']);
    // Disabled controls are left out, so a KPP doesn't get into the order while its field is
    // switched off.
    give(
      this.RemoveToResident,
      newResident.filter((name) => !this.getControl(name)?.Disabled),
    );
    give(this.ChangeType === ChangeGrounds.Documents, ['GroundDocNumber', 'GroundDocDate']);
    give(this.ChangeType === ChangeGrounds.Prolongation, ['NewDate']);
  }

  /** The earliest new end date: a contract can only be prolonged. */
  private get _dayAfterEnd(): Date | undefined {
    // An empty number matches no contract. An end on 31 May gives 1 June; if no end date is found,
    // the new date has no lower limit.
    const end = parseDateHuman(this.Contracts.find(({ DpNum }) => !!DpNum && DpNum === this.DpNum)?.CloseDateString);
    return end ? dayjs(end).add(1, 'day').toDate() : undefined;
  }

  /**
   * One ground serves both modes. In a change `2` becomes `ChangeType` and shows `NewDate`; in a
   * deregistration `6.1.3` shows the fields of the new resident.
   */
  private _choose(ground?: string): void {
    this.ChangeType = this.IsRemove ? undefined : ground;
    this.RemoveToResident = this.IsRemove && ground === toResident;
    this._show(this.RemoveToResident, ...newResident);
    // Must follow the line above, which shows or hides the KPP with its whole group; this call
    // then makes the exception for sole proprietors.
    this._showKpp();
    this._show(this.ChangeType === ChangeGrounds.Documents, 'GroundDocNumber', 'GroundDocDate');
    this._show(this.ChangeType === ChangeGrounds.Prolongation, 'NewDate');
  }

  /** A sole proprietor has no KPP. */
  private _showKpp(): void {
    // Only a length of exactly 12 hides the field: with an empty INN or one of 10 digits it stays
    // visible for a new resident.
    this._show(this.RemoveToResident && this.getFormValue('NewResidentInn')?.length !== proprietorInnLength, 'NewResidentKpp');
  }
}
