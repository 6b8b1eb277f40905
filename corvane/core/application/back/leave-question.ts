import { TranslateService } from '@ngx-translate/core';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { NotificationsService } from 'corvane/core/modals/notifications.service';

export const lostData = 'После закрытия страницы введенные ранее данные не сохранятся';

let isAsking = false;

/** Asks before the user leaves the page. The user stays when they dismiss the question. */
export async function askToLeave(
  alerts: AlertController,
  translate: TranslateService,
  message: string,
  leave: () => void,
  stay?: () => void,
): Promise<void> {
  // The second of two quick taps, before the question has covered the page.
  if (isAsking) return stay?.();
  isAsking = true;
  const { href } = location;
  try {
    const alert = await alerts.create({
      cssClass: 'custom-alert',
      message: translate.instant(message),
      buttons: [
        { role: 'confirm', text: translate.instant('Закрыть'), handler: () => leave() },
        // The kit also calls this when the alert is dismissed without a button.
        { role: 'cancel', text: translate.instant('Отмена'), cssClass: 'no-bg', handler: () => stay?.() },
      ],
    });
    // The user has gone to another page while the alert was loading.
    if (location.href !== href) return stay?.();
    await alert.present();
  } catch {
    // Without a connection the alert's code may not have loaded. The user hasn't agreed to lose anything.
    NotificationsService.showMessage('Нет подключения');
    stay?.();
  } finally {
    isAsking = false;
  }
}
