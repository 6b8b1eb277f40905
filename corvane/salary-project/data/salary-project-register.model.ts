/*
 * Translates registers between the bank's dtos and a model that the pages can show and send back.
 * `fromDto` takes both a whole document and a row of the list: the base class reads the common
 * fields first, and the "reg" fields then replace what it set. The document type decides `State`
 * and the class of the lines, and `State` in turn decides which payment fields `toDto` sends.
 * `PaymentInfo` controls the texts and the button shown after sending.
 */
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentSuccessSendButtonViewModel } from 'corvane/mobile/document-success/document-success-send-button.view-model';
import { getRegisterState, RegisterState } from './register-kinds';
import { SalaryProjectCreateEmployeesItemModel } from './salary-project-create-employees-item.model';
import { readAmount } from './salary-project-item-line.model';
import { SalaryProjectItemModel } from './salary-project-item.model';
import type { SalaryPaymentDto } from './salary-project-payment.model';
import { SalaryProjectRegisterLineModel, SalaryRegisterLineDto } from './salary-project-register-line.model';

/** A register as a document, and as a row in the list of registers, where its fields begin with "reg". */
export interface SalaryRegisterDto extends DocumentTransferDto {
  /**
   * Takes precedence over the document's own `id` when both are present.
   */
  regId?: string;
  regDocType?: string;
  regNumber?: string;
  regDate?: string;
  regStatus?: string;
  regStatusCaption?: string;
  regTotalAmount?: number | string;
  regTotalCount?: number | string;
  /** Names of actions, separated by ";". */
  regActionList?: string;
  regAttachName?: string;
  registryType?: string;
  registrySrc?: string;
  salaryContractId?: string;
  paymentCode?: string;
  revenueTypeCode?: string;
  period?: string;
  deductionAmount?: number | string;
  paymentInfo?: SalaryPaymentDto;
  /**
   * May be a single object, a list or missing; `prepareData` of the line model accepts all three.
   */
  employees?: SalaryRegisterLineDto | SalaryRegisterLineDto[];
}

/** A list of employees whom the bank pays, dismisses, or issues cards to. */
export class SalaryProjectRegisterModel extends SalaryProjectItemModel {
  State: RegisterState = 'salary';
  Lines: SalaryProjectRegisterLineModel[] = [];
  /** The month of the payment: "03.24". */
  Period?: string;
  PaymentCode?: string;
  /**
   * Comes from the same `paymentCode` as `PaymentCode`, but is emptied when a dto lacks the code,
   * while `PaymentCode` keeps its earlier value.
   */
  PaymentType?: string;
  RegistrySrc?: string;
  RegistryType?: string;
  SalaryContractId?: string;
  RevenueTypeCode?: string;
  DeductionAmount?: number;
  signStatusCaption?: string;
  /**
   * Kept in the form in which the list row gave it, so it can be a number or a string.
   */
  EmployeeCount?: number | string;
  FileName?: string;
  PaymentInfo?: SalaryPaymentDto;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.salary_reg_trans_money);
  }

  static prepareData(list: SalaryRegisterDto[]): SalaryProjectRegisterModel[] {
    return list.map((dto) => {
      const register = new SalaryProjectRegisterModel();
      register.fromDto(dto);
      return register;
    });
  }

  setState(docType?: string): void {
    // A type without a known state keeps the current `State`, while the line below still takes any
    // given type as `DocType`. A missing type changes neither.
    this.State = getRegisterState(docType) ?? this.State;
    this.DocType = (docType as DocumentTypes) ?? this.DocType;
  }

  override fromDto(dto: SalaryRegisterDto): void {
    super.fromDto(dto);
    // Has to follow the base class's reading, because it uses the `DocType` that is in place
    // afterwards.
    this.State = getRegisterState(this.DocType) ?? this.State;
    this.Id = dto.regId ?? dto.id;
    // The type is taken from the dto itself, with the list row's field first, because requests for
    // cards need another class of lines than the other registers.
    const isForCards = (dto.regDocType ?? dto.docType) === DocumentTypes.salary_employee_card_req;
    this.Lines = isForCards
      ? SalaryProjectCreateEmployeesItemModel.handleResponse(dto.employees)
      : SalaryProjectRegisterLineModel.prepareData(dto.employees);
    // This field and the next two are overwritten even when the dto lacks them, so reading a dto
    // without `paymentInfo` also takes away the pay button.
    this.Period = dto.period;
    this.PaymentType = dto.paymentCode;
    this.PaymentInfo = dto.paymentInfo;
    // Only a dto with a `registryType` lets `regDocType` replace `DocType` and `State`.
    if (dto.registryType) {
      this.RegistryType = dto.registryType;
      this.setState(dto.regDocType ?? this.DocType);
    }
    // From here on a field changes only if the dto brings a truthy value: a missing one, an empty
    // string or the number 0 keeps what was there, whereas the string "0" is read.
    if (dto.paymentCode) this.PaymentCode = dto.paymentCode;
    if (dto.registrySrc) this.RegistrySrc = dto.registrySrc;
    if (dto.salaryContractId) this.SalaryContractId = dto.salaryContractId;
    if (dto.revenueTypeCode) this.RevenueTypeCode = dto.revenueTypeCode;
    if (dto.deductionAmount) this.DeductionAmount = readAmount(dto.deductionAmount);
    if (dto.signStatusCaption) this.signStatusCaption = dto.signStatusCaption;
    // "a;b" becomes ['a', 'b']. The guard matters, since splitting an empty string would give one
    // action with an empty name.
    if (dto.regActionList) this.Actions = dto.regActionList.split(';');
    if (dto.regStatusCaption) this.Status.StatusCaption = dto.regStatusCaption;
    if (dto.regNumber) this.DocNumber = dto.regNumber;
    // A date that can't be parsed empties `DocDate` instead of keeping the earlier one.
    if (dto.regDate) this.DocDate = parseDate(dto.regDate) ?? undefined;
    if (dto.regStatus) this.Status.Status = findEnumValue(DocumentStatuses, dto.regStatus);
    if (dto.regTotalAmount) this.Amount = readAmount(dto.regTotalAmount);
    if (dto.regTotalCount) this.EmployeeCount = dto.regTotalCount;
    if (dto.regAttachName) this.FileName = dto.regAttachName;
  }

  override toDto(): object {
    const { paymentCode, period, revenueTypeCode } = {
      paymentCode: this.PaymentCode,
      period: this.Period,
      revenueTypeCode: this.RevenueTypeCode,
    };
    // Keys written later win over those of the base class. For a `State` other than 'salary' the
    // spread receives `false` and adds nothing, so the payment code, revenue type and period are
    // left out. Empty entries in `Lines` are skipped.
    return {
      ...super.toDto(),
      salaryContractId: this.SalaryContractId,
      registryType: this.RegistryType,
      ...(this.State === 'salary' && { paymentCode, revenueTypeCode, period }),
      employees: this.Lines.filter(Boolean).map((line) => line.toDto()),
    };
  }

  /** The bank pays the wages after the company has paid for the register. */
  override getSuccessSubTitle(): string | undefined {
    return this.PaymentInfo ? 'Оплатите реестр: банк выплатит зарплату, когда получит деньги' : undefined;
  }

  /** The address of the register's page, which contains the contract. */
  get Address(): string | undefined {
    const { DocType, Id, SalaryContractId } = this;
    // Undefined until both the contract and the register have an id.
    return SalaryContractId && Id ? `/cabinet/salary-project/${SalaryContractId}/register-info/${DocType}/${Id}` : undefined;
  }

  override getSuccessButtons(): DocumentSuccessSendButtonViewModel[] {
    if (!this.PaymentInfo) return [];
    return [new DocumentSuccessSendButtonViewModel({ action: 'pay', title: 'Оплатить реестр', route: this.Address })];
  }

  /** The employees with their sums. */
  describe(): DetailRow[] {
    // Only a missing sum becomes a dash; a sum of 0 is still shown as a number.
    return this.Lines.map(({ Amount, FullName }) => [FullName ?? '', Amount === undefined ? '—' : `${numberSeparator(Amount)} ₽`]);
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(this.describe());
  }
}
