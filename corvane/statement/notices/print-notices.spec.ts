/*
 * Checks which text wins as the subtitle of a notice: the error, the caller's own text or the
 * built-in one.
 */
import { HistoryPrintModalNotificationsBaseComponent } from './history-print-modal-notifications-base.component';
import { PrintAccountNumbersNotificationsStatusEnum } from './print-account-numbers-notifications-status.enum';

const { ERROR, SALARY_DOWNLOAD_FILES } = PrintAccountNumbersNotificationsStatusEnum;

// An error's reason comes before the custom text, but a waiting notice ignores `ErrorText` even
// when it is set.
it.each([
  [ERROR, 'Своё', 'Нет прав', 'Нет прав'],
  [ERROR, 'Своё', undefined, 'Своё'],
  [SALARY_DOWNLOAD_FILES, 'Своё', 'Нет прав', 'Своё'],
])('a print notice of %s with "%s" and the error "%s" says "%s"', (MessageType, CustomSubTitle, ErrorText, expected) => {
  const notice = Object.assign(new HistoryPrintModalNotificationsBaseComponent(), { MessageType, CustomSubTitle, ErrorText });
  notice.initialize();
  expect(notice.CurrentNotification?.subTitle).toBe(expected);
});
