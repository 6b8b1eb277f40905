/*
 * Compares a payment with its charge, value by value, and gives the rows for a page. The table
 * reconcilationFields holds only names: where a value is in the order, in the check and in the
 * form. combineObjectsToReconcilation looks these names up and returns rows with the same property
 * names, but with texts in docData and gisGmpData. isShown then selects the rows worth showing.
 */
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { GisGmpPrefillItem } from 'corvane/payment-order/form/state-payment';

/** The values of the payment's charge in the state's register. A flag "1" marks a value that differs from the payment. */
export interface GisGmpCheckDto {
  gisGmpStatus?: string;
  /**
   * Values and flags are read by names put together at run time, such as 'kbk' and 'kbkDiffers'.
   */
  [field: string]: string | number | undefined;
}

/**
 * Serves both the table, where docData and gisGmpData are names, and the finished row, where they
 * are values.
 */
interface AdditionalPart {
  docData: string;
  formControlName: string;
  gisGmpData: string;
}

interface ReconcilationField {
  rowName: string;
  docData: string;
  gisGmpData: string;
  /**
   * The name of the flag in the check. Its value "1" means that the values differ.
   */
  isMutched: string;
  currency?: string;
  /**
   * Can differ from docData: the payee's name is read from 'Fullname' but belongs to the control
   * 'CorrFullName'.
   */
  formControlName: string;
  /**
   * Passed on to the row unchanged. It doesn't decide where the value is read: CorrInn has it, but
   * comes from the account.
   */
  contragent?: boolean;
  additionalData?: AdditionalPart[];
}

/** A row of the comparison. */
export interface ReconcilationRow extends GisGmpPrefillItem {
  rowName: string;
  docData: string;
  /**
   * Undefined if the check has no flag for this value; isShown then keeps the row.
   */
  isMutched?: string;
  currency: string;
  additionalData: AdditionalPart[];
}

const uin = 'Uin';

/**
 * For example, 'Kbk' and 'kbk' give the flag 'kbkDiffers' and the control 'Kbk'. The rows for INN
 * and KPP replace the control afterwards.
 */
const ofPayee = (rowName: string, name: string, gisGmpData: string): ReconcilationField => ({
  rowName,
  docData: name,
  gisGmpData,
  isMutched: `${gisGmpData}Differs`,
  formControlName: name,
  contragent: true,
});

const ofPayment = (rowName: string, docData: string, gisGmpData: string, formControlName = docData): ReconcilationField => ({
  rowName,
  docData,
  gisGmpData,
  isMutched: `${gisGmpData}Differs`,
  formControlName,
});

/** The compared values, in the order of the page. */
export const reconcilationFields: ReconcilationField[] = [
  ofPayment('УИН', uin, 'uin'),
  ofPayment('Получатель', 'Fullname', 'payeeName', 'CorrFullName'),
  { ...ofPayee('ИНН получателя', 'CorrInn', 'payeeInn'), formControlName: 'Inn' },
  { ...ofPayee('КПП получателя', 'CorrKpp', 'payeeKpp'), formControlName: 'Kpp' },
  ofPayment('Счёт получателя', 'CorrAccNumber', 'payeeAccount'),
  ofPayment('БИК банка получателя', 'CorrBankBik', 'payeeBik'),
  ofPayment('Корр. счёт', 'CorrBankCorrAccount', 'payeeCorrAccount', 'TreasuryAccount'),
  { ...ofPayment('Сумма', 'Amount', 'amount'), currency: 'CurrCodeIso' },
  ofPayee('КБК (104)', 'Kbk', 'kbk'),
  ofPayee('ОКТМО (105)', 'Okato', 'oktmo'),
  ofPayee('Основание платежа (106)', 'Ground', 'ground'),
  {
    ...ofPayee('Налоговый период (107)', 'Tax1', 'taxPeriod'),
    additionalData: [
      { docData: 'Tax2', formControlName: 'Tax2', gisGmpData: 'taxPeriodNumber' },
      { docData: 'Tax3', formControlName: 'Tax3', gisGmpData: 'taxPeriodYear' },
    ],
  },
  ofPayee('Номер документа (108)', 'TaxCodeNum', 'taxDocNumber'),
  ofPayee('Дата документа (109)', 'TaxCodeDate', 'taxDocDate'),
  ofPayment('Назначение платежа', 'Description', 'purpose'),
];

/**
 * These two lists decide which part of the order holds a value; a name in neither is read from the
 * order itself. A new field of the payee or the account must be added here too, or its text is
 * looked for in the wrong object.
 */
const ofContragent = ['Kbk', 'Okato', 'Fullname', 'Tax1', 'Tax2', 'Tax3', 'Ground', 'TaxCodeNum', 'TaxCodeDate'];
const ofAccount = ['CorrInn', 'CorrKpp', 'CorrAccNumber', 'CorrBankBik', 'CorrBankCorrAccount'];

/** The number of the charge isn't shown, as it is always the same. */
export const isShown = ({ formControlName, isMutched }: ReconcilationRow) =>
  formControlName !== uin && (isMutched === undefined || isMutched === '1');

/**
 * Returns a row for every entry of the table, equal values included; the caller filters them with
 * isShown.
 */
export function combineObjectsToReconcilation(order: DocumentPaymentOrderModel, check: GisGmpCheckDto): ReconcilationRow[] {
  const ofCharge = (name: string) => String(check[name] ?? '');
  // A flag becomes text, so that a number 1 also equals '1' in isShown. A missing flag must stay
  // undefined, as the text 'undefined' would hide the row.
  return reconcilationFields.map(
    ({ rowName, docData, gisGmpData, isMutched, currency, formControlName, contragent, additionalData = [] }) => ({
      rowName,
      docData: getCorrectValueFromDocData(order, docData),
      gisGmpData: ofCharge(gisGmpData),
      isMutched: check[isMutched] === undefined ? undefined : String(check[isMutched]),
      currency: currency ? getCorrectValueFromDocData(order, currency) : '',
      formControlName,
      contragent,
      additionalData: combineAditionalData(additionalData, order, check),
    }),
  );
}

/** The other parts of a value that has several fields. */
function combineAditionalData(parts: AdditionalPart[], order: DocumentPaymentOrderModel, check: GisGmpCheckDto): AdditionalPart[] {
  // The parts have no flag of their own, so Tax2 and Tax3 are shown or hidden together with the
  // row of Tax1.
  return parts.map(({ docData, formControlName, gisGmpData }) => ({
    docData: getCorrectValueFromDocData(order, docData),
    formControlName,
    gisGmpData: String(check[gisGmpData] ?? ''),
  }));
}

function getCorrectValueFromDocData(order: DocumentPaymentOrderModel, name: string): string {
  const source = ofContragent.includes(name) ? order.Contragent : ofAccount.includes(name) ? order.CorrDirection : order;
  // The cast turns off the check of the name, so a misspelt one gives an empty text and no error.
  // A zero is kept as '0'.
  return String((source as unknown as Record<string, unknown>)[name] ?? '');
}
