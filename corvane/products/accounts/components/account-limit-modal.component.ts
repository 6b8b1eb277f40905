/*
 * Shows the limits of one account in a modal and leads on to ordering a reference or to the
 * account's page of limits. `initialize` hands in the account and the stream that decides whether
 * references are offered; while there is no account, the template renders nothing. A row or an
 * order button appears only when its own value is there, whereas the link to the limits is there
 * for any account. The methods behind the links emit on `submit` first and navigate afterwards.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, of } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

export interface LimitedAccount {
  Id: string;
  IsLimited?: boolean;
  /**
   * Null, or an index with an empty document list, hides the order button for the card file.
   */
  CardIndex?: AccountCardIndexModel | null;
  Model: AccountModel;
}

/** The references that a company can order about restrictions on its money. */
enum EnquiryCodes {
  cardFile = 11,
  restrictions = 13,
}

/** A restriction of an account, and the references that the bank can issue about it. */
@Component({
  selector: 'account-limit-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContainerWithArrowComponent, KeyValueComponent, TranslatePipe],
  template: `
    @if (model; as account) {
      <h2>{{ 'Лимиты' | translate }}</h2>
      @if (account.Model.limitSFM) {
        <app-key-value key="Доступно для переводов" [value]="account.Model.limitSFM" [currency]="account.Model.Currency">
          {{ '/мес' | translate }}
        </app-key-value>
      }
      @if (account.Model.AmountStays) {
        <app-key-value key="Сумма ограничений" [value]="account.Model.AmountStays" [currency]="account.Model.Currency" />
      }
      @if (account.IsLimited && (canOrder | async)) {
        <app-container-with-arrow (click)="goToEnquiry(codes.restrictions)">
          {{ 'Заказать справку об ограничениях' | translate }}
        </app-container-with-arrow>
      }
      @if (account.CardIndex?.CardIndexDocument?.length && (canOrder | async)) {
        <app-container-with-arrow (click)="goToEnquiry(codes.cardFile)">
          {{ 'Заказать справку о картотеке' | translate }}
        </app-container-with-arrow>
      }
      <app-container-with-arrow (click)="goToLimits()">{{ 'Ограничения и картотека' | translate }}</app-container-with-arrow>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) var(--page-padding) var(--space-6);
    }
  `,
})
export class AccountLimitModalComponent extends ModalBaseComponent {
  model?: LimitedAccount;
  /** Whether the bank issues references to this company. */
  canOrder: Observable<boolean> = of(true);

  /**
   * Templates reach only members of the class, so the enum is exposed as a field.
   */
  protected readonly codes = EnquiryCodes;

  constructor(private readonly _router: Router) {
    super();
  }

  /**
   * If the caller omits `canOrder`, the field's `of(true)` stays and references are offered. The
   * template has an `async` pipe for each button, and each pipe subscribes by itself.
   */
  override initialize(model: LimitedAccount, canOrder = this.canOrder): void {
    this.model = model;
    this.canOrder = canOrder;
  }

  goToEnquiry(code: number): void {
    this.submit.next(undefined);
    // With `codes.cardFile` the address becomes /cabinet/enquiry/create?initialCode=11.
    void this._router.navigate(['/cabinet/enquiry/create'], { queryParams: { initialCode: code } });
  }

  goToLimits(): void {
    this.submit.next(undefined);
    // The router throws on an undefined path segment, so this needs a model. The template offers
    // the link only when there is one.
    void this._router.navigate(['/cabinet/account', this.model?.Id, 'limits']);
  }
}
