/*
 * Describes a currency purchase and translates it between the model's fields and the keys of the
 * transfer object. Both directions let the base class do its part first and then walk through the
 * same table, `wireKeys`, so reading and writing can't drift apart.
 */
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';

/**
 * Model field to transfer key. A new field needs an entry here to be read and sent; `Description`
 * is the one whose key is a different word.
 */
const wireKeys = {
  DealType: 'dealType',
  Employee: 'employee',
  EmployeePhone: 'employeePhone',
  AmountCredit: 'amountCredit',
  AmountDebit: 'amountDebit',
  RequestRateType: 'requestRateType',
  TransferType: 'transferType',
  DebitAccId: 'debitAccId',
  CreditAccId: 'creditAccId',
  CreditType: 'creditType',
  ChargeType: 'chargeType',
  Rate: 'rate',
  Description: 'additionalInfo',
} as const;

/** An order to buy currency, in spite of the name. */
export class DocumentSalarySheetModel extends DocumentTransferBaseModel {
  DealType?: number | string;
  Employee?: string;
  EmployeePhone?: string;
  AmountCredit?: number | string;
  AmountDebit?: number | string;
  RequestRateType?: number | string;
  /**
   * This default and the two below hold for a new order. `fromDto` assigns every field in the
   * table, so a key that is absent leaves `undefined` instead.
   */
  TransferType?: number = 0;
  DebitAccId?: DocumentId;
  CreditAccId?: DocumentId;
  CreditType?: number = 0;
  ChargeType?: number = 1;
  Rate?: number | string;
  Description?: string;

  constructor() {
    super(DocumentModules.rozuvoz_curr, DocumentTypes.doc_currbuy);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const data = dto as Record<string, unknown>;
    for (const [field, key] of Object.entries(wireKeys)) Object.assign(this, { [field]: data[key] });
  }

  override toDto(noDocType = false): object {
    // The copy lets keys be removed and replaced without touching the object that the base class
    // returned.
    const dto: Record<string, unknown> = { ...super.toDto(noDocType) };
    // Keys that this order doesn't send; none of them is in `wireKeys`, so the loop below doesn't
    // bring them back.
    for (const key of ['amount', 'accId', 'agreeRules', 'docDate']) delete dto[key];
    // Runs last, so these values win over what the base class wrote under the same key.
    for (const [field, key] of Object.entries(wireKeys)) dto[key] = this[field as keyof typeof wireKeys];
    return dto;
  }
}
