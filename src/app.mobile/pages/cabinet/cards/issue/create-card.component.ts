/*
 * Orders a card for an account that the company already has, or explains why that is impossible.
 * begin starts the shared flow with the ViewCard of the kind. Once there is a model, reasons is
 * worked out from it on each access, and the template shows either the form that fits the model or
 * one alert for each reason.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ErrorMessage } from 'corvane/products/cards/issue/card-issue.enums';
import { CardIssuePage } from './card-issue-page';
import { cardIssuePieces } from './card-issue-pieces';

const noAccount =
  'Уважаемый Клиент! Выпуск карты осуществляется при наличии открытого счета для совершения операций с использованием бизнес-карт. Просим Вас обратиться в отделение Банка!';
const noVirtualAccount =
  'Уважаемый Клиент! Выпуск Виртуальной карты осуществляется при наличии открытого счета для совершения операций с использованием бизнес-карт. Просим Вас обратиться в отделение Банка!';
const accountOpening = 'Счёт для бизнес-карт ещё открывается. Закажите виртуальную карту, когда он будет открыт';

/** Orders a card for an existing account of the company. */
@Component({
  selector: 'create-card',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: cardIssuePieces,
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="kind.title" [onBack]="showForm ? undefined : backToCards" />
      @if (showForm) {
        <document-form-frame [page]="this">
          @if (plastic) {
            <plastic-corporate-card-create-form [model]="plastic" />
          } @else if (virtual) {
            <virtual-corporate-card-create-form [model]="virtual" />
          }
        </document-form-frame>
      } @else {
        <page-content>
          @for (reason of reasons; track reason) {
            <kw-notification-alert type="attention">{{ reason | translate }}</kw-notification-alert>
          }
        </page-content>
      }
    </kw-content>
  `,
})
export class CreateCardComponent extends CardIssuePage {
  protected override readonly notices = {
    saved: 'Заявка сохранена для дальнейшей отправки в банк.',
    signed: 'Заявка подписана для дальнейшей отправки в банк.',
  };

  get showForm(): boolean {
    // Also true before the model exists, as there are no reasons then. The frame of the document
    // is thus in place from the start, and the alerts replace it only when the model gives cause.
    return !this.reasons.length;
  }

  /**
   * Why no card of this kind can be ordered at all. Reasons that concern only one holder stand in the form, where another holder can be
   * chosen.
   */
  protected get reasons(): string[] {
    if (!this.Model) return [];
    const { isAccountOpening, isVirtualCard, userAccounts, usersWithOrderOrCharterSignature: users } = this.Model;
    // An account that is being opened takes precedence over the kind of card. The text is chosen
    // on each call but used below only if there are no accounts.
    const missing = isAccountOpening ? accountOpening : isVirtualCard ? noVirtualAccount : noAccount;
    // Up to two reasons can come together. A virtual card with no accounts and no users who may
    // sign gives both, while a plastic card in the same state gives only the one about the
    // account, because users are checked for virtual cards alone.
    return [...(userAccounts.length ? [] : [missing]), ...(isVirtualCard && !users.size ? [ErrorMessage.IS_EMPLOYEE_LIST_EMPTY] : [])];
  }

  override begin(): void {
    // The config names only the ViewCard; choices from the previous page are fetched by start
    // itself.
    this.start({ initViewCard: this.kind.ViewCard });
  }
}
