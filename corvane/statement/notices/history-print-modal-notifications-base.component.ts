import { Directive } from '@angular/core';

import { PrintAccountNumbersNotificationsStatusEnum } from './print-account-numbers-notifications-status.enum';

export interface PrintNotice {
  title: string;
  subTitle: string;
  iconClass: 'success' | 'waiting' | 'error';
}

const notices: Record<PrintAccountNumbersNotificationsStatusEnum, PrintNotice> = {
  [PrintAccountNumbersNotificationsStatusEnum.SUCCESS]: {
    title: 'Операция прошла успешно',
    subTitle: 'Файл готов',
    iconClass: 'success',
  },
  [PrintAccountNumbersNotificationsStatusEnum.IN_PROGRESS]: {
    title: 'Операция прошла успешно',
    subTitle: 'Подготовка ответа займет некоторое время. Выписка будет доступна для скачивания в разделе История выписок.',
    iconClass: 'waiting',
  },
  [PrintAccountNumbersNotificationsStatusEnum.ERROR]: {
    title: 'Операция не удалась',
    subTitle: 'Попробуйте ещё раз',
    iconClass: 'error',
  },
  [PrintAccountNumbersNotificationsStatusEnum.SALARY_DOWNLOAD_FILES]: {
    title: 'Файлы загружаются',
    subTitle: 'Документы появятся, как только банк их подготовит',
    iconClass: 'waiting',
  },
};

/** A small notice about the files that the user has ordered. The caller sets the fields and then calls `initialize`. */
@Directive()
export class HistoryPrintModalNotificationsBaseComponent {
  MessageType = PrintAccountNumbersNotificationsStatusEnum.SUCCESS;
  /** Shown instead of the notice's own text. */
  CustomSubTitle?: string;
  /** The reason of a failure; other notices don't show it. */
  ErrorText?: string;
  CurrentNotification?: PrintNotice;

  initialize(): void {
    this.CurrentNotification = this._getCurrentNotification();
  }

  _getCurrentNotification(): PrintNotice {
    const notice = notices[this.MessageType];
    const reason = notice.iconClass === 'error' ? this.ErrorText : undefined;
    return { ...notice, subTitle: reason || this.CustomSubTitle || notice.subTitle };
  }
}
