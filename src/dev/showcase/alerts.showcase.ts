/*
 * Shows notices and loaders in the states that differ in look. A loop draws one
 * `kw-notification-alert` for each entry of `types`; the states after it are written out, as they
 * differ by attributes or content: inverted, with a pointer, with buttons, closable, expandable.
 * Each loader has a box of fixed height with `position: relative`, so that anything positioned
 * absolutely inside stays within that box.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { KwAlertAccordionComponent } from 'corvane/shared/components/universal/alert/kw-alert-accordion.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * A bare attribute such as `withIcon` hands an input text and not a boolean; `[loading]="true"` is
 * in brackets to pass a real one.
 */
@Component({
  selector: 'alerts-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertComponent, DevStateComponent, KwAlertAccordionComponent, LoaderComponent, NotificationAlertComponent],
  template: `
    @for (type of types; track type) {
      <dev-state [name]="type">
        <kw-notification-alert withIcon [type]="type">Причина: неверно указан БИК банка получателя</kw-notification-alert>
      </dev-state>
    }
    <dev-state name="Обратные цвета"
      ><kw-notification-alert type="success" withIcon inversion>Кредит выплачен</kw-notification-alert></dev-state
    >
    <dev-state name="С указателем"><kw-notification-alert type="attention" withPointer>Повышенный тариф</kw-notification-alert></dev-state>
    <dev-state name="С заголовком и кнопками">
      <kw-alert type="attention" title="Курс изменился" withIcon [buttonInfo]="['Отмена', 'Продолжить']">Новый курс: 90,52 ₽</kw-alert>
    </dev-state>
    <dev-state name="Закрывается"><kw-alert withClose>Платежи после 19:00 уйдут завтра</kw-alert></dev-state>
    <dev-state name="Раскрывается">
      <kw-alert-accordion type="info" iconClass="info">
        <span alert-header>Что изменится</span>
        <p alert-body>Выписки станут приходить раз в неделю.</p>
      </kw-alert-accordion>
    </dev-state>
    <dev-state name="Загрузка">
      <div class="place">Остатки на счетах<loader [loading]="true" /></div>
      <div class="place"><loader typeBg="transparent" [loading]="true" /></div>
      <div class="place"><loader typeSize="small" typeBg="transparent" [loading]="true" /></div>
    </dev-state>
  `,
  styles: `
    .place {
      position: relative;
      height: 96px;
      margin-bottom: var(--space-2);
      background: var(--surface);
    }
  `,
})
export class AlertsShowcaseComponent {
  /**
   * An entry is both the caption of its state and the `type` of the notice, so another type needs
   * only another entry. They must differ, as the loop tracks by them.
   */
  protected readonly types = ['default', 'error', 'success', 'attention', 'loading', 'info'];
}
