/*
 * Puts modal windows, messages, dialogs and page layers behind plain buttons, so each can be
 * opened by hand and its outcome read on the page. The template loops over groups, and a tap runs
 * the piece's show callback. That callback either asks a service to display something or sets the
 * open string, which makes the template reveal one of its own layers. Outcomes the page listens
 * for end up in answer, printed in its own block. Windows that come as a container follow one
 * order: create it, wire up its inner component, then open it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ActionButton } from 'corvane/core/modals/action-button';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { DefaultConfirmMobileComponent } from 'corvane/mobile/modals/contents/default-confirm-mobile.component';
import { ModalMobileComponent } from 'corvane/mobile/modals/contents/modal-mobile.component';
import { InfoResultModel } from 'corvane/mobile/modals/info-result.model';
import { ModalLayerForKeyboardMobileComponent } from 'corvane/shared/components/mobile/modal/modal-layer-for-keyboard-mobile.component';
import { ModalLayoutComponent } from 'corvane/shared/components/mobile/modal/modal-layout.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * Sample content that _showModal and _showPin hand to the modal service by class, so nothing here
 * places it by selector. The submit and cancel subjects used in the template are inherited from
 * ModalBaseComponent, which is why the class body is empty. The input is not bound to anything:
 * submit emits true whatever was typed.
 */
@Component({
  selector: 'modals-showcase-content',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent],
  template: `
    <h2>Подтверждение платежа</h2>
    <p>Мы отправили код на номер +7 916 ***-**-33</p>
    <input aria-label="Код из СМС" inputmode="numeric" />
    <kw-ui-button fullSize (onClick)="submit.next(true)">Подтвердить</kw-ui-button>
    <kw-ui-button fullSize type="link" (onClick)="cancel.next(undefined)">Отмена</kw-ui-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    input {
      min-height: var(--touch-target);
      padding: 0 var(--space-4);
      border: 1px solid var(--border-strong);
      border-radius: var(--radius-m);
    }
  `,
})
class ModalsShowcaseContent extends ModalBaseComponent {}

@Component({
  selector: 'modals-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomAlertComponent,
    CustomHintComponent,
    CustomModalComponent,
    DevStateComponent,
    HintComponent,
    KwUiButtonComponent,
    ModalLayerForKeyboardMobileComponent,
    ModalLayoutComponent,
    ModalMobileComponent,
  ],
  template: `
    @for (group of groups; track group.name) {
      <dev-state [name]="group.name">
        @for (piece of group.pieces; track piece.name) {
          <kw-ui-button fullSize type="secondary" size="s" [attr.data-piece]="piece.name" (onClick)="piece.show()">{{
            piece.name
          }}</kw-ui-button>
        }
      </dev-state>
    }
    <dev-state name="Подсказки">
      Комиссия <app-custom-hint hint="Зависит от тарифа" /> Валюта <app-custom-hint [hint]="longHint" /> Лимит
      <kw-hint hint="За <b>месяц</b>">?</kw-hint>
    </dev-state>
    <dev-state name="Рамка модального окна">
      <app-modal-mobile informer="Лист согласования уже подписан" [button]="{ text: 'Подписать', callback: showSuccess }"
        >Документ готов к подписи</app-modal-mobile
      >
    </dev-state>
    <dev-state name="Последний ответ">{{ answer }}</dev-state>

    @if (open === 'alert') {
      <app-custom-alert
        title="Вы уверены, что хотите удалить устройство?"
        text="iPhone Анны"
        confirmButtonText="Удалить"
        cancelButtonText="Отмена"
        (confirm)="close('Удалить')"
        (close)="close('Отмена')"
      />
    }
    @if (open === 'sheet') {
      <app-custom-modal top="initial" [showTabsOnClose]="true" (close)="close('Лист закрыт')">
        <h2>Счёт списания</h2>
        @for (account of accounts; track account) {
          <p>{{ account }}</p>
        }
      </app-custom-modal>
    }
    <modal-layout [visible]="open === 'layout'" (onClose)="close('Слой закрыт')"
      ><h2>Лимиты</h2>
      До 1 000 000 ₽ в день</modal-layout
    >
    <modal-layer-for-keyboard [visible]="open === 'editor'" (onClose)="close('Редактор закрыт')">
      <span modal-layer-header>Назначение платежа</span>
      <textarea modal-layer-body aria-label="Назначение платежа" rows="8"></textarea>
      <kw-ui-button modal-layer-footer fullSize (onClick)="close('Готово')">Готово</kw-ui-button>
    </modal-layer-for-keyboard>
  `,
  styles: `
    [data-piece] {
      margin-bottom: var(--space-2);
    }

    textarea {
      box-sizing: border-box;
      width: 100%;
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--border-strong);
      border-radius: var(--radius-m);
    }
  `,
})
export class ModalsShowcaseComponent {
  /**
   * Names the page layer on show: 'alert', 'sheet', 'layout', 'editor', or an empty string for
   * none. One string rather than four flags means at most one of these layers is open at a time.
   * The type is a plain string, so a misspelt value compiles and simply matches no layer.
   */
  protected open = '';
  /**
   * Holds only the latest outcome; each new one replaces the text before it.
   */
  protected answer = 'Ещё ничего не закрывали';
  /**
   * The sheet's loop tracks these strings by value, so keep them distinct.
   */
  protected readonly accounts = ['40702 810 9 0000 0000001', '40702 840 2 0000 0000002'];
  /**
   * Long enough to make the hint wrap: the repeated sentence is 61 characters with its trailing
   * space, so four copies give 244, plus 26 for the bold heading and its space, 270 in total. The
   * tags count towards that length.
   */
  protected readonly longHint = `<b>Валютный контроль.</b> ${'Банк проверяет документы по договору в течение рабочего дня. '.repeat(4)}`;

  /**
   * Each piece is a button label plus the action behind it. The callbacks are arrow functions, so
   * _modals, _back and showSuccess are read at the tap and not while this array is being built;
   * that is why showSuccess may be declared further down. Names serve as tracking keys in both
   * loops, so keep them unique among siblings. The delayed back action leaves three seconds to
   * open something else before the handler runs.
   */
  protected readonly groups = [
    {
      name: 'Модальные окна',
      pieces: [
        { name: 'Обычное', show: () => this._showModal() },
        { name: 'Во весь экран', show: () => this._showModal('modal-layout_full') },
        { name: 'Подтверждение в окне', show: () => this._showConfirmModal() },
        { name: 'ПИН поверх всего', show: () => this._showPin() },
        { name: 'Информация', show: () => this._showInfo() },
        { name: 'Результат', show: () => this._modals.showResultModal(new InfoResultModel('Заявка отклонена', 'decline')) },
      ],
    },
    {
      name: 'Сообщения',
      pieces: [
        { name: 'Успех', show: () => this.showSuccess() },
        { name: 'Предупреждение', show: () => this._modals.showWarning('Срок действия сертификата истекает завтра') },
        { name: 'Новость', show: () => this._modals.showInfo('Изменился тариф') },
        { name: 'Загрузка', show: () => this._modals.showStatic('Загружаем выписку') },
      ],
    },
    {
      name: 'Диалоги',
      pieces: [
        { name: 'Ошибка', show: () => this._modals.showError(ErrorModel.create('Недостаточно средств на счёте.\nПополните счёт.')) },
        { name: 'Вопрос', show: () => this._ask() },
        { name: 'Диалог страницы', show: () => (this.open = 'alert') },
      ],
    },
    {
      name: 'Уведомления',
      pieces: [
        { name: 'Два результата подряд', show: () => this._notifyTwice() },
        { name: 'Короткое', show: () => NotificationsService.showMessage('Номер карты скопирован') },
      ],
    },
    {
      name: 'Слои страницы',
      pieces: [
        { name: 'Лист', show: () => (this.open = 'sheet') },
        { name: 'Слой', show: () => (this.open = 'layout') },
        { name: 'Редактор', show: () => (this.open = 'editor') },
      ],
    },
    { name: 'Назад', pieces: [{ name: 'Кнопка «Назад» через 3 секунды', show: () => setTimeout(() => this._back.handleEvent(), 3000) }] },
  ];

  /**
   * IModalService reads like an interface, but Angular uses it as the injection token, so it has
   * to be a class that exists at run time.
   */
  constructor(
    private readonly _modals: IModalService,
    private readonly _back: GoBackService,
  ) {}

  /**
   * An arrow property rather than a method because the template passes it as a bare callback in
   * the button object, where a method would lose its this. The void operator drops the service's
   * result, so callers get undefined.
   */
  protected readonly showSuccess = () => void this._modals.showSuccess('Платеж отправлен в банк.');

  /**
   * Shared exit for the four layers in the template. Clearing open hides whichever one is showing,
   * and the argument records how it was left: the alert passes 'Удалить' or 'Отмена' depending on
   * the event.
   */
  protected close(answer: string): void {
    this.open = '';
    this.answer = answer;
  }

  /**
   * Shows the sample content in an ordinary window, or in another layout when a class name such as
   * 'modal-layout_full' is given. Without an argument, open receives undefined.
   */
  private _showModal(layout?: string): void {
    const container = this._modals.showModal(ModalsShowcaseContent);
    // Subscriptions are made before open, so no event from the displayed window can be missed. The
    // answer is written after close(): should onClose emit during that call, its text is
    // overwritten and 'Подтверждено' remains.
    container.InnerComponent.instance.submit.subscribe(() => {
      container.close();
      this.answer = 'Подтверждено';
    });
    container.onClose.subscribe(() => (this.answer = 'Окно закрыто пользователем'));
    void container.open(layout);
  }

  /**
   * Uses the app's ready-made confirmation content instead of the sample one, so its texts and
   * buttons have to be supplied through initialize before the window opens.
   */
  private _showConfirmModal(): void {
    const container = this._modals.showConfirmModal(DefaultConfirmMobileComponent);
    // The service may return no container; in that case there is nothing to fill in or open.
    if (!container) return;
    const content = container.InnerComponent.instance;
    // Arguments are positional, so the title, the two buttons and the explanatory text must keep
    // this order.
    content.initialize(
      'Удалить шаблон?',
      new ActionButton('Да, удалить'),
      new ActionButton('Отмена'),
      'Его нельзя будет вернуть',
      null,
      false,
      true,
    );
    // Closing on cancel is wired up here, by the code that owns the container.
    content.cancel.subscribe(() => container.close());
    void container.open();
  }

  /**
   * Opens the sample content through the PIN route, full screen. The options turn off the close
   * control and closing by the overlay, so the submit subscription is what closes the container in
   * this method.
   */
  private _showPin(): void {
    const container = this._modals.showPinModal(ModalsShowcaseContent);
    container.InnerComponent.instance.submit.subscribe(() => container.close());
    void container.open('modal-layout_full', { hideClose: true, offOverlayClose: true });
  }

  /**
   * Here the service takes a description object and no container comes into play. Accepting
   * reports back through acceptButtonFn; rejecting has no callback, so answer keeps its previous
   * text.
   */
  private _showInfo(): void {
    this._modals.showInfoModal({
      text: 'Счёт будет открыт в течение дня',
      alertInfo: { alertTitle: 'Тариф', alertType: 'attention', alertText: 'Обслуживание платное со следующего месяца' },
      buttonsInfo: { acceptButtonText: 'Хорошо', rejectButtonText: 'Отмена', acceptButtonFn: () => (this.answer = 'Хорошо') },
    });
  }

  /**
   * The dialog's reply arrives as a value in the stream: a truthy one is recorded as 'Продолжить',
   * anything else as 'Отмена'. Only the label for agreeing is supplied, and the text carries HTML
   * markup.
   */
  private _ask(): void {
    this._modals
      .ask({ title: 'Данная услуга платная', text: 'Комиссия <b>150 ₽</b>.<br>Продолжить?', yes: 'Продолжить' })
      .subscribe((agrees) => (this.answer = agrees ? 'Продолжить' : 'Отмена'));
  }

  /**
   * Sends a success and an error in the same turn with no wait between them, which shows how the
   * notifications cope with a second message arriving straight after the first. The methods are
   * static, so no injected instance is needed.
   */
  private _notifyTwice(): void {
    NotificationsService.showSuccess('Шаблон создан. Платеж отправлен');
    NotificationsService.showError('Подпись не удалена');
  }
}
