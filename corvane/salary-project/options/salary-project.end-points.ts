/*
 * Gives each request of the salary project its default address and lets the application replace
 * single ones. The fields are filled through `_path` when the object is created, and `setOptions`
 * may overwrite them by name afterwards. The paths repeat for the kinds of register: `register`,
 * `register_order`, `dismissal` and `card_req`.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** The addresses of the salary project. */
export class SalaryProjectEndPoints {
  /**
   * The base path is read once, while the object is being created, so changing it later doesn't
   * move these addresses.
   */
  GetContracts = this._path('contracts');
  GetImageContract = this._path('contracts/images');
  LoadImage = this._path('contracts/image');
  GetQrCode = this._path('contracts/qr');
  /** The description of the salary project for a company without a contract. */
  GetConnectionPage = this._path('connection');

  GetEmployees = this._path('employees');
  /** Pages of employees and of registers: `docType` tells them apart. */
  GetEmployeesPageable = this._path('page');
  GetEmployeeFile = this._path('employees/file');
  SaveEmployee = this._path('employee');
  /**
   * The only default here that ends with a slash; a replacement has to bring its own.
   */
  DeleteEmployee = this._path('employee/');

  GetPossiblePaymentCodes = this._path('payment_codes');

  GetRegisterEmpStatuses = this._path('register/statuses');
  GetRegisterOrderEmpStatuses = this._path('register_order/statuses');
  GetRegisterDismissalEmpStatuses = this._path('dismissal/statuses');
  GetEmployeesCreateOrderStatuses = this._path('card_req/statuses');

  GetRegisterTransMoneyXlsx = this._path('register/xlsx');
  GetRegisterTransMoneyOrderXlsx = this._path('register_order/xlsx');
  GetRegisterDismissalXlsx = this._path('dismissal/xlsx');

  GetRegisterInfo1c = this._path('register/settings');
  GetRegisterInfoOrder1c = this._path('register_order/settings');
  GetRegisterInfoEmployee = this._path('card_req/settings');
  GetRegisterInfoEmployeeDismiss = this._path('dismissal/settings');

  LoadRegisterFile1c = this._path('register/file');
  LoadRegisterFileOrder1c = this._path('register_order/file');
  LoadRegisterFileEmployee = this._path('card_req/file');
  LoadRegisterFileEmployeeDismiss = this._path('dismissal/file');

  DownLoadRegisterFileResponse1c = this._path('register/response');
  DownLoadRegisterFileResponseOrder1c = this._path('register_order/response');
  DownLoadRegisterFileResponseEmployee = this._path('card_req/response');
  DownLoadRegisterFileDismissEmployee = this._path('dismissal/response');

  ImportPayroll1c = this._path('payroll/import_1c');
  ImportPayrollTxt = this._path('payroll/import_txt');
  ImportSalaryList = this._path('salary_list/import');

  /** For several registers at once. */
  GetReqCardListPdf = this._path('list/card_req/pdf');
  GetReqCardListPdfZip = this._path('list/card_req/pdf_zip');
  GetReqTransMoneyListPdf = this._path('list/register/pdf');
  GetReqTransMoneyListPdfZip = this._path('list/register/pdf_zip');
  GetReqTransMoneyListXls = this._path('list/register/xls');
  GetReqTransMoneyListXlsZip = this._path('list/register/xls_zip');
  GetReqTransMoneyOrderListPdf = this._path('list/register_order/pdf');
  GetReqTransMoneyOrderListPdfZip = this._path('list/register_order/pdf_zip');
  GetReqTransMoneyOrderListXls = this._path('list/register_order/xls');
  GetReqTransMoneyOrderListXlsZip = this._path('list/register_order/xls_zip');
  GetReqDismissalListPdf = this._path('list/dismissal/pdf');
  GetReqDismissalListPdfZip = this._path('list/dismissal/pdf_zip');
  GetReqDismissalListXls = this._path('list/dismissal/xls');
  GetReqDismissalListXlsZip = this._path('list/dismissal/xls_zip');

  setOptions(endpoints?: Partial<Record<SalaryEndPoint, string>>): void {
    // A replacement is taken as the whole address, without the base path being added. Names that
    // don't exist here are ignored, and an undefined value keeps the default, but an empty string
    // does replace it.
    for (const [name, path] of Object.entries(endpoints ?? {})) if (name in this && path !== undefined) this[name as SalaryEndPoint] = path;
  }

  private _path(path: string): string {
    // Nothing is put between the base and the rest, so the base path has to end with a slash.
    return `${EndPoints.ClientRestPath}velmora/salary/${path}`;
  }
}

/**
 * Derived from the class, so a new address field can be replaced at once without further changes.
 * Private members are not part of `keyof`, but any new public method has to be excluded here like
 * `setOptions`.
 */
export type SalaryEndPoint = Exclude<keyof SalaryProjectEndPoints, 'setOptions'>;
