/** What a print notice tells. */
export enum PrintAccountNumbersNotificationsStatusEnum {
  /** The file has been handed over. */
  SUCCESS = 'success',
  /** The bank is still making it. */
  IN_PROGRESS = 'in_progress',
  ERROR = 'error',
  SALARY_DOWNLOAD_FILES = 'salary_download_files',
}
