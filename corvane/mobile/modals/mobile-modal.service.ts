import { EnvironmentInjector, Injectable, Type } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { NavigationEnd, Router } from '@angular/router';
import type { AlertButton } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { filter, from, Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { ActionButton } from 'corvane/core/modals/action-button';
import { AlertController } from 'corvane/core/modals/alert-controller';
import { getErrorText } from 'corvane/core/modals/error-text';
import { toSafeMarkup } from 'corvane/core/modals/alert-markup';
import { IModalContainer } from 'corvane/core/modals/i-modal-container';
import { ConfirmHandle, IModalService, MessageLayerRef, ShowModalOptions } from 'corvane/core/modals/i-modal.service';
import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { ModalService } from 'corvane/core/modals/modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { askBy } from 'corvane/core/modals/question';
import { MessagesStorageService } from 'corvane/core/storage/messages-storage.service';
import { escapeHtml, extractHtmlBody } from 'corvane/core/utils/html.utils';
import { InfoModalComponent } from './info-modal.component';
import { MobileModalComponent } from './mobile-modal.component';
import { ResultModalComponent } from './result-modal.component';

/** In characters: about three lines. */
const longestHeading = 80;
const longestMessage = 200;
const notificationTime = 3000;
const successTime = 5000;
/** The status with which the bank's firewall blocks a request. The answer is a page of its own. */
const blockedByFirewall = 444;

/** The app's modal service. It shows contents in the root's containers, and errors and questions as the interface kit's alerts. */
@Injectable()
export class MobileModalService extends ModalService {
  protected override _infoComponentType = InfoModalComponent;
  protected override _resultComponentType = ResultModalComponent;

  constructor(
    componentRegistry: EnvironmentInjector,
    messagesStorage: MessagesStorageService,
    jsTracker: JsTrackerService,
    router: Router,
    private readonly _alertController: AlertController,
    private readonly _sanitizer: DomSanitizer,
    private readonly _translate: TranslateService,
    private readonly _layers: OpenLayersService,
    globalEvents: GlobalEventService,
  ) {
    super(componentRegistry, messagesStorage, jsTracker, router);
    // The PIN is closed at a log-out and on an unsafe device, as it would cover the next page.
    globalEvents.onUnauthorize().subscribe(() => {
      // Messages that wait for this user must not be shown to the next one.
      this._userIsBack.complete();
      this._userIsBack = new Subject();
      this.closePinModal();
      // In the cabinet, open questions and notices are closed, too, as the next user must not read them. Before the cabinet they stay, as
      // they tell why the log-in has failed.
      if (!router.url.startsWith('/cabinet')) return;
      NotificationsService.onForget.next();
      this._layers.makeWay();
    });
    router.events
      .pipe(filter((event) => event instanceof NavigationEnd && event.urlAfterRedirects.startsWith('/secure-error')))
      .subscribe(() => this.closePinModal());
  }

  override get abovePin(): Pick<IModalService, 'showError' | 'ask'> {
    return {
      showError: (error, header) => this._showError(error, header, true),
      ask: (question) => askBy((header, yes, no, message, css) => this._showConfirm(header, yes, no, message, css, true), question),
    };
  }

  /** On a phone all contents look alike, whatever container was asked for. */
  override showModal<T>(componentType: Type<T>, options?: ShowModalOptions): IModalContainer<T> {
    return super.showModal(componentType, { ...options, useV2: false });
  }

  /** Closes the kit's alerts first, as they would lie above the PIN. */
  override showPinModal<T>(componentType: Type<T>): IModalContainer<T> {
    this._layers.makeWay();
    return super.showPinModal(componentType);
  }

  override showModalNotification<T>(componentType: Type<T>, isAutoClose = true): IModalContainer<T> | null {
    return super.showModalNotification(componentType, isAutoClose, notificationTime);
  }

  /** A success needs no answer, so a short notice is enough. */
  override showSuccess(message: string, title?: string): MessageLayerRef {
    const lines = [title, message].filter((line) => line !== undefined && line !== '');
    const text = lines.map((line) => this._translate.instant(line!)).join('\n');
    NotificationsService.showMessage(text, successTime);
    return undefined;
  }

  override showError(error: unknown, header?: string | null): void {
    this._showError(error, header);
  }

  override showConfirm(
    header: string,
    okButton: ActionButton,
    cancelButton?: ActionButton | null,
    message?: string | null,
    css?: string | null,
  ): ConfirmHandle {
    return this._showConfirm(header, okButton, cancelButton, message, css);
  }

  /** Wraps a sheet of the interface kit, which isn't shown yet, so that it can be used like a container. */
  wrapSheetModal(modal: HTMLIonModalElement): IModalContainer<MobileModalComponent> {
    const content = new MobileModalComponent();
    const onClose = new Subject<void>();
    void modal.onWillDismiss().then(({ data }) => {
      if (data) content.submit.next(data.data);
      else content.cancel.next(undefined);
      onClose.next();
      onClose.complete();
    });
    return {
      insertionPoint: null,
      InnerComponent: { instance: content },
      open: () => modal.present(),
      close: () => void modal.dismiss(),
      onClose,
    };
  }

  private _showError(error: unknown, header?: string | null, isAbovePin = false): void {
    if (error instanceof ErrorModel && error.IsTold) return;
    this.IsOpenModal = true;
    if (this._isUnknown(error) && !this._openContainers().length) return;

    const buttons = [{ text: 'Ок', role: 'cancel' }];
    const message = cut(errorMessage(error));
    this._present({ header: header || 'Ошибка', lines: [message], buttons, cssClass: 'ion-alert_error' }, isAbovePin).catch(() =>
      // Without a connection the kit's alerts may not be loaded; the notices always are.
      NotificationsService.showError(message),
    );
  }

  private _showConfirm(
    header: string,
    okButton: ActionButton,
    cancelButton?: ActionButton | null,
    message?: string | null,
    css?: string | null,
    isAbovePin = false,
  ): ConfirmHandle {
    this.IsOpenModal = true;
    // The kit would wait for a promise of a handler, and keep the dialog open when it returns `false`. So the handlers return nothing.
    const buttons: AlertButton[] = [{ text: okButton.title, handler: () => void okButton.onClick() }];
    // The kit also calls this handler when the user closes the question by "back" or by a tap beside it.
    if (cancelButton) buttons.push({ text: cancelButton.title, role: 'cancel', handler: () => void cancelButton.onClick() });

    const alert = this._present({ header, lines: (message ?? '').split('<br>'), buttons, cssClass: css ?? '' }, isAbovePin).catch(() => {
      // The question couldn't be shown, which counts as "no".
      cancelButton?.onClick();
      NotificationsService.showError(lostAnswer);
      return undefined;
    });
    return {
      close: () => void alert.then((dialog) => dialog?.dismiss()),
      onClose: from(alert.then((dialog) => dialog?.onDidDismiss()).then(() => undefined)),
    };
  }

  private _isUnknown(error: unknown): boolean {
    return error instanceof ErrorModel && [error.ErrorCode, error.StatusCode].includes(ApplicationErrors.Unknown);
  }

  private async _present(
    dialog: { header: string; lines: string[]; buttons: AlertButton[]; cssClass: string },
    isAbovePin: boolean,
  ): Promise<HTMLIonAlertElement> {
    if (this.IsPinOpen && !isAbovePin) await new Promise<void>((resolve) => this.afterPin().subscribe(resolve));
    const text = (key: string): string => this._translate.instant(key);
    const [header, ...lines] = arrange(text(dialog.header), dialog.lines.map(text));
    const alert = await this._alertController.create({
      header,
      message: toSafeMarkup(this._sanitizer, lines.join('<br>')),
      buttons: dialog.buttons.map((button) => ({ ...button, text: text(button.text ?? '') })),
      cssClass: dialog.cssClass,
    });
    void alert.present();
    return alert;
  }
}

/** A heading that is a whole paragraph becomes plain text, with its question, or that of the text below it, as the heading. */
function arrange(header: string, lines: string[]): string[] {
  if (header.length <= longestHeading) return [header, ...lines];
  const sentences = header.split(/(?<=[.!?])\s+/).map(escapeHtml);
  const question = [...sentences, ...lines].find((part) => /^[^<&]+\?$/.test(part)) ?? '';
  const others = (parts: string[]) => parts.filter((part) => part && part !== question);
  return [question, ...others([others(sentences).join(' '), ...lines])];
}

function errorMessage(error: unknown): string {
  if (typeof error === 'string') return error;
  if (!(error instanceof ErrorModel)) return '';
  const text = error.StatusCode === blockedByFirewall ? extractHtmlBody(String(error.Data ?? '')) : getErrorText(error);
  return text.trim() || 'Сервис временно недоступен. Попробуйте позже';
}

function cut(message: string): string {
  return message.length > longestMessage ? `${message.slice(0, longestMessage)}...` : message;
}
