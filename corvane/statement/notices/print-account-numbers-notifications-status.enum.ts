/** The kinds of notices about ordered files. */
export enum PrintAccountNumbersNotificationsStatusEnum {
  /** The user has got the file. */
  SUCCESS = 'success',
  /** The bank is still preparing the file. */
  IN_PROGRESS = 'in_progress',
  ERROR = 'error',
  SALARY_DOWNLOAD_FILES = 'salary_download_files',
}
