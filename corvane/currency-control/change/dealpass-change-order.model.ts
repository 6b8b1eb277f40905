/*
 * Carries an order between the bank's DTO, the form and the history. `fromDto` reads the fields of
 * both kinds of order, whereas `toDto` writes only the part selected by `IsRemove` and
 * `RemoveToResident`. `fromDto` doesn't set these two flags, so the form's `updateModel` has to
 * run before a deregistration is sent. The details table shows both kinds with the same set of
 * rows.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { maskContractNumber } from '../contract-number';

export interface DealpassChangeOrderDto extends DocumentBaseDto {
  dpNum?: string;
  applicationType?: string;
  groundCode?: string;
  newResidentName?: string;
  newResidentAddr?: string;
  newResidentInn?: string;
  newResidentKpp?: string;
  residentOgrn?: string;
  residentNoteDate?: string;
  baseDocNumber?: string;
  baseDocDate?: string;
  /**
   * Either form may arrive, which is why `fromDto` passes it through `isSet`; `toDto` sends the
   * text `true` or `false`.
   */
  isEgrulUpdate?: string | boolean;
  newDate?: string;
  groundDocNumber?: string;
  groundDocDate?: string;
  bnkExecDate?: string;
  bnkRegNumber?: string;
  executeRealName?: string;
  ignoreWarnings?: boolean;
}

/** The values of `ApplicationType`. */
export enum ContractApplicationTypes {
  Change = '2',
  Remove = '3',
}

/**
 * Has entries for the two known types only; `fromDto` keeps the general title for an order of
 * another type.
 */
const titles: Partial<Record<string, string>> = {
  [ContractApplicationTypes.Change]: 'Заявление на изменение контракта',
  [ContractApplicationTypes.Remove]: 'Заявление на снятие контракта с учета',
};

/** Changes a registered contract, or deregisters it. */
export class DealpassChangeOrderModel extends DocumentBaseModel {
  override Title = 'Заявление на изменение/снятие с учета контракта';
  DpNum?: string;
  ApplicationType?: string;
  /** Only the form sets these two: a stored deregistration has a `GroundCode`. */
  IsRemove = false;
  RemoveToResident = false;
  GroundCode?: string;
  /** The ground in words, set by `nameGround`. */
  GroundName?: string;
  NewResidentName?: string;
  NewResidentAddr?: string;
  NewResidentInn?: string;
  NewResidentKpp?: string;
  ResidentOgrn?: string;
  ResidentNoteDate?: Date | null;
  BaseDocNumber?: string;
  BaseDocDate?: Date | null;
  IsEgrulUpdate = false;
  NewDate?: Date | null;
  GroundDocNumber?: string;
  GroundDocDate?: Date | null;
  /**
   * This field and the next two are only read from the DTO; `toDto` doesn't send them back.
   */
  BnkExecDate?: string;
  BnkRegNumber?: string;
  ExecuteRealName?: string;

  constructor(data?: DealpassChangeOrderDto) {
    super(DocumentModules.rozuvoz_curr, DocumentTypes.dealpass_change_181);
    // Must come after `super`, when the field initializers have run. Called from the base
    // constructor, it would have its results overwritten by defaults such as `IsEgrulUpdate =
    // false`.
    if (data) this.fromDto(data);
  }

  override fromDto(data: DealpassChangeOrderDto): void {
    super.fromDto(data);
    this.ApplicationType = data.applicationType;
    this.GroundCode = data.groundCode;
    this.GroundDocNumber = data.groundDocNumber;
    this.GroundDocDate = parseDate(data.groundDocDate);
    this.BaseDocNumber = data.baseDocNumber;
    this.BaseDocDate = parseDate(data.baseDocDate);
    this.NewDate = parseDate(data.newDate);
    this.DpNum = data.dpNum;
    this.NewResidentName = data.newResidentName;
    this.NewResidentAddr = data.newResidentAddr;
    this.NewResidentInn = data.newResidentInn;
    this.NewResidentKpp = data.newResidentKpp;
    this.ResidentOgrn = data.residentOgrn;
    this.ResidentNoteDate = parseDate(data.residentNoteDate);
    // Type `3` gives the title of a deregistration. A missing type is looked up as an empty text,
    // finds nothing and leaves the title as it is.
    this.Title = titles[data.applicationType ?? ''] ?? this.Title;
    this.BnkExecDate = data.bnkExecDate;
    this.BnkRegNumber = data.bnkRegNumber;
    this.ExecuteRealName = data.executeRealName;
    this.IsEgrulUpdate = isSet(data.isEgrulUpdate);
  }

  /**
   * Doesn't build on the DTO of the base class: a new field is sent only if it is added here or in
   * one of the two describing methods.
   */
  override toDto(): DealpassChangeOrderDto {
    const order = removeEmptyValues<DealpassChangeOrderDto>({
      id: this.Id,
      dpNum: this.DpNum,
      applicationType: this.ApplicationType,
      ...(this.IsRemove ? this._describeRemoval() : this._describeChange()),
    });
    // These two are added after the empty values have been removed, so the document number is sent
    // even when it is empty, also in a deregistration.
    return { ...order, groundDocNumber: this.GroundDocNumber ?? '', ignoreWarnings: this.IgnoreWarnings };
  }

  /** The bank may send no actions for such a claim; then they follow from its signatures. */
  override setActions(data: DocumentBaseDto): string[] {
    if (data.actions?.length) return super.setActions(data);
    const { not_signed, signed } = DocumentSignStatuses;
    const { create, delete: remove, sign_on_client, update } = DocumentActions;
    // Read from the model, not from `data`, so the status must be filled before this method is
    // called.
    const status = this.Status.SignStatus;
    const isNew = status === not_signed;
    // An unsigned order gets sign, update, create and delete; a fully signed one only create; any
    // other status, such as a partly signed one, sign and create.
    return [...(status === signed ? [] : [sign_on_client]), ...(isNew ? [update] : []), create, ...(isNew ? [remove] : [])];
  }

  /**
   * Rows that don't apply to the kind of order get no value. The document number uses `||` instead
   * of `??` because `toDto` sends an empty text when there is none, and that must give way to
   * `BaseDocNumber`. The ground appears as its code until `nameGround` has added the words.
   */
  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Уникальный номер контракта', maskContractNumber(this.DpNum)],
      ['Основание для изменения', this.IsEgrulUpdate ? 'Изменение данных в Едином государственном реестре' : undefined],
      ['Основание для снятия с учета', this.GroundName ?? this.GroundCode],
      ['Новый резидент', this.NewResidentName],
      ['Новая дата завершения обязательств', this.NewDate],
      ['Номер документа-основания', this.GroundDocNumber || this.BaseDocNumber],
      ['Дата документа-основания', this.GroundDocDate ?? this.BaseDocDate],
      ['Регистрационный номер', this.BnkRegNumber],
    ]);
  }

  private _describeRemoval(): DealpassChangeOrderDto {
    // For a ground without a new resident the spread of `false` adds nothing, so only the code of
    // the ground is sent.
    return {
      groundCode: this.GroundCode,
      ...(this.RemoveToResident && {
        newResidentName: this.NewResidentName,
        newResidentAddr: this.NewResidentAddr,
        newResidentInn: this.NewResidentInn,
        newResidentKpp: this.NewResidentKpp,
        baseDocNumber: this.BaseDocNumber,
        baseDocDate: formatDateOnlyString(this.BaseDocDate),
        residentOgrn: this.ResidentOgrn,
        residentNoteDate: formatDateOnlyString(this.ResidentNoteDate),
      }),
    };
  }

  /**
   * Lists the fields of all grounds of a change. Which of them have a value is decided in the
   * form, and `toDto` removes the empty ones.
   */
  private _describeChange(): DealpassChangeOrderDto {
    return {
      isEgrulUpdate: String(this.IsEgrulUpdate),
      newDate: formatDateOnlyString(this.NewDate),
      groundDocNumber: this.GroundDocNumber,
      groundDocDate: formatDateOnlyString(this.GroundDocDate),
    };
  }
}
