/*
 * Models a payroll with its employee lines and the payment orders made for it, and prepares its
 * details for the history. A single table of field names drives both reading and writing of the
 * plain text fields, while lines and payment orders are converted by their own models. What all
 * documents of the salary project share, such as the document date, is handled by the base class.
 */
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { SalaryProjectItemModel } from './salary-project-item.model';
import { SalaryPayrollLineDto, SalaryProjectPayrollLineModel } from './salary-project-payroll-line.model';
import { SalaryPlatporDto, SalaryProjectPlatporModel } from './salary-project-platpor.model';

export interface SalaryPayrollDto extends DocumentTransferDto {
  platporType?: string;
  description?: string;
  receiverAccNumber?: string;
  receiverBankBik?: string;
  receiverBankCorrAccount?: string;
  receiverBankName?: string;
  userName?: string;
  lines?: SalaryPayrollLineDto | SalaryPayrollLineDto[];
  platpors?: SalaryPlatporDto | SalaryPlatporDto[];
}

/**
 * Maps each model field to its key on the server. fromDto and toDto both loop over it, so a plain
 * field added here is read and sent without further code, provided that the model and the DTO
 * declare it too.
 */
const fields = {
  PlatporType: 'platporType',
  Description: 'description',
  ReceiverAccNumber: 'receiverAccNumber',
  ReceiverBankBik: 'receiverBankBik',
  ReceiverBankCorrAccount: 'receiverBankCorrAccount',
  ReceiverBankName: 'receiverBankName',
  UserName: 'userName',
} as const;

/** A payroll: a list of employees with their amounts. */
export class SalaryProjectPayrollModel extends SalaryProjectItemModel {
  Lines: SalaryProjectPayrollLineModel[] = [];
  /** The payment orders that the bank has created for the payroll. */
  Platpors: SalaryProjectPlatporModel[] = [];
  /** What is paid: "Зарплата", "Аванс" ... */
  PlatporType?: string;
  Description?: string;
  /** The company's salary account, or the account of a third party that pays the employees. */
  ReceiverAccNumber?: string;
  ReceiverBankBik?: string;
  ReceiverBankCorrAccount?: string;
  ReceiverBankName?: string;
  /** The author of the payroll. */
  UserName?: string;

  constructor() {
    super(DocumentModules.rozuvoz_zp, DocumentTypes.payroll);
  }

  override fromDto(dto: SalaryPayrollDto): void {
    super.fromDto(dto);
    // A key that the server leaves out sets its field to undefined, so reading a second time
    // leaves no old values behind.
    for (const [field, key] of Object.entries(fields)) Object.assign(this, { [field]: dto[key] });
    this.Lines = SalaryProjectPayrollLineModel.prepareData(dto.lines);
    this.Platpors = SalaryProjectPlatporModel.prepareData(dto.platpors);
  }

  /**
   * The payroll's own fields are spread after the base ones and win if a key occurs in both. The
   * payment orders are left out: they are only read from the server.
   */
  override toDto(): object {
    const own = Object.fromEntries(Object.entries(fields).map(([field, key]) => [key, this[field as keyof typeof fields]]));
    return { ...super.toDto(), ...own, lines: this.Lines.map((line) => line.toDto()) };
  }

  /**
   * The general rows come first, then a row for each employee, then one for each payment order. So
   * a payroll with 3 employees and 1 payment order adds 4 rows to the 5 general ones. A payment
   * order with a decline reason shows that reason in place of its amount, and a missing amount on
   * a line shows as 0.
   */
  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Сумма', this.Amount === undefined ? undefined : `${numberSeparator(this.Amount)} ₽`],
      ['Количество сотрудников', this.Lines.length],
      ['Вид выплаты', this.PlatporType],
      ['Назначение', this.Description],
      // When the money is debited from the salary account, the bank pays the employees directly.
      [this.ReceiverAccNumber === this.AccNumber ? 'Зарплатный счёт' : 'Счёт зачисления', this.ReceiverAccNumber],
      ...this.Lines.map(({ Amount, FullName }): DetailRow => [FullName ?? '', `${numberSeparator(Amount ?? 0)} ₽`]),
      ...this.Platpors.map(({ Amount, DeclineInfo, DocumentNumber }): DetailRow => [
        `Платёжное поручение № ${DocumentNumber}`,
        DeclineInfo || `${numberSeparator(Amount ?? 0)} ₽`,
      ]),
    ]);
  }
}
